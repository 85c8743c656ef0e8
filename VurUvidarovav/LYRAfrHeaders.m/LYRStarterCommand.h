#pragma once

#include "LYRCommand.h"

// Creates another command while it analyses a notification that it has sent to itself. Headers use it in automation mode, which
// the editor switches on while documents close: then nobody is told of a command that cannot start.
class LYRStarterCommand : public LYRCommand {
  LYR_CLASS(LYRStarterCommand)
 public:
  LYRStarterCommand();
  LYRCommand* StartCommand(const LYRString& className, const LYRString& library, void* argument);
  // Makes an object of the command's class, which runs the command. Without a className, `library` is the class. Null: there is
  // no such command.
  static LYRCommand* Create(const LYRString& className, const LYRString& library, void* argument);

  static void SetAutomationMode(bool on);
  static bool GetAutomationMode();

 private:
  void StarterCB(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRString _className, _library;
  void* _argument = nullptr;
  LYRCommand* _created = nullptr;
};
