#pragma once

#include "LYRFrmCamera.h"

class LYRViewer;

// What the user does to named views while the execution log is active: through automation interfaces, which log it.
// E_NOINTERFACE: nothing is logged, or nobody answers the interfaces; then the caller does it himself.
struct LYRFrmViewJournal {
  static HRESULT Apply(LYRViewer* viewer, LYRICamera* view);
  static HRESULT Add(LYRViewer* viewer, LYRICamera_var& added);  // what it shows now, stored with the document
  static HRESULT Modify(LYRICamera* view, LYRICamera* seen);
  static HRESULT Rename(LYRICamera* view, const LYRUnicodeString& name);
  static HRESULT Remove(LYRBaseUnknown* document, const LYRUnicodeString& name);
};
