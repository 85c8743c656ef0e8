#include "LYRExtIContextualMenu.h"

#include "LYRAfrEditorMenu.h"
#include "LYRCmdContainer.h"

LYR_DEFINE_CLASS(LYRExtIContextualMenu, LYRIContextualMenu)
LYR_DEFINE_CLASS(LYRExtIContextualSubMenu, LYRIContextualSubMenu)

LYRExtIContextualMenu::LYRExtIContextualMenu() : _menu(LYRAfrBuildEditorMenu(false)) {}

HRESULT LYRExtIContextualMenu::GetContextualMenu(LYRCmdContainer*& menu) {
  menu = _menu.Get();
  return S_OK;
}

LYRCmdAccess* LYRExtIContextualSubMenu::GetContextualSubMenu() { return _subMenu.Get(); }

void LYRExtIContextualSubMenu::ChangeComponentState(int from, int to) {
  if (to == 2) _subMenu = nullptr;
  LYRIContextualSubMenu::ChangeComponentState(from, to);
}
