// Which commands get the notification that a command sends.
#include "LoggedCommand.h"
#include "LYRINotificationReactive.h"
#include "LYRSelectionNotification.h"

// Two classes, one derived from the other, let the tests show that a subscription or reaction for
// a class name also gets notifications of derived classes.
class TestClick : public LYRNotification {
  LYR_CLASS(TestClick)
 public:
  using LYRNotification::LYRNotification;
};
LYR_DEFINE_CLASS(TestClick, LYRNotification)
class TestDoubleClick : public TestClick {
  LYR_CLASS(TestDoubleClick)
};
LYR_DEFINE_CLASS(TestDoubleClick, TestClick)

// A command that runs the function `then` of the test when it gets a notification.
class TestReceiver : public LYRCommand {
  LYR_CLASS(TestReceiver)
 public:
  explicit TestReceiver(LYRCommand* father = nullptr) : LYRCommand(father, "receiver") {}
  // The count is raised first and nothing of the object is touched after the call, because the
  // function may end this receiver.
  void OnNotification(LYRCommand* from, LYRNotification* n, void* clientData) {
    ++called;
    if (then) then(from, n, clientData);
  }
  int called = 0;
  std::function<void(LYRCommand*, LYRNotification*, void*)> then;
};
LYR_DEFINE_CLASS(TestReceiver, LYRCommand)

class StartsInConstructor : public TestReceiver {
 public:
  StartsInConstructor() {
    // Subscribes to itself under the name of the base class, so whatever notification it sends
    // comes back to it.
    AddAnalyseNotificationCB(this, "LYRNotification", &StartsInConstructor::OnNotification);
    SendNotification(this, new LYRNotification(-1));
    // Taken right after the sending. The value 1 shows that SendNotification calls the receivers
    // before it returns, even while the constructor runs.
    calledInConstructor = called;
  }
  int calledInConstructor;
};

class NotificationTest : public CommandTest {};

TEST_F(NotificationTest, GoesToThoseWhoSubscribedOrElseUpTheTree) {
  LoggedCommand* const window = new LoggedCommand("window", LYRCommandBackground);
  LoggedCommand* const bar = new LoggedCommand("bar", LYRCommandBackground, window);
  LoggedCommand* const button = new LoggedCommand("button", LYRCommandBackground, bar);
  TestDoubleClick click;
  // Nobody has subscribed yet, so the notification starts at bar, which does not take it, and
  // climbs to its father window.
  window->takesNotifications = 1;
  EXPECT_EQ(After([&] { button->SendNotification(bar, &click); }),
            "bar analyses TestDoubleClick of button, window analyses TestDoubleClick of button");

  TestReceiver* const receiver = new TestReceiver;
  std::string order;
  receiver->then = [&order](LYRCommand*, LYRNotification*, void* clientData) { order += static_cast<const char*>(clientData); };
  const auto add = [&](LYRCommand* sender, const char* kind, const char* name) {
    // The name travels as client data, so `order` shows which subscriptions were called and in
    // what sequence.
    return receiver->AddAnalyseNotificationCB(sender, kind, &TestReceiver::OnNotification, const_cast<char*>(name));
  };
  // A null sender stands for any sender.
  add(nullptr, "TestClick", "a");
  const LYRCallback leaves = add(button, "TestDoubleClick", "b");
  add(nullptr, "LYRNotification", "c");
  add(bar, "TestClick", "no: another sender");
  add(button, "LYRActivate", "no: another class");
  // Subscribes to this one notification object instead of a class.
  receiver->AddAnalyseNotificationCB(button, &click, &TestReceiver::OnNotification, const_cast<char*>("d"));
  // "a" and "c" match by base class, "b" by the class itself and "d" by the object, in the order
  // of subscribing. Since there were subscribers, the notification does not go up the tree and the
  // log stays empty.
  EXPECT_EQ(After([&] { button->SendNotification(bar, &click); }), "");
  EXPECT_EQ(std::exchange(order, ""), "abcd");

  // "b" is removed by the value that subscribing returned, "d" by its sender and object. A plain
  // TestClick then reaches "a" and "c".
  receiver->RemoveAnalyseNotificationCB(leaves);
  receiver->RemoveAnalyseNotificationCB(button, &click);
  TestClick plain;
  button->SendNotification(bar, &plain);
  EXPECT_EQ(std::exchange(order, ""), "ac");
  LYRCommandDeletion(receiver);
  // The subscriptions went with the receiver, so the tree is used again.
  EXPECT_EQ(After([&] { button->SendNotification(window, &click); }), "window analyses TestDoubleClick of button");
  for (LYRCommand* command : {static_cast<LYRCommand*>(button), static_cast<LYRCommand*>(window)}) LYRCommandDeletion(command);
  // A child outlives its father and is left without one, so bar must be deleted on its own.
  EXPECT_EQ(bar->GetFather(), nullptr);
  LYRCommandDeletion(bar);
}

TEST_F(NotificationTest, ACommandCanStartByItsOwnNotification) {
  StartsInConstructor* const command = new StartsInConstructor;
  EXPECT_EQ(command->calledInConstructor, 1);
  const LYRWeak<StartsInConstructor> life = command;
  // Points into the command. It can still be read after the end has been requested, since the
  // command lives until the event is over.
  const int* called = &command->called;
  LYRApplication::RunEvent([&] {
    command->RequestDelayedDestruction();
    // The command hears its own notifications, so a count still at 1 shows that the request itself
    // sent it none.
    EXPECT_EQ(*called, 1);
  });
  LYRNotifier::Settle();
  EXPECT_EQ(life.Get(), nullptr);
}

// The main window gets Escape, and passes it on to the running command. The notification must not come back to the window.
TEST_F(NotificationTest, SentOnFromItsAnalysisItSkipsWhoHasSeenIt) {
  LoggedCommand* const running = Start("line", LYRCommandExclusive);
  TestReceiver* const window = new TestReceiver;
  window->then = [&](LYRCommand* from, LYRNotification* n, void*) {
    // The window is subscribed to what it sends itself, and `from` is the window, so passing the
    // notification on would call this function again. The limit of 10 keeps a failure finite.
    if (window->called < 10) from->SendNotification(running, n);
  };
  window->AddAnalyseNotificationCB(window, "TestClick", &TestReceiver::OnNotification);
  TestClick escape;
  EXPECT_EQ(After([&] { window->SendNotification(window, &escape); }), "line analyses TestClick of receiver");
  EXPECT_EQ(window->called, 1);
  // The same object is sent again after the first sending is over. What was noted about who had
  // seen it must be gone by then.
  After([&] { window->SendNotification(window, &escape); });
  EXPECT_EQ(window->called, 2) << "sent anew it is new";
  LYRCommandDeletion(window);
}

// Viewers send picks to the selector of the editor. It passes them on to the running command only.
TEST_F(NotificationTest, TheSelectorHandsItToTheRunningCommand) {
  LYRCommandSelector* const selector = LYRCommandSelector::GetCommandSelectorInstance();
  LoggedCommand* const panel = new LoggedCommand("panel", LYRCommandBackground);
  // The running command has panel as its father, which shows the difference between the two ways.
  // Through the selector only line gets the notification, while sent to line itself it climbs on
  // to panel.
  LoggedCommand* const line = Start("line", LYRCommandExclusive, panel);
  LoggedCommand* const viewer = new LoggedCommand("viewer", LYRCommandBackground);
  LYRActivate picked;
  EXPECT_EQ(After([&] { viewer->SendNotification(selector, &picked); }), "line analyses LYRActivate of viewer");
  EXPECT_EQ(After([&] { viewer->SendNotification(line, &picked); }),
            "line analyses LYRActivate of viewer, panel analyses LYRActivate of viewer")
      << "it came from there";
  // The running command does not get back what it sent itself.
  EXPECT_EQ(After([&] { line->SendNotification(selector, &picked); }), "");
  for (LYRCommand* command : {panel, viewer}) LYRCommandDeletion(command);
}

TEST_F(NotificationTest, StopsQuietlyWhereEverybodyHasDied) {
  LoggedCommand* const menu = new LoggedCommand("menu", LYRCommandBackground);
  LoggedCommand* const item = new LoggedCommand("item", LYRCommandBackground, menu);
  TestReceiver* const first = new TestReceiver;
  TestReceiver* const second = new TestReceiver;
  // Ends everybody concerned while the notification is under way: itself, the receiver by tree,
  // the sender and the next subscriber. Then it sends from one ended command to another, which
  // must do nothing.
  first->then = [&](LYRCommand* from, LYRNotification* n, void*) {
    for (LYRCommand* command : {static_cast<LYRCommand*>(first), static_cast<LYRCommand*>(menu), from}) {
      LYRCommandDeletion(command);
      LYRCommandDeletion(command);  // a second call does nothing, since the memory is still held
    }
    LYRCommandDeletion(second);
    EXPECT_STREQ(n->IsA(), "TestClick");
    from->SendNotification(menu, n);
  };
  first->AddAnalyseNotificationCB(item, "TestClick", &TestReceiver::OnNotification);
  second->AddAnalyseNotificationCB(item, "TestClick", &TestReceiver::OnNotification);
  // Each Delete is logged once, although each command is deleted twice.
  EXPECT_EQ(After([&] { item->SendNotification(menu, new TestClick(-1)); }), "menu Delete, item Delete");
}

TEST_F(NotificationTest, GivenAwayItLivesUntilTheOutermostTransactionEnds) {
  LYRWeak<TestClick> life;
  {
    LYRNotifierTransaction outer;
    TestClick* const click = new TestClick(-1);
    life = click;
    TestReceiver* const sender = new TestReceiver;
    // Sent twice, which shows that a sending does not use the notification up while the
    // transaction is open.
    sender->SendNotification(sender, click);
    sender->SendNotification(sender, click);
    // From here on the end of the outermost transaction deletes the notification, so nobody may
    // delete it by hand.
    LYRCleaner::DeleteOnTransactionEnd(click);
    {
      // The box hides the outer transaction, so the notifier reports none. The transaction inside
      // it ends first and must not delete what waits for the outer one.
      LYRNestedLoop box;
      EXPECT_FALSE(LYRNotifier::AmIInTransaction());
      LYRNotifierTransaction inner;
    }
    EXPECT_TRUE(LYRNotifier::AmIInTransaction());
    EXPECT_EQ(life.Get(), click);
    LYRCommandDeletion(sender);
  }
  EXPECT_EQ(life.Get(), nullptr);
}

TEST_F(NotificationTest, AReactionTakesItBeforeTheCommand) {
  LoggedCommand* const command = new LoggedCommand("line", LYRCommandBackground);
  const auto count = [](LYRCommand*, LYRNotification*, void* counter) { ++*static_cast<int*>(counter); };
  int first = 0, second = 0;
  LYRINotificationReactive_var reactive = command;
  ASSERT_TRUE(bool(reactive));
  // A reaction is registered by class name and interface, and the function gets the pointer to its
  // counter as client data.
  reactive->AddReaction("TestClick", IID_LYRINotificationReactive, count, &first);
  reactive->AddReaction("TestClick", IID_LYRINotificationReactive, count, &second);  // replaces the first reaction
  reactive = nullptr;
  TestDoubleClick click;
  // The reaction for TestClick also catches the derived class. Once it has run, the command's own
  // analysis is not called, so the log is empty.
  EXPECT_EQ(After([&] { command->SendNotification(command, &click); }), "");
  EXPECT_EQ(first, 0);
  EXPECT_EQ(second, 1);
  reactive = command;
  reactive->RemoveReaction("TestClick", IID_LYRINotificationReactive);
  reactive = nullptr;
  // With the reaction removed, the same notification reaches the command's own analysis again.
  EXPECT_EQ(After([&] { command->SendNotification(command, &click); }), "line analyses TestDoubleClick of line");
  LYRCommandDeletion(command);
}
