/*
 * Keeps what the windows of the process share: the top windows, the busy cursor, the last mouse
 * press and the Qt objects that wait for deletion. Work that must not run at once is queued to
 * Qt's event loop or waits for a nested loop to return. LYRDlgBlockingLoop ties these together: it
 * suspends the busy cursor on entry, and on exit brings it back if it was on and empties the
 * graves.
 */
#include "LYRDlgProcessQt.h"

#include <algorithm>
#include <QApplication>
#include <QMouseEvent>
#include <QStyleHints>
#include <utility>

LYRDlgProcess& LYRDlgProcess::Get() {
  static LYRDlgProcess* const process = new LYRDlgProcess;
  return *process;
}

void LYRDlgProcess::Bury(QObject* object, int loopDepth) {
  graves.push_back({object, loopDepth});
  EmptyGraves();
}

// An object made at depth 0 and buried at depth 1 stays, as 0 < 1, and goes when the depth is 0
// again. One made at depth 1 goes at once.
void LYRDlgProcess::EmptyGraves() {
  const int depth = LYRNestedLoop::Depth();
  std::erase_if(graves, [depth](const Grave& grave) {
    if (grave.loopDepth < depth) return false;
    if (grave.object) grave.object->deleteLater();
    return true;
  });
}

void LYRDlgProcess::Announce(LYRDlgFace* face) {
  newFaces.push_back(face);
  if (newFaces.size() > 1 || !qApp) return;
  QMetaObject::invokeMethod(
      qApp, [] { LYRApplication::RunEvent([] { Get().SettleNewFaces(); }); }, Qt::QueuedConnection);
}

void LYRDlgProcess::SettleNewFaces() {
  // The list is taken out first: faces announced during Complete start a new one and queue their
  // own call.
  for (const QPointer<LYRDlgFace>& face : std::exchange(newFaces, {})) {
    if (face && face->Dialog()) face->Complete();
  }
}

void LYRDlgProcess::SetBusy(bool busy) {
  if (busy == busyCursor) return;
  busyCursor = busy;
  busy ? QApplication::setOverrideCursor(Qt::WaitCursor) : QApplication::restoreOverrideCursor();
}

void LYRDlgProcess::BeBusyUntilIdle() {
  if (busyCursor) return;
  SetBusy(true);
  QMetaObject::invokeMethod(
      qApp, [] { Get().SetBusy(false); }, Qt::QueuedConnection);
}

LYRDlgBlockingLoop::LYRDlgBlockingLoop() : _busy(LYRDlgProcess::Get().busyCursor), _loop(std::make_unique<LYRNestedLoop>()) {
  LYRDlgProcess::Get().SetBusy(false);
  ++LYRDlgProcess::Get().blockedWindows;
}

LYRDlgBlockingLoop::~LYRDlgBlockingLoop() {
  LYRDlgProcess& process = LYRDlgProcess::Get();
  --process.blockedWindows;
  if (_busy) process.BeBusyUntilIdle();  // the call that ends the busy cursor may have run in this loop
  // The loop must end first, so that EmptyGraves reads the depth outside it.
  _loop.reset();
  process.EmptyGraves();
}

void LYRDlgProcess::NotePress(QObject* widget, const QMouseEvent& event) {
  const QStyleHints& hints = *QGuiApplication::styleHints();
  const QPoint place = event.globalPosition().toPoint();
  const ulong pause = event.timestamp() - press.time;  // 0: the press that has closed a menu comes again
  const bool isSoon = pause > 0 && pause < ulong(hints.mouseDoubleClickInterval()) &&
                      (place - press.place).manhattanLength() <= hints.mouseDoubleClickDistance();
  const bool isDouble = event.type() == QEvent::MouseButtonDblClick;  // follows the second press
  // A click on A brings B, and 200 ms later B gets a press: with an interval of 400 ms,
  // endsDoubleClick becomes true. The MouseButtonDblClick that follows finds B already noted, so
  // it takes the flag over from that press.
  const bool beganElsewhere = press.widget != widget || (isDouble && press.endsDoubleClick);
  press = {widget, event.timestamp(), place, (isSoon || isDouble) && beganElsewhere};
}

void LYRDlgProcess::EndWindows() {
  while (!topWindows.empty()) {
    LYRDialog* main = mainWindow.Get();
    const auto other = std::ranges::find_if(topWindows, [main](LYRDialog* window) { return window != main; });
    LYRDialog* next = other == topWindows.end() ? main : *other;
    LYRCommandDeletion(next);
    std::erase(topWindows, next);
  }
}

void LYRDlgProcess::ForgetPictures() {
  icons.clear();
  splashScreen.reset();
}

void LYRDlgProcess::Reset() {
  EndWindows();
  ForgetPictures();
  SetBusy(false);
  toolBarContexts = {};
  drag = {};
  logo = background = dialogBitmap = LYRString();
  helpButtons = showsKeys = false;
}
