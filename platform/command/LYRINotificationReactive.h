#pragma once

#include "LYRBase.h"

class LYRCommand;
typedef void (*LYRReaction)(LYRCommand* from, LYRNotification*, void* clientData);

// Every command answers it. A reaction sees each notification of its class that reaches the command, and takes it.
class LYRINotificationReactive : public LYRBaseUnknown {
 public:
  // Replaces that of the pair.
  virtual void AddReaction(const char* notificationClass, const IID& itf, LYRReaction, void* clientData) = 0;
  virtual void RemoveReaction(const char* notificationClass, const IID& itf) = 0;
};
LYR_INTERFACE(LYRINotificationReactive)
