#include "LYRAfrListAppsController.h"
#include "LYRCommand.h"

// Opens the compass.
class LYRPLMDatalumeCmd : public LYRCommand {
  LYR_CLASS(LYRPLMDatalumeCmd)
 public:
  LYRPLMDatalumeCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    LYRAfrListAppsController::CreateAppsList(nullptr);
  }
};
LYR_DEFINE_CLASS(LYRPLMDatalumeCmd, LYRCommand)
LYR_CREATOR(LYRPLMDatalumeCmd)
