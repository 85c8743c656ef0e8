#pragma once

#include "LYRFrmCamera.h"

class LYRViewer;

// Changes named views through automation interfaces, so that each change gets into the execution log.
// When the log is off, or no add-on brings these interfaces, the functions do nothing and return E_NOINTERFACE. Then the caller
// makes the change himself.
struct LYRFrmViewJournal {
  static HRESULT Apply(LYRViewer* viewer, LYRICamera* view);
  static HRESULT Add(LYRViewer* viewer, LYRICamera_var& added);  // stores what the viewer shows now as a view of the document
  static HRESULT Modify(LYRICamera* view, LYRICamera* seen);     // gives `view` the values of `seen`
  static HRESULT Rename(LYRICamera* view, const LYRUnicodeString& name);
  static HRESULT Remove(LYRBaseUnknown* document, const LYRUnicodeString& name);
};
