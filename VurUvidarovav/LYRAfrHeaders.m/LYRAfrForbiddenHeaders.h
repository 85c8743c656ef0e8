#pragma once

#include <unordered_set>

#include "LYRBase.h"

// IDs of headers that are missing on purpose: a menu entry for one of them gets no empty header, and does not show.
struct LYRAfrForbiddenHeaders {
  // Forbidden by the administrator. MergeAdminSettings of a workshop sets byWorkshop, that of a workbench sets byWorkbench.
  LYRListValLYRString byWorkshop, byWorkbench;
  std::unordered_set<LYRString> switchedOff;  // the application does without them

  bool Contains(const LYRString& headerId) const;
  static LYRAfrForbiddenHeaders& Current();  // empty again with each new frame
};
