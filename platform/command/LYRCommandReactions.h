// The reactions of one command. Private to the library: callers use LYRINotificationReactive, which explains them.
#pragma once

#include <vector>

#include "LYRINotificationReactive.h"
#include "LYRString.h"

class LYRCommandReactions : public LYRINotificationReactive {
  LYR_CLASS(LYRCommandReactions)
 public:
  void AddReaction(const char* notificationClass, const IID& itf, LYRReaction reaction, void* clientData) override;
  void RemoveReaction(const char* notificationClass, const IID& itf) override;
  bool React(LYRCommand* from, LYRNotification* n);  // calls the reactions to n, which `from` has sent; false: there is none
  ~LYRCommandReactions() override;

 private:
  struct Reaction {
    LYRString notificationClass;
    IID itf;
    LYRReaction function;
    void* clientData;
  };
  std::vector<Reaction> _reactions;
  LYRCommand* _command = nullptr;  // the command that reacts; null before the first AddReaction
};
