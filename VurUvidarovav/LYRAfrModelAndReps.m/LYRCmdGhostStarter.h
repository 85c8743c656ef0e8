#pragma once
#include "LYRCmdAccess.h"

// Stored among the user's changes of menus and toolbars, to hide a starter. When these changes are merged into the menus and
// toolbars, the ghost replaces the starter of the same name. When the ghost's workshop or workbench is left, a new starter with
// the values kept here replaces the ghost.
class LYRCmdGhostStarter : public LYRCmdAccess {
  LYR_CLASS(LYRCmdGhostStarter)
 public:
  LYRCmdGhostStarter();
  LYRCmdGhostStarter(const LYRString& name, Persistence persistence);
  LYRCmdGhostStarter(LYRCmdGhostStarter& source);

  static constexpr int StarterLocalToWorkshop = 1, StarterLocalToWorkbench = 2;
  const LYRString& GetStarterCommandHeaderName() const { return _commandHeaderName; }
  void SetStarterCommandHeaderName(const LYRString& id) { _commandHeaderName = id; }
  Persistence GetStarterPersistence() const { return _starterPersistence; }
  void SetStarterPersistence(Persistence persistence) { _starterPersistence = persistence; }
  void SetStarterLocalMode(int mode);  // LYRCmdAccess::Workshop or Config; others change nothing
  int IsStarterLocalToWorkshop() const { return _starterLocality == StarterLocalToWorkshop; }
  int IsStarterLocalToWorkbench() const { return _starterLocality == StarterLocalToWorkbench; }

  LYRCmdAccess* Clone(int onlyThis) override;

 private:
  LYRString _commandHeaderName;
  int _starterLocality = 0;
  Persistence _starterPersistence = Default;
};
