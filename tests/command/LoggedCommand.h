// Commands that tell what happens to them.
#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "LYRApplication.h"
#include "LYRCommandSelector.h"
#include "LYRNotifier.h"

// The overrides report to Note, which adds the name and the event to one log shared by all
// commands and then runs the matching function. What that function returns becomes the status;
// without one it is 0.
class LoggedCommand : public LYRCommand {
  LYR_CLASS(LoggedCommand)
 public:
  LoggedCommand(const char* name, int mode, LYRCommand* father = nullptr) : LYRCommand(father, name, mode) {
    AddCallback(this, this, LYRCommand::Delete(), &LoggedCommand::OnDelete);
  }
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override { return Note("Activate", whenActivated); }
  LYRStatusChangeRC Desactivate(LYRCommand*, LYRNotification*) override { return Note("Desactivate", whenDesactivated); }
  LYRStatusChangeRC Cancel(LYRCommand*, LYRNotification*) override { return Note("Cancel", nullptr); }
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override {
    Note(("analyses " + std::string(n->IsA()) + " of " + from->GetName().CastToCharPtr()).c_str(), nullptr);
    return takesNotifications;
  }

  std::function<int(LoggedCommand*)> whenActivated, whenDesactivated;
  int takesNotifications = 0;

  static inline std::string log;  // "line Activate, line Desactivate"
  // Empties the log as it is read, so each event is seen once.
  static std::string TakeLog() { return std::exchange(log, ""); }
  // Can be given to whenActivated, for a command that ends as soon as it starts.
  static int EndAtOnce(LoggedCommand* command) {
    command->RequestDelayedDestruction();
    return 0;
  }

 private:
  void OnDelete(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Note("Delete", nullptr); }
  int Note(const char* what, const std::function<int(LoggedCommand*)>& then) {
    log += (log.empty() ? "" : ", ") + std::string(GetName().CastToCharPtr()) + " " + what;
    return then ? then(this) : 0;
  }
};

class CommandTest : public testing::Test {
 protected:
  // The reset comes first, since commands that it deletes may still write to the log.
  ~CommandTest() override {
    LYRResetCommand();
    LoggedCommand::log.clear();
  }
  static std::string After(const std::function<void()>& event) {  // runs the event and all that follows it; answers the log
    LoggedCommand::log.clear();
    LYRApplication::RunEvent(event);
    // Must come before the log is taken, or what follows from the event would be missing.
    LYRNotifier::Settle();
    return LoggedCommand::TakeLog();
  }
  // Functions set on the result come too late for this first run, and the pointer is of use only
  // if the command survives it.
  static LoggedCommand* Start(const char* name, int mode, LYRCommand* father = nullptr) {  // and lets it run
    LoggedCommand* command = nullptr;
    After([&] { command = new LoggedCommand(name, mode, father); });
    return command;
  }
};

// Counts the events that it hears.
class Listener : public LYRBaseUnknown {
  LYR_CLASS(Listener)
 public:
  Listener(LYRBaseUnknown* publisher, LYRCallbackEvent event) { AddCallback(this, publisher, event, &Listener::OnEvent); }
  int heard = 0;
  std::function<void()> then;

 private:
  void OnEvent(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    // Counted first, so that the function already sees this event in heard.
    ++heard;
    if (then) then();
  }
};
