#pragma once
#include "LYRBase.h"

// What the commands Cut, Copy, Paste and Delete ask of the current document. All that the document changes and selects for one
// command is one step of the undo history, with the command's title. A document answers this interface by a class beside its own:
//   class TallySelection : public LYRISelectionEditing {
//     LYR_CLASS(TallySelection)
//     Tally* GetTally() const { return static_cast<Tally*>(GetImpl(0)); }
//     ...
//   };
//   LYR_DEFINE_EXTENSION(TallySelection, LYRISelectionEditing, "Tally")
//   LYR_ADAPTER(LYRISelectionEditing, TallySelection)
class LYRISelectionEditing : public LYRBaseUnknown {
 public:
  virtual HRESULT CopySelection(LYRString& text) = 0;    // E_FAIL: nothing of the selection can be copied
  virtual HRESULT DeleteSelection() = 0;                 // E_FAIL: nothing can be deleted; else the command deselects the objects
  virtual HRESULT PasteText(const LYRString& text) = 0;  // into the active object; E_FAIL: it was not copied from such a document
};
LYR_INTERFACE(LYRISelectionEditing)
