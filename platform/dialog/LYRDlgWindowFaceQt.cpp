#include "LYRDlgWindowFaceQt.h"

#include <algorithm>
#include <QApplication>
#include <QEvent>
#include <QFileDialog>
#include <QScreen>
#include <QWindow>

#include "LYRDlgPointerQt.h"
#include "LYRDlgProcessQt.h"

void LYRDlgWindowFace::Join(LYRDlgFace*) {
  LYRDialog* parent = Asked().parent;
  while (parent && !LYRDlgWidget(parent)) parent = parent->GetParentDialog();  // past the decorators
  QWidget* above = parent ? LYRDlgWidget(parent)->window() : nullptr;
  if (above != Widget()->parentWidget()) Widget()->setParent(above, Widget()->windowFlags());
  // Qt takes a box that nobody has hidden for open once the window above it was minimized. Some versions of QDialog do not count
  // a call of hide() on a new box, so QWidget itself has to hide it.
  if (Widget()->isHidden()) Widget()->QWidget::setVisible(false);
  Widget()->installEventFilter(this);
  LYRDlgWatchPointer(Widget());
}

void LYRDlgWindowFace::Leave(LYRDlgFace*) {
  Widget()->hide();
  Widget()->setParent(nullptr, Widget()->windowFlags());
}

void LYRDlgWindowFace::ShowTitle() {
  Widget()->setWindowTitle(TitleOnScreen().replace("[*]", "[*][*]"));  // Qt keeps a single one for its own use
  if (!Asked().icons.normal.IsEmpty()) Widget()->setWindowIcon(LYRDlgIcon(Asked().icons.normal));
}

// Visibility

bool LYRDlgWindowFace::IsWanted() const {
  if (Asked().visibility != LYRDlgShown) return false;
  if (StaysWithoutDecorator()) return true;
  for (LYRDialog* above = Asked().parent; above; above = above->GetParentDialog()) {
    if (above->IsAKindOf("LYRDlgDecorator") && above->GetVisibility() != LYRDlgShown) return false;
  }
  return true;
}

void LYRDlgWindowFace::ShowVisibility() {
  const bool shown = IsWanted();
  if (shown != Widget()->isHidden()) return;  // isHidden tells what was asked, also in a hidden main window
  if (shown) LookForTitles();
  PutOnScreen(shown);
}

// A box stands over the box `asker`, else over a view on the whole screen, which would hide it, else over its parent.
void LYRDlgChooseWindowBelow(QWidget& box, const QWidget* asker) {
  const auto isBox = [](const QWidget* window) { return window && window->windowType() == Qt::Dialog; };
  if (isBox(box.parentWidget())) return;  // Qt does the rest
  const QWidgetList windows = QApplication::topLevelWidgets();
  const auto view = std::ranges::find_if(windows, [](auto* window) { return window->isVisible() && window->isFullScreen(); });
  const QWidget* below = isBox(asker) ? asker : view != windows.end() ? *view : box.parentWidget();
  if (!below || (below == box.parentWidget() && !box.windowHandle())) return;  // Qt does the rest
  box.winId();                                                                 // makes its window
  box.windowHandle()->setTransientParent(below->window()->windowHandle());
}

QWidgetList LYRDlgFindOpenBoxes() {
  QWidgetList boxes = QApplication::topLevelWidgets();
  boxes.removeIf([](const QWidget* window) { return window->isHidden() || window->windowType() != Qt::Dialog; });
  return boxes;
}

void LYRDlgTakeBoxesAlong() {
  const LYRDlgProgramCall call;
  QWidgetList boxes = LYRDlgFindOpenBoxes();
  const auto countBelow = [](const QWidget* box) {
    int count = 0;
    while ((box = box->parentWidget())) ++count;
    return count;
  };
  std::ranges::sort(boxes, {}, countBelow);  // one that stands over another box comes after it
  for (QWidget* box : boxes) {
    box->setAttribute(Qt::WA_ShowWithoutActivating);
    box->windowHandle()->hide();  // a desktop looks at what is below when a window comes
    LYRDlgChooseWindowBelow(*box);
    box->windowHandle()->show();
    box->setAttribute(Qt::WA_ShowWithoutActivating, false);
  }
}

void LYRDlgWindowFace::PutOnScreen(bool shown) {
  const LYRDlgProgramCall call;
  if (shown && Widget()->windowType() == Qt::Dialog) LYRDlgChooseWindowBelow(*Widget());
  Widget()->setVisible(shown);
}

void LYRDlgWindowFace::LookForTitles() {
  const auto walk = [](auto& self, LYRDialog* dialog) -> void {
    if (auto* face = LYRDlgFaceOf<LYRDlgFace>(dialog)) face->LookForTitle();
    for (LYRDialog* child : LYRDialogData::Of(dialog).owned) {
      if (!LYRSysDynamicCast<LYRDlgWindow>(child)) self(self, child);
    }
  };
  walk(walk, Dialog());
}

void LYRDlgWindowFace::BringToFront() {
  if (Widget()->isMinimized()) Widget()->setWindowState(Widget()->windowState() & ~Qt::WindowMinimized);
  Widget()->raise();
  QWidget* typedInto = Widget();
  for (QFileDialog* box : Widget()->findChildren<QFileDialog*>())  // one that stands open over it keeps the keyboard
    if (box->isVisible()) typedInto = box;
  typedInto->activateWindow();
}

// Place and size

// The part of a title bar that the user needs to take hold of a window. No title bar is higher.
constexpr int kGrip = 40;

QPoint LYRDlgOntoScreen(QPoint place, const QSize& size) {
  constexpr int kFar = 1 << 24;  // a damaged setting may say anything: sums stay in range
  place = {std::clamp(place.x(), -kFar, kFar), std::clamp(place.y(), -kFar, kFar)};
  const QRect grip(place.x(), place.y(), std::max(size.width(), kGrip), kGrip);
  for (const QScreen* screen : QGuiApplication::screens()) {
    const QRect visible = screen->availableGeometry() & grip;
    if (visible.width() >= kGrip && visible.height() >= kGrip / 2) return place;
  }
  const QRect area = QGuiApplication::primaryScreen()->availableGeometry();
  return {std::clamp(place.x(), area.left(), std::max(area.left(), area.right() - size.width())),
          std::clamp(place.y(), area.top(), std::max(area.top(), area.bottom() - size.height() - kGrip))};
}

// Moves the window only when the place differs from the present one: so the desktop may choose the first place.
void LYRDlgWindowFace::ShowPlace() {
  const QPoint asked(Asked().rect.x, Asked().rect.y);
  if (asked == Widget()->pos()) return;
  Widget()->move(Widget()->isWindow() ? LYRDlgOntoScreen(asked, Widget()->size()) : asked);
  TellRect();
}

void LYRDlgWindowFace::ShowSize() {
  const LYRDlgRect& rect = Asked().rect;
  if (rect.width < 0 && rect.height < 0) {
    Widget()->adjustSize();
  } else {
    LYRDlgFace::ShowSize();
  }
  TellRect();
}

void LYRDlgWindowFace::Complete() {
  LYRDlgFace::Complete();
  SendRect();
}

void LYRDlgWindowFace::End() { Asked().rect = Rect(); }

void LYRDlgWindowFace::TellRect() {
  if (std::exchange(_tellingRect, true)) return;
  const auto tell = [this] {
    _tellingRect = false;
    SendRect();
  };
  QMetaObject::invokeMethod(this, tell, Qt::QueuedConnection);
}

void LYRDlgWindowFace::SendRect() {
  Handle([this](LYRDialog* dialog) {
    const LYRDlgRect before = std::exchange(_told, Rect());
    const LYRWeak<LYRDialog> alive(dialog);
    const bool first = before.width < 0;
    const bool moved = !first && (before.x != _told.x || before.y != _told.y);
    const bool sized = before.width != _told.width || before.height != _told.height;
    if (sized) dialog->SendNotification(dialog, LYRDlgWindow::GetWindSizeNotification());
    if (moved && alive) dialog->SendNotification(dialog, LYRDlgWindow::GetWindMoveNotification());
  });
}

// Moves, sizes and closing by the user

bool LYRDlgWindowFace::eventFilter(QObject* object, QEvent* event) {
  if (object != Widget() || !Dialog()) return false;
  switch (event->type()) {
    case QEvent::Move:
    case QEvent::Resize:
      TellRect();
      return false;
    case QEvent::Close:
      event->ignore();
      CloseWanted();
      return true;
    default:
      return false;
  }
}

void LYRDlgWindowFace::CloseWanted() { Send(LYRDlgWindow::GetWindCloseNotification()); }
