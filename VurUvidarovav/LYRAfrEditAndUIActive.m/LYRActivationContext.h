#pragma once

#include "LYRBase.h"

class LYRFrmEditor;
class LYRPathElement;
class LYRStackableCommandSet;

// An object that is edited on top of another one in the same editor. Nothing can be stacked yet: Install refuses.
class LYRActivationContext : public LYRBaseUnknown {
  LYR_CLASS(LYRActivationContext)
 public:
  LYR_EVENT(ObjectStacked)  // both on the editor
  LYR_EVENT(ObjectUnstacked)

  bool Install(LYRPathElement*, LYRStackableCommandSet*, const LYRString& /*workbench*/) { return false; }
  bool Dispose() { return false; }
  void Cancel() {}
  bool IsStacked() const { return false; }
  virtual HRESULT CheckPathToActivate(LYRPathElement*) { return S_OK; }  // not 0: the path would leave the stacked object
};
