// Workbenches in menus and toolbars. A click on one of them switches to it.
#pragma once

#include "LYRCmdListRep.h"
#include "LYRCmdStarterRepTBar.h"

class LYRIUserCategory;
class LYRWorkbench;

class LYRWorkbenchListRep : public LYRCmdListRep {  // an item has the name of the workbench that a click starts
 public:
  using LYRCmdListRep::LYRCmdListRep;
  static void StartWorkbench(const LYRString& name);

 protected:
  void Clicked(LYRDialog* item) override;
  void AddWorkbenchItem(LYRDialog* item, LYRWorkbench* workbenchOrNull);  // null: the item gets no texts and no icon
  void FollowFavourites();

 private:
  void FavouritesChanged(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};

class LYRPreferredWorkbenchRep : public LYRWorkbenchListRep {  // shows `workbench`
  LYR_CLASS(LYRPreferredWorkbenchRep)
 public:
  LYRPreferredWorkbenchRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header, const LYRString& workbench);
};

class LYRUserCategoryRep : public LYRWorkbenchListRep {  // workbenches made by users: a submenu for each category
  LYR_CLASS(LYRUserCategoryRep)
 public:
  LYRUserCategoryRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

 private:
  void AddCategory(LYRIUserCategory* category);
};

class LYRMarketSolutionRep : public LYRWorkbenchListRep {  // all offered workbenches: a submenu for each category of Start
  LYR_CLASS(LYRMarketSolutionRep)
 public:
  LYRMarketSolutionRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
  void Free() override { SetSensitivity(LYRDlgSensitive); }
  void Freeze() override { SetSensitivity(LYRDlgInsensitive); }

 protected:
  void CreateItems() override;

 private:
  void AddMenu(LYRDialog* parent, const LYRString& name, const LYRUnicodeString& title, const LYRString& icon,
               const LYRListValLYRString& entries);
  void SetSensitivity(unsigned long sensitivity);
};

class LYRWorkbenchRep : public LYRWorkbenchListRep {  // favourites, in a menu
  LYR_CLASS(LYRWorkbenchRep)
 public:
  LYRWorkbenchRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

 protected:
  void CreateItems() override;
};

class LYRWorkbenchTlbRep : public LYRWorkbenchListRep {  // favourites, as buttons
  LYR_CLASS(LYRWorkbenchTlbRep)
 public:
  LYRWorkbenchTlbRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

 protected:
  void CreateItems() override;
};

class LYRQuickStartRep : public LYRCmdListRep {  // one menu item, which starts the header's command
  LYR_CLASS(LYRQuickStartRep)
 public:
  LYRQuickStartRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};

class LYRWorkButtonRep : public LYRCmdStarterRepTBar {  // the button of LYRWorkButtonHeader, which shows the current workbench
  LYR_CLASS(LYRWorkButtonRep)
 public:
  LYRWorkButtonRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};
