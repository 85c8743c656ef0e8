/*
 * Checks who is called when a publisher announces an event. Each called listener adds its letter
 * to the shared string `calls`, so one short text tells both who heard the event and in what
 * order; a test must empty it before the dispatch that it judges. The cases change subscriptions
 * in the middle of a dispatch, choose listeners by event and by class of notification, let
 * publishers share one callback manager, and reach one publisher through several interfaces.
 */
#include <gtest/gtest.h>

#include <functional>

#include "LYRBase.h"

namespace {

class TestSource : public LYRBaseUnknown {
  LYR_CLASS(TestSource)
 public:
  LYR_EVENT(Generic)
  LYR_EVENT(Started)
};
// Started names Generic as its base, so listeners of Generic can hear Started as well, provided
// that a notification comes with it.
LYR_DEFINE_CLASS(TestSource, LYRBaseUnknown)
LYR_DEFINE_EVENT(TestSource, Generic)
LYR_DEFINE_EVENT(TestSource, Started, Generic)

class TestNews : public LYRNotification {
  LYR_CLASS(TestNews)
};
LYR_DEFINE_CLASS(TestNews, LYRNotification)
class TestGoodNews : public TestNews {
  LYR_CLASS(TestGoodNews)
};
LYR_DEFINE_CLASS(TestGoodNews, TestNews)

std::string calls;  // names of the called listeners, in order

class TestListener : public LYRBaseUnknown {
 public:
  explicit TestListener(char name) : _name(name) {}
  // Returns the id that RemoveCallback needs to take away just this subscription.
  LYRCallback Hear(LYRBaseUnknown* publisher, LYRCallbackEvent event, void* data = nullptr) {
    return AddCallback(this, publisher, event, &TestListener::On, data);
  }
  std::function<void()> deed;  // runs at the first call only
  LYRCallbackEvent event = nullptr;
  void* publisher = nullptr;

 private:
  void On(LYRCallbackEvent itsEvent, void* itsPublisher, LYRNotification*, void*, LYRCallback) {
    event = itsEvent;
    publisher = itsPublisher;
    calls += _name;
    // The deed is taken out of the member before it runs. It may dispatch again and so come back
    // here, which would never end if `deed` were still set, and it may destroy this listener,
    // after which no member may be touched.
    if (deed) std::exchange(deed, {})();
  }
  char _name;
};

TEST(Events, AnybodyMayLeaveComeOrDieDuringADispatch) {
  // The deeds below capture these handles by reference, so each round of the loop can fill them
  // with new objects.
  LYRHandle<TestSource> source;
  LYRHandle<TestListener> a, b, c, late;
  LYRCallback idA, idB;
  const auto announce = [&] { source->Announce(TestSource::Started()); };
  // In "dispatch again" the outer dispatch calls a, whose deed starts an inner one that calls a, b
  // and c; then the outer one goes on with b and c, which makes "aabcbc". A listener added during
  // a dispatch is called from the next one on, hence "abc" and then "abcd".
  struct {
    const char* name;
    std::function<void()> deed;  // of the listener a, which is called first
    const char *first, *second;  // the listeners that this dispatch and the next one call
  } const cases[] = {
      {"remove itself", [&] { LYRBaseUnknown::RemoveCallback(a.Get(), source.Get(), idA); }, "abc", "bc"},
      {"remove the next", [&] { LYRBaseUnknown::RemoveCallback(b.Get(), source.Get(), idB); }, "ac", "ac"},
      {"remove all",
       [&] {
         for (auto& l : {a, b, c}) LYRBaseUnknown::RemoveSubscriberCallbacks(l.Get(), source.Get());
       },
       "a", ""},
      {"add one", [&] { late->Hear(source.Get(), TestSource::Started()); }, "abc", "abcd"},
      {"add many",
       [&] {
         // A Started event without a notification does not reach Generic, so no 'd' shows up. The
         // hundred additions make the subscriptions grow while a dispatch is going through them.
         for (int i = 0; i < 100; ++i) late->Hear(source.Get(), TestSource::Generic());
       },
       "abc", "abc"},
      {"destroy the next", [&] { b = nullptr; }, "ac", "ac"},
      {"destroy itself", [&] { a = nullptr; }, "abc", "bc"},
      {"destroy the publisher", [&] { source = nullptr; }, "a", ""},
      {"dispatch again", announce, "aabcbc", "abc"},
      {"dispatch again, then destroy",
       [&] {
         // The inner dispatch is complete, "abc" after the first "a", but the outer one must stop
         // when it comes back, because its publisher is gone.
         announce();
         source = nullptr;
       },
       "aabc", ""},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.name);
    source = LYRNew<TestSource>();
    a = LYRNew<TestListener>('a');
    b = LYRNew<TestListener>('b');
    c = LYRNew<TestListener>('c');
    late = LYRNew<TestListener>('d');
    // The order of subscribing is the order of the calls, so a is first and its deed can affect b
    // and c.
    idA = a->Hear(source.Get(), TestSource::Started());
    idB = b->Hear(source.Get(), TestSource::Started());
    c->Hear(source.Get(), TestSource::Started());
    a->deed = test.deed;
    calls.clear();
    announce();
    EXPECT_EQ(calls, test.first);
    calls.clear();
    // A deed may have destroyed the publisher. Then nothing is announced and the second text is
    // empty.
    if (source) announce();
    EXPECT_EQ(calls, test.second);
  }
}

TEST(Events, BasesHearOnlyWithANotification) {
  const LYRHandle<TestSource> source = LYRNew<TestSource>();
  TestListener generic('g'), started('s'), all('a'), news('n'), any('*');
  generic.Hear(source.Get(), TestSource::Generic());
  started.Hear(source.Get(), TestSource::Started());
  // A subscription to null hears whatever is announced, except a dispatch that has neither an
  // event nor a notification.
  all.Hear(source.Get(), nullptr);
  news.Hear(source.Get(), TestNews::ClassName());
  any.Hear(source.Get(), "LYRNotification");  // a text with the name of the class is enough
  TestGoodNews good;
  // Started alone reaches only its own listener and the one for everything, "sa". With a
  // notification the bases Generic and LYRNotification count too, "gsa*". If an event is given, it
  // decides the bases: `good` then does not reach the listener of TestNews. Without an event the
  // class of the notification takes its place, "an*".
  struct {
    LYRCallbackEvent event;
    LYRNotification* notification;
    const char* heard;
  } const cases[] = {
      {TestSource::Started(), nullptr, "sa"},
      {TestSource::Started(), TestSource::GetSharedStartedEvt(), "gsa*"},
      {TestSource::Started(), &good, "gsa*"},  // the notification need not be of the event's class
      {TestSource::Generic(), TestSource::GetSharedGenericEvt(), "ga*"},
      {nullptr, &good, "an*"},
      {"TestSourceStartedEvt", nullptr, "sa"},
      {nullptr, nullptr, ""},
  };
  for (const auto& test : cases) {
    calls.clear();
    source->Announce(test.event, test.notification);
    EXPECT_EQ(calls, test.heard);
  }
  source->Announce(TestSource::GetSharedStartedEvt());
  EXPECT_EQ(generic.event, TestSource::Started());  // the event that was dispatched, not the one subscribed to
  EXPECT_EQ(generic.publisher, source.Get());
  EXPECT_STREQ(TestSource::GetSharedStartedEvt()->IsA(), "TestSourceStartedEvt");

  const LYRCallbackManager* manager = source->GetCallbackManager(false);
  // The clients of Started include those of its bases, in the order of subscribing. The listener
  // of TestNews is not among them.
  EXPECT_EQ(manager->GetClients(TestSource::Started()), (LYRList<LYRBaseUnknown*>{&generic, &started, &all, &any}));
  LYRBaseUnknown::RemoveCallbacksOn(&all, source.Get(), nullptr);
  LYRBaseUnknown::RemoveCallbacksOn(&any, source.Get(), "LYRNotification");
  // The answer is not a count: it is -1 where somebody listens and 0 where nobody does.
  // "TestUnheard" gives 0 only because the listener for everything has been removed.
  EXPECT_EQ(manager->HasClients(TestSource::Generic()), -1);
  EXPECT_EQ(manager->HasClients("TestUnheard"), 0);

  const LYRHandle<TestSource> other = LYRNew<TestSource>();
  all.Hear(other.Get(), nullptr);
  // The text lives in a temporary string that is gone before the comparison, so the listener must
  // have been given the lasting pointer.
  other->Announce(std::string("TestSourceStartedEvt").c_str());
  EXPECT_EQ(all.event, TestSource::Started());  // equal names become one pointer, so it can be compared
}

// Several windows share a callback manager. Each window is a publisher of its own.
class TestWindow : public LYRBaseUnknown {
 public:
  // The manager is not owned, so it has to outlive its windows. In the test its handle is declared
  // first and therefore destroyed last.
  explicit TestWindow(LYRCallbackManager* manager) : _manager(manager) {}
  LYRCallbackManager* GetCallbackManager(bool) override { return _manager; }

 private:
  LYRCallbackManager* _manager;
};

TEST(Events, SubscriptionsGoWithTheirPublisher) {
  TestListener listener('l');
  LYRHandle<TestSource> source = LYRNew<TestSource>();
  // Holds no reference, so the object dies with `source`. The three removals then get the address
  // of a publisher that no longer exists and must cope with it.
  LYRBaseUnknown* dead = source.Get();
  const LYRCallback id = listener.Hear(dead, TestSource::Started());
  source = nullptr;
  LYRBaseUnknown::RemoveCallback(&listener, dead, id);
  LYRBaseUnknown::RemoveCallbacksOn(&listener, dead, TestSource::Started());
  LYRBaseUnknown::RemoveSubscriberCallbacks(&listener, dead);

  const LYRHandle<LYRCallbackManager> manager = LYRNew<LYRCallbackManager>();
  const LYRHandle<TestWindow> first = LYRNew<TestWindow>(manager.Get());
  LYRHandle<TestWindow> second = LYRNew<TestWindow>(manager.Get());
  listener.Hear(first.Get(), TestSource::Started(), &calls);
  listener.Hear(second.Get(), TestSource::Started());
  calls.clear();
  // The manager lives on, but the subscription to this window goes. The one to `first` must stay,
  // and is heard once.
  second = nullptr;
  first->Announce(TestSource::Started());
  EXPECT_EQ(calls, "l");
  // The data differ from the &calls given when subscribing, so nothing is removed and a client is
  // left.
  LYRBaseUnknown::RemoveCallbacksOn(&listener, first.Get(), TestSource::Started(), &source);
  EXPECT_EQ(manager->HasClients(TestSource::Started()), -1);
  // With the right data the subscription goes, even though the manager is named instead of the
  // window.
  LYRBaseUnknown::RemoveCallbacksOn(&listener, manager.Get(), TestSource::Started(), &calls);
  EXPECT_EQ(manager->HasClients(TestSource::Started()), 0);
  // Without a publisher there is no subscription, and the id is 0.
  EXPECT_EQ(listener.Hear(nullptr, TestSource::Started()), 0);
}

// An interface of the publisher. Callbacks can be removed by any interface of an object.
class LYRITestFace : public LYRBaseUnknown {};
LYR_INTERFACE(LYRITestFace)
class TestFace : public LYRITestFace {
  LYR_CLASS(TestFace)
};
LYR_DEFINE_EXTENSION(TestFace, LYRITestFace, "TestSource")
LYR_ADAPTER(LYRITestFace, TestFace)

TEST(Events, ObjectExtensionsAndManagerAreOnePublisher) {
  const LYRHandle<TestSource> source = LYRNew<TestSource>();
  // The assignment finds the extension TestFace, which is defined for "TestSource".
  const LYRITestFace_var face = source;
  LYRBaseUnknown* const faces[] = {source.Get(), face.Get(), source->GetCallbackManager()};
  TestListener listener('l');
  // All nine pairs of subscribing through one pointer and removing through another. The
  // announcement before the removal must be heard and the one after it not: "ll" would mean that
  // the removal missed.
  for (LYRBaseUnknown* subscribed : faces) {
    for (LYRBaseUnknown* removed : faces) {
      const LYRCallback id = listener.Hear(subscribed, TestSource::Started());
      calls.clear();
      face->Announce(TestSource::Started());
      LYRBaseUnknown::RemoveCallback(&listener, removed, id);
      source->Announce(TestSource::Started());
      EXPECT_EQ(calls, "l");
    }
  }
}

TEST(Events, ManySubscribersLeaveInAnyOrder) {
  const LYRHandle<TestSource> source = LYRNew<TestSource>();
  std::vector<LYRHandle<TestListener>> listeners;
  for (int i = 0; i < 2000; ++i) {
    listeners.push_back(LYRNew<TestListener>('x'));
    listeners.back()->Hear(source.Get(), TestSource::Started());
  }
  for (int i = 0; i < 2000; i += 2) listeners[size_t(i)] = nullptr;
  // The even listeners are gone, so this one is called first. Its deed cuts the list to ten places
  // during the dispatch, which leaves listeners 1, 3, 5, 7 and 9, and so five calls. It is among
  // them and outlives its own deed.
  listeners[1]->deed = [&] { listeners.resize(10); };
  calls.clear();
  source->Announce(TestSource::Started());
  EXPECT_EQ(calls.size(), 5u);
}

}  // namespace
