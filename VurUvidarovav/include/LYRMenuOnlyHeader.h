#pragma once

#include "LYRCommandHeader.h"

// Between a kind of header and its base: the kind shows in menus only, mostly as a list of items, which its rep makes.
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
