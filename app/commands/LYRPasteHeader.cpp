#include "LYRPasteHeader.h"

#include "LYRClipboard.h"

LYR_DEFINE_CLASS(LYRPasteHeader, LYRCommandHeaderWithEditor)

LYRPasteHeader::LYRPasteHeader() : LYRCommandHeaderWithEditor("Paste", "LYREditSelectionCmd", "Paste", 1) { FollowClipboard(); }
LYRPasteHeader::LYRPasteHeader(const LYRPasteHeader& source) : LYRCommandHeaderWithEditor(source) { FollowClipboard(); }

void LYRPasteHeader::FollowClipboard() {
  AddCallback(this, &LYRClipboard::Get(), LYRClipboard::CHANGED(), &LYRPasteHeader::OnCopied);
  OnCopied(nullptr, nullptr, nullptr, nullptr, 0);
}

void LYRPasteHeader::OnCopied(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetLockUnavailable("Clipboard", !LYRClipboard::Get().Has(kFormat));
}
