#include "LYRFrameCtxMenu.h"

#include "LYRAfrUILevelManager.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"

LYR_DEFINE_CLASS(LYRFrameCtxMenu, LYRDlgContextualMenu)

LYRFrameCtxMenu::LYRFrameCtxMenu(LYRDialog* parent) : LYRDlgContextualMenu(parent, "FrameContextualMenu", 0x20000) {
  AddAnalyseNotificationCB(this, GetVisibilityNotification(), &LYRFrameCtxMenu::OpenCB);
}

const char* LYRFrameCtxMenu::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrameCtxMenu" : LYRDlgContextualMenu::GetResourceFilename(level - 1);
}

void LYRFrameCtxMenu::OpenCB(LYRCommand*, LYRNotification*, void*) {
  for (LYRCmdAccess* entry = _entries ? _entries->GetChild() : nullptr; entry; entry = entry->GetNext())
    entry->DestroyCtxMenuRep();
  _entries = nullptr;
  if (GetVisibility() == LYRDlgShown) Fill();
}

// An application may do without any of these commands.
void LYRFrameCtxMenu::Fill() {
  _entries = LYRNew<LYRCmdContainer>("FrameContextualMenu", LYRCmdAccess::Code);
  for (const char* id : {"ViewToolbars", "DragDropCustomize", "MessageLog"}) {
    if (LYRCommandHeader::GetHeaderFromList(id, 0)) _entries->AddChild(new LYRCmdStarter(id, LYRCmdAccess::Code));
    if (LYRAfrUILevelManager::Is3DRAZNavOn()) break;
  }
  for (LYRCmdAccess* entry = _entries->GetChild(); entry; entry = entry->GetNext()) entry->CreateCtxMenuRep(this);
}
