/*
 * Drop handlers that take nothing. Both classes share LeaveToOthers, which calls their empty
 * ManageDropOnApplication, clears the message and returns a code for "not taken", so that the file
 * can be offered to the next extension.
 */
#include "LYRExtIAfrDropOnApplication.h"

LYR_DEFINE_CLASS(LYRExtIAfrDropOnApplication, LYRIAfrDropOnApplication)
LYR_DEFINE_CLASS(LYRExtIAfrDropExternalObject, LYRIAfrDropExternalObject)

static int LeaveToOthers(LYRIAfrDropOnApplication& base, LYRNotification* n, LYRUnicodeString& message) {
  // FileDrop::OfferTo counts only 0 as taken.
  constexpr int kNotTaken = -666;
  base.ManageDropOnApplication(n);
  message = "";
  return kNotTaken;
}

void LYRExtIAfrDropOnApplication::ManageDropOnApplication(LYRNotification*) {}
int LYRExtIAfrDropOnApplication::DropOnApplication(LYRNotification* n, LYRUnicodeString& message) {
  return LeaveToOthers(*this, n, message);
}

void LYRExtIAfrDropExternalObject::ManageDropOnApplication(LYRNotification*) {}
int LYRExtIAfrDropExternalObject::DropOnApplication(LYRNotification* n, LYRUnicodeString& message) {
  return LeaveToOthers(*this, n, message);
}
