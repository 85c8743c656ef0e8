#pragma once
#include "LYRCmdAccess.h"

// Stands for a starter in stored trees: merged into another tree, it takes the place of the starter of its name; taken out again,
// it leaves that starter behind.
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
  void SetStarterLocalMode(int mode);
  int IsStarterLocalToWorkshop() const { return _starterLocality == StarterLocalToWorkshop; }
  int IsStarterLocalToWorkbench() const { return _starterLocality == StarterLocalToWorkbench; }

  LYRCmdAccess* Clone(int onlyThis) override;

 private:
  LYRString _commandHeaderName;
  int _starterLocality = 0;
  Persistence _starterPersistence = Default;
};
