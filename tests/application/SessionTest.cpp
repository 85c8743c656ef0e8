// Whole sessions. Each runs in a process of its own, for after its first event loop a process can run no second one.
#include <gtest/gtest.h>

#include <QWidget>

#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRInteractiveApplication.h"
#include "QtLeaks.h"

namespace {

// Writes a word to standard error at each step of its life. The tests compare this trace with a
// pattern, so the order of the steps is what they check.
class Session : public LYRInteractiveApplication {
 public:
  explicit Session(void (*begin)(Session*)) : LYRInteractiveApplication(this, "Session"), _begin(begin) {}

  // The word is written before the base class works, and the comma passes on the result of the
  // base class.
  int RestoreState() override { return Say("restore"), LYRInteractiveApplication::RestoreState(); }
  void BeginApplication() override {
    Say("begin");
    main = new LYRDlgDocument(this, "Main", 0x10000);
    _begin(this);
  }
  int SaveState() override { return Say("save"), LYRInteractiveApplication::SaveState(); }
  int EndApplication() override {
    // The weak reference is read on both sides of Destroy: the window must still exist before it
    // and be gone after it.
    Say(main ? "end with window" : "end without window");
    Destroy();
    Say(main ? "window" : "no window");
    // RunApplication returns this number and RunSession exits with it, so code 7 shows that the
    // session came to its regular end.
    return 7;
  }

  static void Say(const char* what) { fprintf(stderr, "%s;", what); }
  void StopAfter(int milliseconds) {
    AddTimeOut(milliseconds, this, [](LYRBaseUnknown* session, void*) { static_cast<Session*>(session)->StopApplication(); });
  }

  LYRWeak<LYRDlgDocument> main;

 private:
  // A plain function pointer, so the lambdas of the tests can capture nothing and get the session
  // as an argument.
  void (*_begin)(Session*);
};

// The gap before "save" lets other output pass, such as messages of Qt.
constexpr char kSteps[] = "restore;begin;.*save;end with window;no window;";

void RunSession(void (*begin)(Session*)) {
  // Must come before the application starts, since Qt chooses its platform at that time.
  setenv("QT_QPA_PLATFORM", "offscreen", 1);
  int code = 0;
  {
    // The handle lives in a block of its own, because exit does not destroy local variables and
    // the session would then count as a leak.
    const LYRHandle<Session> session = LYRNew<Session>(begin);
    code = session->RunApplication();
  }
  exit(code);  // the leak checker runs here
}

TEST(SessionDeathTest, StoppedByTheBeginStepItHasNoLoop) {
  // The timer is due at once, so any turn of the loop would write "loop;" between "begin;" and
  // "save;", where the pattern allows nothing.
  const auto begin = [](Session* session) {
    session->AddTimeOut(0, session, [](LYRBaseUnknown*, void*) { Session::Say("loop"); });
    session->StopApplication();
  };
  EXPECT_EXIT(RunSession(begin), testing::ExitedWithCode(7), "restore;begin;save;end with window;no window;$");
}

TEST(SessionDeathTest, OutlivesItsLastBoxWhileTheMainWindowIsHidden) {
  const auto begin = [](Session* session) {
    auto* box = new LYRDlgDialog(session->main.Get(), "Box");
    box->SetVisibility(LYRDlgShown);
    // The box closes at the first turn, and the main window was never shown. If the program ended
    // with its last visible window, "still here" at 50 ms would be missing; the regular stop comes
    // at 60 ms.
    session->AddTimeOut(0, box, [](LYRBaseUnknown* closed, void*) {
      auto* dialog = static_cast<LYRDlgDialog*>(closed);
      dialog->SetVisibility(LYRDlgHidden);
      dialog->RequestDelayedDestruction();
    });
    session->AddTimeOut(50, session, [](LYRBaseUnknown*, void*) { Session::Say("still here"); });
    session->StopAfter(60);
  };
  EXPECT_EXIT(RunSession(begin), testing::ExitedWithCode(7), "restore;begin;.*still here;save;end with window;no window;$");
}

TEST(SessionDeathTest, StopsAlthoughItsWindowsRefuseToClose) {
  const auto begin = [](Session* session) {
    session->main.Get()->SetVisibility(LYRDlgShown);
    session->StopAfter(1);
  };
  EXPECT_EXIT(RunSession(begin), testing::ExitedWithCode(7), kSteps);
}

// The error is thrown inside BeginApplication, when the main window already exists. The message
// must follow "begin;" directly and end the output, so neither the save step nor the end step may
// run, and the code is 1 instead of 7.
TEST(SessionDeathTest, AnErrorBeforeTheLoopEndsIt) {
  const auto begin = [](Session*) { throw new LYRError("Licence", 1, "none left"); };
  EXPECT_EXIT(RunSession(begin), testing::ExitedWithCode(1), "restore;begin;The program cannot start: Licence: none left\n$");
}

}  // namespace
