#pragma once

#include "LYRBase.h"

class LYRCommand;
typedef void (*LYRReaction)(LYRCommand* from, LYRNotification*, void* clientData);

// Every command answers this interface. A reaction is called for each notification of its class, or a derived one, that reaches
// the command; then the command does not analyse it, nor do its fathers.
class LYRINotificationReactive : public LYRBaseUnknown {
 public:
  // A reaction with the same class and itf is replaced. itf has no other use.
  virtual void AddReaction(const char* notificationClass, const IID& itf, LYRReaction, void* clientData) = 0;
  virtual void RemoveReaction(const char* notificationClass, const IID& itf) = 0;
};
LYR_INTERFACE(LYRINotificationReactive)
