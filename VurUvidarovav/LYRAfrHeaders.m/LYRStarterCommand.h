#pragma once

#include "LYRCommand.h"

// Makes commands by the name of their class: call Create. StartCommand calls it from a notification that the object sends to
// itself; headers start commands so in automation mode. LYRFrmEditor switches that on when a script closes the last window of a
// document: then nobody is told of a command that cannot start.
class LYRStarterCommand : public LYRCommand {
  LYR_CLASS(LYRStarterCommand)
 public:
  LYRStarterCommand();
  LYRCommand* StartCommand(const LYRString& className, const LYRString& library, void* argument);
  // Makes an object of the command's class, which runs the command. Without a className, `library` is the class. argument: the
  // pointer that its constructor takes, such as an LYRString*, or null. Answers null when there is no such command.
  static LYRCommand* Create(const LYRString& className, const LYRString& library, void* argument);

  static void SetAutomationMode(bool on);
  static bool GetAutomationMode();

 private:
  void StarterCB(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRString _className, _library;
  void* _argument = nullptr;
  LYRCommand* _created = nullptr;
};
