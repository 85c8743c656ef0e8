#include "LYRModelState.h"

#include <utility>

#include "LYRCommand.h"

LYRModelState& LYRModelState::Get() {
  static auto* const state = new LYRModelState;
  return *state;
}

void LYRResetModel() {
  // The old state goes only when the new one is in place: what it releases may ask for it.
  const LYRModelState old = std::exchange(LYRModelState::Get(), LYRModelState());
  LYRSessionUndoRunning = LYRGlobalUndo = 0;
}

namespace {

// The turn of the loop serves destructions; this command's end is the deed. Its own father, it stands in no tree, so no
// selector notices it.
class Deed : public LYRCommand {
 public:
  explicit Deed(std::function<void()> deed) : LYRCommand(this), _deed(std::move(deed)) { RequestDelayedDestruction(); }
  int LogicalDeath() override {
    if (const auto deed = std::exchange(_deed, nullptr)) deed();
    return LYRCommand::LogicalDeath();
  }

 private:
  std::function<void()> _deed;
};

}  // namespace

void LYRAtNextTurn(std::function<void()> deed) { new Deed(std::move(deed)); }
