#pragma once

#include <vector>

#include "LYRCmdStarterRep.h"

// Base of reps that show several items or buttons for one entry: a list of workbenches, files, windows. The items end with the
// rep, and a click on any of them calls Clicked. The items stay enabled when the header becomes unavailable, unless your class
// overrides Freeze and Free.
class LYRCmdListRep : public LYRCmdStarterRep {
 public:
  using LYRCmdStarterRep::LYRCmdStarterRep;
  void DeleteItems();

 protected:
  ~LYRCmdListRep() override;
  void AddItem(LYRDialog* widget);  // now the rep's
  bool IsEmpty() const { return _items.empty(); }
  int GetItemCount() const { return int(_items.size()); }
  LYRDialog* GetItem(int position) const;  // from 1; null outside, and once it is gone
  // Ends the items and calls CreateItems. The entries behind this one are made anew, too, because a new item always comes last.
  void Rebuild();
  virtual void CreateItems() {}  // call it in the constructor of your class, too

 private:
  std::vector<LYRWeak<LYRDialog>> _items;  // a menu may end before the reps of its entries
};
