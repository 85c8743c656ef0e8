// Which command the selector lets run, and which calls the other commands get.
#include "LoggedCommand.h"
#include "LYRCommandStandardMsg.h"

class SelectorTest : public CommandTest {
 protected:
  // LYRResetCommand replaces the selector, so a test that calls it must fetch this pointer anew.
  LYRCommandSelector* selector = LYRCommandSelector::GetCommandSelectorInstance();
};

// A new command is not activated before the outermost event ends. Until then its maker can hang a
// listener on it and still hear the first Activate.
TEST_F(SelectorTest, WhoMakesACommandCanSubscribeBeforeItActs) {
  // Lives outside the event, so that the count can be read after the activation.
  LYRHandle<Listener> header;
  LYRApplication::RunEvent([&] {
    LYRCommand* const command = new LoggedCommand("line", LYRCommandExclusive);
    header = LYRNew<Listener>(command, LYRCommand::Activate());
    LYRApplication::RunEvent([] {});  // an event inside an event does not start the command
    EXPECT_EQ(selector->GetActivatedCommand(), nullptr);
    EXPECT_EQ(LoggedCommand::log, "");
  });
  EXPECT_EQ(LoggedCommand::TakeLog(), "line Activate");
  EXPECT_EQ(header->heard, 1);
  // A further round must bring no second Activate.
  LYRNotifier::Settle();
  EXPECT_EQ(LoggedCommand::TakeLog(), "");
}

// "line" starts with this mode (LYRCommandMode) while "select" runs.
TEST_F(SelectorTest, AStartSuspendsCancelsOrRunsBeside) {
  // An exclusive start cancels the running command and a shared one only suspends it, and the raw
  // mode 2 gives the same calls as shared. A background command does nothing until it is asked,
  // and then runs beside "select", which stays the active one. A shared command that asks to take
  // over has the effect of an exclusive start.
  const struct {
    int mode, request;  // request: sent after the start; -1: none
    const char* expected;
    const char* active;
  } cases[] = {
      {LYRCommandExclusive, -1, "select Desactivate, select Cancel, line Activate, select Delete", "line"},
      {LYRCommandShared, -1, "select Desactivate, line Activate", "line"},
      {2, -1, "select Desactivate, line Activate", "line"},
      {LYRCommandBackground, -1, "", "select"},
      {LYRCommandBackground, LYRCommandActivate, "line Activate", "select"},
      {LYRCommandBackground, LYRCommandTakeOver, "line Activate", "select"},
      {LYRCommandShared, LYRCommandTakeOver, "select Desactivate, select Cancel, line Activate, select Delete", "line"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << "mode " << c.mode << ", request " << c.request);
    Start("select", LYRCommandExclusive);
    LYRCommand* line = nullptr;
    EXPECT_EQ(After([&] {
                line = new LoggedCommand("line", c.mode);
                // Sent in the event that makes the command, so start and request are settled
                // together when the event ends.
                if (c.request >= 0) line->RequestStatusChange(c.request);
              }),
              c.expected);
    EXPECT_STREQ(selector->GetActivatedCommand()->GetName().CastToCharPtr(), c.active);
    // A background command never became the active one of the selector, so the test ends it
    // itself.
    if (c.mode == LYRCommandBackground) LYRCommandDeletion(line);
    // Each case needs a selector without leftovers. The old pointer must not be used after this.
    LYRResetCommand();
    selector = LYRCommandSelector::GetCommandSelectorInstance();
  }
}

TEST_F(SelectorTest, TheCommandSuspendedLastComesBackUnlessItHasEnded) {
  Start("line", LYRCommandShared);
  // Makes rotate end in the moment pan suspends it. The selector must then pass over it and go
  // back to line when pan ends.
  Start("rotate", LYRCommandShared)->whenDesactivated = LoggedCommand::EndAtOnce;
  LoggedCommand* pan = nullptr;
  EXPECT_EQ(After([&] { pan = new LoggedCommand("pan", LYRCommandShared); }), "rotate Desactivate, pan Activate, rotate Delete");
  EXPECT_EQ(After([&] { pan->RequestDelayedDestruction(); }), "pan Delete, line Activate");
}

TEST_F(SelectorTest, ThreeTakeOversInOneEventRunInOrderAndEndOnce) {
  Start("line", LYRCommandExclusive);
  // Hears when the selector has nothing left to run. One call is expected, after d, and none in
  // the short gaps between the takeovers.
  Listener idle(selector, LYRCommandSelector::NoMoreActivatedLYRCommand());
  // All four are made in one event, yet each is activated in turn and put out by the next. The
  // Deletes of those that were pushed out follow at the very end, in the order in which they were
  // cancelled. d ended by itself, so it gets a Delete but no Cancel.
  EXPECT_EQ(After([] {
              for (const char* name : {"a", "b", "c"}) new LoggedCommand(name, LYRCommandExclusive);
              LoggedCommand::EndAtOnce(new LoggedCommand("d", LYRCommandExclusive));  // ends as soon as it was activated
            }),
            "line Desactivate, line Cancel, a Activate, a Desactivate, a Cancel, b Activate, b Desactivate, b Cancel, "
            "c Activate, c Desactivate, c Cancel, d Activate, d Delete, line Delete, a Delete, b Delete, c Delete");
  EXPECT_EQ(idle.heard, 1);
}

TEST_F(SelectorTest, CancelledOnceInWhateverStateItIs) {
  const auto cancel = [this](LYRCommand* command) { selector->SendNotification(command, new LYRNotifyCancel); };
  // Made and cancelled in the same event, so it was never activated and gets neither Activate nor
  // Desactivate.
  EXPECT_EQ(After([&] { cancel(new LoggedCommand("waiting", LYRCommandExclusive)); }), "waiting Cancel, waiting Delete");
  LoggedCommand* const suspended = Start("suspended", LYRCommandShared);
  LoggedCommand* const active = Start("active", LYRCommandShared);
  EXPECT_EQ(After([&] {
              cancel(suspended);
              // The second cancel of the same command must add no second Cancel.
              cancel(suspended);
              cancel(active);
            }),
            "suspended Cancel, active Cancel, suspended Delete, active Delete");

  // A command whose Activate fails is cancelled; one that ends by itself is not.
  const auto fail = [](LoggedCommand*) { return 1; };
  // The hook is set after the constructor. That is early enough, because the activation waits for
  // the end of the event.
  const auto startWith = [](int (*whenActivated)(LoggedCommand*)) {
    return [whenActivated] { (new LoggedCommand("new", LYRCommandExclusive))->whenActivated = whenActivated; };
  };
  EXPECT_EQ(After(startWith(fail)), "new Activate, new Cancel, new Delete");
  EXPECT_EQ(After(startWith(LoggedCommand::EndAtOnce)), "new Activate, new Delete");
}

TEST_F(SelectorTest, SaysOnceThatNothingRuns) {
  LYRCommandSelector* const editors = new LYRCommandSelector(nullptr, "editor");
  Listener idle(editors, LYRCommandSelector::NoMoreActivatedLYRCommand());
  (new LYRCommand(editors))->RequestDelayedDestruction();
  // Lets the waiting end be served. The log stays empty because a plain LYRCommand writes nothing
  // into it.
  EXPECT_EQ(After([] {}), "");
  EXPECT_EQ(idle.heard, 1) << "the first command was never active";

  // The listener starts a command that ends at once. The event must not come again, or it would go on for ever.
  idle.then = [&] {
    // The limit keeps the test finite if the event does come again and again.
    if (idle.heard < 10) (new LoggedCommand("default", LYRCommandExclusive, editors))->whenActivated = LoggedCommand::EndAtOnce;
  };
  After([&] { (new LYRCommand(editors))->RequestDelayedDestruction(); });
  // The ending command raised the count to 2. The default command started by the listener also
  // ended, but that must not announce idleness a third time.
  EXPECT_EQ(idle.heard, 2);

  // The listener starts a command that runs on. When that one ends, the event comes again.
  idle.then = [&] {
    // Starts a command only at the third announcement, so the fourth one, after "select" has
    // ended, starts nothing more.
    if (idle.heard == 3) new LoggedCommand("select", LYRCommandExclusive, editors);
  };
  After([&] { (new LYRCommand(editors))->RequestDelayedDestruction(); });
  // ASSERT, because the next step dereferences the result.
  ASSERT_NE(editors->GetActivatedCommand(), nullptr);
  After([&] { editors->GetActivatedCommand()->RequestDelayedDestruction(); });
  EXPECT_EQ(idle.heard, 4);
  After([&] { editors->RequestDelayedDestruction(); });
}

// With the selector mode 2, the command of an editor that is left stays as it is, and gets no call.
TEST_F(SelectorTest, AKeptCommandHearsNothingUntilItsEditorIsBack) {
  LYRCommandSelector* const first = new LYRCommandSelector(nullptr, "first");
  LYRCommandSelector* const second = new LYRCommandSelector(nullptr, "second");
  After([&] { first->RequestStatusChange(LYRCommandActivate); });
  Start("line", LYRCommandExclusive, first);

  EXPECT_EQ(After([&] {
              // The mode has to be set before the other editor takes over, for it decides what
              // happens to "line" when its selector is left.
              first->SetSelectorMode(2);
              second->RequestStatusChange(LYRCommandActivate);
              new LoggedCommand("other", LYRCommandExclusive, second);
              // A selector normally hands this on to its running command. "line" must not get it
              // while its editor is left, so "other Activate" is all that is logged.
              second->SendNotification(first, new LYRNotification(-1));
            }),
            "other Activate");
  EXPECT_EQ(selector->GetActivatedCommand(), second);
  // Its own editor is not the active one, so the command waits without a call.
  EXPECT_EQ(After([&] { new LoggedCommand("waits", LYRCommandExclusive, first); }), "");
  // Coming back makes no call either: "line" was never told that it had been left, and "waits"
  // stays in the queue as long as the mode is 2.
  EXPECT_EQ(After([&] { first->RequestStatusChange(LYRCommandActivate); }), "");
  // Leaving mode 2 carries out the start that was put off. "line" is now cancelled for "waits" as
  // in any exclusive start.
  EXPECT_EQ(After([&] { first->SetSelectorMode(1); }), "line Desactivate, line Cancel, waits Activate, line Delete");

  // When the editor closes, its running command ends, and the selector of the other editor is active again.
  EXPECT_EQ(After([&] { first->RequestDelayedDestruction(); }), "waits Desactivate, waits Cancel, waits Delete");
  EXPECT_EQ(selector->GetActivatedCommand(), second);
  LYRCommandDeletion(second);
}

TEST_F(SelectorTest, ASelectorPutOnTopSuspendsTheCommandBelow) {
  Start("line", LYRCommandExclusive);
  LYRCommandSelector* stacked = nullptr;
  EXPECT_EQ(After([&] {
              // The new selector is itself a command below the first one. Making it active
              // suspends "line" like a shared start would, without a Cancel.
              stacked = new LYRCommandSelector(selector, "stacked");
              stacked->RequestStatusChange(LYRCommandActivate);
              LYRCommandSelector::SetDefaultCommandSelectorInstance(stacked);
            }),
            "line Desactivate");
  LYRCommand* const window = new LYRCommand(nullptr, "window");
  // A command made without a father goes below the default selector, which is now the stacked one.
  EXPECT_EQ(window->GetFather(), stacked);
  EXPECT_EQ(LYRCommandSelector::GetCommandSelectorInstance(window), stacked);
  // With the stacked selector gone, the command below resumes, and the default falls back to the
  // selector above.
  EXPECT_EQ(After([&] { stacked->RequestDelayedDestruction(); }), "line Activate");
  EXPECT_EQ(window->GetFather(), selector) << "other children move up";
  EXPECT_EQ(LYRCommandSelector::GetDefaultCommandSelectorInstance(), selector);
  LYRCommandDeletion(window);
}

// A selector that decides itself which command runs: the last one that asked for it.
class FamilySelector : public LYRCommandSelector {
  LYR_CLASS(FamilySelector)
 public:
  using LYRCommandSelector::LYRCommandSelector;
  // Codes up to LYRCommandTakeOver are requests of a member: the sender becomes the current
  // command, and this selector asks for the same status on its behalf. When its own activation
  // arrives, it is passed on to that member. The result 1 is returned for whatever comes in.
  int SelectorReceiveNotification(LYRCommand* sender, LYRNotification* n) override {
    const auto* standard = LYRSysDynamicCast<LYRCommandStandardMsg>(n);
    if (standard && standard->GetCode() <= LYRCommandTakeOver) {
      // Set before the request, because the activation that follows is sent to this command.
      current = sender;
      RequestStatusChange(standard->GetCode());
    } else if (standard && standard->GetCode() == LYRNotifyActivateCode) {
      SendNotification(current, new LYRNotifyActivate);
    }
    return 1;
  }
  // Null until a member has asked for the first time.
  LYRCommand* current = nullptr;
};
LYR_DEFINE_CLASS(FamilySelector, LYRCommandSelector)

TEST_F(SelectorTest, ADerivedSelectorMayDecideOtherwise) {
  Start("line", LYRCommandExclusive);
  FamilySelector* const family = new FamilySelector(selector, "family");
  // The member is shared, so the selector asks with a shared request as well, and "line" is
  // suspended but not cancelled.
  EXPECT_EQ(After([&] { new LoggedCommand("member", LYRCommandShared, family); }), "line Desactivate, member Activate");
  EXPECT_EQ(selector->GetActivatedCommand(), family);
  EXPECT_EQ(family->GetActivatedCommand(), family->current);
  // Deleting the selector takes its member along, and "line" comes back.
  EXPECT_EQ(After([&] { LYRCommandDeletion(family); }), "member Desactivate, member Cancel, member Delete, line Activate");
}

class FailsInConstructor : public LoggedCommand {
 public:
  // The base class is complete when this throws, so its destructor runs and has to withdraw the
  // start that was already asked for.
  FailsInConstructor() : LoggedCommand("failed", LYRCommandExclusive) { throw 1; }
};

TEST_F(SelectorTest, HoweverACommandEndsNothingOfItStaysBehind) {
  const struct {
    const char* way;
    std::function<void()> end;
    const char* expected;
  } cases[] = {
      {"its constructor throws", [] { EXPECT_THROW(new FailsInConstructor, int); }, ""},
      {"on the stack", [] { LoggedCommand("local", LYRCommandExclusive); }, ""},
      {"its last reference", [] { LYRNew<LoggedCommand>("counted", LYRCommandExclusive); }, "counted Delete"},
      {"withdrawn", [] { (new LoggedCommand("withdrawn", LYRCommandExclusive))->LogicalDeath(); }, "withdrawn Delete"},
      {"withdrawn, and destroyed by who hears of it",
       [] {
         LYRCommand* const command = new LoggedCommand("twice", LYRCommandExclusive);
         Listener heir(command, LYRCommand::Delete());
         // Deletes the command again from within its own Delete event. The log must still show one
         // Delete.
         heir.then = [command] { LYRCommandDeletion(command); };
         command->LogicalDeath();
       },
       "twice Delete"},
      {"the one that runs", [this] { selector->GetActivatedCommand()->Release(); }, "runs Delete"},
  };
  Start("runs", LYRCommandExclusive);
  for (const auto& c : cases) {
    EXPECT_EQ(After(c.end), c.expected) << c.way;
  }
  // None of the commands that ended before they were activated may turn up now that the place is
  // free.
  EXPECT_EQ(selector->GetActivatedCommand(), nullptr);
}

TEST_F(SelectorTest, KnowsWhoWasActiveAndStoppedLast) {
  LoggedCommand* const line = Start("line", LYRCommandShared);
  LoggedCommand* const help = Start("help", LYRCommandShared);
  EXPECT_EQ(LYRSysGetLastActiveCommand(), help);
  // Suspended counts as stopped here, since "line" was never ended.
  EXPECT_EQ(LYRSysGetLastStoppedCommand(), line);
  LYRCommandDeletion(line);
  // After its deletion the selector must forget the command and answer null rather than an old
  // pointer.
  EXPECT_EQ(LYRSysGetLastStoppedCommand(), nullptr);
}

// Closes the editor in its constructor. fromBox: the constructor shows a box, and another event closes the editor meanwhile.
class ClosesItsEditor : public LoggedCommand {
 public:
  // Both ways end the editor, and with it this command, while the constructor is still on the
  // stack.
  ClosesItsEditor(LYRCommandSelector* editor, bool fromBox) : LoggedCommand("close", LYRCommandExclusive, editor) {
    if (fromBox) {
      LYRNestedLoop box;
      LYRApplication::RunEvent([editor] { editor->RequestDelayedDestruction(); });
      // Carries out the requested end of the editor while the box is open, which is before the
      // constructor goes on.
      LYRNotifier::Settle();
    } else {
      LYRCommandDeletion(editor);
    }
    // Changes the name as the last step. A log of "close Cancel" and then "closed Delete" proves
    // that the cancel came during the constructor, but the object was kept until it had finished.
    SetName("closed");
  }
};

TEST_F(SelectorTest, ACommandMayCloseItsEditorFromItsConstructor) {
  for (const bool fromBox : {false, true}) {
    LYRCommandSelector* const editor = new LYRCommandSelector(nullptr, "editor");
    EXPECT_EQ(After([&] { new ClosesItsEditor(editor, fromBox); }), "close Cancel, closed Delete");
  }
}

TEST_F(SelectorTest, AnErrorOfAListenerLeavesNothingHalfDone) {
  // Each round lets the listener of another event throw. The log of the next start must be the
  // same in all four, whichever call was disturbed.
  const LYRCallbackEvent events[] = {LYRCommand::Activate(), LYRCommand::Desactivate(), LYRCommand::Cancel(),
                                     LYRCommand::Delete()};
  for (const LYRCallbackEvent event : events) {
    SCOPED_TRACE(event);
    // Kept outside the event so that its count can be read at the end of the round.
    LYRHandle<Listener> bad;
    After([&] {
      LYRCommand* const line = new LoggedCommand("line", LYRCommandExclusive);
      bad = LYRNew<Listener>(line, event);
      bad->then = [] { throw 1; };
    });
    EXPECT_EQ(After([] { new LoggedCommand("next", LYRCommandExclusive); }),
              "line Desactivate, line Cancel, next Activate, line Delete");
    // An event whose listener failed is not sent a second time.
    EXPECT_EQ(bad->heard, 1);
    // Ends "next", so that the following round starts with nothing running.
    EXPECT_EQ(After([this] { selector->GetActivatedCommand()->RequestDelayedDestruction(); }), "next Delete");
  }
}

// The command "save" shows a box in its Activate. Events in that box must not change the state of "save" before Activate returns.
TEST_F(SelectorTest, RequestsThatTouchARunningCallWaitForIt) {
  LoggedCommand* save = nullptr;
  EXPECT_EQ(After([&] {
              save = new LoggedCommand("save", LYRCommandExclusive);
              save->whenActivated = [](LoggedCommand*) {
                LYRNestedLoop box;
                // "other" would have to suspend "save", whose Activate has not returned, so it
                // must wait. "beside" runs in the background, touches nobody and is started inside
                // the box.
                EXPECT_EQ(After([] {
                            new LoggedCommand("other", LYRCommandExclusive);
                            (new LoggedCommand("beside", LYRCommandBackground))->RequestStatusChange(LYRCommandActivate);
                          }),
                          "beside Activate");
                // Reports success. The waiting takeover is served only after this, which gives the
                // calls expected by the outer check.
                return 0;
              };
            }),
            "save Desactivate, save Cancel, other Activate, save Delete");
}
