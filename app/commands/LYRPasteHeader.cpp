/*
 * Locks the header for two separate reasons: "Document" is judged once, when a header is made or
 * cloned, and "Clipboard" is judged again at every change that the clipboard reports.
 */
#include "LYRPasteHeader.h"

#include "LYRClipboard.h"
#include "LYRDocument.h"
#include "LYRFrmEditor.h"
#include "LYRISelectionEditing.h"

LYR_DEFINE_CLASS(LYRPasteHeader, LYRCommandHeaderWithEditor)

LYRPasteHeader::LYRPasteHeader() : LYRCommandHeaderWithEditor("Paste", "LYREditSelectionCmd", "Paste", 1) { FollowClipboard(); }
LYRPasteHeader::LYRPasteHeader(const LYRPasteHeader& source) : LYRCommandHeaderWithEditor(source) { FollowClipboard(); }

// Each editor has a clone of this header, which follows the clipboard for the editor's document.
void LYRPasteHeader::FollowClipboard() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const bool pastes = editor && LYRHandle<LYRISelectionEditing>(editor->GetDocument());
  // Without a current editor this lock is lifted rather than set, and the header does not follow
  // the clipboard.
  SetLockUnavailable("Document", editor && !pastes);
  if (!pastes) return;
  AddCallback(this, &LYRClipboard::Get(), LYRClipboard::CHANGED(), &LYRPasteHeader::OnCopied);
  // The callback tells of later changes only, so what the clipboard holds now is judged here.
  OnCopied(nullptr, nullptr, nullptr, nullptr, 0);
}

void LYRPasteHeader::OnCopied(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetLockUnavailable("Clipboard", !LYRClipboard::Get().Has(kFormat));
}
