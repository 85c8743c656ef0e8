#pragma once

#include <unordered_set>

#include "LYRBase.h"

// IDs of headers that are missing on purpose: a menu entry for one of them gets no empty header, and does not show.
struct LYRAfrForbiddenHeaders {
  LYRListValLYRString byWorkshop, byWorkbench;  // forbidden by the administrator in the workshop and workbench entered last
  std::unordered_set<LYRString> switchedOff;    // the application does without them

  bool Contains(const LYRString& headerId) const;
  static LYRAfrForbiddenHeaders& Current();  // empty again with each new frame
};
