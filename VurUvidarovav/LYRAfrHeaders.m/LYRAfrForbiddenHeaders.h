#pragma once

#include <unordered_set>

#include "LYRBase.h"

// IDs of headers that are kept away on purpose: a menu entry without a header stays empty for them.
struct LYRAfrForbiddenHeaders {
  LYRListValLYRString byWorkshop, byWorkbench;  // what the administrator forbids in those that were entered last
  std::unordered_set<LYRString> switchedOff;    // the application does not want their group

  bool Contains(const LYRString& headerId) const;
  static LYRAfrForbiddenHeaders& Current();  // empty again with each new frame
};
