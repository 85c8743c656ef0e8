#include "LYRDlgToolBar.h"

#include <QCoreApplication>
#include <QGuiApplication>
#include <QHash>
#include <QMdiSubWindow>
#include <QMouseEvent>
#include <QStyle>
#include <QToolBar>
#include <QToolButton>
#include <QWidgetAction>

#include "LYRDlgMainWindowQt.h"
#include "LYRDlgPointerQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgStyleQt.h"
#include "LYRDlgToolBarPlacesQt.h"
#include "LYRQtText.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRDlgToolBar, LYRDialog)

namespace {

// The place of a widget in a toolbar. The class that Qt has for this would delete the widget together with the place.
class Place : public QWidgetAction {
 public:
  Place(QWidget* widget, QToolBar* bar) : QWidgetAction(bar), _widget(widget) {}
  QWidget* ItsWidget() const { return _widget; }

 protected:
  QWidget* createWidget(QWidget* parent) override {
    if (!_widget || _widget->parentWidget()) return nullptr;  // the overflow menu asks for a second one
    _widget->setParent(parent);
    return _widget;
  }
  void deleteWidget(QWidget* widget) override {
    widget->hide();
    widget->setParent(nullptr);
  }

 private:
  QPointer<QWidget> _widget;
};

}  // namespace

class LYRDlgToolBarFace : public LYRDlgFace {
 public:
  explicit LYRDlgToolBarFace(LYRDlgToolBar* dialog);

  QToolBar* Bar() const { return static_cast<QToolBar*>(Widget()); }
  LYRDlgToolBarPlaces* Places() const {
    LYRDlgMainFace* main = LYRDlgMainFace::Of(Dialog());
    return main ? main->toolBarPlaces.get() : nullptr;
  }

  bool LaysOut() const override { return false; }
  void ShowTitle() override {
    Bar()->setWindowTitle(PlainTitle());
    Bar()->setAccessibleName(PlainTitle());  // else screen readers keep the first title that Qt told them
  }
  // A floating toolbar is a window, and window managers lose a window that shows, hides and shows again at once. So a new one
  // waits until its visibility is set, or until Complete.
  void ShowVisibility() override {
    const bool isNew = std::exchange(_isNew, false);
    if (!isNew || !Bar()->isFloating()) LYRDlgFace::ShowVisibility();
  }
  void Complete() override {
    LYRDlgFace::Complete();
    ShowVisibility();
  }
  void Insert(LYRDlgFace* child) override;
  void Remove(LYRDlgFace* child) override;
  void ShowChild(LYRDlgFace* child, bool shown) override;

  void KeepRoomOf(LYRDlgFace* child);
  void ShowWhetherMovable();
  void MovedByUser();

  int dockMode = 0;

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;

 private:
  QAction* PlaceOf(LYRDlgFace* child) const;
  void Flow();

  const bool _fixed;
  bool _isNew = true;
  QAction* _close;                   // for floating bars, to which Qt gives no such button; hidden in the others
  QHash<QAction*, QAction*> _rooms;  // by place: the empty space of KeepRoomOf, for the time when the button is hidden
};

namespace {

// Notices that the user has put the toolbar down in another place.
class Bar : public QToolBar {
 protected:
  bool event(QEvent* event) override {
    if (event->type() == QEvent::Move && QGuiApplication::mouseButtons() & Qt::LeftButton) _moved = _pressed;
    if (event->type() == QEvent::MouseButtonPress) {
      _pressed = true;
      _moved = false;
    }
    const bool dealtWith = QToolBar::event(event);
    if (event->type() == QEvent::MouseButtonRelease && std::exchange(_pressed, false) && std::exchange(_moved, false)) {
      auto* face = static_cast<LYRDlgToolBarFace*>(LYRDlgProcess::Get().faces.value(this));
      // Newer versions of Qt dock it only after this event.
      if (face) QMetaObject::invokeMethod(face, &LYRDlgToolBarFace::MovedByUser, Qt::QueuedConnection);
    }
    return dealtWith;
  }
  // A floating toolbar is a window: a key that it does not want goes on to the main window.
  void keyPressEvent(QKeyEvent* event) override {
    LYRDlgMainFace* main = isFloating() ? LYRDlgMainFace::Of(LYRDlgFromWidget(this)) : nullptr;
    if (!main || !main->TakeKey(event->keyCombination())) QToolBar::keyPressEvent(event);
  }

 private:
  bool _pressed = false, _moved = false;
};

}  // namespace

static QWidget* MakeSpace() {
  auto* space = new QWidget;
  space->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Preferred);
  return space;
}

LYRDlgToolBarFace::LYRDlgToolBarFace(LYRDlgToolBar* dialog)
    : LYRDlgFace(dialog, new ::Bar), _fixed(Asked().style & (LYRDlgFixedBar | LYRDlgCompassBar)) {
  Asked().orientation = LYRDlgBesideEachOther;
  auto* button = new QToolButton;
  button->setObjectName("Close");
  button->setAutoRaise(true);
  button->setFocusPolicy(Qt::NoFocus);
  button->setIcon(Bar()->style()->standardIcon(QStyle::SP_TitleBarCloseButton));
  button->setIconSize(QSize(16, 16));
  button->setToolTip(QMdiSubWindow::tr("Close"));
  button->setAccessibleName(button->toolTip());
  connect(button, &QToolButton::clicked, this, [this] { Send(LYRDlgToolBar::GetWindCloseNotification()); });
  if (Asked().style & LYRDlgCompassBar) Bar()->addWidget(MakeSpace());
  _close = Bar()->addWidget(button);
  _close->setVisible(false);
  if (Asked().style & LYRDlgCompassBar) Bar()->addWidget(MakeSpace());  // so inserted widgets stand in the middle
  Bar()->installEventFilter(this);
  LYRDlgWatchPointer(Bar());
  // A group is wider in a flat bar, where its arrow stands beside the icon; but Qt keeps the size that the button had.
  connect(Bar(), &QToolBar::orientationChanged, this, [this] {
    QEvent change(QEvent::StyleChange);
    for (auto* button : Bar()->findChildren<QToolButton*>()) QCoreApplication::sendEvent(button, &change);
  });
}

void LYRDlgToolBarFace::ShowWhetherMovable() {
  const bool free = !_fixed && dockMode == 0 && !LYRDlgToolBar::ToolBarsAreLocked();
  Bar()->setMovable(free);
  _close->setVisible(free && Bar()->isFloating());
  if (Bar()->isFloating()) Bar()->adjustSize();
}

void LYRDlgToolBarFace::Flow() {
  if (LYRDlgToolBarPlaces* places = Places()) places->FlowSoon();
}

// Buttons

QAction* LYRDlgToolBarFace::PlaceOf(LYRDlgFace* child) const {
  if (child->Action()) return child->Action();
  for (QAction* action : Bar()->actions()) {
    auto* place = dynamic_cast<Place*>(action);
    if (place && place->ItsWidget() == child->Widget()) return action;
  }
  return nullptr;
}

void LYRDlgToolBarFace::Insert(LYRDlgFace* child) {
  Bar()->insertAction(_close, child->Action() ? child->Action() : new Place(child->Widget(), Bar()));
  Flow();
}

void LYRDlgToolBarFace::Remove(LYRDlgFace* child) {
  QAction* place = PlaceOf(child);
  if (!place) return;
  delete _rooms.take(place);
  Bar()->removeAction(place);
  if (place != child->Action()) delete place;
  Flow();
}

void LYRDlgToolBarFace::ShowChild(LYRDlgFace* child, bool shown) {
  QAction* place = PlaceOf(child);
  if (!place || place->isVisible() == shown) return;
  place->setVisible(shown);
  child->ShowSensitivity();  // Qt enables a widget that it shows again
  if (QAction* room = _rooms.value(place)) room->setVisible(!shown);
  Flow();
}

void LYRDlgToolBarFace::KeepRoomOf(LYRDlgFace* child) {
  QAction* place = PlaceOf(child);
  if (!place || _rooms.contains(place)) return;
  auto* space = new QWidget;
  space->setFixedSize(child->Widget()->sizeHint());
  QAction* room = _rooms[place] = Bar()->insertWidget(place, space);
  room->setVisible(!place->isVisible());
}

// Moving and closing by the user

bool LYRDlgToolBarFace::eventFilter(QObject*, QEvent* event) {
  if (!Dialog()) return false;
  if (event->type() == QEvent::Show) ShowWhetherMovable();  // it may have been docked, or float now
  if (event->type() != QEvent::Close) return false;
  event->ignore();
  Send(LYRDlgToolBar::GetWindCloseNotification());
  return true;
}

void LYRDlgToolBarFace::MovedByUser() {
  if (!Dialog()) return;
  if (LYRDlgToolBarPlaces* places = Places()) places->Moved(Bar());
  Send(LYRDlgToolBar::GetWindDockNotification());
}

// Functions of LYRDlgToolBar

LYRDlgToolBar::LYRDlgToolBar(LYRDialog* mainWindow, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(mainWindow, name, style) {
  LYRDlgSetFace(this, new LYRDlgToolBarFace(this));
  if (auto* settings = LYRSettingRepository::GetRepository("Dialog")) {
    AddCallback(this, settings, LYRSettingRepository::Updated(), &LYRDlgToolBar::SettingsUpdated);
  }
}

void LYRDlgToolBar::SettingsUpdated(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (auto* face = LYRDlgFaceOf<LYRDlgToolBarFace>(this)) face->ShowWhetherMovable();
}

void LYRDlgToolBar::SetDockState(unsigned long state) {
  auto* face = LYRDlgFaceOf<LYRDlgToolBarFace>(this);
  if (LYRDlgToolBarPlaces* places = face ? face->Places() : nullptr) places->Dock(face->Bar(), state);
}

unsigned long LYRDlgToolBar::GetDockState() const {
  auto* face = LYRDlgFaceOf<LYRDlgToolBarFace>(this);
  return face ? LYRDlgToolBarPlaces::DockOf(face->Bar()) : LYRDlgTop;
}

int LYRDlgToolBar::GetNumIconPerRow() const { return _iconsPerRow; }
void LYRDlgToolBar::SetNumIconPerRow(int number) { _iconsPerRow = number; }

void LYRDlgToolBar::SetDockMode(int mode) {
  if (auto* face = LYRDlgFaceOf<LYRDlgToolBarFace>(this)) {
    face->dockMode = mode;
    face->ShowWhetherMovable();
  }
}

void LYRDlgToolBar::CleanSettings() {
  auto& contexts = LYRDlgProcess::Get().toolBarContexts;
  if (auto* face = LYRDlgFaceOf<LYRDlgToolBarFace>(this)) contexts.Forget(face->Bar()->objectName());
  contexts.ForgetContext(contexts.kAround);  // else the toolbars that flow would stay before this one
}

void LYRDlgToolBar::ForgetPlaces(const LYRString& context) {
  LYRDlgProcess::Get().toolBarContexts.ForgetContext(LYRToQt(context));
}

void LYRDlgToolBar::ForgetPlacesOf(const LYRString& name) { LYRDlgProcess::Get().toolBarContexts.Forget(LYRToQt(name)); }

void LYRDlgToolBar::KeepRoomOf(LYRDialog* button) {
  auto* face = button ? LYRDlgFaceOf<LYRDlgToolBarFace>(button->GetParentDialog()) : nullptr;
  if (face) face->KeepRoomOf(LYRDlgFaceOf<LYRDlgFace>(button));
}

int LYRDlgToolBar::ToolBarsAreLocked() {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("Dialog");
  return settings && settings->Get("ToolBarsLocked", 0) ? 1 : 0;
}

void LYRDlgToolBar::GetColor(float& red, float& green, float& blue) {
  LYRDlgBarColor(QGuiApplication::palette()).getRgbF(&red, &green, &blue);
}

void LYRDlgToolBarProtected::ForceVisibility(LYRDlgToolBar* toolbar) {
  if (!toolbar) return;
  toolbar->SetVisibility(LYRDlgShown);
  if (auto* face = LYRDlgFaceOf<LYRDlgToolBarFace>(toolbar)) face->ShowVisibility();
}

int LYRDlgToolBarProtected::IsActuallyVisible(LYRDlgToolBar* toolbar) {
  const QWidget* bar = LYRDlgWidget(toolbar);
  return bar && bar->isVisible() ? 1 : 0;
}
