#pragma once

#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"

// Entries that only declarative files make, for menus that add-ons show as balloons.

class LYRAfrBalloonItem : public LYRCmdStarter {  // representation type "AfrBalloonQ3"
  LYR_CLASS(LYRAfrBalloonItem)
 public:
  LYRAfrBalloonItem();
};
class LYRAfrBalloonSubFamily : public LYRCmdContainer {  // "AfrSubBalloonQ3"; holds LYRAfrBalloonItem only
  LYR_CLASS(LYRAfrBalloonSubFamily)
 public:
  LYRAfrBalloonSubFamily();
  int GetDefaultSelectedItem() const { return _defaultSelectedItem; }  // position from 1; 0: none
  void SetDefaultSelectedItem(int position);                           // selects it, too

 private:
  int _defaultSelectedItem = 0;
};
