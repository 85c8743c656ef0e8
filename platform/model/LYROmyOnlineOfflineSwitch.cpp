/*
 * Keeps the state in LYRModelState and announces changes through one publisher and one event, both
 * made on first use.
 */
#include "LYROmyOnlineOfflineSwitch.h"

#include "LYRModelState.h"

int LYROmyOnlineOfflineSwitch::IsOnline() { return LYRModelState::Get().online; }
int LYROmyOnlineOfflineSwitch::IsOffline() { return !IsOnline(); }

void LYROmyOnlineOfflineSwitch::SetOnline(int online) {
  if (IsOnline() == !!online) return;
  // Stored before the announcement, so that a callback asking IsOnline gets the new state.
  LYRModelState::Get().online = !!online;
  Publisher()->Announce(SwitchEvent());
}

LYRBaseUnknown* LYROmyOnlineOfflineSwitch::Publisher() {
  static auto* const publisher = new LYRCallbackManager;
  return publisher;
}

LYRCallbackEvent LYROmyOnlineOfflineSwitch::SwitchEvent() {
  static const LYRCallbackEvent event = LYRRegistry::AddEvent("LYROmyOnlineOfflineSwitchEvt");
  return event;
}
