#include "LYRDlgDocument.h"

#include <algorithm>
#include <QLabel>
#include <QMdiSubWindow>
#include <QMenuBar>
#include <QResizeEvent>
#include <QScreen>
#include <QStatusBar>
#include <QToolBar>
#include <QToolButton>

#include "LYRDlgDocumentWindowQt.h"
#include "LYRDlgGridQt.h"
#include "LYRDlgMainWindowQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgStyleQt.h"
#include "LYRDlgToolBarPlacesQt.h"
#include "LYRInteractiveApplication.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgDocument, LYRDlgWindow)

namespace {

class MainWindow : public QMainWindow {
 public:
  QMenu* createPopupMenu() override { return nullptr; }  // no menu of Qt's own to show and hide toolbars

 protected:
  bool focusNextPrevChild(bool next) override {
    auto* face = LYRDlgFaceOf<LYRDlgMainFace>(LYRDlgFromWidget(this));
    return face && face->StepFocus(next);
  }
  void keyPressEvent(QKeyEvent* event) override {
    auto* face = LYRDlgFaceOf<LYRDlgMainFace>(LYRDlgFromWidget(this));
    if (!face || !face->TakeKey(event->keyCombination())) QMainWindow::keyPressEvent(event);
  }
};

// The area of the document windows. While there is none, it shows GetTextWhenEmpty, and the user can click on the offers in it.
class Documents : public QMdiArea {
 public:
  Documents() : _words(new QLabel(viewport())) {
    QFont large = font();
    large.setPointSizeF(large.pointSizeF() * 1.2);
    _words->setFont(large);
    _words->setTextFormat(Qt::RichText);
    _words->setContextMenuPolicy(Qt::NoContextMenu);                            // the menu of the main window opens
    connect(this, &QMdiArea::subWindowActivated, this, &Documents::ShowWords);  // a maximized window leaves nothing to paint
    connect(_words, &QLabel::linkActivated, this, [this](const QString& offer) {
      LYRApplication::RunEvent([&] {
        if (LYRDlgDocument* dialog = Dialog()) dialog->TakeOfferWhenEmpty(LYRFromQt(offer));
      });
    });
  }

 protected:
  void paintEvent(QPaintEvent* event) override {
    QMdiArea::paintEvent(event);
    QMetaObject::invokeMethod(this, &Documents::ShowWords, Qt::QueuedConnection);
  }
  void resizeEvent(QResizeEvent* event) override {
    QMdiArea::resizeEvent(event);
    if (auto* face = LYRDlgFaceOf<LYRDlgMainFace>(Dialog())) face->FitTiles();
  }

 private:
  LYRDlgDocument* Dialog() const { return static_cast<LYRDlgDocument*>(LYRDlgFromWidget(window())); }

  void ShowWords() {
    const auto isShown = [](const QMdiSubWindow* window) { return !window->isHidden(); };
    LYRDlgDocument* dialog = Dialog();
    _words->setVisible(dialog && std::ranges::none_of(subWindowList(), isShown));
    const QString words = _words->isHidden() ? QString() : LYRToQt(dialog->GetTextWhenEmpty());
    if (words != accessibleName()) setAccessibleName(words);  // screen readers do not read the label
    if (_words->isHidden()) return;
    QString text = words.toHtmlEscaped();
    const QString link = "<a href=\"%1\" style=\"color:" + palette().color(QPalette::WindowText).name() + "\">%1</a>";
    for (const LYRUnicodeString& offer : dialog->GetOffersWhenEmpty()) {
      const QString word = LYRToQt(offer).toHtmlEscaped();
      text.replace(word, link.arg(word));
    }
    _words->setText(text);
    _words->adjustSize();
    _words->move(viewport()->rect().center() - _words->rect().center());
  }

  QLabel* const _words;
};

// The middle of the main window. The document windows fill it; widgets above them stand in its grid.
class Middle : public QWidget {
 public:
  explicit Middle(QMdiArea* documents) : _documents(documents) { _documents->setParent(this); }

 protected:
  void resizeEvent(QResizeEvent* event) override {
    _documents->resize(event->size());
    QWidget::resizeEvent(event);
  }

 private:
  QMdiArea* _documents;
};

}  // namespace

LYRDlgMainFace::LYRDlgMainFace(LYRDlgDocument* dialog)
    : LYRDlgWindowFace(dialog, new MainWindow), _mdiArea(new Documents), _middle(new Middle(_mdiArea)) {
  // LYRDlgDocumentWindowFace::Activated maximizes windows, also those that were hidden.
  _mdiArea->setOption(QMdiArea::DontMaximizeSubWindowOnActivation);
  _mdiArea->setHorizontalScrollBarPolicy(Qt::ScrollBarAsNeeded);
  _mdiArea->setVerticalScrollBarPolicy(Qt::ScrollBarAsNeeded);
  connect(_mdiArea, &QMdiArea::subWindowActivated, this, [this, last = QPointer<QMdiSubWindow>()](QMdiSubWindow* active) mutable {
    for (LYRDlgDocumentWindowFace* document : documentWindows) {
      if (active && document->SubWindow() == active) return document->Activated(std::exchange(last, active) == active);
    }
    ShowDocumentTitle();
  });
  Window()->setCentralWidget(_middle);
  // Toolbars made while the window shows must not widen it: they get further rows.
  Window()->layout()->setSizeConstraint(QLayout::SetNoConstraint);
  Window()->setMinimumSize(300, 200);
  Window()->setContextMenuPolicy(Qt::NoContextMenu);
  Window()->setAnimated(false);  // a toolbar is in its place as soon as the user lets it go
  toolBarPlaces = std::make_unique<LYRDlgToolBarPlaces>(Window());
}

LYRDlgMainFace::~LYRDlgMainFace() = default;

LYRDlgMainFace* LYRDlgMainFace::Of(const LYRDialog* dialog) {
  for (; dialog; dialog = dialog->GetParentDialog()) {
    if (const_cast<LYRDialog*>(dialog)->IsAKindOf("LYRDlgDocument")) return LYRDlgFaceOf<LYRDlgMainFace>(dialog);
  }
  return LYRDlgFaceOf<LYRDlgMainFace>(LYRDlgProcess::Get().mainWindow.Get());
}

void LYRDlgMainFace::Insert(LYRDlgFace* child) {
  if (auto* menuBar = qobject_cast<QMenuBar*>(child->Widget())) {
    Window()->setMenuBar(menuBar);
    ShowDecorations();
  } else if (auto* statusBar = qobject_cast<QStatusBar*>(child->Widget())) {
    Window()->setStatusBar(statusBar);
    SetPrompt(_promptText);
  } else if (auto* toolBar = qobject_cast<QToolBar*>(child->Widget())) {
    toolBarPlaces->Insert(toolBar, child->Asked().style);
  } else {
    child->Widget()->setAutoFillBackground(true);  // the document windows are below it
    LYRDlgFace::Insert(child);
  }
}

void LYRDlgMainFace::Remove(LYRDlgFace* child) {
  if (auto* toolBar = qobject_cast<QToolBar*>(child->Widget())) toolBarPlaces->Remove(toolBar);
  LYRDlgFace::Remove(child);
}

void LYRDlgMainFace::ShowChild(LYRDlgFace* child, bool shown) {
  auto* toolBar = qobject_cast<QToolBar*>(child->Widget());
  const bool waits = toolBar && toolBar->isFloating() && !Window()->isVisible();
  LYRDlgFace::ShowChild(child, shown && !waits);
  if (toolBar) toolBarPlaces->FlowSoon();
}

// Qt shows and hides only docked toolbars together with the window.
void LYRDlgMainFace::ShowFloatingBars() {
  for (LYRDialog* child : Asked().owned) {
    auto* toolBar = qobject_cast<QToolBar*>(LYRDlgWidget(child));
    if (toolBar && toolBar->isFloating()) LYRDialogData::Of(child).face->ShowVisibility();
  }
}

// Makes the window fit: the size asked for may come from another screen, or from a damaged setting.
void LYRDlgMainFace::FitOntoScreens() {
  constexpr int kTitleBar = 40;
  const QRect area = Window()->screen()->availableVirtualGeometry();
  const QSize fitting = Window()->size().boundedTo(area.size() - QSize(0, kTitleBar));
  if (fitting == Window()->size()) return;
  Window()->resize(fitting);
  Window()->move(area.topLeft());
}

void LYRDlgMainFace::PutOnScreen(bool shown) {
  if (shown) FitOntoScreens();
  if (shown) toolBarPlaces->Flow();
  LYRDlgWindowFace::PutOnScreen(shown);
  ShowFloatingBars();
  if (shown) LYRDlgProcess::Get().splashScreen.reset();
}

// When the main window comes back from being minimized before it has lost the keyboard, Qt knows no document in front, until the
// user clicks on one.
void LYRDlgMainFace::KeepDocumentInFront() {
  if (_mdiArea->currentSubWindow()) return;
  const LYRDlgProgramCall call;
  QMdiSubWindow* last = nullptr;
  for (QMdiSubWindow* window : _mdiArea->subWindowList(QMdiArea::ActivationHistoryOrder))
    if (!window->isHidden()) last = window;
  if (last) _mdiArea->setActiveSubWindow(last);
}

bool LYRDlgMainFace::eventFilter(QObject* object, QEvent* event) {
  if (object == Widget() && event->type() == QEvent::Resize) toolBarPlaces->FlowSoon();
  if (object == Widget() && event->type() == QEvent::PaletteChange) ShowDecorations();
  if (object == Widget() && event->type() == QEvent::WindowActivate) {
    const QWidget* last = Window()->focusWidget();          // gone when its document was closed behind a box
    if (!last || !last->isVisible()) GiveKeysToDocument();  // else Qt takes the first field: the power input
  }
  if (object == Widget() && event->type() == QEvent::Show) KeepDocumentInFront();
  return LYRDlgWindowFace::eventFilter(object, event);
}

void LYRDlgMainFace::End() {
  LYRDlgWindowFace::End();
  Asked().maximized = Window()->isMaximized();
  Window()->layout()->setEnabled(true);  // FlowSoon may have disabled it, and it would not notice which widgets end now
}

void LYRDlgMainFace::SetPrompt(const QString& prompt) {
  _promptText = prompt;
  QStatusBar* bar = Window()->findChild<QStatusBar*>(QString(), Qt::FindDirectChildrenOnly);  // statusBar() would make one
  if (!bar) return;
  if (!_prompt) {
    _prompt = new QLabel(" ", bar);  // one that never had a text is wider than an empty one
    _prompt->setTextFormat(Qt::PlainText);
    _prompt->setMinimumWidth(1);  // a long one must not widen the window
    bar->insertWidget(0, _prompt);
  }
  constexpr int kGap = 7;  // texts without a prompt begin there, too
  _prompt->setIndent(prompt.trimmed().isEmpty() ? 0 : kGap);
  _prompt->setText(prompt.trimmed());  // never hidden or shown here: the bar does that while a help covers it
  LYRDlgSay(*_prompt);
}

void LYRDlgMainFace::ShowDecorations() {
  const LYRDlgProcess& process = LYRDlgProcess::Get();
  const QPixmap background = LYRDlgImage(process.background);
  _mdiArea->setBackground(background.isNull() ? QBrush(LYRDlgEmptyColor(Window()->palette())) : QBrush(background));

  auto* menuBar = qobject_cast<QMenuBar*>(Window()->menuWidget());
  const QPixmap picture = LYRDlgImage(process.logo);
  if (_logo && picture.isNull()) _logo->deleteLater();
  if (!menuBar || picture.isNull()) return;
  if (!_logo || _logo->parent() != menuBar) {
    _logo = new QToolButton(menuBar);
    _logo->setObjectName("Logo");
    _logo->setAutoRaise(true);
    connect(_logo, &QToolButton::clicked, this, [this] { Send(LYRDlgDocument::GetLogoNotification()); });
    menuBar->setCornerWidget(_logo, Qt::TopRightCorner);
    _logo->show();
  }
  const int height = std::min(picture.height(), menuBar->fontMetrics().height());  // as high as the menus beside it
  _logo->setIconSize(picture.size().scaled(QWIDGETSIZE_MAX, height, Qt::KeepAspectRatio));
  _logo->setIcon(picture);
}

// Functions of the main window

LYRDlgDocument::LYRDlgDocument(LYRInteractiveApplication* application, const LYRString& name, LYRDlgStyle style)
    : LYRDlgWindow(application, name, style) {
  LYRDlgProcess::Get().mainWindow = LYRWeak<LYRDlgDocument>(this);
  auto* face = new LYRDlgMainFace(this);
  LYRDlgSetFace(this, face);
  face->ShowDecorations();
}

void LYRDlgDocument::SetStatusBarText(const LYRUnicodeString& prompt) {
  if (auto* face = LYRDlgFaceOf<LYRDlgMainFace>(this)) face->SetPrompt(LYRToQt(prompt));
}

void LYRDlgDocument::Maximize() {
  const LYRDlgProgramCall call;
  auto* face = LYRDlgFaceOf<LYRDlgMainFace>(this);
  if (face) face->Window()->setWindowState(face->Window()->windowState() | Qt::WindowMaximized);
}

int LYRDlgDocument::IsMaximized() const {
  auto* face = LYRDlgFaceOf<LYRDlgMainFace>(this);
  return face ? face->Window()->isMaximized() : LYRDialogData::Of(this).maximized;
}

int LYRDlgDocument::GetEndOfDocuments() const {
  const auto* face = LYRDlgFaceOf<LYRDlgMainFace>(this);
  return face ? face->MdiArea()->mapTo(face->Window(), face->MdiArea()->rect().bottomLeft()).y() + 1 : 0;
}

// Functions of LYRDlgDocumentProtected; those for keys are in LYRDlgKeysQt.cpp

static LYRDlgToolBarPlaces* PlacesOf(LYRDlgDocument* window) {
  auto* face = LYRDlgFaceOf<LYRDlgMainFace>(window);
  return face ? face->toolBarPlaces.get() : nullptr;
}

void LYRDlgDocumentProtected::ChangeToolBarContext(LYRDlgDocument* window, LYRDialog** toolbars, int count,
                                                   const LYRString& context) {
  LYRDlgToolBarPlaces* places = PlacesOf(window);
  if (!places) return;
  std::vector<QToolBar*> given;
  for (int i = 0; i < count; ++i) {
    if (auto* toolBar = qobject_cast<QToolBar*>(LYRDlgWidget(toolbars[i]))) given.push_back(toolBar);
  }
  places->ChangeContext(given, LYRToQt(context));
}

void LYRDlgDocumentProtected::SetCompassBarWidth(LYRDlgDocument* window, int width) {
  if (LYRDlgToolBarPlaces* places = PlacesOf(window)) places->SetCompassZone(width, 0);
}

void LYRDlgDocumentProtected::SetCompassBarHeight(LYRDlgDocument* window, int height) {
  if (LYRDlgToolBarPlaces* places = PlacesOf(window)) places->SetCompassZone(0, height);
}
