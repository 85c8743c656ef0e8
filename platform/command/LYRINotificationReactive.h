#pragma once

#include "LYRBase.h"

class LYRCommand;
typedef void (*LYRReaction)(LYRCommand* from, LYRNotification*, void* clientData);

// Every command answers this interface. When a notification of the class given to AddReaction, or of a derived class, reaches the
// command, the reaction is called. Then neither the command nor its fathers analyse the notification.
class LYRINotificationReactive : public LYRBaseUnknown {
 public:
  // A reaction with the same class and itf is replaced. itf has no other use.
  virtual void AddReaction(const char* notificationClass, const IID& itf, LYRReaction, void* clientData) = 0;
  virtual void RemoveReaction(const char* notificationClass, const IID& itf) = 0;
};
LYR_INTERFACE(LYRINotificationReactive)
