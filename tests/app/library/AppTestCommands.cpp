// Commands that tests start in the real program with the option -e. The option -ZazEdods loads this library.
#include <cstdio>
#include <ctime>
#include <QApplication>
#include <QEventLoop>
#include <QLineEdit>
#include <QMenuBar>
#include <QTimer>
#include <QToolBar>
#include <QWidget>

#include "Dravo.h"
#include "LYRAfrMissingUndoTitles.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYRDlgQt.h"
#include "LYRDlgStatusBar.h"
#include "LYRDocument.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRInteractiveApplication.h"
#include "LYRNotifier.h"
#include "LYRUndoNotifications.h"
#include "VORNAAutomation.h"

namespace {

// The main window is the widget behind the frame's application document; it is looked up anew at
// each call, so no pointer to it is kept between commands.
QWidget* MainWindow() { return LYRDlgWidget(LYRApplicationFrame::GetFrame()->GetApplicationDocument()); }
LYRInteractiveApplication* Application() { return LYRInteractiveApplication::Get(); }

// Flushes after each line: output to a pipe is buffered in blocks, and abort() in Crash would lose
// what still waits in the buffer.
void Say(const QString& text) {
  std::printf("%s\n", qUtf8Printable(text));
  std::fflush(stdout);
}

// Prints one fact per line in a fixed order, starting with a line such as "window 10,20 800x600
// shown". Tests can compare these lines, so a change of order or wording changes what they read.
void Report(const LYRString&) {
  const QWidget* window = MainWindow();
  // For a window, pos() includes the frame that the system draws and size() does not. Place sets
  // both by the same measure, so its numbers come back here.
  const QRect place(window->pos(), window->size());
  Say(QString("window %1,%2 %3x%4 %5")
          .arg(place.x())
          .arg(place.y())
          .arg(place.width())
          .arg(place.height())
          .arg(window->isVisible() ? "shown" : "hidden"));
  Say("title " + window->windowTitle());
  QStringList menus, toolbars, others;
  if (const auto* bar = window->findChild<QMenuBar*>())
    for (const QAction* menu : bar->actions()) menus += menu->text().remove('&');
  // The position is relative to the bar's parent, so "name@0,24" tells where the bar lies within
  // it.
  for (const auto* bar : window->findChildren<QToolBar*>())
    if (bar->isVisible()) toolbars += QString("%1@%2,%3").arg(bar->objectName()).arg(bar->x()).arg(bar->y());
  for (const QWidget* other : QApplication::topLevelWidgets())
    if (other != window && other->isVisible()) others += other->objectName();
  Say("menus " + menus.join(' '));
  Say("toolbars " + toolbars.join(' '));
  Say("other windows " + others.join(' '));
  const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  // The cast is not checked at run time: the permanent dialog area has to be a LYRDlgStatusBar.
  const auto* status = static_cast<LYRDlgStatusBar*>(frame->GetPermanentDialogArea());
  const auto* powerInput = LYRDlgWidget(status)->findChild<QLineEdit*>();
  // "hidden" also stands for a status bar without any input field, and for a field whose parent is
  // hidden.
  Say(QString("power input ") + (powerInput && powerInput->isVisible() ? "shown" : "hidden"));
  // Both texts go into one call of arg, so a "%1" within the title is not taken for a placeholder.
  Say(QString("status %1 %2")
          .arg(status->GetVisibility() == LYRDlgShown ? "shown" : "hidden", status->GetTitle().ConvertToChar()));
}

// Asks for the application and its frame, as a script does first.
void AskForFrame(const LYRString&) {
  IDispatch* object = nullptr;
  LYRUnicodeString name, types;
  Application()->GetVBAApplicationObject(object, name, types);
  const VORNAApp_var root = LYRHandle<IDispatch>::Adopt(object);
  VORNAApplication* frame = nullptr;
  if (root) root->get_ZIZ(&frame);
  Say(QString("%1, %2, %3").arg(name.ConvertToChar(), types.ConvertToChar(), frame ? "frame" : "no frame"));
  // The frame is a raw pointer that carries its own reference, so it is released by hand; the
  // handle takes care of root.
  if (frame) frame->Release();
}

// Says "is busy" if the waiting program uses the processor, as it would with an idle function that never unsubscribes.
void Rest(const LYRString&) {
  // On POSIX systems clock() counts processor time, not time of day. In the 400 ms a spinning
  // program uses about 0.4 s, above the limit of 0.1 s; a waiting one uses next to nothing. The
  // answer comes from a timer, after the command has ended.
  const clock_t before = clock();
  QTimer::singleShot(400, [before] { Say(clock() - before < CLOCKS_PER_SEC / 10 ? "sleeps" : "is busy"); });
}

// Runs a nested event loop for a moment, as a modal box does.
void ShowBox(const LYRString&) {
  Say("box opens");
  const LYRNestedLoop nested;
  QEventLoop loop;
  // Has to be set before exec(), which returns only after quit. Other timers, such as those of
  // Rest and CloseByTitleBar, can fire in this loop too.
  QTimer::singleShot(300, &loop, &QEventLoop::quit);
  loop.exec();
  Say("box closes");
}

// The command returns at once and the window closes 600 ms later from the event loop, so commands
// that follow can still run first.
void CloseByTitleBar(const LYRString&) {
  QTimer::singleShot(600, [] { MainWindow()->close(); });
}

// Takes "x,y,width,height", for example "10,20,800,600". With fewer than four numbers the
// variables are not all set, so the window stays as it is.
void Place(const LYRString& place) {
  int x, y, width, height;
  if (sscanf(place.CastToCharPtr(), "%d,%d,%d,%d", &x, &y, &width, &height) != 4) return;
  MainWindow()->move(x, y);
  MainWindow()->resize(width, height);
}

void SayText(const LYRString& text) { Say(text.CastToCharPtr()); }
void Stop(const LYRString&) { Application()->StopApplication(); }
void DestroyApplication(const LYRString&) { Application()->Destroy(); }
void DestroyFrame(const LYRString&) { LYRApplicationFrame::GetFrame()->Destroy(); }
void Maximize(const LYRString&) { LYRApplicationFrame::GetFrame()->GetApplicationDocument()->Maximize(); }
// The code is set before the stop is requested. Text that is not a number gives 0.
void EndWith(const LYRString& code) {
  static_cast<Dravo*>(Application())->setReturnCode(atoi(code.CastToCharPtr()));
  Application()->StopApplication();
}
void Crash(const LYRString&) { abort(); }
void Find(const LYRString& header) { LYRCommandHeader::GetHeaderFromList(header, 1); }
void Forbid(const LYRString& header) { LYRCommandHeader::GetHeaderFromList(header, 0)->BecomeUnavailable(); }

LYRFrmEditor* CurrentEditor() { return LYRFrmEditor::GetCurrentEditor(); }
// The name is put below the home folder: "a.LYRPart" becomes "$HOME/a.LYRPart". Only a failure
// prints something.
void SaveAs(const LYRString& name) {
  if (FAILED(LYRDocumentServices::SaveAs(CurrentEditor()->GetDocument(), LYRString(LYRGetEnv("HOME")) + "/" + name, "", true)))
    Say("not saved");
}
void CloseDocument(const LYRString&) { CurrentEditor()->Close(); }
// Closes the document when the next command adds its step, while that command still runs. An add-on may do so.
void CloseAtNextStep(const LYRString&) {
  struct Listener : LYRBaseUnknown {
    void Heard(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
      if (CurrentEditor()) CurrentEditor()->Close();
    }
  };
  // Never deleted, because the callback still points to it after the command has ended. Nothing
  // here removes the callback, so later steps call it too; Heard therefore checks that an editor
  // is open.
  static auto* const listener = new Listener;
  LYRCallbackManager* history = nullptr;
  LYRAfrGetUIUndoRedoCallbackManager(history);
  LYRBaseUnknown::AddCallback(listener, history, LYRNewTransactionNotif::ClassName(), &Listener::Heard);
}
// "3" undoes three times, one step per call; zero, a negative number or other text does nothing.
void UndoSteps(const LYRString& count) {
  for (int i = atoi(count.CastToCharPtr()); i > 0; --i) LYRAfrExecuteUndo(1, 1);
}
void RedoSteps(const LYRString& count) {
  for (int i = atoi(count.CastToCharPtr()); i > 0; --i) LYRAfrExecuteRedo();
}
// The flag is false only for the command name "Harmless".
void MissUndoTitle(const LYRString& command) { LYRAfrAddTraceForMissingCmdUndoTitle(command, command != "Harmless"); }
// This leaves the constructor of AppTestCommand by exception, so the request for destruction is
// not reached and the new expression frees the memory. A pointer is thrown, so a handler has to
// catch LYRError*.
void Fail(const LYRString& text) { throw new LYRError("AppTest", 7, text); }

// Turns a plain function into a command. Because the deed is a template parameter, each deed gets
// a static Create of its own, whose address can be registered.
template <void (*deed)(const LYRString&)>
class AppTestCommand : public LYRCommand {
 public:
  // The whole deed runs in the constructor, and a missing argument becomes an empty string. The
  // object comes from new in Create and nobody here deletes it, so it asks for its own destruction
  // last.
  explicit AppTestCommand(const LYRString* argument) : LYRCommand(nullptr, "AppTest") {
    deed(argument ? *argument : LYRString());
    RequestDelayedDestruction();
  }
  static LYRBaseUnknown* Create(void* argument) { return new AppTestCommand(static_cast<const LYRString*>(argument)); }
};

// The initialiser runs when the library is loaded, which makes the names known before a command
// can ask for them. A new deed needs a line here; the value true only serves to initialise the
// constant.
const bool registered = [] {
  LYRRegisterCreator("Say", &AppTestCommand<&SayText>::Create);
  LYRRegisterCreator("Report", &AppTestCommand<&Report>::Create);
  LYRRegisterCreator("AskForFrame", &AppTestCommand<&AskForFrame>::Create);
  LYRRegisterCreator("Rest", &AppTestCommand<&Rest>::Create);
  LYRRegisterCreator("ShowBox", &AppTestCommand<&ShowBox>::Create);
  LYRRegisterCreator("CloseByTitleBar", &AppTestCommand<&CloseByTitleBar>::Create);
  LYRRegisterCreator("Place", &AppTestCommand<&Place>::Create);
  LYRRegisterCreator("Stop", &AppTestCommand<&Stop>::Create);
  LYRRegisterCreator("DestroyApplication", &AppTestCommand<&DestroyApplication>::Create);
  LYRRegisterCreator("DestroyFrame", &AppTestCommand<&DestroyFrame>::Create);
  LYRRegisterCreator("Maximize", &AppTestCommand<&Maximize>::Create);
  LYRRegisterCreator("EndWith", &AppTestCommand<&EndWith>::Create);
  LYRRegisterCreator("SaveAs", &AppTestCommand<&SaveAs>::Create);
  LYRRegisterCreator("CloseDocument", &AppTestCommand<&CloseDocument>::Create);
  LYRRegisterCreator("CloseAtNextStep", &AppTestCommand<&CloseAtNextStep>::Create);
  LYRRegisterCreator("UndoSteps", &AppTestCommand<&UndoSteps>::Create);
  LYRRegisterCreator("RedoSteps", &AppTestCommand<&RedoSteps>::Create);
  LYRRegisterCreator("MissUndoTitle", &AppTestCommand<&MissUndoTitle>::Create);
  LYRRegisterCreator("Crash", &AppTestCommand<&Crash>::Create);
  LYRRegisterCreator("Find", &AppTestCommand<&Find>::Create);
  LYRRegisterCreator("Forbid", &AppTestCommand<&Forbid>::Create);
  LYRRegisterCreator("Fail", &AppTestCommand<&Fail>::Create);
  return true;
}();

}  // namespace
