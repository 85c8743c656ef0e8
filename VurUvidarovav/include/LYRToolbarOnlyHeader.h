#pragma once

#include "LYRCommandHeader.h"

// Between a kind of header and its base: the kind shows in toolbars only.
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
