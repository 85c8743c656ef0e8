#include "LYRDlgProcessQt.h"

#include <algorithm>
#include <QApplication>
#include <utility>

LYRDlgProcess& LYRDlgProcess::Get() {
  static LYRDlgProcess* const process = new LYRDlgProcess;
  return *process;
}

void LYRDlgProcess::Bury(QObject* object, int loopDepth) {
  graves.push_back({object, loopDepth});
  EmptyGraves();
}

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
  if (_busy) process.BeBusyUntilIdle();  // what was to end it may have run in this loop
  _loop.reset();
  process.EmptyGraves();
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
