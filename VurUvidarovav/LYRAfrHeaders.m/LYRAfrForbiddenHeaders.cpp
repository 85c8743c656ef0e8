/*
 * Looks a header ID up in three collections, one hit being enough, and provides the shared
 * instance.
 */
#include "LYRAfrForbiddenHeaders.h"

bool LYRAfrForbiddenHeaders::Contains(const LYRString& headerId) const {
  return byWorkshop.Locate(headerId) || byWorkbench.Locate(headerId) || switchedOff.count(headerId);
}

LYRAfrForbiddenHeaders& LYRAfrForbiddenHeaders::Current() {
  static auto* const headers = new LYRAfrForbiddenHeaders;
  return *headers;
}
