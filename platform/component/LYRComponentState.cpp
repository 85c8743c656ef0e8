#include "LYRComponentState.h"

#include "LYRCAfrComponentServices.h"
#include "LYRSYP.h"

LYRComponentState& LYRComponentState::Get() {
  static auto* const state = new LYRComponentState;
  return *state;
}

void LYRComponentState::ReplaceVariable(LYRUnicodeString& text) const {
  if (const auto found = variables.find(text); found != variables.end()) text = found->second;
}

void LYRComponentState::WindowClosed(const LYRBaseUnknown_var& component) {
  for (const auto& [name, known] : components) {
    if (!known.endsWithWindow || known.object.Get() != component.Get()) continue;
    LYRCAfrComponentServices::LYRCAfrDeleteComponent(LYRUnicodeString(name));
    return;
  }
}

void LYRResetComponents() {
  LYRComponentState& state = LYRComponentState::Get();
  state.styleProcessor->ResetResources();  // not a new processor: callers keep this one
  state.variables.clear();
  const auto components = std::exchange(state.components, {});  // they end here, when their names find nothing any more
}
