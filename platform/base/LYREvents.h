#pragma once

#include <vector>

#include "LYRBaseUnknown.h"
#include "LYRList.h"

class LYREventSubscriber : public LYRBaseUnknown {
  LYR_CLASS(LYREventSubscriber)
 public:
  // LogicalBirth: called on command headers only, mostly by the constructor of LYRCommandHeader, which reaches no override.
  // LogicalDeath: called when a command ends, maybe long before its destructor, and on the headers of a table that ends. In this
  // class both do nothing and answer 0.
  virtual int LogicalBirth();
  virtual int LogicalDeath();
};

// Keeps the subscriptions to an object's events and calls the subscribers. An object of a derived class is its own manager.
//
// Delivery is synchronous, in the order of subscription. An event reaches its own subscribers and those of a null event, who hear
// everything. An event can derive from another one. Sent with a notification, it also reaches the subscribers of that one.
// During a dispatch anybody may subscribe (heard from the next dispatch on), leave, dispatch again or be destroyed, the publisher
// included.
class LYRCallbackManager : public LYREventSubscriber {
  LYR_CLASS(LYRCallbackManager)
 public:
  LYRCallbackManager();
  LYRCallbackManager(const LYRCallbackManager& other);  // a copy has no subscribers
  LYRCallbackManager& operator=(const LYRCallbackManager&) { return *this; }
  ~LYRCallbackManager() override;

  void DispatchCallbacks(LYRCallbackEvent event, LYRNotification* n, void* sender);  // subscribers get the sender as `publisher`
  void DispatchCallbacks(LYRNotification* n, void* sender);             // the event is the class name of the notification
  int HasClients(LYRCallbackEvent event) const;                         // -1 when somebody would hear it, else 0
  LYRList<LYRBaseUnknown*> GetClients(LYRCallbackEvent event) const;    // the subscribers that would hear it, each once
  LYRCallbackManager* GetCallbackManager(bool create = true) override;  // itself

 private:
  friend class LYRBaseUnknown;
  friend struct LYRSideRecord;
  struct Subscription {
    LYRCallback id;
    LYRCallbackEvent event;
    LYRBaseUnknown* who;  // null: has left. ClearPlaces removes the entry later
    LYRBaseUnknown* publisher;
    LYRSubscriberMethod method;
    void* clientData;
  };
  struct Dispatch;

  Subscription& Find(LYRCallback id);  // there must be one with this identifier
  void Leave(Subscription& subscription);
  void ClearPlaces();
  void EndPublisher(const LYRBaseUnknown* publisher);  // ends all subscriptions on this publisher; null: on any
  bool IsPublisher(const Subscription& subscription, const LYRBaseUnknown* publisher) const;

  std::vector<Subscription> _subscriptions;  // ascending by id
  size_t _left = 0;                          // how many of them have left
  Dispatch* _running = nullptr;              // the innermost one
  LYRBaseUnknown* _owner = nullptr;          // the object that made it for its own events; null when there is none
};

class LYRNotification : public LYRBaseUnknown {
  LYR_CLASS(LYRNotification)
 public:
  // mode -1: LYRCommand::SendNotification releases it when all have heard it. 0: the sender does.
  explicit LYRNotification(int mode = 0) : _mode(mode) {}
  int GetMode() const { return _mode; }

 private:
  int _mode;
};
