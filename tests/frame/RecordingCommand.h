// Commands that headers start by name, and a log of what happens to them and to the headers.
#pragma once

#include <gtest/gtest.h>

#include <string>

#include "LYRApplication.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRNotifier.h"

struct EventLog {
  static inline std::string text;  // "made (abc), header CommandStarted"
  static void Note(const std::string& what) { text += (text.empty() ? "" : ", ") + what; }
  static std::string Take() { return std::exchange(text, {}); }
};

// Its argument is an LYRString*, or null. "throw" makes the constructor fail.
class RecordingCommand : public LYRCommand {
  LYR_CLASS(RecordingCommand)
 public:
  explicit RecordingCommand(LYRString* argument, int mode = LYRCommandExclusive);
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override { return Note("Activate"); }
  LYRStatusChangeRC Desactivate(LYRCommand*, LYRNotification*) override { return Note("Desactivate"); }
  LYRStatusChangeRC Cancel(LYRCommand*, LYRNotification*) override { return Note("Cancel"); }

 private:
  static LYRStatusChangeRC Note(const char* what) {
    EventLog::Note(what);
    return 0;
  }
};
class SharedRecordingCommand : public RecordingCommand {  // suspends the running command, which an exclusive one ends
  LYR_CLASS(SharedRecordingCommand)
 public:
  explicit SharedRecordingCommand(LYRString* argument) : RecordingCommand(argument, LYRCommandShared) {}
};
class BackgroundRecordingCommand : public RecordingCommand {  // ends as soon as it is made
  LYR_CLASS(BackgroundRecordingCommand)
 public:
  explicit BackgroundRecordingCommand(LYRString* argument) : RecordingCommand(argument, LYRCommandBackground) {
    RequestDelayedDestruction();
  }
};

// Writes the events of a header down.
class HeaderEar : public LYRBaseUnknown {
 public:
  explicit HeaderEar(LYRCommandHeader* header, const char* name = "header") : _name(name) {
    AddCallback(this, header, nullptr, &HeaderEar::OnEvent);
  }

 private:
  void OnEvent(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {  // LYRCommandHeaderXEvt
    const std::string name = event;
    EventLog::Note(_name + " " + name.substr(16, name.size() - 19));
  }
  std::string _name;
};

// Each test has a header table of its own, which is the current one.
class HeaderTest : public testing::Test {
 protected:
  HeaderTest() {
    EventLog::Take();
    LYRCommandHeaderList::SetCurrentList(&table);
  }
  ~HeaderTest() override {
    LYRCommandHeaderList::SetCurrentList(nullptr);
    LYRNotifier::Settle();
    EventLog::Take();
  }
  // The header is available in every mode of the application.
  static LYRCommandHeader* MakeHeader(const char* id, const char* className = "RecordingCommand", const char* argument = "") {
    auto* header = new LYRCommandHeader(id, className, argument, 1);
    header->SetResourceFile("TestHeaders");
    header->SetAvailability(~0u, 1);
    return header;
  }
  template <class F>
  static std::string After(F&& event) {  // runs the event and all that follows it; answers the log
    EventLog::Take();
    LYRApplication::RunEvent(event);
    LYRNotifier::Settle();
    return EventLog::Take();
  }

  LYRCommandHeaderList table{1};
};
