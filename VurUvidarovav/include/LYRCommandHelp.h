#pragma once

#include "LYRAfrHeaderInterfaces.h"

// Asks the running command to show its help. LYRCommandHelp answers, and sets isAnswered when the help shows.
class LYRCurrentCommandHelpNotification : public LYRNotification {
  LYR_CLASS(LYRCurrentCommandHelpNotification)
 public:
  LYRCurrentCommandHelpNotification() = default;
  bool isAnswered = false;
};
// Asks the running command for help on one of its panels; LYRCommandHelp shows the command's help. Not sent by the frame.
class LYRCurrentCommandPanelHelpNotification : public LYRNotification {
  LYR_CLASS(LYRCurrentCommandPanelHelpNotification)
 public:
  LYRCurrentCommandPanelHelpNotification() = default;
};

// The help of a command: an extension that each LYRCommand has. The header calls SetContextualHelp when it starts the command.
// From then on the command answers the notifications that ask for help.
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
