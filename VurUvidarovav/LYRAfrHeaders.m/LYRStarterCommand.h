#pragma once

#include "LYRCommand.h"

// Makes another command while it analyses a notification of its own. Headers use it in automation mode, which the editor
// switches on while documents close.
class LYRStarterCommand : public LYRCommand {
  LYR_CLASS(LYRStarterCommand)
 public:
  LYRStarterCommand();
  LYRCommand* StartCommand(const LYRString& className, const LYRString& library, void* argument);
  // What both ways to start end in. Without a class the library's name is the one to create by. Null when there is no such
  // command.
  static LYRCommand* Create(const LYRString& className, const LYRString& library, void* argument);

  static void SetAutomationMode(bool on);
  static bool GetAutomationMode();

 private:
  void StarterCB(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRString _className, _library;
  void* _argument = nullptr;
  LYRCommand* _created = nullptr;
};
