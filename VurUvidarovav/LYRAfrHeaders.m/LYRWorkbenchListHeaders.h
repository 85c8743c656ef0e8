// Headers of menus and toolbars in which the user chooses a workbench. Their reps (LYRWorkbenchReps.h) make the items, and enter
// the workbench.
#pragma once

#include "LYRMenuOnlyHeader.h"
#include "LYRToolbarOnlyHeader.h"

class LYRCmdContainer;

// Menu items for the favourite workbenches, one for each.
class LYRWorkbenchHeader : public LYRMenuOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRWorkbenchHeader, LYRCommandHeader)
 public:
  LYRWorkbenchHeader(const LYRString& id, LYRCmdContainer* containerOrNull);
  LYRCmdContainer* GetContainer() const;  // the one given to the constructor; the frame does not use it
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;

 private:
  LYRWeak<LYRCmdContainer> _container;
};

// Toolbar with a button for each favourite workbench.
class LYRWorkbenchTlbHeader : public LYRToolbarOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRWorkbenchTlbHeader, LYRCommandHeader)
 public:
  explicit LYRWorkbenchTlbHeader(const LYRString& id) : LYRToolbarOnlyHeader(id, 1) {}

  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyToolbarRep(LYRCmdStarter* starter) override;
};

// Submenus of the workbenches made by users, one for each category. Shows nothing unless an add-on extends the frame by
// LYRIDeployedWorkbenchesManager.
class LYRUserCategoryHeader : public LYRMenuOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRUserCategoryHeader, LYRCommandHeader)
 public:
  explicit LYRUserCategoryHeader(const LYRString& id) : LYRMenuOnlyHeader(id, 1) {}
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
};

// Menus of all workbenches that are offered, by category.
class LYRMarketSolutionHeader : public LYRMenuOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRMarketSolutionHeader, LYRCommandHeader)
 public:
  explicit LYRMarketSolutionHeader(const LYRString& id) : LYRMenuOnlyHeader(id, 1) {}
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
};

// Workbenches that the application offers beside the user's favourites: "PreferredWorkbenches = One;Other" in Dravo.rsc.
LYRListValLYRString LYRAfrGetPreferredWorkbenches();

// Menu item that enters one preferred workbench. The ID is "LYRAfrPreferredWorkbench", the workbench and "Hdr".
class LYRPreferredWorkbenchHeader : public LYRMenuOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRPreferredWorkbenchHeader, LYRCommandHeader)
 public:
  explicit LYRPreferredWorkbenchHeader(const LYRString& workbench);
  const LYRString& GetWbId() const { return _workbench; }
  LYRCommand* ExecuteCommand() override;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;

 private:
  LYRString _workbench;
};

// Item "Quick Start" in the menu of the logo. The frame makes this header; an add-on only brings the class LYRYVXQuickStartCmd.
// The item shows once the line "CommandAccess.StartQuickStartPage = False" is gone from Dravo_GlobalConfig.rsc.
class LYRQuickStartHeader : public LYRMenuOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRQuickStartHeader, LYRCommandHeader)
 public:
  LYRQuickStartHeader(const LYRString& library, const LYRString& className);
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
};
