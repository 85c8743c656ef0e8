#include "LYRSDO.h"

LYR_DEFINE_CLASS(LYRSDO, LYRCallbackManager)
LYR_DEFINE_CLASS(LYRSDONotification, LYRNotification)

LYRSDO::~LYRSDO() { LYRSDO::Empty(); }

// Objects are kept as themselves, whichever of their interfaces is handed in.
void LYRSDO::AddElement(LYRBaseUnknown* object, int dispatch) {
  if (!object || _elements.Locate(object)) return;
  _elements.Append(object->GetImpl());
  _added.Append(object->GetImpl());
  if (dispatch) DispatchChange();
}

void LYRSDO::RemoveElement(LYRBaseUnknown* object, int dispatch) {
  const int position = object ? _elements.Locate(object) : 0;
  if (!position) return;
  _added.RemoveValue(_elements[position]);  // else who hears of the change shows it again
  _removed.Append(_elements[position]);
  _elements.RemovePosition(position);
  if (dispatch) DispatchChange();
}

void LYRSDO::Empty() {
  if (_elements.Size() == 0) return;
  for (int i = _elements.Size(); i > 0; --i) _removed.Append(_elements[i]);
  _elements.RemoveAll();
  _added.RemoveAll();
  DispatchChange();
}

void LYRSDO::DispatchChange() {
  const LYRListValLYRBaseUnknown_var added = std::exchange(_added, {}), removed = std::exchange(_removed, {});
  if (added.Size() + removed.Size() == 0) return;
  const auto notification = LYRNew<LYRSDONotification>();
  for (const LYRBaseUnknown_var& object : added) notification->_AddedElements.Append(object.Get());
  for (const LYRBaseUnknown_var& object : removed) notification->_RemovedElements.Append(object.Get());
  DispatchCallbacks(notification.Get(), this);
}

LYRBaseUnknown* LYRSDO::GetElement(int position) const {
  return position >= 1 && position <= _elements.Size() ? _elements[position].Get() : nullptr;
}

LYRBaseUnknown* LYRSDO::GetNextElement() { return _cursor < _elements.Size() ? _elements[++_cursor].Get() : nullptr; }
