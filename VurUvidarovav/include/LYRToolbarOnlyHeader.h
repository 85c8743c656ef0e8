#pragma once

#include "LYRCommandHeader.h"

// Derive a kind of header from LYRToolbarOnlyHeader<Base> in place of Base, and it shows in toolbars only.
template <class Base>
class LYRToolbarOnlyHeader : public Base {
 public:
  using Base::Base;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyMenuRep(LYRCmdStarter*) override {}
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyCtxMenuRep(LYRCmdStarter*) override {}
  bool HasOwnControl() const override { return true; }
};
