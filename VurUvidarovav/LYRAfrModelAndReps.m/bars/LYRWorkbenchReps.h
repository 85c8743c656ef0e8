// Workbenches in menus and toolbars. A click on one of them switches to it.
#pragma once

#include <vector>

#include "LYRCmdStarterRep.h"
#include "LYRCmdStarterRepTBar.h"

class LYRWorkbench;

// Base of those that make several widgets for one entry. All of them go with the rep.
class LYRCmdListRep : public LYRCmdStarterRep {
 public:
  using LYRCmdStarterRep::LYRCmdStarterRep;
  void DeleteItems();

 protected:
  ~LYRCmdListRep() override;
  void Own(LYRDialog* widget);
  bool IsEmpty() const { return _items.empty(); }
  // Makes the widgets anew, and with them those that follow in the menu: items stand in order of creation.
  void Rebuild();
  virtual void CreateItems() {}

 private:
  std::vector<LYRWeak<LYRDialog>> _items;  // a menu ends before the reps of its entries do
};

class LYRPreferredWorkbenchRep : public LYRCmdListRep {  // one workbench, in a menu
  LYR_CLASS(LYRPreferredWorkbenchRep)
 public:
  LYRPreferredWorkbenchRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};

class LYRQuickStartRep : public LYRCmdListRep {  // the header's own command, in a menu
  LYR_CLASS(LYRQuickStartRep)
 public:
  LYRQuickStartRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};

class LYRUserCategoryRep : public LYRCmdListRep {  // those made by users, a submenu for each category
  LYR_CLASS(LYRUserCategoryRep)
 public:
  LYRUserCategoryRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
};

class LYRWorkbenchRep : public LYRCmdListRep {  // favourites, in a menu
  LYR_CLASS(LYRWorkbenchRep)
 public:
  LYRWorkbenchRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

 protected:
  void CreateItems() override;

 private:
  void FavouritesChanged(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};

class LYRWorkbenchTlbRep : public LYRCmdListRep {  // favourites, in a toolbar
  LYR_CLASS(LYRWorkbenchTlbRep)
 public:
  LYRWorkbenchTlbRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

  static void ItemCB(const LYRDialog* item);  // switches to the workbench that the item is named after

 protected:
  void CreateItems() override;

 private:
  void FavouritesChanged(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};

class LYRWorkButtonRep : public LYRCmdStarterRepTBar {  // the button that shows the current workbench
  LYR_CLASS(LYRWorkButtonRep)
 public:
  LYRWorkButtonRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
  int UpdateContext() override;
};
