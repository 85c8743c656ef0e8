#include "LYRDlgDialog.h"

#include <algorithm>
#include <QApplication>
#include <QBoxLayout>
#include <QDialog>
#include <QKeyEvent>
#include <QLabel>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QPointer>
#include <QPushButton>
#include <QScreen>
#include <QScrollArea>
#include <QScrollBar>
#include <QStyle>
#include <QWindow>

#include "LYRDlgButtonFaceQt.h"
#include "LYRDlgDocumentWindowQt.h"
#include "LYRDlgMainWindowQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRInteractiveApplication.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRDlgDialog, LYRDlgWindow)

namespace {

constexpr LYRDlgStyle kDocument = LYRDlgMDIChild | LYRDlgBare;

bool Has(LYRDlgStyle style, LYRDlgStyle button) {
  if (button == LYRDlgOK && style & 0x200 && !(style & 0x1000)) return true;  // the about box
  return style & button;
}

struct StandardButton {
  LYRDlgStyle style;
  const char* name;
  LYRNotification* (*notification)();
};
constexpr StandardButton kButtons[] = {
    {LYRDlgOK, "OK", &LYRDlgDialog::GetDiaOKNotification},
    {LYRDlgApply, "Apply", &LYRDlgDialog::GetDiaAPPLYNotification},
    {LYRDlgCancel, "Cancel", &LYRDlgDialog::GetDiaCANCELNotification},
    {LYRDlgClose, "Close", &LYRDlgDialog::GetDiaCLOSENotification},
};

class BoxFace;

// Enter and Escape press its buttons; nothing hides it but the program.
class Box : public QDialog {
 public:
  BoxFace* face = nullptr;
  QPointer<QWidget> defaultButton;
  void reject() override;
  void accept() override {}

 protected:
  void keyPressEvent(QKeyEvent* event) override;
};

class BoxFace : public LYRDlgWindowFace {
 public:
  explicit BoxFace(LYRDlgDialog* dialog) : LYRDlgWindowFace(dialog, new Box), _inside(new QWidget) {
    GetBox()->face = this;
    if (IsPanel()) {
      GetBox()->setWindowFlags(Qt::Tool | Qt::CustomizeWindowHint | Qt::WindowTitleHint | Qt::WindowMinimizeButtonHint |
                               Qt::WindowCloseButtonHint);
      GetBox()->setAttribute(Qt::WA_ShowWithoutActivating);
      connect(qGuiApp, &QGuiApplication::focusWindowChanged, this, [this](const QWindow* windowOrNull) {
        if (windowOrNull && Widget()) _usedLast = windowOrNull == Widget()->windowHandle();
      });
    }
    if (LYRDlgProcess::Get().helpButtons) GetBox()->setWindowFlag(Qt::WindowContextHelpButtonHint);
    auto* rows = new QVBoxLayout(GetBox());
    rows->addWidget(_inside);
    QBoxLayout* foot = nullptr;
    for (const StandardButton& standard : kButtons) {
      if (!Has(Asked().style, standard.style)) continue;
      if (!foot) foot = MakeFoot(rows);
      foot->addWidget(MakeButton(standard));
    }
    if (QPushButton* ok = Button("OK")) SetDefault(ok);
    connect(qApp, &QApplication::focusChanged, this, &BoxFace::MarkDefault);
  }

  Box* GetBox() const { return static_cast<Box*>(Widget()); }
  QWidget* Area() override { return _inside; }
  QPushButton* Button(const char* name) const { return GetBox()->findChild<QPushButton*>(name, Qt::FindDirectChildrenOnly); }

  void SetDefault(QWidget* button) {
    if (auto* before = qobject_cast<QPushButton*>(GetBox()->defaultButton)) before->setDefault(false);
    GetBox()->defaultButton = button;
    MarkDefault();
  }

  void Complete() override {
    LYRDlgWindowFace::Complete();
    TitleButtons();
  }

  bool HandsOn(QKeyCombination key) const {  // from a panel to the main window; true: the window has taken the key
    LYRDlgMainFace* main = Dialog() && IsPanel() ? LYRDlgMainFace::Of(Dialog()) : nullptr;
    return main && main->TakeKey(key);
  }

  void Escape() {
    if (!Dialog()) return;  // the key before has ended it
    LYRDlgMainFace* main = IsPanel() ? LYRDlgMainFace::Of(Dialog()) : nullptr;
    if (Button("Cancel"))
      Send(LYRDlgDialog::GetDiaCANCELNotification());
    else if (main)
      main->BringToFront();  // the panel stays open
    else
      CloseWanted();
  }

 protected:
  void PutOnScreen(bool shown) override {
    if (shown) {
      TitleButtons();
      FitOntoScreen();
      GiveKeysToFirst();
      if (!_first && !IsPanel())  // the first control may still be made in this turn
        QMetaObject::invokeMethod(this, &BoxFace::GiveKeysToLateOne, Qt::QueuedConnection);
      const bool isFree = !Widget()->testAttribute(Qt::WA_Moved);  // the program has not placed it
      _ownPlace = _ownPlace || isFree;
      if (isFree) FindPlace();
    } else {
      KeepPlace();
    }
    LYRDlgWindowFace::PutOnScreen(shown);
    _shownAt = Widget()->pos();
  }
  void End() override {
    KeepPlace();
    LYRDlgWindowFace::End();
  }

  bool eventFilter(QObject* object, QEvent* event) override {
    if (object == Widget() && event->type() == QEvent::WindowActivate && viewer) viewer->setFocus();
    if (Dialog() && object == Widget() && event->type() == QEvent::WindowStateChange && IsPanel() && Widget()->isMinimized())
      QMetaObject::invokeMethod(this, &BoxFace::Minimized, Qt::QueuedConnection);
    if (object == Widget() && event->type() == QEvent::Resize && !event->spontaneous() && Widget()->isVisible())
      StayOnScreen(static_cast<QResizeEvent*>(event)->size() - static_cast<QResizeEvent*>(event)->oldSize());
    return LYRDlgWindowFace::eventFilter(object, event);
  }

 private:
  bool IsPanel() const { return Asked().style & LYRDlgPanel; }

  // Gives the default button its frame, unless Enter would press another button, which has the frame then.
  void MarkDefault() {
    auto* button = GetBox() ? qobject_cast<QPushButton*>(GetBox()->defaultButton) : nullptr;
    const QAbstractButton* pressed = LYRDlgFindButtonForEnter();
    if (button) button->setDefault(!pressed || pressed == button || pressed->window() != GetBox());
  }

  // A panel that the user minimizes by its own button stays on the screen, and the program makes it small. Some desktops minimize
  // the main window with the panel, and all of them minimize the panel with the main window.
  void Minimized() {
    if (!Widget() || !Widget()->isMinimized()) return;
    const QWidget* main = Widget()->parentWidget();
    if (main && main->window()->isMinimized() && !_usedLast) return;
    Widget()->setWindowState(Widget()->windowState() & ~Qt::WindowMinimized);
    Send(LYRDlgDialog::GetMDIMinimizeNotification());
  }

  // With large letters the content may need more room than the screen has: it is scrolled, and the buttons below always show.
  void FitOntoScreen() {
    const QSize least = Widget()->minimumSizeHint(), room = Widget()->screen()->availableSize() - GetFrame();
    if (_inside->parentWidget() != Widget() || least.boundedTo(room) == least) return;
    auto* area = new QScrollArea;
    area->setFrameShape(QFrame::NoFrame);
    area->setFocusPolicy(Qt::NoFocus);
    area->setWidgetResizable(true);
    delete Widget()->layout()->replaceWidget(_inside, area);
    area->setWidget(_inside);
    const int bar = area->verticalScrollBar()->sizeHint().width() + 1;  // a scaled desktop may round the box down
    Widget()->resize((least + QSize(bar, bar)).boundedTo(room));        // by itself it would take two thirds of the screen
  }

  static bool IsBox(const QWidget& window) { return window.windowType() == Qt::Tool || window.windowType() == Qt::Dialog; }

  LYRString PlaceKey() const { return "Box." + Dialog()->GetName(); }

  // Puts the box where the user left it; at first into the upper right corner, where it hides little of the document.
  void FindPlace() {
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository("Dialog");
    int kept[2];
    if (settings && settings->ReadSetting(PlaceKey(), kept, 2) == 2)
      return Widget()->move(LYRDlgOntoScreen({kept[0], kept[1]}, GetSizeToShow()));
    const LYRDlgMainFace* main = LYRDlgMainFace::Of(Dialog());
    if (!main) return;
    constexpr int kMargin = 16;
    const QSize size = GetSizeToShow();
    const QPoint corner = main->MdiArea()->mapToGlobal(main->MdiArea()->rect().topRight());
    const QMdiSubWindow* document = main->MdiArea()->activeSubWindow();
    const bool hasTitle = document && !document->isMaximized();  // with buttons that are not to be covered
    const int title = hasTitle ? document->style()->pixelMetric(QStyle::PM_TitleBarHeight, nullptr, document) : 0;
    const int top = corner.y() + std::max(title + kMargin, IsPanel() ? 3 * kMargin : 0);
    // Wholly on the screen: else the desktop moves it there, and KeepPlace takes that for the user's work.
    const QScreen* shownOn = QGuiApplication::screenAt(corner);
    const QRect screen = (shownOn ? shownOn : main->Window()->screen())->availableGeometry();
    QRect first({corner.x() - size.width() - kMargin, top}, size);
    first.moveBottomRight({std::min(first.right(), screen.right()), std::min(first.bottom(), screen.bottom())});
    first.moveTopLeft({std::max(first.left(), screen.left()), std::max(first.top(), screen.top())});
    QRect place = first;
    const auto isInTheWay = [&](const QWidget* other) {
      return other != Widget() && other->isVisible() && IsBox(*other) && other->frameGeometry().intersects(place);
    };
    const QWidgetList windows = QApplication::topLevelWidgets();
    auto other = windows.begin();  // beside other tools and boxes
    while ((other = std::ranges::find_if(windows, isInTheWay)) != windows.end())
      place.moveRight((*other)->frameGeometry().left() - kMargin);
    const int left = main->MdiArea()->mapToGlobal(QPoint()).x();
    if (place.left() < std::max(left, screen.left())) place = first;  // no room is left
    Widget()->move(place.topLeft());
  }

  // The size with a frame like that of the main window: the box gets its own only when it shows.
  QSize GetSizeToShow() const {
    QCoreApplication::sendPostedEvents(nullptr, QEvent::LayoutRequest);  // else the last changes of the content do not count
    if (!Widget()->testAttribute(Qt::WA_Resized)) {
      Widget()->adjustSize();
      Widget()->setAttribute(Qt::WA_Resized, false);  // more controls may still come
    }
    return Widget()->size() + GetFrame();
  }

  QSize GetFrame() const {  // as the main window has it
    const LYRDlgMainFace* main = LYRDlgMainFace::Of(Dialog());
    return main ? main->Window()->frameGeometry().size() - main->Window()->size() : QSize(0, 0);
  }

  // Moves a box whose content grows, so that it stays on the screen.
  void StayOnScreen(const QSize& growth) {
    const QRect screen = Widget()->screen()->availableGeometry(), frame = Widget()->frameGeometry();
    const auto getShift = [](int beyond, int growth, int room) { return std::max(0, std::min({beyond, growth, room})); };
    const QPoint shift(getShift(frame.right() - screen.right(), growth.width(), frame.left() - screen.left()),
                       getShift(frame.bottom() - screen.bottom(), growth.height(), frame.top() - screen.top()));
    if (shift.isNull()) return;
    Widget()->move(Widget()->pos() - shift);
    _shownAt -= shift;
  }

  // Stores the place when the user has moved the box. Less than kFrame is the work of the desktop, which adds a frame.
  void KeepPlace() {
    constexpr int kFrame = 40;
    if (!_ownPlace || !Widget() || !Widget()->isVisible() || !LYRDlgPlacesAreKnown()) return;
    if ((Widget()->pos() - _shownAt).manhattanLength() < kFrame) return;
    const int place[2] = {Widget()->pos().x(), Widget()->pos().y()};
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository("Dialog");
    if (settings && SUCCEEDED(settings->WriteSetting(PlaceKey(), place, 2))) settings->SaveRepository();
  }

  QBoxLayout* MakeFoot(QBoxLayout* rows) {
    auto* foot = new QHBoxLayout;
    rows->addLayout(foot);
    const QPixmap picture = LYRDlgImage(LYRDlgProcess::Get().dialogBitmap);
    if (!picture.isNull()) {
      auto* label = new QLabel(GetBox());
      label->setPixmap(picture);
      foot->addWidget(label);
    }
    foot->addStretch(1);
    return foot;
  }

  QPushButton* MakeButton(const StandardButton& standard) {
    auto* button = new QPushButton(standard.name, GetBox());
    button->setObjectName(standard.name);
    button->setAutoDefault(false);
    connect(button, &QPushButton::clicked, this, [this, send = standard.notification] { Send(send()); });
    return button;
  }

  // Gives the keyboard to the first control. If that is a push button, the default button gets it, so Enter answers at once.
  void GiveKeysToFirst() {
    if (!_first || !TakesKeys(*_first)) OrderByKey();
    QWidget* button = qobject_cast<QPushButton*>(_first) ? qobject_cast<QPushButton*>(GetBox()->defaultButton) : nullptr;
    if (QWidget* first = button ? button : _first.data()) first->setFocus();
  }

  bool TakesKeys(const QWidget& control) const { return control.isVisibleTo(_inside) && control.isEnabledTo(_inside); }

  void GiveKeysToLateOne() {  // unless a control inside has the keyboard already
    if (Dialog() && !_inside->isAncestorOf(GetBox()->focusWidget())) GiveKeysToFirst();
  }

  // Tab reaches the controls inside first and the standard buttons last, though the buttons were made first.
  void OrderByKey() {
    QWidget* before = nullptr;
    _first = nullptr;
    for (QWidget* child : _inside->findChildren<QWidget*>()) {
      if (!(child->focusPolicy() & Qt::TabFocus)) continue;
      if (!_first && TakesKeys(*child)) _first = child;
      before = child;
    }
    for (const StandardButton& standard : kButtons) {
      QPushButton* button = Button(standard.name);
      if (button && before) QWidget::setTabOrder(before, button);
      if (button) before = button;
    }
  }

  // Titles from the catalogs, for the standard buttons to which the program has given none.
  void TitleButtons() {
    for (const StandardButton& standard : kButtons) {
      QPushButton* button = Button(standard.name);
      LYRUnicodeString title;
      if (!button || button->text() != standard.name) continue;
      const LYRString key = LYRString(standard.name) + ".Title";
      if (SUCCEEDED(Dialog()->GetResourceValueFromKey(key.CastToCharPtr(), title))) button->setText(LYRDlgPlain(title));
    }
  }

  QWidget* _inside;
  QPoint _shownAt;
  QPointer<QWidget> _first;  // first control that Tab reaches
  bool _ownPlace = false;    // the program has not placed the box
  bool _usedLast = false;    // of the program's windows, this one had the keyboard last
};

void Box::reject() { face->Escape(); }

void Box::keyPressEvent(QKeyEvent* event) {
  if (event->key() != Qt::Key_Escape && face->HandsOn(event->keyCombination())) return;
  if (LYRDlgPressByEnter(event->key())) return;
  if (event->key() != Qt::Key_Return && event->key() != Qt::Key_Enter) return QDialog::keyPressEvent(event);
  auto* button = qobject_cast<QAbstractButton*>(defaultButton);
  if (button && button->isVisible()) button->click();
}

// The box behind a dialog; null for document windows, which have no buttons.
BoxFace* BoxOf(const LYRDlgDialog* dialog) {
  return LYRDialogData::Of(dialog).style & kDocument ? nullptr : LYRDlgFaceOf<BoxFace>(dialog);
}

QPushButton* ButtonOf(const LYRDlgDialog* dialog, const char* name) {
  BoxFace* face = BoxOf(dialog);
  return face ? face->Button(name) : nullptr;
}

void SetButtonTitle(const LYRDlgDialog* dialog, const char* name, const LYRUnicodeString& title) {
  if (QPushButton* button = ButtonOf(dialog, name)) button->setText(LYRDlgPlain(title));
}

void SetButtonSensitivity(const LYRDlgDialog* dialog, const char* name, int sensitivity) {
  if (QPushButton* button = ButtonOf(dialog, name)) button->setEnabled(sensitivity & LYRDlgSensitive);
}

}  // namespace

LYRDlgDialog::LYRDlgDialog(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style)
    : LYRDlgWindow(parentOrNull, name, style) {
  LYRDlgMainFace* main = style & kDocument ? LYRDlgMainFace::Of(this) : nullptr;
  if (main) {
    LYRDlgSetFace(this, new LYRDlgDocumentWindowFace(this, main));
  } else {
    LYRDialogData::Of(this).style &= ~kDocument;  // no main window to stand in: a box
    LYRDlgSetFace(this, new BoxFace(this));
  }
}

LYRStatusChangeRC LYRDlgDialog::Activate(LYRCommand*, LYRNotification*) {
  SetVisibility(LYRDlgShown);
  return 0;
}

void LYRDlgDialog::SetDefaultButton(LYRDialog* buttonOrNull) {
  if (BoxFace* face = BoxOf(this)) face->SetDefault(LYRDlgWidget(buttonOrNull));
}

void LYRDlgDialog::SetOKSensitivity(int sensitivity) { SetButtonSensitivity(this, "OK", sensitivity); }
void LYRDlgDialog::SetApplySensitivity(int sensitivity) { SetButtonSensitivity(this, "Apply", sensitivity); }
void LYRDlgDialog::SetApplyTitle(const LYRUnicodeString& title) { SetButtonTitle(this, "Apply", title); }
void LYRDlgDialog::SetCancelTitle(const LYRUnicodeString& title) { SetButtonTitle(this, "Cancel", title); }

void LYRDlgDialogProtected::SetViewer(LYRDlgDialog* dialog, LYRDialog* viewerOrNull) {
  auto* face = LYRDlgFaceOf<LYRDlgWindowFace>(dialog);
  if (!face) return;
  face->viewer = LYRDlgWidget(viewerOrNull);
  if (face->viewer && face->Widget()->hasFocus()) face->viewer->setFocus();  // the window had no viewer when it came to the front
  face->ShowTitle();
}

void LYRDlgDialogProtected::SetViewerBackgroundColor(LYRDlgDialog* dialog, unsigned char red, unsigned char green,
                                                     unsigned char blue) {
  auto* face = LYRDlgFaceOf<LYRDlgFace>(dialog);
  if (!face) return;
  QPalette palette = face->Area()->palette();
  palette.setColor(QPalette::Window, QColor(red, green, blue));
  face->Area()->setPalette(palette);
  face->Area()->setAutoFillBackground(true);
}
