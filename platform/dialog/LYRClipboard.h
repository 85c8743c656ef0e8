#pragma once

#include <optional>

#include "LYREvents.h"

// Sends CHANGED when something was copied in any program. LYRGetClipboard gives the data.
class LYRClipboard : public LYRCallbackManager {
  LYR_CLASS(LYRClipboard)
 public:
  static LYRClipboard& Get();
  LYR_EVENT(CHANGED)
  // Whether the clipboard has data of this MIME type. The first call after a change asks the program that has copied it, which
  // may take seconds when that program hangs.
  bool Has(const LYRString& format) const;

 private:
  LYRClipboard();

  mutable std::optional<LYRListValLYRString> _formats;
};
