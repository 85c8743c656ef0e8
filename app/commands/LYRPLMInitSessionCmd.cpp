// The login command of a program without a login: the session begins at once.
#include "Dravo.h"

class LYRPLMInitSessionCmd : public LYRCommand {
  LYR_CLASS(LYRPLMInitSessionCmd)
 public:
  LYRPLMInitSessionCmd() : LYRCommand(nullptr, ClassName()) {
    if (auto* application = LYRSysDynamicCast<Dravo>(LYRApplication::MainApplication()))
      application->LYRPLMInitSessionCmdConnectOkNotifCB();
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(LYRPLMInitSessionCmd, LYRCommand)
LYR_CREATOR(LYRPLMInitSessionCmd)
