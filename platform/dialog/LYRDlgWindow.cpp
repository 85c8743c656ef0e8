#include "LYRDlgWindow.h"

#include <algorithm>
#include <QApplication>
#include <QHelpEvent>
#include <QMenu>
#include <QScreen>
#include <QWhatsThis>

#include "LYRDlgWindowFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgWindow, LYRDialog)

namespace {

LYRDialog* ItemAt(const QMenu* menu, const QPoint& position) {
  const QAction* action = menu->actionAt(position);
  if (!action || action->menu()) return nullptr;  // a submenu only opens
  for (QObject* child : action->children()) {
    if (auto* face = dynamic_cast<LYRDlgFace*>(child)) return face->Dialog();
  }
  return nullptr;
}

// Help mode: lives as long as that of Qt. A click sends ContextHelp with the help id of the widget, or of its nearest parent that
// has one. Without an id, Qt shows the long help.
class HelpMode : public QObject {
 public:
  HelpMode() : QObject(qApp) {
    qApp->installEventFilter(this);
    QWhatsThis::enterWhatsThisMode();
  }

 protected:
  bool eventFilter(QObject* object, QEvent* event) override {
    switch (event->type()) {
      case QEvent::QueryWhatsThis:
        event->accept();
        return true;  // each widget has something to tell
      case QEvent::LeaveWhatsThisMode:
        deleteLater();
        return false;
      case QEvent::WhatsThis:
        if (!object->isWidgetType() || !Tell(LYRDlgFromWidget(static_cast<QWidget*>(object)))) return false;
        event->accept();
        QWhatsThis::leaveWhatsThisMode();
        return true;
      case QEvent::MouseButtonRelease:  // menus take their clicks without asking
        if (auto* menu = qobject_cast<QMenu*>(object)) Tell(ItemAt(menu, static_cast<QMouseEvent*>(event)->pos()));
        return false;
      default:
        return false;
    }
  }

 private:
  bool Tell(LYRDialog* clicked) {  // whether there is an id
    LYRDlgWindow* window = clicked && !_told ? clicked->GetFatherWindow() : nullptr;
    if (!window) return false;
    _told = true;  // the event climbs on to the parents
    while (LYRDialogData::Of(clicked).longHelpId.IsEmpty() && clicked->GetParentDialog()) clicked = clicked->GetParentDialog();
    LYRDlgContextHelpNotification notification(LYRDialogData::Of(clicked).longHelpId);
    LYRApplication::RunEvent([&] { window->SendNotification(window, &notification); });
    return !notification.GetLongHelpId().IsEmpty();
  }

  bool _told = false;
};

}  // namespace

LYRDlgWindow::LYRDlgWindow(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(parentOrNull, name, style) {
  LYRDialogData::Of(this).visibility = LYRDlgHidden;
}

int LYRDlgWindow::GetRoomBeside() const {
  const QWidget* window = LYRDlgWidget(this);
  return window ? std::max(0, window->screen()->availableGeometry().right() - window->frameGeometry().right()) : 0;
}

void LYRDlgWindow::BringToFront() {
  auto* face = LYRDlgFaceOf<LYRDlgWindowFace>(this);
  if (face && face->Widget() && face->Widget()->isVisible()) face->BringToFront();
}

void LYRDlgWindow::QueryHelpOnContext() { LYRDlgEnterHelpMode(); }

void LYRDlgEnterHelpMode() {
  if (!QWhatsThis::inWhatsThisMode()) new HelpMode;
}
