/*
 * Hands the address of the stored page to the header OpenSettings; the result is null even when
 * that starts.
 */
#include "LYRCommandOptionsHeader.h"

LYR_DEFINE_CLASS(LYRCommandOptionsHeader, LYRCommandHeader)

LYRCommand* LYRCommandOptionsHeader::StartCommand() {
  LYRCommandHeader* settings = _page.IsEmpty() ? nullptr : GetHeaderFromList("OpenSettings", 0);
  if (!settings) return nullptr;
  settings->StartWith(&_page);
  return nullptr;
}
