/*
 * Ties a command header's availability to the session's list of environments: both constructors
 * call Follow, which sets the state once and then subscribes to the manager, whose later events
 * run UpdateHeader again.
 */
#include "LYRPLMConnectedHeader.h"

#include "LYRAfrRAZHeaderManager.h"

LYR_DEFINE_CLASS(LYRPLMConnectedHeader, LYRCommandHeader)

LYRPLMConnectedHeader::LYRPLMConnectedHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                             void* argument, int state, int alwaysAvailable)
    : LYRCommandHeader(id, library, className, argument, state), _alwaysAvailable(alwaysAvailable) {
  Follow();
}

LYRPLMConnectedHeader::LYRPLMConnectedHeader(const LYRPLMConnectedHeader& source)
    : LYRCommandHeader(source), _alwaysAvailable(source._alwaysAvailable) {
  Follow();
}

void LYRPLMConnectedHeader::Follow() {
  // The event reports changes only, so the list as it stands now has to be read once here.
  UpdateHeader();
  AddCallback(this, LYRAfrRAZHeaderManager::GetRAZSessionPreferences(), LYRAfrRAZHeaderManager::EnvironmentChange(),
              &LYRPLMConnectedHeader::OnSettingsChange);
}

void LYRPLMConnectedHeader::UpdateHeader() {
  // Such a header leaves before the list is read and keeps the state its base constructor gave it,
  // even with no environment.
  if (_alwaysAvailable) return;
  if (LYRAfrRAZHeaderManager::GetRAZSessionPreferences()->GetListAvailableEnvironment().Size())
    BecomeAvailable();
  else
    BecomeUnavailable();
}

void LYRPLMConnectedHeader::OnSettingsChange(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { UpdateHeader(); }
