#pragma once

#include "LYRCommandHeaderWithEditor.h"

// Available in documents that have LYRISelectionEditing, while the clipboard holds copied objects (kFormat).
class LYRPasteHeader : public LYRCommandHeaderWithEditor {
  LYR_HEADER_KIND(LYRPasteHeader, LYRCommandHeaderWithEditor)
 public:
  static constexpr char kFormat[] = "application/x-dravo-objects";

  LYRPasteHeader();

 protected:
  LYRPasteHeader(const LYRPasteHeader& source);

 private:
  void FollowClipboard();
  void OnCopied(LYRCallbackEvent event, void* clipboard, LYRNotification* n, void* clientData, LYRCallback id);
};
