#include "LYRCommandOptionsHeader.h"

LYR_DEFINE_CLASS(LYRCommandOptionsHeader, LYRCommandHeader)

LYRCommand* LYRCommandOptionsHeader::StartCommand() {
  LYRCommandHeader* settings = _page.IsEmpty() ? nullptr : GetHeaderFromList("OpenSettings", 0);
  if (!settings) return nullptr;
  const LYRHandle<LYRCommandHeader> alive(settings);
  settings->SetArgument(static_cast<void*>(&_page));
  settings->StartCommand();
  settings->SetArgument(nullptr);
  return nullptr;
}
