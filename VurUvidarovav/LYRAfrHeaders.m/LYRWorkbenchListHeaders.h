// Headers that stand for lists of workbenches. They start nothing; their reps build the list and switch.
#pragma once

#include "LYRCommandHeader.h"

class LYRCmdContainer;

// Menu of the favourite workbenches.
class LYRWorkbenchHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRWorkbenchHeader, LYRCommandHeader)
 public:
  LYRWorkbenchHeader(const LYRString& id, LYRCmdContainer* containerOrNull);
  LYRCmdContainer* GetContainer() const;

  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override;
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { DestroyMenuRep(starter); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyToolbarRep(LYRCmdStarter*) override {}

 private:
  LYRWeak<LYRCmdContainer> _container;
};

// Toolbar with a button for each workbench.
class LYRWorkbenchTlbHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRWorkbenchTlbHeader, LYRCommandHeader)
 public:
  explicit LYRWorkbenchTlbHeader(const LYRString& id) : LYRCommandHeader(id, 1) {}

  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyToolbarRep(LYRCmdStarter* starter) override;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyMenuRep(LYRCmdStarter*) override {}
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyCtxMenuRep(LYRCmdStarter*) override {}
};

// Menu of the workbenches made by users, by category. Shows nothing where no such workbenches are managed.
class LYRUserCategoryHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRUserCategoryHeader, LYRCommandHeader)
 public:
  explicit LYRUserCategoryHeader(const LYRString& id) : LYRCommandHeader(id, 1) {}

  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override;
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { DestroyMenuRep(starter); }
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter*, LYRDialog*) override { return nullptr; }
  void DestroyToolbarRep(LYRCmdStarter*) override {}
};
