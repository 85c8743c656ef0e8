// The frame recognises its own menu bar and icon boxes by their classes.
#pragma once

#include "LYRDlgIconBox.h"
#include "LYRDlgMenus.h"

class LYRFrmBarMenu : public LYRDlgBarMenu {
  LYR_CLASS(LYRFrmBarMenu)
 public:
  explicit LYRFrmBarMenu(LYRDialog* mainWindow) : LYRDlgBarMenu(mainWindow, "MenuBar") {}
};

class LYRFrmSubMenu : public LYRDlgSubMenu {
  LYR_CLASS(LYRFrmSubMenu)
 public:
  using LYRDlgSubMenu::LYRDlgSubMenu;
};

class LYRFrmIBox : public LYRDlgIconBox {
  LYR_CLASS(LYRFrmIBox)
 public:
  using LYRDlgIconBox::LYRDlgIconBox;
};
