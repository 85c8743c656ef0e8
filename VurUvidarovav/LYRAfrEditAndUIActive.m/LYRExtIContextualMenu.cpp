/*
 * Hands out the contextual menu of an object, built on the first request and then reused, and a
 * submenu that is released when the component changes to state 2.
 */
#include "LYRExtIContextualMenu.h"

#include "LYRAfrEditorMenu.h"
#include "LYRCmdContainer.h"

LYR_DEFINE_CLASS(LYRExtIContextualMenu, LYRIContextualMenu)
LYR_DEFINE_CLASS(LYRExtIContextualSubMenu, LYRIContextualSubMenu)

HRESULT LYRExtIContextualMenu::GetContextualMenu(LYRCmdContainer*& menu) {
  if (!_menu) _menu = LYRAfrBuildEditorMenu(false);
  menu = _menu.Get();
  return S_OK;
}

LYRCmdAccess* LYRExtIContextualSubMenu::GetContextualSubMenu() { return _subMenu.Get(); }

void LYRExtIContextualSubMenu::ChangeComponentState(int from, int to) {
  if (to == 2) _subMenu = nullptr;
  LYRIContextualSubMenu::ChangeComponentState(from, to);
}
