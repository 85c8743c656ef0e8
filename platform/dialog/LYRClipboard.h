#pragma once

#include "LYREvents.h"

// Tells when the user has copied something, in any program. What it is: LYRGetClipboard.
class LYRClipboard : public LYRCallbackManager {
  LYR_CLASS(LYRClipboard)
 public:
  static LYRClipboard& Get();
  LYR_EVENT(CHANGED)
  bool Has(const LYRString& format) const;

 private:
  LYRClipboard();
};
