#pragma once

#include <optional>

#include "LYREvents.h"

// Tells when the user has copied something, in any program. What it is: LYRGetClipboard.
class LYRClipboard : public LYRCallbackManager {
  LYR_CLASS(LYRClipboard)
 public:
  static LYRClipboard& Get();
  LYR_EVENT(CHANGED)
  // The program that has copied it answers, and may take seconds when it hangs: it is asked once for each change.
  bool Has(const LYRString& format) const;

 private:
  LYRClipboard();

  mutable std::optional<LYRListValLYRString> _formats;
};
