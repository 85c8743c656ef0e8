#pragma once

#include "LYRCommandHeader.h"

// Base of headers that show in toolbars only, with a control that their CreateToolbarRep makes.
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
