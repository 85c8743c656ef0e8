/*
 * Places the document windows in the QMdiArea of the main window, keeps titles and window buttons
 * in step with their state, and arranges them. Join enters a window in documentWindows and Forget
 * takes it off; what searches or arranges windows goes by that list. The windows share
 * documentsMaximized: MDIMaximize or the user sets it, RestoreDocuments clears it, and PutOnScreen
 * and Activated apply it to a window that comes up. Code acting for the program holds an
 * LYRDlgProgramCall meanwhile, and the handlers of Qt's signals ask LYRDlgProcess who acts before
 * they notify.
 */
#include "LYRDlgDocumentWindowQt.h"

#include <algorithm>
#include <cmath>
#include <QHBoxLayout>
#include <QMainWindow>
#include <QMenuBar>
#include <QStyle>
#include <QToolBar>
#include <QToolButton>

#include "LYRDlgMainWindowQt.h"
#include "LYRDlgProcessQt.h"

namespace {

// Tab goes to StepFocus of the main face, as in the main window itself; QMdiSubWindow would keep
// it circling inside the one document.
class DocumentWindow : public QMdiSubWindow {
 protected:
  bool focusNextPrevChild(bool next) override {
    LYRDlgMainFace* main = LYRDlgMainFace::Of(LYRDlgFromWidget(this));
    return main && main->StepFocus(next);
  }
};

}  // namespace

LYRDlgDocumentWindowFace::LYRDlgDocumentWindowFace(LYRDlgDialog* dialog, LYRDlgMainFace* main)
    : LYRDlgWindowFace(dialog, new DocumentWindow), _main(main), _inside(new QWidget) {
  SubWindow()->setWidget(_inside);
  connect(SubWindow(), &QMdiSubWindow::windowStateChanged, this, &LYRDlgDocumentWindowFace::StateChanged);
}

// Covers a window that ends without Leave, since the list holds plain pointers. After Leave this
// second Forget finds nothing to erase.
LYRDlgDocumentWindowFace::~LYRDlgDocumentWindowFace() {
  if (_main) _main->Forget(this);
}

void LYRDlgDocumentWindowFace::Join(LYRDlgFace*) {
  const LYRDlgProgramCall call;
  const bool bare = Asked().style & LYRDlgBare;
  _main->MdiArea()->addSubWindow(SubWindow(), bare ? Qt::FramelessWindowHint : Qt::WindowFlags());
  _main->documentWindows.push_back(this);
  // Qt asks the filter installed last first, so this one sees events before any that addSubWindow
  // has installed.
  SubWindow()->installEventFilter(this);
}

void LYRDlgDocumentWindowFace::Leave(LYRDlgFace*) {
  const LYRDlgProgramCall call;
  if (!_main) return;
  // Off the list before hiding: hiding can make Qt activate another window, and nothing run by
  // that may find this one.
  _main->Forget(this);
  SubWindow()->hide();
  // The area gives the window up without deleting it.
  _main->MdiArea()->removeSubWindow(SubWindow());
}

// Qt would add the title of a maximized document window to that of the main window, for good when the program reads and sets the
// latter. So the document window gets no title then, and LYRDlgMainFace::TitleOnScreen adds it.
void LYRDlgDocumentWindowFace::ShowTitle() {
  // The name must be on the widget that really gets the keyboard, which is the focus proxy if the
  // viewer has one. It stays complete when the window title is emptied below.
  if (QWidget* view = viewer && viewer->focusProxy() ? viewer->focusProxy() : viewer.data())
    view->setAccessibleName(PlainTitle());
  if (SubWindow()->isMaximized() && _main && _main->TakesWindowButtons()) {
    SubWindow()->setWindowTitle(QString());
  } else {
    LYRDlgWindowFace::ShowTitle();
  }
  if (_main) _main->ShowDocumentTitle();
  if (_main && Asked().icons.normal.IsEmpty()) SubWindow()->setWindowIcon(_main->Window()->windowIcon());
}

// A negative width means that the program asked for no size. Only such a window gets a cascade
// place, and only when first shown; later it keeps where the user left it.
void LYRDlgDocumentWindowFace::PutOnScreen(bool shown) {
  const LYRDlgProgramCall call;
  const bool sized = Asked().rect.width >= 0;
  // Qt has placed the window before it had children.
  if (shown && !std::exchange(_shownBefore, true) && !sized && _main) {
    cascadeNumber = _main->FreeCascadeNumber();
    const QRect place = _main->CascadePlace(cascadeNumber);
    // Two thirds of the area, or more where the contents ask for more.
    SubWindow()->setGeometry(QRect(place.topLeft(), SubWindow()->sizeHint().expandedTo(place.size())));
  }
  // A bare window without a size fills the area even when documentsMaximized is off, and leaves
  // that flag alone.
  const bool fills = Asked().style & LYRDlgBare && !sized;
  if (shown && ((_main && _main->documentsMaximized) || fills)) {
    SetState(Qt::WindowMaximized);
  } else {
    SubWindow()->setVisible(shown);
  }
  if (_main) _main->ShowDocumentTitle();
}

void LYRDlgDocumentWindowFace::BringToFront() {
  const LYRDlgProgramCall call;
  if (!_main) return;
  _main->MdiArea()->setActiveSubWindow(SubWindow());
  _main->GiveKeysToDocument();  // one that was in front already may have lost them to a bar
}

// Each branch also shows a hidden window, so callers first check IsWanted or go through
// VisibleDocuments. If both flags are given, maximized wins.
void LYRDlgDocumentWindowFace::SetState(Qt::WindowStates state) {
  const LYRDlgProgramCall call;
  if (state & Qt::WindowMaximized) {
    // Emptied before the window is maximized, because Qt merges the titles at that moment.
    // ShowTitle below sets the title again for the other states.
    if (_main && _main->TakesWindowButtons()) SubWindow()->setWindowTitle(QString());
    SubWindow()->showMaximized();
  } else if (state & Qt::WindowMinimized) {
    SubWindow()->showMinimized();
  } else {
    SubWindow()->showNormal();
  }
  ShowTitle();
}

// `again` means that the same window was also the last one activated, as when the main window
// comes back from behind another program.
void LYRDlgDocumentWindowFace::Activated(bool again) {
  if (!Dialog()) return;
  if (_main->documentsMaximized && !SubWindow()->isMaximized()) SetState(Qt::WindowMaximized);
  _main->ShowDocumentTitle();
  // Who comes back from another program goes on in the field where he was, or which he has just clicked.
  const QWidget* keys = again ? _main->Window()->focusWidget() : nullptr;
  // The keyboard is in another document window. A field outside the area, such as one in a
  // toolbar, does not count and keeps it.
  const bool isElsewhere = keys && _main->MdiArea()->isAncestorOf(keys) && !SubWindow()->isAncestorOf(keys);
  if (viewer && (!keys || !keys->isVisible() || isElsewhere)) viewer->setFocus();
  // With the main window Qt brings back the document in which the keys were. The user then works in that one.
  const LYRDlgProcess& process = LYRDlgProcess::Get();
  // A change to another window is reported unless the program caused it; a repeated activation is
  // reported only if the user acts.
  const bool isByQt = !again && process.programCalls == 0;
  if (isByQt || process.UserActs()) Send(LYRDlgDialog::GetMDIActivateNotification());
}

void LYRDlgDocumentWindowFace::StateChanged(Qt::WindowStates before, Qt::WindowStates now) {
  // Qt also signals changes of other flags, such as WindowActive. From active and maximized to
  // just maximized, the masked values are equal and nothing is sent.
  constexpr Qt::WindowStates arranged = Qt::WindowMaximized | Qt::WindowMinimized;
  if ((before & arranged) == (now & arranged) || !Dialog() || !LYRDlgProcess::Get().UserActs()) return;
  // What the user does to one window becomes the mode for those activated or shown later.
  if (_main) _main->documentsMaximized = now & Qt::WindowMaximized;
  ShowTitle();
  // Both flags can be set together, so minimized is asked first.
  if (now & Qt::WindowMinimized) {
    Send(LYRDlgDialog::GetMDIMinimizeNotification());
  } else if (now & Qt::WindowMaximized) {
    Send(LYRDlgDialog::GetMDIMaximizeNotification());
  } else {
    Send(LYRDlgDialog::GetMDIRestoreNotification());
  }
}

// Functions of the main window for its document windows

QString LYRDlgMainFace::TitleOnScreen() const {
  const LYRDlgDocumentWindowFace* document = documentsMaximized ? ActiveDocument() : nullptr;
  const QString own = PlainTitle();
  const bool shown = document && document->Dialog() && !document->SubWindow()->isHidden();
  return shown ? document->TitleOnScreen() + " - " + own : own;
}

static bool HasMenuBar(const LYRDlgMainFace* main) {
  // menuWidget() only looks, whereas menuBar() would create a menu bar. isHidden() also answers
  // rightly before the main window shows.
  const QWidget* menuBar = main->Window()->menuWidget();
  return menuBar && !menuBar->isHidden();
}

// To be called after each change of the active document, its title or its state, since the title
// and the buttons of the main window depend on all three.
void LYRDlgMainFace::ShowDocumentTitle() {
  if (Dialog()) ShowTitle();
  // Qt puts the menu of a maximized document window before the first one of the menu bar, and all would move.
  auto* menuBar = qobject_cast<QMenuBar*>(Window()->menuWidget());
  if (QWidget* menu = menuBar ? menuBar->cornerWidget(Qt::TopLeftCorner) : nullptr) menu->hide();
  const LYRDlgDocumentWindowFace* active = ActiveDocument();
  const bool isMaximized = active && active->SubWindow()->isMaximized() && active->SubWindow()->isVisible();
  if (menuBar && _logo && !isMaximized && menuBar->cornerWidget() != _logo) {  // the buttons of several windows stood there
    menuBar->setCornerWidget(_logo);
    _logo->show();
  }
  // TakesWindowButtons comes first because it may create the buttons. They stay hidden beside a
  // visible menu bar, where Qt puts its own.
  if (TakesWindowButtons() && _windowButtons) _windowButtons->setVisible(isMaximized && !HasMenuBar(this));
}

// The buttons of a maximized document window, in a bar. In a menu bar Qt makes them.
static QWidget* MakeWindowButtons(LYRDlgMainFace* main) {
  struct Button {
    QStyle::StandardPixmap picture;
    QString name;
    void (*act)(QMdiSubWindow* window);
  };
  const Button buttons[] = {
      {QStyle::SP_TitleBarMinButton, QMdiSubWindow::tr("Minimize"), [](QMdiSubWindow* window) { window->showMinimized(); }},
      {QStyle::SP_TitleBarNormalButton, QMdiSubWindow::tr("Restore Down"), [](QMdiSubWindow* window) { window->showNormal(); }},
      {QStyle::SP_TitleBarCloseButton, QMdiSubWindow::tr("Close"), [](QMdiSubWindow* window) { window->close(); }}};
  // Has no parent yet; the toolbar takes ownership in addWidget.
  auto* place = new QWidget;
  auto* row = new QHBoxLayout(place);
  row->setContentsMargins(0, 2, 2, 0);
  row->setSpacing(0);
  for (const Button& each : buttons) {
    auto* button = new QToolButton;
    button->setAutoRaise(true);
    // A click must not take the keyboard from the document.
    button->setFocusPolicy(Qt::NoFocus);
    button->setIconSize(QSize(16, 16));
    button->setIcon(place->style()->standardIcon(each.picture));
    button->setToolTip(each.name);
    button->setAccessibleName(each.name);
    // The document is looked up at the click, so one set of buttons serves whichever window is in
    // front. The function is copied because the array ends with this call.
    QObject::connect(button, &QToolButton::clicked, main, [main, act = each.act] {
      if (const LYRDlgDocumentWindowFace* document = main->ActiveDocument()) act(document->SubWindow());
    });
    row->addWidget(button, 0, Qt::AlignTop);
  }
  return place;
}

// Tells whether the buttons of a maximized window have a place outside it, in a toolbar or menu
// bar. It is more than a question: it makes the buttons when a top bar exists and updates the
// window attribute.
bool LYRDlgMainFace::TakesWindowButtons() {
  QToolBar* bar = toolBarPlaces->TopBar();
  if (bar && !_windowButtons) _windowButtons = bar->addWidget(MakeWindowButtons(this));
  // With this attribute a maximized subwindow draws no title bar of its own.
  Window()->setAttribute(Qt::WA_CanHostQMdiSubWindowTitleBar, bar);
  if (bar && !Window()->menuWidget()) Window()->menuBar()->hide();  // else Qt makes one for these buttons, and shows it
  return bar || HasMenuBar(this);
}

// Answers also while the main window is minimized.
LYRDlgDocumentWindowFace* LYRDlgMainFace::ActiveDocument() const {
  // currentSubWindow stays set when the main window is inactive, unlike activeSubWindow. A window
  // that Forget has removed is not found, even if Qt still names it.
  for (LYRDlgDocumentWindowFace* document : documentWindows) {
    if (document->SubWindow() == _mdiArea->currentSubWindow()) return document;
  }
  return nullptr;
}

// In the order of joining, not of stacking, and with the minimized ones. The result is a copy, so
// a loop over it survives changes to documentWindows.
std::vector<LYRDlgDocumentWindowFace*> LYRDlgMainFace::VisibleDocuments() const {
  std::vector<LYRDlgDocumentWindowFace*> visible;
  std::ranges::copy_if(documentWindows, std::back_inserter(visible),
                       [](auto* document) { return !document->SubWindow()->isHidden(); });
  return visible;
}

void LYRDlgMainFace::Forget(const LYRDlgDocumentWindowFace* document) {
  std::erase(documentWindows, document);
  // The remaining tiles still match their windows, so the next FitTiles closes the gap.
  std::erase_if(_tiles, [document](const auto& tile) { return tile.first == document; });
}

void LYRDlgMainFace::RestoreDocuments(LYRDlgDocumentWindowFace* minimizedOneOrNull) {
  // Cleared before any window changes: Activated would otherwise maximize again each one that
  // comes to the front.
  documentsMaximized = false;
  LYRDlgDocumentWindowFace* active = ActiveDocument();
  for (LYRDlgDocumentWindowFace* document : VisibleDocuments()) {
    // Other minimized windows stay minimized.
    const bool restore = document == minimizedOneOrNull && document->SubWindow()->isMinimized();
    if (restore || document->SubWindow()->isMaximized()) document->SetState(Qt::WindowNoState);
  }
  // The area may have changed size while the tiles were maximized and FitTiles could not match
  // them.
  FitTiles();
  if (active) active->BringToFront();  // each of them came to the front
}

// The lowest number not in use: with 0 and 2 taken it gives 1. Hidden windows keep theirs.
int LYRDlgMainFace::FreeCascadeNumber() const {
  const auto isTaken = [this](int number) {
    return std::ranges::any_of(documentWindows, [number](auto* document) { return document->cascadeNumber == number; });
  };
  int number = 0;
  while (isTaken(number)) ++number;
  return number;
}

// Places of windows one over the other, each a little lower and to the right; after the last that fits they begin at the corner.
QRect LYRDlgMainFace::CascadePlace(int number) const {
  const QSize area = _mdiArea->viewport()->size();
  const int step = Window()->style()->pixelMetric(QStyle::PM_TitleBarHeight) + 4;
  // With an area of 900 x 600 and a step of 24, 200 / 24 gives 8 places: number 7 stands at (168,
  // 168), number 8 at the corner again, each 600 x 400. The minimum of 1 prevents a remainder by
  // zero in a very low area.
  const int fits = std::max(1, area.height() / 3 / step);
  return QRect(QPoint(number % fits, number % fits) * step, area * 2 / 3);
}

// Places of tiled windows, row by row; those in the last row are wider when there are fewer.
static QRect TilePlace(const QSize& area, int number, int count, int columns) {
  // Needs at least one window and one column. Five windows in 3 columns make 2 rows; number 4 is
  // in row 1, column 1, where inRow is 2, so in 900 x 600 it gets left 450, top 300 and a size of
  // 450 x 300.
  const int rows = (count + columns - 1) / columns, row = number / columns, column = number % columns;
  const int inRow = std::min(columns, count - row * columns);
  const int left = area.width() * column / inRow, top = area.height() * row / rows;
  // Sizes are differences between edges, so rounding leaves no gaps: a width of 100 in three parts
  // is cut at 33 and 66.
  return {left, top, area.width() * (column + 1) / inRow - left, area.height() * (row + 1) / rows - top};
}

void LYRDlgMainFace::ArrangeDocuments(Arrangement arrangement) {
  const LYRDlgProgramCall call;
  // Must be empty before RestoreDocuments, whose FitTiles could otherwise apply the old tiling
  // once more.
  _tiles.clear();
  RestoreDocuments(nullptr);
  PlaceDocuments(arrangement);
  _tiling = arrangement;
  // Read back from the windows, since Qt may have enlarged one to its minimum size. After Icons
  // and Cascade the list stays empty, and resizing the area moves nothing.
  if (arrangement != Arrangement::Icons && arrangement != Arrangement::Cascade) _tiles = PlacesOfDocuments();
}

// Tiles follow the size of the area only while the visible windows are the same and stand exactly
// where tiling put them. Once the user has moved one, all stay.
void LYRDlgMainFace::FitTiles() {
  if (_tiles.empty() || PlacesOfDocuments() != _tiles) return;
  const LYRDlgProgramCall call;
  PlaceDocuments(_tiling);
  _tiles = PlacesOfDocuments();
}

LYRDlgMainFace::Places LYRDlgMainFace::PlacesOfDocuments() const {
  Places places;
  for (const LYRDlgDocumentWindowFace* document : VisibleDocuments())
    if (!document->SubWindow()->isMinimized()) places.emplace_back(document, document->SubWindow()->geometry());
  return places;
}

void LYRDlgMainFace::PlaceDocuments(Arrangement arrangement) {
  std::vector<LYRDlgDocumentWindowFace*> normal, minimized;
  for (LYRDlgDocumentWindowFace* document : VisibleDocuments()) {
    (document->SubWindow()->isMinimized() ? minimized : normal).push_back(document);
  }
  // The first minimized window stands for the size of all.
  const QSize icon = minimized.empty() ? QSize(0, 0) : minimized.front()->SubWindow()->size();
  const QSize area = _mdiArea->maximumViewportSize() - QSize(0, icon.height());  // scroll bars go when all fit
  const int columns = icon.isEmpty() ? 1 : std::max(1, area.width() / icon.width());
  for (int i = 0; i < int(minimized.size()); ++i) {
    // Rows of icons grow upwards from the lower edge. In 500 x 400 with icons of 200 x 30, the
    // area height is 370 and 2 fit in a row, so the third goes to (0, 340).
    minimized[size_t(i)]->SubWindow()->move(i % columns * icon.width(), area.height() - i / columns * icon.height());
  }
  const int count = int(normal.size());
  for (int i = 0; i < count; ++i) {
    QRect place;
    switch (arrangement) {
      case Arrangement::Icons:
        // Only the minimized windows are arranged; the others keep place and stacking.
        return;
      case Arrangement::Cascade:
        // Renumbered from 0, so that a window shown later continues the cascade.
        place = CascadePlace(normal[size_t(i)]->cascadeNumber = i);
        break;
      case Arrangement::Rows:
        place = TilePlace(area, i, count, 1);
        break;
      case Arrangement::Columns:
        place = TilePlace(area, i, count, count);
        break;
      case Arrangement::Grid:
        // Five windows: the root 2.24 rounds up to 3 columns.
        place = TilePlace(area, i, count, int(std::ceil(std::sqrt(count))));
        break;
    }
    normal[size_t(i)]->SubWindow()->setGeometry(place);
    // Raised in turn, each lies over the one before and leaves its title bar visible.
    if (arrangement == Arrangement::Cascade) normal[size_t(i)]->SubWindow()->raise();
  }
  if (LYRDlgDocumentWindowFace* active = ActiveDocument()) active->SubWindow()->raise();
}

// Sends MDIActivate, since callers of MDINext and MDIPrevious do not know which window they reach.
void LYRDlgMainFace::ActivateNeighbour(int step) {
  const auto visible = VisibleDocuments();
  if (visible.empty()) return;
  const auto active = std::ranges::find(visible, ActiveDocument());
  const int count = int(visible.size());
  // Without an active visible window the start lies just outside the list, so forward reaches the
  // first and backward the last.
  const int position = active == visible.end() ? (step > 0 ? -1 : count) : int(active - visible.begin());
  // Adding count keeps the remainder from being negative: of three windows, from 0 with step -1,
  // (0 - 1 + 3) % 3 is 2.
  LYRDlgDocumentWindowFace* next = visible[size_t((position + step + count) % count)];
  next->BringToFront();
  next->Send(LYRDlgDialog::GetMDIActivateNotification());
}

// The document window behind a dialog, when it is one of this main window.
static LYRDlgDocumentWindowFace* DocumentOf(LYRDlgMainFace* main, LYRDlgDialog* child) {
  if (!main || !child) return nullptr;
  const auto found = std::ranges::find(main->documentWindows, child, [](auto* document) { return document->Dialog(); });
  return found == main->documentWindows.end() ? nullptr : *found;
}

void LYRDlgDocument::MDIActivate(LYRDlgDialog* child) {
  if (auto* document = DocumentOf(LYRDlgFaceOf<LYRDlgMainFace>(this), child)) document->BringToFront();
}

LYRDlgDialog* LYRDlgDocument::GetMDIActiveChild() const {
  const auto* main = LYRDlgFaceOf<LYRDlgMainFace>(this);
  const LYRDlgDocumentWindowFace* document = main ? main->ActiveDocument() : nullptr;
  return document ? static_cast<LYRDlgDialog*>(document->Dialog()) : nullptr;
}

void LYRDlgDocument::MDIMaximize(LYRDlgDialog* child) {
  auto* main = LYRDlgFaceOf<LYRDlgMainFace>(this);
  auto* document = DocumentOf(main, child);
  if (!document) return;
  // Set for a hidden window too: PutOnScreen then shows it maximized.
  main->documentsMaximized = true;
  if (document->IsWanted()) document->SetState(Qt::WindowMaximized);
}

void LYRDlgDocument::MDIMinimize(LYRDlgDialog* child) {
  auto* main = LYRDlgFaceOf<LYRDlgMainFace>(this);
  auto* document = DocumentOf(main, child);
  // Minimizing would put a hidden window on the screen.
  if (!document || !document->IsWanted()) return;
  document->SetState(Qt::WindowMinimized);
  // Null leaves the window just minimized as it is, while the maximized ones return to normal.
  main->RestoreDocuments(nullptr);
}

void LYRDlgDocument::MDIRestore(LYRDlgDialog* child) {
  auto* main = LYRDlgFaceOf<LYRDlgMainFace>(this);
  if (auto* document = DocumentOf(main, child)) main->RestoreDocuments(document);
}

static void Arrange(LYRDlgDocument* window, LYRDlgMainFace::Arrangement arrangement) {
  if (auto* main = LYRDlgFaceOf<LYRDlgMainFace>(window)) main->ArrangeDocuments(arrangement);
}
static void Step(LYRDlgDocument* window, LYRDlgDialog* child, int step) {
  auto* main = LYRDlgFaceOf<LYRDlgMainFace>(window);
  if (main && child) main->ActivateNeighbour(step);
}

void LYRDlgDocument::MDICascade(int) { Arrange(this, LYRDlgMainFace::Arrangement::Cascade); }
void LYRDlgDocument::MDITile(int mode) {
  using enum LYRDlgMainFace::Arrangement;
  // Any mode but 0 and 2 gives columns.
  Arrange(this, mode == 0 ? Rows : mode == 2 ? Grid : Columns);
}
void LYRDlgDocument::MDIIconArrange() { Arrange(this, LYRDlgMainFace::Arrangement::Icons); }
void LYRDlgDocument::MDINext(LYRDlgDialog* child) { Step(this, child, 1); }
void LYRDlgDocument::MDIPrevious(LYRDlgDialog* child) { Step(this, child, -1); }

void LYRDlgDocumentProtected::MDITabNewGroup(LYRDlgDocument* window, int vertical) {
  if (window) window->MDITile(vertical);
}

void LYRDlgDialog::SetChangedMark(int changed) {
  // A box or panel has another kind of face, and for it the call does nothing.
  auto* face = dynamic_cast<LYRDlgDocumentWindowFace*>(LYRDlgFaceOf<LYRDlgFace>(this));
  if (!face) return;
  face->isChanged = changed;
  // Also renews the title of the main window, which contains this one while documents are
  // maximized.
  face->ShowTitle();
}
