#pragma once

#include "LYRCommandHeader.h"

// Base of headers that stand for a list of items: they show in menus only. Such a header says which rep makes the items.
class LYRMenuListHeader : public LYRCommandHeader {
 public:
  using LYRCommandHeader::LYRCommandHeader;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override = 0;
  void DestroyMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyToolbarRep(LYRCmdStarter*) override {}
};
