#include "LYRCommandSelector.h"
#include "LYRInteractiveApplication.h"

// Ends the program. It runs below the selector of the whole program: an editor that closes ends the commands below its own.
class LYRPLMExitCmd : public LYRCommand {
  LYR_CLASS(LYRPLMExitCmd)
 public:
  LYRPLMExitCmd() : LYRCommand(LYRCommandSelector::GetCommandSelectorInstance(), ClassName(), LYRCommandExclusive) {}

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    if (auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication()))
      application->StopApplication();
    RequestDelayedDestruction();
    return 0;
  }
};
LYR_DEFINE_CLASS(LYRPLMExitCmd, LYRCommand)
LYR_CREATOR(LYRPLMExitCmd)
