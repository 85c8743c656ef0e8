// Turns, idle functions and time-outs in the real event loop.
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QTimer>
#include <stdexcept>

#include "LoggedCommand.h"
#include "LYRRecord.h"
#include "LYRSysStsBaseCmd.h"

// The handle owns the application, so it lives as long as the fixture unless a test drops it
// earlier. The first test does so and expects MainApplication() to be null afterwards.
class LoopTest : public CommandTest {
 protected:
  LoopTest() : application(LYRNew<LYRApplication>(nullptr, "application")) {}

  // Blocks the caller for the given time while timers and events are still served. The timer has
  // the loop as its receiver, so it cannot fire after the loop has gone.
  static void RunLoop(int milliseconds) {
    QEventLoop loop;
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
  }
  template <class F>
  static bool RunUntil(F done) {
    // Gives up after 10000 ms, so a condition that never comes true fails the test instead of
    // hanging it. done() is asked once more at the end, so the result is the state then and not
    // the reason for leaving.
    QElapsedTimer time;
    for (time.start(); !done() && time.elapsed() < 10000;) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 20);
    return done();
  }
  // The client data must point to an int that outlives the subscription or time-out.
  static void Count(LYRBaseUnknown*, void* counter) { ++*static_cast<int*>(counter); }

  LYRHandle<LYRApplication> application;
};

TEST_F(LoopTest, AnEndIsServedBackInTheLoopNotInTheEvent) {
  EXPECT_EQ(LYRApplication::MainApplication(), application.Get());
  LoggedCommand* const box = new LoggedCommand("box", LYRCommandBackground);
  QTimer::singleShot(0, [box] {
    LYRApplication::RunEvent([box] {
      box->RequestDelayedDestruction();
      QCoreApplication::processEvents();  // without an LYRNestedLoop this ends no command
      EXPECT_EQ(LoggedCommand::log, "");
      {
        // These 5 ms give the end a chance to be served while the event that asked for it is still
        // on the stack. The log must stay empty until RunUntil is back in the outer loop.
        LYRNestedLoop nested;
        RunLoop(5);
      }
      EXPECT_EQ(LoggedCommand::log, "");
    });
  });
  EXPECT_TRUE(RunUntil([] { return LoggedCommand::log == "box Delete"; }));
  application = nullptr;
  EXPECT_EQ(LYRApplication::MainApplication(), nullptr);
}

// A default command that ends at once and is started again must not lock the user out.
TEST_F(LoopTest, TurnsThatFollowEachOtherLeaveRoomForTheUser) {
  bool stopped = false;
  int starts = 0;
  // A std::function, because the lambda calls itself through the captured reference. It and the
  // counters must outlive every command whose listener calls it.
  std::function<void()> start = [&] {
    auto* const command = new LoggedCommand("again", LYRCommandBackground);
    Listener* const end = new Listener(command, LYRCommand::Delete());
    // Release comes last, since it may destroy the listener together with the function that is
    // running.
    end->then = [&, end] {
      ++starts;
      if (!stopped) start();
      end->Release();
    };
    command->RequestDelayedDestruction();
  };
  start();
  // This timer plays the user. It fires only if the loop gets round to it between two commands of
  // the chain.
  QTimer::singleShot(20, [&] { stopped = true; });
  EXPECT_TRUE(RunUntil([&] { return stopped; }));
  EXPECT_GT(starts, 1);
  // One more command may still be waiting to end. Its listener refers to the locals above, so it
  // has to be served before they go.
  LYRNotifier::Settle();
}

TEST_F(LoopTest, IdleFunctionsRunInOrderAndMayLeave) {
  // Static, because the callbacks are plain function pointers and their lambdas can capture
  // nothing. It is cleared since it keeps its text when the test runs again in the same process.
  static std::string order;
  order.clear();
  const auto note = [](LYRBaseUnknown*, void* name) { order += static_cast<const char*>(name); };
  // Removes the subscriptions of its own client while RunIdle is still going through them, then
  // gives back the reference from new.
  const auto leave = [](LYRBaseUnknown* client, void* name) {
    order += static_cast<const char*>(name);
    LYRApplication::MainApplication()->RemoveSubscribe(2, client);
    client->Release();
  };
  const auto text = [](const char* name) { return const_cast<char*>(name); };
  LYRCommand* const client = new LYRCommand(nullptr);
  LYRCommand* const dies = new LYRCommand(nullptr);
  application->Subscribe(2, client, leave, text("b"));
  application->Subscribe(2, client, note, text("c"));  // the function before removes this subscription
  application->Subscribe(1, application.Get(), note, text("a"));
  application->Subscribe(1, application.Get(), note, text("a"));  // counts once
  application->Subscribe(1, dies, note, text("no"));
  LYRCommandDeletion(dies);
  application->RunIdle();
  // The functions under 1 come before those under 2, though they were subscribed later. "a" counts
  // once, "no" went with its command and "c" was removed by "b", which leaves "ab".
  EXPECT_EQ(std::exchange(order, ""), "ab");
  EXPECT_TRUE(RunUntil([] { return order.starts_with("aaa"); })) << "rounds follow as long as there are subscriptions";
}

class IdlePanel : public LYRBaseUnknown {
 public:
  void Ask() {
    LYRWhenIdle<&IdlePanel::Fill>(this);
    LYRWhenIdle<&IdlePanel::Show>(this);
  }
  std::string log;

 private:
  // Asks for itself again on the first run only. That request must wait for the next RunIdle and
  // not prolong the present one.
  void Fill() {
    log += "fill ";
    if (std::exchange(_isNew, false)) LYRWhenIdle<&IdlePanel::Fill>(this);
  }
  static void Show(IdlePanel* panel) { panel->log += "show "; }
  bool _isNew = true;
};

// Four requests for two functions give "fill show ". The request made inside Fill gives "fill " in
// the second round, and the third round finds nothing.
TEST_F(LoopTest, WhatWaitsForIdleRunsOnceForAllWhoAsked) {
  const auto panel = LYRNew<IdlePanel>();
  panel->Ask();
  panel->Ask();
  application->RunIdle();
  EXPECT_EQ(std::exchange(panel->log, ""), "fill show ");
  application->RunIdle();
  EXPECT_EQ(std::exchange(panel->log, ""), "fill ") << "asked for while it ran";
  application->RunIdle();
  EXPECT_EQ(panel->log, "");
}

// Commands of the command line start in an idle function. While one shows a box, the function must not start it again.
TEST_F(LoopTest, NoIdleFunctionAndNoTimeOutWhileABoxIsShown) {
  static int inside, others;
  inside = others = 0;
  const auto show = [](LYRBaseUnknown* client, void*) {
    // Due at once, so within the 20 ms of the box it would be called if time-outs were not held
    // back.
    LYRApplication::MainApplication()->AddTimeOut(0, client, Count, &others);
    LYRNestedLoop box;
    ++inside;
    RunLoop(20);
    EXPECT_EQ(inside, 1);
    EXPECT_EQ(others, 0);
    // Removed only after the box, so that during it nothing but the box keeps the function from
    // being entered again.
    LYRApplication::MainApplication()->RemoveSubscribe(2, client);
  };
  application->Subscribe(2, application.Get(), show);
  EXPECT_TRUE(RunUntil([] { return others == 1; }));
  EXPECT_EQ(inside, 1);
}

// Added as 30, 1, 2 and 15 ms, with the one of 2 ms removed, so "abc" is the order of the times
// and not of the adding.
TEST_F(LoopTest, TimeOutsComeOnceInOrderOfTheirTime) {
  static std::string order;
  order.clear();
  const auto note = [](LYRBaseUnknown*, void* name) { order += static_cast<const char*>(name); };
  const auto add = [&](int after, const char* name) {
    return application->AddTimeOut(after, application.Get(), note, const_cast<char*>(name));
  };
  add(30, "c");
  add(1, "a");
  const int removed = add(2, "no");
  add(15, "b");
  EXPECT_GT(removed, 0);
  application->RemoveTimeOut(removed);
  EXPECT_TRUE(RunUntil([] { return order.size() >= 3; }));
  // Leaves time for a time-out that wrongly comes twice to show up in the text.
  RunLoop(10);
  EXPECT_EQ(order, "abc");
}

TEST_F(LoopTest, AnErrorIsAnnouncedAndTheSessionGoesOn) {
  Listener box(application.Get(), "LYRUnhandledErrorNotif");
  // The listener fails too while it hears of the first error. Both texts must reach stderr.
  box.then = [] { throw std::runtime_error("while the error is shown"); };
  testing::internal::CaptureStderr();
  LYRApplication::RunEvent([] {
    // The error leaves the event after these mode calls, and the notifier must still be out of any
    // transaction afterwards.
    LYRNotifierTransactionMode(-1);
    LYRNotifierTransactionMode(0);
    throw new LYRError("TestError", 1, "the view failed");
  });
  EXPECT_EQ(box.heard, 1);
  EXPECT_FALSE(LYRNotifier::AmIInTransaction());

  // "bad" throws in its Activate, so it is cancelled without a Desactivate, and "good" starts all
  // the same.
  EXPECT_EQ(After([] {
              (new LoggedCommand("bad", LYRCommandExclusive))->whenActivated = [](LoggedCommand*) -> int { throw 1; };
              new LoggedCommand("good", LYRCommandExclusive);
            }),
            "bad Activate, bad Cancel, good Activate, bad Delete");
  EXPECT_EQ(box.heard, 2);
  const std::string written = testing::internal::GetCapturedStderr();
  EXPECT_NE(written.find("TestError: the view failed"), std::string::npos) << written;
  EXPECT_NE(written.find("while the error is shown"), std::string::npos) << written;
}

class TestStatus : public LYRSysStsBaseCmd {
 public:
  void RefreshStatus() override {
    ++refreshed;
    EXPECT_GT(occupation, 0);
    EXPECT_GE(elapsed, lastElapsed);
    lastElapsed = elapsed;
  }
  int refreshed = 0;
};

TEST_F(LoopTest, FiguresAreSampledWhileSwitchedOn) {
  TestStatus* const status = new TestStatus;
  status->ActivateCallback();
  // A second call while sampling is on is allowed, and one DeactivateCallback follows for both.
  status->ActivateCallback();
  EXPECT_TRUE(RunUntil([status] { return status->refreshed == 2; }));
  status->DeactivateCallback();
  LYRCommandDeletion(status);
}

TEST_F(LoopTest, TheRecordKeepsItsLevels) {
  LYRRecord* const record = LYRRecord::GetMain();
  // A level that was never set reads as 0.
  EXPECT_FALSE(record->IsCapture() || record->IsReplay() || record->GetSoftwareRecordLevel("AfrLevel"));
  record->SetMode(2);
  record->SetSoftwareRecordLevel("AfrLevel", 3);
  EXPECT_TRUE(application->IsReplay());
  EXPECT_EQ(record->GetSoftwareRecordLevel("AfrLevel"), 3);
}
