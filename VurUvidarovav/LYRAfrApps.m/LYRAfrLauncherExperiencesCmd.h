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

// Sends the controller of a list "SelectionChanged" with one row. The selection in the list itself stays as it is.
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
