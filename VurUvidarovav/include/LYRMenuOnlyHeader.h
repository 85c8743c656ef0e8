#pragma once

#include "LYRCommandHeader.h"

// Derive a kind of header from LYRMenuOnlyHeader<Base> in place of Base, and it shows in menus, not in toolbars. CreateMenuRep
// makes what shows there: mostly a list of items.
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
