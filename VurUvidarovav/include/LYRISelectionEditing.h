#pragma once
#include "LYRBase.h"

// What the commands Cut, Copy, Paste and Delete ask of a document whose editor is the current one. They are not available for one
// that does not answer it.
class LYRISelectionEditing : public LYRBaseUnknown {
 public:
  virtual HRESULT CopySelection(LYRString& text) = 0;    // E_FAIL: nothing of it can be copied
  virtual HRESULT DeleteSelection() = 0;                 // likewise
  virtual HRESULT PasteText(const LYRString& text) = 0;  // into the active object; E_FAIL: it was not copied from such a document
};
LYR_INTERFACE(LYRISelectionEditing)
