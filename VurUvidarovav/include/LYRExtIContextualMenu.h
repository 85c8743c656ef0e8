// What objects derive from that bring a contextual menu, or a part of one.
#pragma once

#include "LYRAfrObjectInterfaces.h"

class LYRExtIContextualMenu : public LYRIContextualMenu {
  LYR_CLASS(LYRExtIContextualMenu)
 public:
  HRESULT GetContextualMenu(LYRCmdContainer*& menu) override;

 protected:
  LYRHandle<LYRCmdContainer> _menu;  // that of every active object, unless the derived class puts its own here
};

class LYRExtIContextualSubMenu : public LYRIContextualSubMenu {
  LYR_CLASS(LYRExtIContextualSubMenu)
 public:
  LYRCmdAccess* GetContextualSubMenu() override;
  void ChangeComponentState(int from, int to) override;

 protected:
  LYRHandle<LYRCmdAccess> _subMenu;  // first entry, made by the derived class
};
