#pragma once

#include "LYRBase.h"

// What has changed in a set of displayed objects since the last notification. The elements are good during the call.
class LYRSDONotification : public LYRNotification {
  LYR_CLASS(LYRSDONotification)
 public:
  LYRListPtrLYRBaseUnknown _AddedElements, _RemovedElements;
};

// Objects of an editor (LYRFrmEditor::GetSDO) that show themselves in toolbars, by LYRISDOVisu. An LYRCommandHeaderWithSDO of an
// add-on shows them. To hear of changes, subscribe to the set with LYRSDONotification::ClassName() as the event.
class LYRSDO : public LYRCallbackManager {
  LYR_CLASS(LYRSDO)
 public:
  // dispatch 1: announces all changes since the last notification. 0: leaves that to a later call.
  virtual void AddElement(LYRBaseUnknown* object, int dispatch);  // does nothing when it is in the set
  virtual void RemoveElement(LYRBaseUnknown* object, int dispatch);
  virtual void Empty();  // announced at once
  void DispatchChange();

  int GetSize() const { return _elements.Size(); }
  LYRBaseUnknown* GetElement(int position) const;  // from 1; null outside
  void InitElementList() { _cursor = 0; }
  LYRBaseUnknown* GetNextElement();  // null behind the last

 protected:
  ~LYRSDO() override;

 private:
  LYRListValLYRBaseUnknown_var _elements, _added, _removed;
  int _cursor = 0;
};
