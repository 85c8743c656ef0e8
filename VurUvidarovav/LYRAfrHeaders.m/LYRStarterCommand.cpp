/*
 * Creates command objects from a class name and a library. Create does it directly, while
 * StartCommand stores the request in fields, sends a notification to itself and returns what
 * StarterCB has put into _created.
 */
#include "LYRStarterCommand.h"

LYR_DEFINE_CLASS(LYRStarterCommand, LYRCommand)

namespace {
bool automationMode = false;
}

void LYRStarterCommand::SetAutomationMode(bool on) { automationMode = on; }
bool LYRStarterCommand::GetAutomationMode() { return automationMode; }

LYRStarterCommand::LYRStarterCommand() : LYRCommand(nullptr, "StarterCommand") {
  AddAnalyseNotificationCB(this, LYRNotification::ClassName(), &LYRStarterCommand::StarterCB);
}

LYRCommand* LYRStarterCommand::StartCommand(const LYRString& className, const LYRString& library, void* argument) {
  _className = className;
  _library = library;
  _argument = argument;
  // Cleared first, so that an earlier command is not returned if StarterCB does not run before
  // SendNotification comes back.
  _created = nullptr;
  SendNotification(this, new LYRNotification(-1));
  return _created;
}

void LYRStarterCommand::StarterCB(LYRCommand*, LYRNotification*, void*) { _created = Create(_className, _library, _argument); }

LYRCommand* LYRStarterCommand::Create(const LYRString& className, const LYRString& library, void* argument) {
  LYRBaseUnknown* created = className.IsEmpty() ? LYRCreateExternalObject(library, "", argument)
                                                : LYRCreateExternalObject(className, library, argument);
  LYRCommand* command = LYRSysDynamicCast<LYRCommand>(created);
  // An object that is not a command is of no use to the caller, and is released here.
  if (created && !command) created->Release();
  return command;
}
