#pragma once

#include "LYRFrmCamera.h"

class LYRViewer;

// Changes named views through automation interfaces, so that each change gets into the execution log.
// E_NOINTERFACE: nothing was done, for there is no log, or nobody answers the interfaces; then the caller does it himself.
struct LYRFrmViewJournal {
  static HRESULT Apply(LYRViewer* viewer, LYRICamera* view);
  static HRESULT Add(LYRViewer* viewer, LYRICamera_var& added);  // stores what the viewer shows now as a view of the document
  static HRESULT Modify(LYRICamera* view, LYRICamera* seen);     // gives `view` the values of `seen`
  static HRESULT Rename(LYRICamera* view, const LYRUnicodeString& name);
  static HRESULT Remove(LYRBaseUnknown* document, const LYRUnicodeString& name);
};
