#pragma once

#include "LYRHeaderFamilies.h"

// Stands for the recent files: a list in menus. Its command opens the file that is chosen.
class LYRFileMRUHeader : public LYRFileHeader {
  LYR_HEADER_KIND(LYRFileMRUHeader, LYRFileHeader)
 public:
  LYRFileMRUHeader(const LYRString& id, const LYRString& library, const LYRString& className)
      : LYRFileHeader(id, library, className, nullptr, 1) {}

  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyToolbarRep(LYRCmdStarter*) override {}
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }
};
