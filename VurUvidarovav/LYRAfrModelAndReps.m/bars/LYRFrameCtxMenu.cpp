#include "LYRFrameCtxMenu.h"

LYR_DEFINE_CLASS(LYRFrameCtxMenu, LYRDlgContextualMenu)

LYRFrameCtxMenu::LYRFrameCtxMenu(LYRDialog* parent) : LYRDlgContextualMenu(parent, "FrameContextualMenu", 0x20000) {}

const char* LYRFrameCtxMenu::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrameCtxMenu" : LYRDlgContextualMenu::GetResourceFilename(level - 1);
}
