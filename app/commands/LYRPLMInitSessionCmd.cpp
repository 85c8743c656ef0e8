// The login command of a program without a login: the session begins at once.
#include "Dravo.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAppDocuments.h"
#include "LYRBoxedValue.h"
#include "LYRMRUManager.h"

class LYRPLMInitSessionCmd : public LYRCommand {
  LYR_CLASS(LYRPLMInitSessionCmd)
 public:
  LYRPLMInitSessionCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRUnicodeString file = TakeFile();
    Dravo* application = Dravo::Get();
    if (!application) return;
    application->LYRPLMInitSessionCmdConnectOkNotifCB();
    if (!file.IsEmpty()) application->QueueCommands({{"FileOpen", file}});  // later: its messages need the window
    if (application->GetVisibility() && LYRMRUManager::GetMRUManager()->TakeNewsOfRescue())
      application->Subscribe(2, application, &TellOfRescue);  // after the file, whose prompt would replace the message
  }

 private:
  static void TellOfRescue(LYRBaseUnknown* application, void*) {
    static_cast<Dravo*>(application)->RemoveSubscribe(2, application, &TellOfRescue);
    LYRAppDocuments::TellBelow("Rescued", "");
  }

  // The file that the program was started with, by a file manager or on the command line. The first command that starts empties
  // the arguments.
  static LYRUnicodeString TakeFile() {
    LYRUnicodeString file;
    if (const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find("KRVMLOpen")) LYRUnbox(argument->GetValue(), file);
    LYRAfrGetArguments().Remove("KRVMLOpen");
    return file;
  }
};
LYR_DEFINE_CLASS(LYRPLMInitSessionCmd, LYRCommand)
LYR_CREATOR(LYRPLMInitSessionCmd)
