#include "LYRFrmLayout.h"

namespace {
LYRFrmLayout* currentLayout = nullptr;
}

LYRFrmLayout::LYRFrmLayout(LYRDialog* viewerFrame) : LYRDlgFrame(viewerFrame, "LYRFrmLayoutFrame") { currentLayout = this; }
LYRFrmLayout::~LYRFrmLayout() {
  if (currentLayout == this) currentLayout = nullptr;
}
LYRFrmLayout* LYRFrmLayout::GetCurrentLayout() { return currentLayout; }
