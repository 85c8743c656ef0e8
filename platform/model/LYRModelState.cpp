#include "LYRModelState.h"

#include <utility>

#include "LYRCommand.h"

LYRModelState& LYRModelState::Get() {
  static auto* const state = new LYRModelState;
  return *state;
}

void LYRResetModel() {
  // The old state goes only when the new one is in place: objects that it releases may call Get.
  const LYRModelState old = std::exchange(LYRModelState::Get(), LYRModelState());
  LYRSessionUndoRunning = LYRGlobalUndo = 0;
}

namespace {

// A command that runs the function when the event loop destroys it. As its own father it stands in no tree of commands, so no
// selector notices it.
class LaterCall : public LYRCommand {
 public:
  explicit LaterCall(std::function<void()> function) : LYRCommand(this), _function(std::move(function)) {
    RequestDelayedDestruction();
  }
  int LogicalDeath() override {
    if (const auto function = std::exchange(_function, nullptr)) function();
    return LYRCommand::LogicalDeath();
  }

 private:
  std::function<void()> _function;
};

}  // namespace

void LYRAtNextTurn(std::function<void()> function) { new LaterCall(std::move(function)); }
