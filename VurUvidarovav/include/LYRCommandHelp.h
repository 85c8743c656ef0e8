#pragma once

#include "LYRAfrHeaderInterfaces.h"

// "What does the running command do?" It goes up the tree of commands to the one that runs.
class LYRCurrentCommandHelpNotification : public LYRNotification {
  LYR_CLASS(LYRCurrentCommandHelpNotification)
 public:
  LYRCurrentCommandHelpNotification() = default;
  bool isAnswered = false;
};
class LYRCurrentCommandPanelHelpNotification : public LYRNotification {  // the same, for the help panel
  LYR_CLASS(LYRCurrentCommandPanelHelpNotification)
 public:
  LYRCurrentCommandPanelHelpNotification() = default;
};

// The help of a command. Its header tells it here when it starts, and from then on it answers the questions above.
class LYRCommandHelp : public LYRICCHelp {
  LYR_CLASS(LYRCommandHelp)
 public:
  LYRUnicodeString GetContextualHelp() override { return _help; }
  void SetContextualHelp(const LYRUnicodeString& id) override;
  LYRString GetContextualDocModule() override { return _docModule; }
  void SetContextualDocModule(const LYRString& module) override { _docModule = module; }
  void CurrentCommandHelpCB(LYRCommand* from, LYRNotification* n, void* clientData) override;
  void CurrentCommandPanelHelpCB(LYRCommand* from, LYRNotification* n, void* clientData) override;

 private:
  bool Show() const;

  LYRUnicodeString _help;
  LYRString _docModule;
};
