#pragma once

#include "LYRCommand.h"

// Makes commands by the name of their class: call Create. In automation mode the user gets no message when a command cannot
// start. LYRFrmEditor switches the mode on while a script closes the last window of a document.
class LYRStarterCommand : public LYRCommand {
  LYR_CLASS(LYRStarterCommand)
 public:
  LYRStarterCommand();
  // LYRCommandHeader calls this in automation mode, in place of Create.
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
