/*
 * Shows an icon box as one tool button that borrows icon, state, texts and help from the child it
 * stands for, and keeps the children in a popup frame. A click on the button goes on to that
 * child; a press on the arrow opens the popup, which is sized and placed anew each time. The
 * selection lives in the LYRDlgIconBox. Changes to it or to the children end in Refresh(), which
 * copies the texts and asks for a repaint, while icon and state are read during painting.
 */
#include "LYRDlgIconBoxFaceQt.h"

#include <QAccessibleWidget>
#include <QCoreApplication>
#include <QLayout>
#include <QMouseEvent>
#include <QScreen>
#include <QStyleOptionToolButton>
#include <QToolBar>

#include "LYRDlgPointerQt.h"
#include "LYRDlgProcessQt.h"

namespace {

// Looks like the child that it stands for. If that is insensitive, the button is grey, but its arrow still opens the others.
class BoxButton : public QToolButton {
 public:
  // Asks the style with the same option that painting uses, so the area that reacts is the arrow
  // as drawn.
  bool IsOnArrow(const QPoint& position) const {
    QStyleOptionToolButton option;
    initStyleOption(&option);
    return style()->subControlRect(QStyle::CC_ToolButton, &option, QStyle::SC_ToolButtonMenu, this).contains(position);
  }

 protected:
  void initStyleOption(QStyleOptionToolButton* option) const override {
    QToolButton::initStyleOption(option);
    option->features |= QStyleOptionToolButton::MenuButtonPopup | QStyleOptionToolButton::HasMenu;
    option->subControls |= QStyle::SC_ToolButtonMenu;
    const auto* box = static_cast<LYRDlgIconBoxFace*>(LYRDlgProcess::Get().faces.value(this));
    const LYRDlgButtonFace* shown = box ? box->Shown() : nullptr;
    if (!shown) return;
    option->icon = shown->Icon(option->state);
    if (shown->Asked().state == LYRDlgCheckOn) option->state |= QStyle::State_On;
    if (shown->Asked().sensitivity == LYRDlgSensitive) return;
    // The button itself stays enabled for the sake of its arrow, so the grey icon has to be made
    // by hand.
    option->icon = QIcon(option->icon.pixmap(option->iconSize, devicePixelRatio(), QIcon::Disabled));
    option->palette.setCurrentColorGroup(QPalette::Disabled);
  }
};

// For assistive technology the popup is a child of the button (Qt leaves out windows), and the arrow is an action of the button.
class AccessiblePopup : public QAccessibleWidget {
 public:
  explicit AccessiblePopup(QWidget* popup) : QAccessibleWidget(popup, QAccessible::PopupMenu) {}
  QAccessibleInterface* parent() const override {
    return widget() ? QAccessible::queryAccessibleInterface(widget()->parentWidget()) : nullptr;
  }
};

class AccessibleBox : public QAccessibleWidget {
 public:
  explicit AccessibleBox(LYRDlgIconBoxFace* face) : QAccessibleWidget(face->Widget(), QAccessible::ButtonMenu), _face(face) {}

  QAccessible::State state() const override {
    QAccessible::State state = QAccessibleWidget::state();
    state.hasPopup = true;
    state.checkable = Shown() && static_cast<QAbstractButton*>(Shown()->Widget())->isCheckable();
    state.checked = state.checkable && Shown()->Asked().state == LYRDlgCheckOn;
    return state;
  }
  int childCount() const override { return _face ? 1 : 0; }
  QAccessibleInterface* child(int index) const override {
    return _face && index == 0 ? QAccessible::queryAccessibleInterface(_face->Area()) : nullptr;
  }
  int indexOfChild(const QAccessibleInterface* child) const override {
    return _face && child && child->object() == _face->Area() ? 0 : -1;
  }
  QStringList actionNames() const override {
    if (!_face || !_face->Dialog() || !widget()->isEnabled()) return {};
    // With an insensitive child only the menu action is offered, just as the mouse can then still
    // use the arrow.
    const bool canPress = Shown() && Shown()->Widget()->isEnabled();
    return canPress ? QStringList{pressAction(), showMenuAction()} : QStringList{showMenuAction()};
  }
  void doAction(const QString& name) override {
    if (!actionNames().contains(name)) return;
    name == showMenuAction() ? _face->Open() : static_cast<QToolButton*>(widget())->click();
  }

 private:
  LYRDlgButtonFace* Shown() const { return _face && _face->Dialog() ? _face->Shown() : nullptr; }

  // Assistive technology can hold the interface longer than the face lives; the pointer then turns
  // null, which the methods above test for.
  const QPointer<LYRDlgIconBoxFace> _face;
};

// Objects of the browser come here, too: they have no types, and asking them for anything may crash.
QAccessibleInterface* MakeAccessible(const QString& kind, QObject* object) {
  const bool isPopup = kind == "QFrame";
  if (!isPopup && kind != "QToolButton") return nullptr;
  // A popup is found through its parent, the button, under which the face is listed.
  auto* face = dynamic_cast<LYRDlgIconBoxFace*>(LYRDlgProcess::Get().faces.value(isPopup ? object->parent() : object));
  if (!face || !isPopup) return face ? new AccessibleBox(face) : nullptr;
  return face->Area() == object ? new AccessiblePopup(face->Area()) : nullptr;
}

}  // namespace

// The button is the popup's parent and so deletes it, though Qt::Popup makes the frame a window of
// its own.
LYRDlgIconBoxFace::LYRDlgIconBoxFace(LYRDlgIconBox* dialog)
    : LYRDlgFace(dialog, new BoxButton), _popup(new QFrame(Widget(), Qt::Popup)) {
  QAccessible::installFactory(MakeAccessible);  // Qt keeps it once
  _popup->setFrameStyle(QFrame::StyledPanel | QFrame::Raised);
  Button()->setAutoRaise(true);
  Button()->setPopupMode(QToolButton::MenuButtonPopup);
  Button()->setFocusPolicy(Qt::NoFocus);
  Button()->installEventFilter(this);
  LYRDlgWatchPointer(_popup);
  _popup->installEventFilter(this);
  // The child's own button does the work of a click, as if it had been clicked itself. Shown()
  // needs the dialog, so that is tested first.
  connect(Button(), &QToolButton::clicked, this, [this] {
    if (LYRDlgButtonFace* shown = Dialog() ? Shown() : nullptr) shown->Button()->click();
  });
}

LYRDlgIconBoxFace* LYRDlgIconBoxFace::Above(const LYRDialog* button) {
  return LYRDlgFaceOf<LYRDlgIconBoxFace>(LYRSysDynamicCast<LYRDlgIconBox>(button->GetParentDialog()));
}

void LYRDlgIconBoxFace::Insert(LYRDlgFace* child) {
  LYRDlgFace::Insert(child);
  Refresh();
}

void LYRDlgIconBoxFace::Remove(LYRDlgFace* child) {
  auto* box = static_cast<LYRDlgIconBox*>(Dialog());
  // The child still exists here, so the weak reference would go on finding it. Cleared before
  // Refresh(), it lets the button fall back to the first visible child.
  if (box->_selected.Get() == child->Dialog()) box->_selected = {};
  LYRDlgFace::Remove(child);
  Refresh();
}

void LYRDlgIconBoxFace::ShowChild(LYRDlgFace* child, bool shown) {
  LYRDlgFace::ShowChild(child, shown);
  Refresh();
}

LYRDlgButtonFace* LYRDlgIconBoxFace::Shown() const {
  const auto* box = static_cast<LYRDlgIconBox*>(Dialog());
  const auto faceOf = [](LYRDialog* child) { return dynamic_cast<LYRDlgButtonFace*>(LYRDlgFaceOf<LYRDlgFace>(child)); };
  // A selected child without a button face falls through to the search. Example: of three buttons
  // the first is hidden and none is selected, so the second is returned.
  if (LYRDlgButtonFace* selected = faceOf(box->_selected.Get())) return selected;
  for (int i = 0; LYRDialog* child = box->GetChild(i); ++i) {
    LYRDlgButtonFace* face = faceOf(child);
    if (face && child->GetVisibility() == LYRDlgShown) return face;
  }
  return nullptr;
}

void LYRDlgIconBoxFace::ChildChanged(const LYRDlgButtonFace* child) {
  if (child == Shown()) Refresh();
}

// Copies the texts of the child that the button shows. BoxButton asks the child for icon and state at each painting.
void LYRDlgIconBoxFace::Refresh() {
  const LYRDlgButtonFace* shown = Shown();
  Button()->setText(shown ? shown->Button()->text() : QString());
  Button()->setAccessibleName(shown ? shown->Button()->accessibleName() : QString());
  Button()->setToolButtonStyle(!shown || shown->HasIcon() ? Qt::ToolButtonIconOnly : Qt::ToolButtonTextOnly);
  if (shown && shown->HasIcon() && shown->ShowsText()) Button()->setToolButtonStyle(Qt::ToolButtonTextBesideIcon);
  // The box's own help goes in first, then the child's texts replace it where they are not empty:
  // a child with a tooltip but no status tip leaves the box's status tip in place. Without the
  // class name, ShowHelp() would call Refresh() again without end.
  LYRDlgFace::ShowHelp();
  if (shown && !shown->Widget()->toolTip().isEmpty()) Button()->setToolTip(shown->Widget()->toolTip());
  if (shown && !shown->Widget()->statusTip().isEmpty()) Button()->setStatusTip(shown->Widget()->statusTip());
  if (shown && !shown->Widget()->whatsThis().isEmpty()) Button()->setWhatsThis(shown->Widget()->whatsThis());
  if (shown) Button()->setAccessibleDescription(shown->Widget()->accessibleDescription());
  Button()->update();
}

void LYRDlgIconBoxFace::Select(LYRDialog* childOrNull) {
  static_cast<LYRDlgIconBox*>(Dialog())->_selected = LYRWeak<LYRDialog>(childOrNull);
  Refresh();
}

void LYRDlgIconBoxFace::Pick(LYRDialog* child) {
  Close();
  Select(child);
}

void LYRDlgIconBoxFace::Close() { _popup->hide(); }

bool LYRDlgIconBoxFace::eventFilter(QObject* object, QEvent* event) {
  if (Dialog() && object == _popup && event->type() == QEvent::Hide) {  // the popup had the pointer, and the button no Leave
    QEvent leave(QEvent::Leave);
    QCoreApplication::sendEvent(Button(), &leave);
  }
  if (!Dialog() || !qobject_cast<QToolButton*>(object)) return false;  // the popup, or a button being destroyed
  // The second of two quick presses arrives as a double click and has to count as well. Returning
  // true ends the press here, before button or child can react to it.
  if (event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonDblClick) {
    const auto* mouse = static_cast<QMouseEvent*>(event);
    if (mouse->button() == Qt::LeftButton && static_cast<BoxButton*>(Widget())->IsOnArrow(mouse->pos())) {
      Open();
      return true;
    }
  }
  LYRDlgButtonFace* shown = Shown();
  return shown && shown->Gesture(Button(), event);
}

// Icons stand in a row, titles below each other: a row of them would not fit on the screen.
void LYRDlgIconBoxFace::Arrange() {
  bool titles = false;
  for (int i = 0; LYRDialog* child = Dialog()->GetChild(i); ++i) {
    const auto* face = dynamic_cast<LYRDlgButtonFace*>(LYRDlgFaceOf<LYRDlgFace>(child));
    // One child with a title is enough to stack them all; hidden children count, too.
    titles = titles || (face && face->ShowsText());
  }
  Dialog()->SetDefaultOrientation(!titles);
}

// The popup opens over the document, not over what stands between the bar and the edge of the window.
QPoint LYRDlgIconBoxFace::PlaceOfPopup() const {
  const QRect button(Button()->mapToGlobal(QPoint()), Button()->size()), screen = Button()->screen()->availableGeometry();
  const QWidget* above = Button()->parentWidget();
  while (above && !qobject_cast<const QToolBar*>(above)) above = above->parentWidget();
  const auto* bar = static_cast<const QToolBar*>(above);
  // A floating bar is its own window, whose centre says nothing about the document; the corner of
  // the screen then serves as a middle that no button on it passes. Docked at the right with
  // middle.x() 960, a button at 1880 and a popup 120 wide give x = 1760.
  const QPoint middle = bar && !bar->isFloating() ? bar->window()->geometry().center() : screen.bottomRight();
  // QRect::bottom() is the last row inside, hence + 1: top 10 and height 24 give bottom 33 and a
  // popup at 34.
  QPoint place(button.left(), button.bottom() + 1);
  if (bar && bar->orientation() == Qt::Vertical)
    place = {button.left() > middle.x() ? button.left() - _popup->width() : button.right() + 1,
             std::min(button.top(), screen.bottom() - _popup->height())};
  else if (button.top() > middle.y() || place.y() + _popup->height() > screen.bottom())
    place.setY(button.top() - _popup->height());
  // On a screen from 0 to 1919, a popup 200 wide at 1850 moves to 1719. If it is wider than the
  // screen, the outer max keeps its left edge visible.
  place.setX(std::max(screen.left(), std::min(place.x(), screen.right() - _popup->width())));
  return place;
}

void LYRDlgIconBoxFace::Open() {
  // The order matters: orientation, icon sizes and margins decide the popup's size, and
  // PlaceOfPopup() reckons with its final width and height.
  Arrange();
  const auto* bar = qobject_cast<QToolBar*>(Button()->parentWidget());
  for (auto* button : _popup->findChildren<QToolButton*>()) button->setIconSize(bar ? bar->iconSize() : Button()->iconSize());
  constexpr int kMargin = 2;
  if (QLayout* row = _popup->layout()) row->setContentsMargins(kMargin, kMargin, kMargin, kMargin);
  _popup->adjustSize();
  _popup->move(PlaceOfPopup());
  _popup->show();
}
