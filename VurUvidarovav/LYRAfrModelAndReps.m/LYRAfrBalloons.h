#pragma once

#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"

class LYRAfrBalloonItem : public LYRCmdStarter {  // entries of the balloon menu
  LYR_CLASS(LYRAfrBalloonItem)
 public:
  LYRAfrBalloonItem();
};
class LYRAfrBalloonSubFamily : public LYRCmdContainer {  // holds LYRAfrBalloonItem only
  LYR_CLASS(LYRAfrBalloonSubFamily)
 public:
  LYRAfrBalloonSubFamily();
  int GetDefaultSelectedItem() const { return _defaultSelectedItem; }
  void SetDefaultSelectedItem(int position);

 private:
  int _defaultSelectedItem = 0;
};
