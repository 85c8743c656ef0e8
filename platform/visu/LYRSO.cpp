/*
 * Keeps ordered sets of objects and tells listeners when an LYRXSO has changed. Its changes only
 * raise _changed; AnnounceChange, reached from the End methods, Empty and AddElement with
 * dispatch, lowers it and sends one event for all of them. LYRHSO and LYRPSO also enter themselves
 * in lists of LYRVisuState for as long as they live.
 */
#include "LYRSO.h"

#include <algorithm>

#include "LYRPathElement.h"
#include "LYRVisuState.h"

LYR_DEFINE_CLASS(LYRSO, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRXSO, LYRSO)
LYR_DEFINE_CLASS(LYRHSO, LYRXSO)
LYR_DEFINE_CLASS(LYRPSO, LYRXSO)
LYR_DEFINE_EVENT(LYRXSO, SO_NOTIFICATION)

int LYRSO::AddElement(LYRBaseUnknown* element, int) {
  if (element) _elements.emplace_back(element);
  return GetSize();
}

void LYRSO::Gather(const LYRSO& other) {
  const std::vector<LYRBaseUnknown_var> elements = other._elements;  // the other may be this one
  // Only the last element asks for the event, so three added elements give one event. An empty
  // other gives none.
  for (const LYRBaseUnknown_var& element : elements) AddElement(element.Get(), &element == &elements.back());
}

void LYRSO::Empty() {
  // Out of the set first: the end of an element may look at it.
  std::vector<LYRBaseUnknown_var> elements;
  _elements.swap(elements);
  _next = 0;
}

LYRBaseUnknown* LYRSO::operator[](int position) const {
  return position >= 0 && position < GetSize() ? _elements[position].Get() : nullptr;
}

LYRBaseUnknown* LYRSO::NextElement() { return (*this)[_next] ? _elements[_next++].Get() : nullptr; }

LYRCallbackEvent LYRXSO::GetConnexion() const { return SO_NOTIFICATION(); }

int LYRXSO::AddElement(LYRBaseUnknown* element, int dispatch) {
  AddElements(element);
  if (dispatch) AnnounceChange();
  return GetSize();
}

void LYRXSO::Empty() {
  // A change still waiting for its End call counts as well, so a set that RemoveElements has
  // already emptied still sends its event.
  _changed = _changed || GetSize() > 0;
  LYRSO::Empty();
  AnnounceChange();
}

void LYRXSO::AddElements(LYRBaseUnknown* element) {
  if (!element) return;
  _elements.emplace_back(element);
  _changed = true;
}

void LYRXSO::EndAddElements() { AnnounceChange(); }

void LYRXSO::RemoveElements(LYRBaseUnknown* element) {
  auto found = std::find_if(_elements.rbegin(), _elements.rend(), [&](const auto& e) { return e->IsEqual(element); });
  const auto* path = LYRSysDynamicCast<LYRPathElement>(element);
  if (found == _elements.rend() && path)
    found = std::find_if(_elements.rbegin(), _elements.rend(), [&](const auto& e) {
      const auto* other = LYRSysDynamicCast<LYRPathElement>(e.Get());
      return other && *other == *path;
    });
  if (found == _elements.rend()) return;
  const LYRBaseUnknown_var last = *found;
  // The base of a reverse iterator lies one behind its element: for index 2 it is 3. Stepping on
  // once first gives 2, the element to erase.
  _elements.erase(std::next(found).base());
  _changed = true;
}

void LYRXSO::EndRemoveElements() { AnnounceChange(); }

void LYRXSO::AnnounceChange() {
  if (!_changed) return;
  // Lowered before the event goes out: a callback may change this set again, and that change then
  // gets an event of its own.
  _changed = false;
  LYRVisuState::Get().SetsChanged();
  Announce(SO_NOTIFICATION(), GetSharedSO_NOTIFICATIONEvt());
}

// ---- Sets that every viewer paints, as long as they live
LYRHSO::LYRHSO() { LYRVisuState::Get().highlighted.push_back(this); }
// The copy has its own address, so it must be entered too. Assignment needs no such step, as its
// target was entered when it was constructed.
LYRHSO::LYRHSO(const LYRHSO& other) : LYRXSO(other) { LYRVisuState::Get().highlighted.push_back(this); }
LYRHSO::~LYRHSO() { LYRVisuState::Get().Forget(LYRVisuState::Get().highlighted, this); }

LYRPSO::LYRPSO() { LYRVisuState::Get().preselected.push_back(this); }
LYRPSO::LYRPSO(const LYRPSO& other) : LYRXSO(other) { LYRVisuState::Get().preselected.push_back(this); }
LYRPSO::~LYRPSO() { LYRVisuState::Get().Forget(LYRVisuState::Get().preselected, this); }
