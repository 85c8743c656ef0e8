#include "LYRDlgPointerQt.h"

#include <QApplication>
#include <QContextMenuEvent>
#include <QStatusTipEvent>

#include "LYRDlgDragQt.h"
#include "LYRDlgMenuFaceQt.h"
#include "LYRDlgMenus.h"
#include "LYRDlgProcessQt.h"

namespace {

// The menu of the nearest widget upwards that has one, in the same window. Text fields have one of their own, so their clicks do
// not come here.
bool OpenMenu(QWidget* window, const QContextMenuEvent& event) {
  const QWidget* child = window->childAt(event.pos());
  const LYRWeak<LYRDialog> origin(LYRDlgFromWidget(child ? child : window));
  bool opened = false;
  LYRApplication::RunEvent([&] {
    const auto up = [window](LYRDialog* from) { return LYRDlgWidget(from) == window ? nullptr : from->GetParentDialog(); };
    for (LYRDialog* dialog = origin.Get(); dialog && !opened; dialog = up(dialog)) {
      auto* menu = LYRDlgFaceOf<LYRDlgContextualMenuFace>(dialog->GetContextualMenu());
      if (!menu) continue;
      opened = true;
      menu->Open(event.globalPos(), origin.Get());
    }
  });
  return opened;
}

// Helps of widgets that stand in a window of their own show in the status bar of the main window.
bool ShowHelp(QWidget* window, QStatusTipEvent& event) {
  QWidget* mainWindow = LYRDlgWidget(LYRDlgProcess::Get().mainWindow.Get());
  if (!mainWindow || window == mainWindow || !window->isWindow()) return false;
  QCoreApplication::sendEvent(mainWindow, &event);
  return true;
}

class PointerWatch : public QObject {
 public:
  bool eventFilter(QObject* object, QEvent* event) override {
    auto* window = static_cast<QWidget*>(object);
    switch (event->type()) {
      case QEvent::ContextMenu:
        return OpenMenu(window, *static_cast<QContextMenuEvent*>(event));
      case QEvent::StatusTip:
        return ShowHelp(window, *static_cast<QStatusTipEvent*>(event));
      case QEvent::Hide: {  // else the help stays when the window hides under the pointer
        QStatusTipEvent nothing("");
        ShowHelp(window, nothing);
        return false;
      }
      default:
        return LYRDlgDrag::Filter(window, event);
    }
  }
};

}  // namespace

void LYRDlgWatchPointer(QWidget* window) {
  static auto* const watch = new PointerWatch;
  window->setAcceptDrops(true);
  window->setAttribute(Qt::WA_AlwaysShowToolTips);  // also while a box has the focus
  window->installEventFilter(watch);
}
