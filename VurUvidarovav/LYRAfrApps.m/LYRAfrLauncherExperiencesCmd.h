// Commands that stand for what the compass offers, so that menus can offer it too.
#pragma once

#include "LYRCheckHeader.h"

class LYRAfrListItem;
class l_LYRAfrApp;

class LYRAfrLauncherExperiencesCmd : public LYRCheckHeader {  // starts an app; checked: it is the current one
  LYR_CLASS(LYRAfrLauncherExperiencesCmd)
 public:
  LYRAfrLauncherExperiencesCmd(const LYRString& id, l_LYRAfrApp& app);
  LYRCommandHeader* Clone() override { return new LYRAfrLauncherExperiencesCmd(*this); }
  void StandFor(l_LYRAfrApp& app);  // from now on, the header starts this app and shows its title and icon
  LYRCommand* StartCommand() override;
  using LYRCheckHeader::StartCommand;
  int IsChecked() override;

 private:
  LYRAfrLauncherExperiencesCmd(const LYRAfrLauncherExperiencesCmd& source) = default;

  LYRWeak<l_LYRAfrApp> _app;
};

// Stands for a row of a list. StartCommand tells the controller of the list that the user has chosen the row
// ("SelectionChanged"), but does not select the row in the list.
class LYRAfrLaunchPlayExperienceHeader : public LYRCheckHeader {
  LYR_CLASS(LYRAfrLaunchPlayExperienceHeader)
 public:
  LYRAfrLaunchPlayExperienceHeader(const LYRString& id, LYRAfrListItem& row);
  LYRCommandHeader* Clone() override { return new LYRAfrLaunchPlayExperienceHeader(*this); }
  void StandFor(LYRAfrListItem& row);
  LYRAfrListItem* GetPlayItem() const;  // null: it is gone
  LYRCommand* StartCommand() override;
  using LYRCheckHeader::StartCommand;

 private:
  LYRAfrLaunchPlayExperienceHeader(const LYRAfrLaunchPlayExperienceHeader& source) = default;

  LYRWeak<LYRAfrListItem> _row;
};
