#include "LYRDlgButtonFaceQt.h"

#include <QApplication>
#include <QCheckBox>
#include <QMouseEvent>
#include <QPainter>
#include <QPushButton>
#include <QRadioButton>
#include <QStyleOptionButton>
#include <QStyleOptionToolButton>
#include <QToolButton>

#include "LYRDlgButtons.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgIconBoxFaceQt.h"
#include "LYRDlgMenus.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgWindowFaceQt.h"
#include "LYRQtText.h"

namespace {

LYRDlgButtonFace* FaceOf(const QObject* button) {
  return static_cast<LYRDlgButtonFace*>(LYRDlgProcess::Get().faces.value(button));
}

// Shows the icon that belongs to the state of the button.
template <class Button, class Option>
class Painted : public Button {
 protected:
  void checkStateSet() override {  // Qt calls this when the program or assistive technology checks the button
    Button::checkStateSet();
    if (LYRDlgButtonFace* face = FaceOf(this)) face->CheckedWithoutClick();
  }
  void initStyleOption(Option* option) const override {
    Button::initStyleOption(option);
    const LYRDlgButtonFace* face = FaceOf(this);
    if (!face) return;
    if (face->IsOn()) option->state = (option->state | QStyle::State_On) & ~QStyle::State_Raised;
    option->icon = face->Icon(option->state);
  }
};

bool StandsInBar(const LYRDialog* dialog) {
  const LYRDialogData& data = LYRDialogData::Of(dialog);
  return data.parent && (data.parent->IsAKindOf("LYRDlgToolBar") || data.parent->IsAKindOf("LYRDlgIconBox"));
}

QAbstractButton* MakeButton(const LYRDialog* dialog, LYRDlgButtonFace::Kind kind) {
  const bool inBar = StandsInBar(dialog);
  if (inBar || LYRDialogData::Of(dialog).style & LYRDlgDraggable) {
    auto* button = new Painted<QToolButton, QStyleOptionToolButton>;
    button->setAutoRaise(true);
    button->setCheckable(kind != LYRDlgButtonFace::Push);
    if (inBar) button->setFocusPolicy(Qt::NoFocus);
    return button;
  }
  switch (kind) {
    case LYRDlgButtonFace::Check:
      return new Painted<QCheckBox, QStyleOptionButton>;
    case LYRDlgButtonFace::Radio:
      return new Painted<QRadioButton, QStyleOptionButton>;
    default:
      break;
  }
  auto* button = new Painted<QPushButton, QStyleOptionButton>;
  button->setAutoDefault(false);  // else Enter in a field of the box presses it
  return button;
}

// The first click of a double click may open a box, and the second one takes the keyboard from it.
class OpenBoxes {
 public:
  static void Note() { Before() = LYRDlgFindOpenBoxes(); }
  static void GiveKeysToNewOnes() {
    for (QWidget* box : LYRDlgFindOpenBoxes()) {
      if (!Before().contains(box) && !box->testAttribute(Qt::WA_ShowWithoutActivating)) box->activateWindow();
    }
  }

 private:
  static QWidgetList& Before() {  // some may be deleted: the pointers are only compared
    static auto* const boxes = new QWidgetList;
    return *boxes;
  }
};

}  // namespace

LYRDlgButtonFace::LYRDlgButtonFace(LYRDialog* dialog, Kind kind, Act act)
    : LYRDlgFace(dialog, MakeButton(dialog, kind)), _kind(kind), _act(act), _inBar(StandsInBar(dialog)) {
  Button()->setAutoExclusive(kind == Radio);  // arrow keys go through the radio buttons of one parent
  Button()->installEventFilter(this);
  connect(Button(), &QAbstractButton::clicked, this, &LYRDlgButtonFace::Clicked);
}

const QIcon& LYRDlgButtonFace::Icon(QStyle::State state) const {
  if (state & (QStyle::State_Sunken | QStyle::State_On) && !_pressed.isNull()) return _pressed;
  if (state & QStyle::State_MouseOver && !_focused.isNull()) return _focused;
  return _normal;
}

bool LYRDlgButtonFace::ShowsText() const {
  return !HasIcon() || Asked().style & LYRDlgWithText || !qobject_cast<QToolButton*>(Widget());
}

void LYRDlgButtonFace::ShowPicture(const QIcon& picture, const QIcon& emblem) {
  _picture = picture;
  _emblem = emblem;
  ShowTitle();
}

QIcon LYRDlgButtonFace::Decorated(const QIcon& icon) const {
  const QIcon& shown = _picture.isNull() ? icon : _picture;
  if (shown.isNull() || _emblem.isNull()) return shown;
  QPixmap drawn = shown.pixmap(Button()->iconSize());
  const QSize size = drawn.deviceIndependentSize().toSize(), half = size / 2;
  QPainter painter(&drawn);
  _emblem.paint(&painter, QRect(QPoint(size.width() - half.width(), size.height() - half.height()), half));
  return drawn;
}

void LYRDlgButtonFace::ShowTitle() {
  const LYRDialogData::Icons& icons = Asked().icons;
  const auto picture = [this](const LYRString& name) { return Decorated(name.IsEmpty() ? QIcon() : LYRDlgIcon(name)); };
  _normal = picture(icons.normal);
  _pressed = picture(icons.pressed);
  _focused = picture(icons.focused);
  Button()->setIcon(_normal);
  // A text that does not show would still bind its mnemonic.
  Button()->setText(ShowsText() ? MarkedTitle() : QString());
  ShowName();
  if (auto* button = qobject_cast<QToolButton*>(Widget())) {
    button->setToolButtonStyle(!HasIcon()      ? Qt::ToolButtonTextOnly
                               : !ShowsText()  ? Qt::ToolButtonIconOnly
                               : textBelowIcon ? Qt::ToolButtonTextUnderIcon
                                               : Qt::ToolButtonTextBesideIcon);
    if (textBelowIcon) button->setIconSize(QSize(32, 32));
  }
  Changed();
}

// For screen readers, an icon without a title is called like its help.
void LYRDlgButtonFace::ShowName() {
  const QString title = PlainTitle();
  Button()->setAccessibleName(title.isEmpty() ? LYRToQt(Asked().shortHelp) : title);
}

void LYRDlgButtonFace::ShowHelp() {
  LYRDlgFace::ShowHelp();
  if (Title().IsEmpty()) ShowName();
  Changed();
}

void LYRDlgButtonFace::ShowSensitivity() {
  LYRDlgFace::ShowSensitivity();
  Changed();
}

void LYRDlgButtonFace::ShowState() {
  Button()->setAutoExclusive(false);  // else it could not go off
  Button()->setChecked(IsOn());
  Button()->setAutoExclusive(_kind == Radio);
  Button()->update();  // one that is read out as a push button is never checked
  Changed();
}

void LYRDlgButtonFace::Changed() {
  if (auto* box = LYRDlgIconBoxFace::Above(Dialog())) box->ChildChanged(this);
}

// Clicks and drags

void LYRDlgButtonFace::Clicked() {
  Handle([this](LYRDialog* dialog) {
    LYRDlgContextualMenu* menu = opensMenu ? dialog->GetContextualMenu() : nullptr;
    if (menu) return LYRDlgOpenContextualMenu(menu, 0, Widget()->height());
    auto* boxFace = LYRDlgIconBoxFace::Above(dialog);
    if (boxFace) boxFace->Pick(dialog);
    const LYRWeak<LYRDialog> box(boxFace ? boxFace->Dialog() : nullptr);
    _act(dialog, !IsOn());
    if (LYRDialog* alive = box.Get()) alive->SendNotification(alive, LYRDlgIconBox::GetIBoxSelectNotification());
  });
}

// Assistive technology toggles in place of clicking. QAbstractButton::click() comes here, too, but acts by itself. A radio button
// also goes off because another one goes on.
void LYRDlgButtonFace::CheckedWithoutClick() {
  const auto isToggled = [this] {
    return Dialog() && Button()->isCheckable() && Button()->isChecked() != IsOn() && !(_kind == Radio && IsOn());
  };
  const auto clickUnlessDone = [this, isToggled] {
    if (isToggled()) Clicked();
  };
  if (isToggled()) QMetaObject::invokeMethod(this, clickUnlessDone, Qt::QueuedConnection);
}

bool LYRDlgButtonFace::eventFilter(QObject* object, QEvent* event) {
  auto* button = qobject_cast<QAbstractButton*>(object);  // null while the button is destroyed, which sends events, too
  if (button && !button->isEnabled() && event->type() == QEvent::ContextMenu) {
    event->ignore();  // so that its parent gets it: a disabled button would swallow it
    return true;
  }
  return button && Gesture(button, event);
}

bool LYRDlgButtonFace::Gesture(QAbstractButton* where, QEvent* event) {
  if (!Dialog()) return false;
  const QEvent::Type type = event->type();
  if (type != QEvent::MouseButtonPress && type != QEvent::MouseButtonDblClick && type != QEvent::MouseMove) return false;
  const auto* mouse = static_cast<QMouseEvent*>(event);
  if (type == QEvent::MouseMove) {
    if (_dragged) return true;  // the button would take itself for pressed again
    if (!(Asked().style & LYRDlgDraggable) || !(mouse->buttons() & Qt::LeftButton) || !where->isDown()) return false;
    if ((mouse->pos() - _pressedAt).manhattanLength() < QApplication::startDragDistance()) return false;
    _dragged = true;
    where->setDown(false);
    if (auto* box = LYRDlgIconBoxFace::Above(Dialog())) box->Close();
    LYRDlgDrag::Begin(Dialog(), mouse->pos(), mouse->modifiers());
    return true;
  }
  _dragged = false;
  _pressedAt = mouse->pos();
  if (type == QEvent::MouseButtonPress) OpenBoxes::Note();
  const bool isTool = _inBar || Asked().style & LYRDlgDraggable;
  if (type == QEvent::MouseButtonPress || _kind != Check || !isTool || mouse->button() != Qt::LeftButton) return false;
  Send(LYRDlgCheckButton::GetChkBDoubleClickNotification());  // the click would toggle back
  OpenBoxes::GiveKeysToNewOnes();
  return true;
}

// Whether Enter presses the focused button by itself depends on the desktop.
QAbstractButton* LYRDlgFindButtonForEnter() {
  auto* button = qobject_cast<QAbstractButton*>(QApplication::focusWidget());
  if (!button || !button->window()->testAttribute(Qt::WA_KeyboardFocusChange)) return nullptr;
  return qobject_cast<QCheckBox*>(button) || qobject_cast<QRadioButton*>(button) ? nullptr : button;
}

bool LYRDlgPressByEnter(int key) {
  QAbstractButton* button = key == Qt::Key_Return || key == Qt::Key_Enter ? LYRDlgFindButtonForEnter() : nullptr;
  if (button) button->click();
  return button;
}
