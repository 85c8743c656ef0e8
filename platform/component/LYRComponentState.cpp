#include "LYRComponentState.h"

#include "LYRSYP.h"

LYRComponentState& LYRComponentState::Get() {
  static auto* const state = new LYRComponentState;
  return *state;
}

void LYRComponentState::ReplaceVariable(LYRUnicodeString& text) const {
  if (const auto found = variables.find(text); found != variables.end()) text = found->second;
}

void LYRResetComponents() {
  LYRComponentState& state = LYRComponentState::Get();
  state.styleProcessor->ResetResources();  // callers keep it
  state.variables.clear();
  const auto components = std::exchange(state.components, {});  // ends when the names answer none
}
