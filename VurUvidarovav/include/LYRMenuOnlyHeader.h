#pragma once

#include "LYRCommandHeader.h"

// Base of headers that show in menus, but not in classic toolbars. The action bar of the new look shows a plain button for them.
// Override CreateMenuRep: its rep makes the menu items.
template <class Base>
class LYRMenuOnlyHeader : public Base {
 public:
  using Base::Base;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override = 0;
  void DestroyMenuRep(LYRCmdStarter* starter) override { Base::EndRep(starter); }
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { DestroyMenuRep(starter); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyToolbarRep(LYRCmdStarter*) override {}
};
