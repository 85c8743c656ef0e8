/*
 * Finds view command headers by ID and changes or starts them, doing nothing for an unknown ID or
 * for an availability that is already as wanted.
 */
#include "LYRViewHeaders.h"

void LYRViewHeaders::SetAvailable(const LYRString& id, bool available) {
  LYRCommandHeader* header = Find(id);
  if (!header || header->GetAvailability(1) == int(available)) return;
  available ? header->BecomeAvailable() : header->BecomeUnavailable();
}

void LYRViewHeaders::SetState(const LYRString& id, int state) {
  if (LYRCommandHeader* header = Find(id)) header->SetCmdState(state);
}

void LYRViewHeaders::Start(const LYRString& id) {
  if (LYRCommandHeader* header = Find(id)) header->StartCommand();
}
