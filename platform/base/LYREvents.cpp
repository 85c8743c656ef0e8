/*
 * Carries events from publishers to subscribers by way of callback managers. A subscription is
 * noted twice under one rising identifier: in the list of the manager and in `heard` of the
 * subscriber's side record, so that either end can cut it. A dispatch walks the manager's list by
 * index. Whoever leaves is only marked there, by a null `who`, and the empty places are erased
 * later, when no dispatch is running. Both notes must go together, because the look-ups by
 * identifier rely on finding their entry.
 */
#include "LYREvents.h"

#include <algorithm>

#include "LYRDictionary.h"
#include "LYRSideRecord.h"

LYR_DEFINE_CLASS(LYREventSubscriber, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRCallbackManager, LYREventSubscriber)
LYR_DEFINE_CLASS(LYRNotification, LYRBaseUnknown)

namespace {

// Subscriptions stand in the order of their identifiers, at the publisher and at the subscriber.
constexpr auto kBefore = [](const auto& subscription, LYRCallback id) { return subscription.id < id; };

// Subscriptions keep the dictionary's own pointer of a name, so that equal names can be compared
// as pointers. Null stays null and stands for a wish to hear every event.
LYRCallbackEvent Interned(LYRCallbackEvent event) { return event ? LYRInternName(event)->GetName() : nullptr; }

// The notification of an event without data: its class is the event.
class SharedNotification : public LYRNotification {
 public:
  explicit SharedNotification(LYRMetaClass* event) : _event(event) {}
  // A dispatch without an event name takes the name and the bases from here.
  LYRMetaClass* GetMetaObject() const override { return _event; }

 private:
  LYRMetaClass* _event;
};

// Tells whether a subscription to `subscribed` hears an event. Mostly both are the same pointer, which one comparison tells;
// names that are not interned, and bases, need the dictionary.
class Hearing {
 public:
  Hearing(LYRCallbackEvent event, bool withBases) : _event(event), _withBases(withBases) {}
  explicit Hearing(const LYRMetaClass* event) : _event(event->GetName()), _meta(event), _withBases(true) {}
  bool operator()(LYRCallbackEvent subscribed) {
    if (subscribed == _event) return true;
    // Without an event only those match who want everything, and the line above has found them:
    // HasClients(nullptr) does not count a subscription to a named event.
    if (!_event) return false;
    if (!_meta) {
      // Done once for each Hearing. From here on _event is the interned pointer, which the
      // comparisons below need.
      _meta = LYRInternName(_event);
      _event = _meta->GetName();
    }
    if (!subscribed || subscribed == _event) return true;
    // A subscription to a base class hears the events derived from it.
    for (const LYRMetaClass* base = _withBases ? _meta->GetBase() : nullptr; base; base = base->GetBase()) {
      if (base->GetName() == subscribed) return true;
    }
    return false;
  }
  LYRCallbackEvent GetEvent() const { return _event; }

 private:
  LYRCallbackEvent _event;
  const LYRMetaClass* _meta = nullptr;  // looked up when the first subscriber wants another event
  bool _withBases;
};

}  // namespace

LYRNotification* LYRRegistry::MakeSharedNotification(LYRCallbackEvent event) {
  return new SharedNotification(LYRInternName(event));
}

int LYREventSubscriber::LogicalBirth() { return 0; }
int LYREventSubscriber::LogicalDeath() { return 0; }

// A dispatch under way. Its `manager` becomes null when that dies meanwhile.
struct LYRCallbackManager::Dispatch {
  // Nested dispatches of one manager are chained through `outer`, the innermost first.
  explicit Dispatch(LYRCallbackManager* itsManager) : manager(itsManager), outer(itsManager->_running) {
    manager->_running = this;
  }
  ~Dispatch() {
    if (!manager) return;
    // Must come before ClearPlaces, which does nothing while _running is set. After a nested
    // dispatch the outer one is still set, so the places wait for the outermost to end.
    manager->_running = outer;
    manager->ClearPlaces();
  }
  LYRCallbackManager* manager;
  Dispatch* outer;
};

LYRCallbackManager::LYRCallbackManager() = default;
// The subscriptions are not copied: the subscribers' own notes name the other manager.
LYRCallbackManager::LYRCallbackManager(const LYRCallbackManager& other) : LYREventSubscriber(other) {}

LYRCallbackManager::~LYRCallbackManager() {
  EndPublisher(nullptr);
  // The whole chain is told, since each of these dispatches would otherwise go on in a list that
  // is gone. They test `manager` before the next step.
  for (Dispatch* dispatch = _running; dispatch; dispatch = dispatch->outer) dispatch->manager = nullptr;
}

void LYRCallbackManager::DispatchCallbacks(LYRCallbackEvent event, LYRNotification* n, void* sender) {
  if (_subscriptions.size() == _left) return;
  if (!event && !n) return;  // nothing to tell
  // A name alone is heard by those who want exactly this event or everything. With a notification
  // its bases count, too; without a name, the class of the notification is the event.
  Hearing hears = event ? Hearing(event, n != nullptr) : Hearing(n->GetMetaObject());
  Dispatch dispatch(this);
  // Fixed before the first call: who subscribes during the dispatch does not hear this event. The
  // indexes hold, because places are not erased meanwhile.
  const size_t end = _subscriptions.size();
  for (size_t i = 0; i < end && dispatch.manager; ++i) {
    const Subscription& s = _subscriptions[i];  // good until the call, which may subscribe
    if (s.who && hears(s.event)) (s.who->*s.method)(hears.GetEvent(), sender, n, s.clientData, s.id);
  }
}

void LYRCallbackManager::DispatchCallbacks(LYRNotification* n, void* sender) { DispatchCallbacks(nullptr, n, sender); }

int LYRCallbackManager::HasClients(LYRCallbackEvent event) const {
  Hearing hears(event, true);
  return std::any_of(_subscriptions.begin(), _subscriptions.end(), [&](const Subscription& s) { return s.who && hears(s.event); })
             ? -1
             : 0;
}

LYRList<LYRBaseUnknown*> LYRCallbackManager::GetClients(LYRCallbackEvent event) const {
  LYRList<LYRBaseUnknown*> clients;
  Hearing hears(event, true);
  for (const Subscription& s : _subscriptions) {
    // One who has subscribed several times is listed once.
    if (s.who && hears(s.event) && !clients.Locate(s.who)) clients.Append(s.who);
  }
  return clients;
}

LYRCallbackManager* LYRCallbackManager::GetCallbackManager(bool) { return this; }

// The identifier must be in the list, as the result is used without a test. A marked place can
// still be found, since it keeps its identifier until it is erased.
LYRCallbackManager::Subscription& LYRCallbackManager::Find(LYRCallback id) {
  return *std::lower_bound(_subscriptions.begin(), _subscriptions.end(), id, kBefore);
}

// Cuts the manager's side only; the caller removes the entry in `heard`. The reference must not be
// used afterwards, because ClearPlaces may move the subscriptions.
void LYRCallbackManager::Leave(Subscription& subscription) {
  subscription.who = nullptr;
  ++_left;
  ClearPlaces();
}

// Acts only when more than half have left, so that a thousand subscribers leave in linear time; never during a dispatch.
void LYRCallbackManager::ClearPlaces() {
  // Of ten places, five empty ones stay (10 <= 10) and the sixth lets all six go (12 > 10).
  // Erasing keeps the order, on which the search by identifier depends.
  if (_running || _left * 2 <= _subscriptions.size()) return;
  std::erase_if(_subscriptions, [](const Subscription& s) { return !s.who; });
  _left = 0;
}

// Ends the subscriptions to one publisher, or all of them when `publisher` is null. Places are
// cleared after the loop, so that nothing moves during the walk.
void LYRCallbackManager::EndPublisher(const LYRBaseUnknown* publisher) {
  for (Subscription& s : _subscriptions) {
    if (!s.who || (publisher && s.publisher != publisher)) continue;
    std::vector<LYRSideRecord::Heard>& heard = LYRSideRecord::Get(s.who)->heard;
    heard.erase(std::lower_bound(heard.begin(), heard.end(), s.id, kBefore));
    s.who = nullptr;
    ++_left;
  }
  ClearPlaces();
}

// An object, its extensions and its callback manager are one publisher. `publisher` may have died: it is only compared.
bool LYRCallbackManager::IsPublisher(const Subscription& subscription, const LYRBaseUnknown* publisher) const {
  if (publisher == this) return true;
  for (const LYRBaseUnknown* object :
       {const_cast<const LYRBaseUnknown*>(subscription.publisher), const_cast<const LYRBaseUnknown*>(_owner)}) {
    if (!object) continue;
    const LYRSideRecord* side = LYRSideRecord::Get(object);
    if (object == publisher || (side && side->HasExtension(publisher))) return true;
  }
  return false;
}

void LYRSideRecord::StopHearing() {
  // Takes the list as a whole, since Leave does not touch `heard`.
  for (const Heard& h : std::exchange(heard, {})) h.manager->Leave(h.manager->Find(h.id));
}

LYRCallback LYRBaseUnknown::Subscribe(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event,
                                      LYRSubscriberMethod method, void* clientData) {
  // The first identifier is 1, which leaves 0 for "not subscribed". As they rise, appending keeps
  // both lists sorted.
  static LYRCallback lastId = 0;
  if (!who || !publisher || who->IsNull()) return 0;
  // Unsubscribe resolves `who` by the same GetImpl(1), so that both reach the same side record.
  who = who->GetImpl(1);
  publisher = publisher->GetImpl(0);
  LYRCallbackManager* manager = publisher->GetCallbackManager();
  if (!manager) return 0;
  // A manager that the publisher neither is nor owns is noted once as borrowed; it may serve other
  // publishers as well.
  if (manager != publisher && manager->_owner != publisher) {
    auto& borrowed = LYRSideRecord::Of(publisher).borrowed;
    if (std::find(borrowed.begin(), borrowed.end(), manager) == borrowed.end()) borrowed.emplace_back(manager);
  }
  const LYRCallback id = ++lastId;
  manager->_subscriptions.push_back({id, Interned(event), who, publisher, method, clientData});
  LYRSideRecord::Of(who).heard.push_back({id, manager});
  return id;
}

// All the removals below end here. It walks what the subscriber hears, not the manager's list, so
// the cost does not grow with the other subscribers.
template <class F>
void LYRSideRecord::Unsubscribe(LYRBaseUnknown* who, const LYRBaseUnknown* publisher, F wanted, LYRCallback onlyId) {
  LYRSideRecord* side = who ? who->GetImpl(1)->_side : nullptr;
  if (!side || !publisher) return;
  auto first = side->heard.begin();
  auto last = side->heard.end();
  if (onlyId) {
    first = std::lower_bound(first, last, onlyId, kBefore);
    // Narrows the range to the one entry, or to none when the search stopped at a higher
    // identifier.
    if (first != last) last = first + (first->id == onlyId);
  }
  // Also cuts the manager's side. remove_if calls it once for each entry and drops those that
  // left, which keeps both lists in step.
  const auto leaves = [&](const Heard& h) {
    LYRCallbackManager::Subscription& s = h.manager->Find(h.id);
    if (!wanted(s) || !h.manager->IsPublisher(s, publisher)) return false;
    h.manager->Leave(s);
    return true;
  };
  side->heard.erase(std::remove_if(first, last, leaves), last);
}

void LYRBaseUnknown::RemoveCallback(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallback id) {
  // A 0 from a failed Subscribe must stop here: for Unsubscribe it means no restriction, and every
  // subscription to the publisher would go.
  if (id > 0)
    LYRSideRecord::Unsubscribe(
        who, publisher, [](const auto&) { return true; }, id);
}

void LYRBaseUnknown::RemoveCallbacksOn(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event) {
  // Needed because the comparison is by pointer. A null event removes the subscriptions to
  // everything, not those to named events.
  event = Interned(event);
  LYRSideRecord::Unsubscribe(who, publisher, [event](const auto& s) { return s.event == event; });
}

void LYRBaseUnknown::RemoveCallbacksOn(LYRBaseUnknown* who, LYRBaseUnknown* publisher, LYRCallbackEvent event, void* clientData) {
  event = Interned(event);
  LYRSideRecord::Unsubscribe(who, publisher, [=](const auto& s) { return s.event == event && s.clientData == clientData; });
}

void LYRBaseUnknown::RemoveSubscriberCallbacks(LYRBaseUnknown* who, LYRBaseUnknown* publisher) {
  LYRSideRecord::Unsubscribe(who, publisher, [](const auto&) { return true; });
}
