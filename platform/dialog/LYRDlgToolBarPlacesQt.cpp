/*
 * Keeps the toolbars of a main window in numbered rows and remembers their places for each
 * context. LYRDlgToolBarContexts, shared through LYRDlgProcess, maps context and toolbar name to a
 * place and stores the user's choices in the settings. LYRDlgToolBarPlaces holds the current place
 * of each movable toolbar: Insert, Dock and ChangeContext set it and let Put turn it into Qt
 * calls, while Moved goes the other way and lets Read derive it from what Qt shows. Qt itself
 * knows just a sequence with breaks, so Put must make that sequence agree with the numbers. Flow
 * runs later from the event loop and wraps rows that have become too long.
 */
#include "LYRDlgToolBarPlacesQt.h"

#include <algorithm>
#include <cmath>
#include <QAbstractButton>
#include <QCoreApplication>
#include <QLayout>
#include <QLibraryInfo>
#include <QToolBar>
#include <QVersionNumber>
#include <tuple>

#include "LYRDlgProcessQt.h"
#include "LYRDlgValues.h"
#include "LYRDlgWindowFaceQt.h"
#include "LYRInteractiveApplication.h"
#include "LYRQtText.h"
#include "LYRSettingRepository.h"

namespace {

// The lookups below take the first match, so the order decides when a style has several of these
// bits: top, bottom, left, right.
constexpr std::pair<unsigned long, Qt::ToolBarArea> kAreas[] = {
    {LYRDlgTop, Qt::TopToolBarArea},
    {LYRDlgBottom, Qt::BottomToolBarArea},
    {LYRDlgLeft, Qt::LeftToolBarArea},
    {LYRDlgRight, Qt::RightToolBarArea},
};

Qt::ToolBarArea AreaOf(unsigned long dock) {
  for (const auto& [value, area] : kAreas) {
    if (dock & value) return area;
  }
  return Qt::TopToolBarArea;
}

// An edge wins over floating: LYRDlgLeft with LYRDlgFloating gives LYRDlgLeft. Without a bit for a
// place the answer is LYRDlgTop, so the result is never 0.
unsigned long DockIn(unsigned long long style) {
  for (const auto& [value, area] : kAreas) {
    if (style & value) return value;
  }
  return style & LYRDlgFloating ? LYRDlgFloating : LYRDlgTop;
}

LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("Dialog"); }

// One key for each context and toolbar, so that programs that run at the same time leave each other's alone.
constexpr char kSettings[] = "ToolBar.";
// Load splits the key at its dots again, so a context must not contain one, while a toolbar name
// may. The context "" gives two dots in a row, as in "ToolBar..Name".
LYRString KeyOf(const QString& context, const QString& toolBar) {
  return kSettings + LYRString(LYRFromQt(context + '.' + toolBar));
}

}  // namespace

// Reads what Keep has written: dock, row, order, x, y.
void LYRDlgToolBarContexts::Load() {
  for (const LYRString& key : Settings()->GetAttributeNames()) {
    if (key.SearchSubString(kSettings) != 0) continue;
    const QString name = LYRToQt(key);
    const QStringList words = LYRToQt(Settings()->Get(key, LYRUnicodeString())).split(' ');
    // Entries of another form are skipped and stay in the repository.
    if (words.size() != 5 || name.count('.') < 2) continue;
    // "ToolBar.General.My.Bar" gives the context "General" and the name "My.Bar".
    const QString context = name.section('.', 1, 1);
    // The text has no field for `flows`; the context tells it. Only kAround holds places that the
    // user did not choose himself.
    places[context][name.section('.', 2)] = {DockIn(words[0].toULong()), words[1].toDouble(), words[2].toDouble(),
                                             words[3].toInt(),           words[4].toInt(),    context == kAround};
  }
}

const LYRDlgToolBarPlace* LYRDlgToolBarContexts::Find(const QString& toolBar, unsigned long dock) const {
  const auto in = [&](const QString& context) -> const LYRDlgToolBarPlace* {
    const auto toolBars = places.find(context);
    if (toolBars == places.end()) return nullptr;
    const auto place = toolBars->second.find(toolBar);
    return place == toolBars->second.end() ? nullptr : &place->second;
  };
  const LYRDlgToolBarPlace *here = in(current), *last = in(""), *around = in(kAround);
  // With the default `dock` of 0 this finds nothing under kAround, since stored docks are not 0.
  // So ChangeContext does not use those places, but Insert does.
  if (!here && !last) return around && around->dock == dock ? around : nullptr;
  // A place in the current context that was merely noted gives way to the user's last choice; one
  // that he chose there wins over it.
  return last && (!here || here->flows) ? last : here;
}

// If a chosen place were noted as well, a context that merely borrowed it from "" would hold it as
// a choice of its own, and later choices made elsewhere would no longer reach that context.
void LYRDlgToolBarContexts::Note(const QString& toolBar, const LYRDlgToolBarPlace& place) {
  if (place.flows) places[current][toolBar] = place;  // else the user chose it, here or elsewhere
}

void LYRDlgToolBarContexts::Keep(const QString& context, const QString& toolBar, const LYRDlgToolBarPlace& place) {
  // With 17 digits a double comes back from the text unchanged. Put and Flow compare rows for
  // equality, so a rounded row would split toolbars that belong together.
  const auto text = [](double number) { return QString::number(number, 'g', 17); };
  const QStringList words = {QString::number(place.dock), text(place.row), text(place.order), QString::number(place.x),
                             QString::number(place.y)};
  places[context][toolBar] = place;
  Settings()->Set(KeyOf(context, toolBar), LYRFromQt(words.join(' ')));
}

void LYRDlgToolBarContexts::Choose(const QString& toolBar, const LYRDlgToolBarPlace& place) {
  // The empty QString is the context "", which holds the last choice. One save after both also
  // writes what Moved has passed to Keep just before.
  for (const QString& context : {current, QString()}) Keep(context, toolBar, place);
  Settings()->SaveRepository();
}

void LYRDlgToolBarContexts::Forget(const QString& toolBar) {
  for (auto& [context, toolBars] : places) {
    if (toolBars.erase(toolBar)) Settings()->DeleteAttr(KeyOf(context, toolBar));
  }
  Settings()->SaveRepository();
}

void LYRDlgToolBarContexts::ForgetContext(const QString& context) {
  for (const auto& [toolBar, place] : places[context]) Settings()->DeleteAttr(KeyOf(context, toolBar));
  places.erase(context);
  Settings()->SaveRepository();
}

unsigned long LYRDlgToolBarPlaces::DockOf(const QToolBar* toolBar) {
  // This must come first: a floating toolbar still has an area in the main window, so the search
  // below would report an edge.
  if (toolBar->isFloating()) return LYRDlgFloating;
  const auto* window = qobject_cast<const QMainWindow*>(toolBar->parentWidget());
  const Qt::ToolBarArea area = window ? window->toolBarArea(toolBar) : Qt::TopToolBarArea;
  for (const auto& [value, itsArea] : kAreas) {
    if (area == itsArea) return value;
  }
  return LYRDlgTop;
}

// The pointer goes into the vector `_known`, so it holds only until Insert or Remove changes that
// vector. Null means a fixed bar or a toolbar that is not registered here.
LYRDlgToolBarPlaces::Known* LYRDlgToolBarPlaces::Find(const QToolBar* toolBar) {
  const auto found = std::ranges::find_if(_known, [toolBar](const Known& known) { return known.toolBar == toolBar; });
  return found == _known.end() ? nullptr : &*found;
}

std::vector<QToolBar*> LYRDlgToolBarPlaces::AllInArea(Qt::ToolBarArea area) const {
  std::vector<QToolBar*> toolBars;
  const QLayout* layout = _window->layout();  // it goes through each area row by row
  for (int i = 0; QLayoutItem* item = layout->itemAt(i); ++i) {
    auto* toolBar = qobject_cast<QToolBar*>(item->widget());
    if (toolBar && _window->toolBarArea(toolBar) == area) toolBars.push_back(toolBar);
  }
  return toolBars;
}

std::vector<QToolBar*> LYRDlgToolBarPlaces::InArea(unsigned long dock) const {
  std::vector<QToolBar*> toolBars = AllInArea(AreaOf(dock));
  // Floating toolbars still count as members of their area in Qt, but take no room there.
  std::erase_if(toolBars, [](QToolBar* toolBar) { return toolBar->isFloating(); });
  return toolBars;
}

// The toolbar, and the floating ones right before it: these keep a place in the row, too, and may be the first of it.
std::vector<QToolBar*> LYRDlgToolBarPlaces::Leading(QToolBar* toolBar) const {
  // With A, a floating F and then B in the area, the result for B is F and B.
  const std::vector<QToolBar*> all = AllInArea(_window->toolBarArea(toolBar));
  auto first = std::ranges::find(all, toolBar);
  const auto end = first == all.end() ? first : first + 1;
  while (first != all.begin() && (*(first - 1))->isFloating()) --first;
  return {first, end};
}

bool LYRDlgToolBarPlaces::BeginsRow(QToolBar* toolBar) const {
  // Qt keeps a break at the toolbar that follows it, and this may be a floating one. Asking the
  // visible toolbar alone would miss that break.
  return std::ranges::any_of(Leading(toolBar), [this](QToolBar* leading) { return _window->toolBarBreak(leading); });
}

void LYRDlgToolBarPlaces::JoinRowBefore(QToolBar* toolBar) {
  for (QToolBar* leading : Leading(toolBar)) _window->removeToolBarBreak(leading);
}

// Takes the row and order of a toolbar from its neighbours: in their row between them, or in a row of its own between theirs.
void LYRDlgToolBarPlaces::Read(Known& known) {
  QToolBar* toolBar = known.toolBar;
  LYRDlgToolBarPlace& place = known.place;
  place.dock = DockOf(toolBar);
  if (place.dock == LYRDlgFloating) {
    // Row and order stay as they were. If positions on the screen are not known, x and y keep
    // their former values, too.
    if (LYRDlgPlacesAreKnown()) std::tie(place.x, place.y) = std::pair(toolBar->x(), toolBar->y());
    return;
  }
  std::vector<QToolBar*> others = InArea(place.dock);
  // The fixed bars have no row number, so they cannot serve as neighbours. Hidden toolbars can.
  std::erase_if(others, [&](QToolBar* other) { return other != toolBar && !Find(other); });
  const auto self = std::ranges::find(others, toolBar);
  if (self == others.end()) return;
  const Known* before = self == others.begin() ? nullptr : Find(*(self - 1));
  const Known* after = self + 1 == others.end() ? nullptr : Find(*(self + 1));
  const bool joinsBefore = before && !BeginsRow(toolBar);
  const bool joinsAfter = after && !BeginsRow(after->toolBar);
  // Between 1 and 2 this gives 1.5, behind a last 3 it gives 4, before a first 0 it gives -1, and
  // without neighbours 0.
  const auto between = [](const Known* a, const Known* b, double LYRDlgToolBarPlace::*key) {
    if (a && b) return (a->place.*key + b->place.*key) / 2;
    return a ? a->place.*key + 1 : b ? b->place.*key - 1 : 0;
  };
  if (joinsBefore || joinsAfter) {
    // The row is copied, not calculated, because only equal numbers make one row.
    place.row = (joinsBefore ? before : after)->place.row;
    place.order = between(joinsBefore ? before : nullptr, joinsAfter ? after : nullptr, &LYRDlgToolBarPlace::order);
  } else {
    place.row = between(before, after, &LYRDlgToolBarPlace::row);
    place.order = 0;
  }
}

// While the user drags a toolbar, Qt holds its place in the window until he puts it down.
static bool IsDragged(const QToolBar* toolBar) { return toolBar == QWidget::mouseGrabber(); }

// Qt 6.11, unlike 6.8, takes a drag that ends outside its areas for one that goes on, and lays the window out no more until its
// state is restored.
static void EndDrag(QMainWindow* window) {
  // Restoring the state just saved keeps the arrangement and resets the drag. The version is that
  // of the Qt library in use at run time.
  if (QLibraryInfo::version() >= QVersionNumber(6, 9)) window->restoreState(window->saveState());
}

void LYRDlgToolBarPlaces::Put(Known& known) {
  QToolBar* toolBar = known.toolBar;
  // The new place stays in `known` but is not carried out; Moved reads the real one when the drag
  // ends.
  if (IsDragged(toolBar)) return;
  const LYRDlgToolBarPlace place = known.place;
  // Changing the window flags hides a widget, so the state is taken before and set again at the
  // end. isHidden tells what was asked for the toolbar itself, even while the main window is not
  // shown.
  const bool shown = !toolBar->isHidden();
  if (place.dock == LYRDlgFloating) {
    // The flags of QToolBar itself; it stays in its area as far as the main window is concerned.
    if (_window->toolBarArea(toolBar) == Qt::NoToolBarArea) _window->addToolBar(toolBar);
    if (!toolBar->isFloating()) toolBar->setWindowFlags(Qt::Tool | Qt::FramelessWindowHint);
    toolBar->setOrientation(Qt::Horizontal);  // as when the user drags it out of a side
    toolBar->move(LYRDlgOntoScreen({place.x, place.y}, toolBar->sizeHint()));
    toolBar->setVisible(shown);
    return;
  }
  if (toolBar->isFloating()) toolBar->setWindowFlags(Qt::Widget);
  // Bars without a Known sort before all others at the top and behind all others at the other
  // edges, so a movable toolbar cannot get outside them.
  const double outermost = place.dock == LYRDlgTop ? -HUGE_VAL : HUGE_VAL;  // the fixed bars
  const auto key = [this, outermost](QToolBar* other) {
    const Known* itsKnown = Find(other);
    return itsKnown ? std::pair(itsKnown->place.row, itsKnown->place.order) : std::pair(outermost, 0.0);
  };
  std::vector<QToolBar*> others = InArea(place.dock);
  std::erase(others, toolBar);
  // Finds the first toolbar that belongs behind this one. With (0, 0), (0, 1) and (1, 0) as row
  // and order, a place of (0, 0.5) goes before the second. A place of (0.5, 0) goes before the
  // third and needs a break on both sides.
  const auto next = std::ranges::find_if(others, [&](QToolBar* other) { return key(other) > std::pair(place.row, place.order); });
  if (next == others.end()) {
    _window->addToolBar(AreaOf(place.dock), toolBar);
  } else {
    _window->insertToolBar(*next, toolBar);
    // Old breaks go first, those at floating toolbars included, so that the comparison of rows
    // alone decides where a row begins.
    JoinRowBefore(*next);
    if (key(*next).first != place.row) _window->insertToolBarBreak(*next);
  }
  JoinRowBefore(toolBar);
  // The first toolbar of an area needs no break, as no row stands before it.
  if (next != others.begin() && key(*(next - 1)).first != place.row) _window->insertToolBarBreak(toolBar);
  toolBar->setVisible(shown);
}

void LYRDlgToolBarPlaces::PutFixed() {
  // The zone counts only when width and height are both positive, so setting just one of them at
  // first has no visible effect.
  const bool zone = !_zone.isEmpty();
  if (zone && !_emptyZone) {
    _emptyZone = new QToolBar(_window);
    _emptyZone->setObjectName("EmptyZone");
    _emptyZone->setMovable(false);
  }
  if (_emptyZone) _emptyZone->setVisible(zone && !_compass);
  for (QToolBar* bar : {_emptyZone.data(), _compass.data()}) {
    if (bar && zone) bar->setFixedSize(_zone);
  }
  const Qt::ToolBarArea area = zone ? Qt::TopToolBarArea : Qt::BottomToolBarArea;
  std::vector<QToolBar*> others = InArea(zone ? LYRDlgTop : LYRDlgBottom);
  std::erase_if(others, [this](QToolBar* other) { return !Find(other); });
  QToolBar* first = zone && !others.empty() ? others.front() : nullptr;
  // Each bar goes right before the same `first`, so they end up in the order of this list: the
  // zone or compass at the left, `_fixed` beside it.
  for (QToolBar* bar : {_emptyZone.data(), _compass.data(), _fixed.data()}) {
    if (!bar) continue;
    const bool shown = !bar->isHidden();
    first ? _window->insertToolBar(first, bar) : _window->addToolBar(area, bar);
    bar->setVisible(shown);
  }
  // Starts the movable toolbars in a row below the fixed bars. At the bottom it is the other way
  // round: the break comes before the first fixed bar.
  if (first) _window->insertToolBarBreak(first);
  if (!zone && !others.empty()) _window->insertToolBarBreak(_compass ? _compass : _fixed);
}

QToolBar* LYRDlgToolBarPlaces::TopBar() const { return _zone.isEmpty() ? nullptr : _fixed.data(); }

void LYRDlgToolBarPlaces::PutAtFoot(QToolBar* toolBar) {
  // Has to be asked before the toolbar is added, else the toolbar would count itself.
  const bool alone = InArea(LYRDlgBottom).empty();
  _window->addToolBar(Qt::BottomToolBarArea, toolBar);
  if (!alone) _window->insertToolBarBreak(toolBar);
}

void LYRDlgToolBarPlaces::SetCompassZone(int widthOr0, int heightOr0) {
  const QSize size(widthOr0 ? widthOr0 : _zone.width(), heightOr0 ? heightOr0 : _zone.height());
  if (size == _zone) return;
  _zone = size;
  PutFixed();
}

void LYRDlgToolBarPlaces::Insert(QToolBar* toolBar, unsigned long long style) {
  // These bars never enter `_known`, so Dock, Moved and Note pass over them and Flow does not wrap
  // them.
  if (style & (LYRDlgFixedBar | LYRDlgCompassBar)) {
    toolBar->setMovable(false);
    toolBar->setFloatable(false);
    if (style & LYRDlgBottom) return PutAtFoot(toolBar);
    (style & LYRDlgCompassBar ? _compass : _fixed) = toolBar;
    return PutFixed();
  }
  // Must precede Dock, which looks the toolbar up and does nothing if it is not known.
  _known.push_back({toolBar, {}, true});
  const LYRDlgToolBarPlace* place = LYRDlgProcess::Get().toolBarContexts.Find(toolBar->objectName(), DockIn(style));
  if (!place) return Dock(toolBar, DockIn(style));
  _known.back().place = *place;
  Put(_known.back());
}

void LYRDlgToolBarPlaces::Remove(QToolBar* toolBar) {
  // Comes before the entry is erased. A place chosen by the user needs no note, as Choose has
  // already kept it.
  if (const Known* known = Find(toolBar)) LYRDlgProcess::Get().toolBarContexts.Note(toolBar->objectName(), known->place);
  // Also clears entries whose toolbar has been deleted meanwhile.
  std::erase_if(_known, [toolBar](const Known& known) { return !known.toolBar || known.toolBar == toolBar; });
  const bool isDragged = IsDragged(toolBar);
  if (isDragged) _window->addToolBar(toolBar);  // ends the drag; else the window would never be laid out again
  _window->removeToolBar(toolBar);
  if (isDragged) EndDrag(_window);
}

// Puts the toolbar at the end of the last row with toolbars that the user has not moved, else of the last row.
void LYRDlgToolBarPlaces::Dock(QToolBar* toolBar, unsigned long dock) {
  Known* known = Find(toolBar);
  if (!known) return;
  // Position 80, 80 from the window's corner matters only for LYRDlgFloating. `flows` is true
  // again, so a former choice by the user no longer holds the toolbar in its row.
  known->place = {DockIn(dock), 0, 0, _window->x() + 80, _window->y() + 80, true};
  std::vector<LYRDlgToolBarPlace> others;
  for (const Known& other : _known)
    if (&other != known && other.place.dock == known->place.dock) others.push_back(other.place);
  // True sorts above false, so flowing toolbars count first and the row second: with flowing ones
  // in rows 0 and 1 and a chosen one in row 5, the answer is row 1.
  const auto last = std::ranges::max_element(others, {}, [](const auto& place) { return std::pair(place.flows, place.row); });
  if (last != others.end()) known->place.row = last->row;
  for (const LYRDlgToolBarPlace& other : others)
    if (other.row == known->place.row) known->place.order = std::max(known->place.order, other.order + 1);
  Put(*known);
  FlowSoon();
}

void LYRDlgToolBarPlaces::Moved(QToolBar* toolBar) {
  Known* known = Find(toolBar);
  if (!known) return;
  if (toolBar->isFloating()) EndDrag(_window);
  Read(*known);
  // From now on Flow leaves this toolbar in its row and arranges the others around it.
  known->place.flows = false;
  auto& contexts = LYRDlgProcess::Get().toolBarContexts;
  for (Known& other : _known) {
    if (!other.toolBar || other.toolBar->isFloating()) continue;
    // Only puts the place into memory and the repository; the call of Choose after the loop saves
    // it.
    if (other.place.flows) contexts.Keep(contexts.kAround, other.toolBar->objectName(), other.place);
    Put(other);  // Qt leaves gaps where a drag began and ended
  }
  contexts.Choose(toolBar->objectName(), known->place);
  FlowSoon();
}

// The next row after `place`, or the next order in its row, but before those that the user chose.
double LYRDlgToolBarPlaces::Behind(const LYRDlgToolBarPlace& place, double LYRDlgToolBarPlace::*key) const {
  double next = HUGE_VAL;
  for (const auto& [toolBar, other, inContext] : _known) {
    const bool follows = other.*key > place.*key && (key == &LYRDlgToolBarPlace::row || other.row == place.row);
    if (!other.flows && other.dock == place.dock && follows) next = std::min(next, other.*key);
  }
  // The result lies behind `place` and before the next chosen toolbar. From row 2 it is 3 if no
  // chosen row follows, 2.5 if one stands at 3, and 2.25 if one stands at 2.5.
  return std::min(place.*key + 1, (place.*key + next) / 2);
}

void LYRDlgToolBarPlaces::FlowSoon() {
  if (std::exchange(_flowing, true)) return;
  // Only Flow enables the layout again, so the call queued below must follow.
  if (_window->isVisible()) _window->layout()->setEnabled(false);  // else Qt lays it out for each toolbar that comes or goes
  const auto flow = [this] {
    _flowing = false;
    Flow();
  };
  // Qt drops the queued call if the window is destroyed first. The call uses `this`, so this
  // object must last as long as the window does.
  QMetaObject::invokeMethod(_window, flow, Qt::QueuedConnection);
}

// When toolbars move, a button may come under the pointer and leave it again, and Qt does not tell the button that it has left.
static void LeaveMovedButtons(const QWidget* window) {
  for (QAbstractButton* button : window->findChildren<QAbstractButton*>()) {
    // underMouse is what Qt last told the button; the position of the pointer shows whether that
    // still holds.
    if (!button->underMouse() || button->rect().contains(button->mapFromGlobal(QCursor::pos()))) continue;
    QEvent leave(QEvent::Leave);
    QCoreApplication::sendEvent(button, &leave);
    button->update();
  }
}

void LYRDlgToolBarPlaces::Flow() {
  _window->layout()->setEnabled(true);
  // Changes made while the layout was disabled have to be taken into account now.
  _window->layout()->invalidate();
  for (const Known& known : _known) {
    // The main window's layout does not size floating toolbars, so they need it here after a
    // change of their buttons.
    if (known.toolBar && known.toolBar->isFloating()) known.toolBar->adjustSize();
  }
  for (const auto& [dock, area] : kAreas) {
    const bool upright = dock & (LYRDlgLeft | LYRDlgRight);
    // Toolbars at the sides stand beside the central widget and share its height; those at the top
    // and bottom have the whole width.
    const int room = upright ? _window->centralWidget()->height() : _window->width();
    const Known* previous = nullptr;
    int used = 0;
    // InArea returns a copy, so Put can rearrange the window during the loop. If B of A, B, C
    // moves to a new row, C still comes next and can follow it there.
    for (QToolBar* toolBar : InArea(dock)) {
      Known* known = Find(toolBar);
      if (!known || toolBar->isHidden()) continue;
      const QSize size = toolBar->sizeHint();
      const int length = upright ? size.height() : size.width();
      if (previous && known->place.flows) {
        LYRDlgToolBarPlace place = known->place;
        const bool fits = used + length <= room;
        // With a room of 1000 and 700 used, a toolbar of 200 joins the row before it, while one of
        // 400 needs a new row. The order is checked too, since the previous toolbar may just have
        // been given a higher one.
        if (fits && (place.row != previous->place.row || place.order <= previous->place.order)) {
          place.row = previous->place.row;
          place.order = Behind(previous->place, &LYRDlgToolBarPlace::order);
        } else if (!fits && place.row <= previous->place.row) {
          place.row = Behind(previous->place, &LYRDlgToolBarPlace::row);
          place.order = 0;
        }
        if (place != known->place) {
          known->place = place;
          Put(*known);
        }
      }
      // Uses the row after a possible move: the length adds up within a row and starts afresh in a
      // new one.
      used = previous && previous->place.row == known->place.row ? used + length : length;
      previous = known;
    }
  }
  _window->layout()->activate();  // no picture in between
  for (QToolBar* toolBar : _window->findChildren<QToolBar*>(Qt::FindDirectChildrenOnly)) {
    const QRect all = toolBar->rect();
    toolBar->update(QRegion(all) - all.adjusted(1, 1, -1, -1));  // the last row has a border towards the documents
  }
  // Has to follow the activation of the layout, as it compares the pointer with the final places
  // of the buttons.
  LeaveMovedButtons(_window);
}

void LYRDlgToolBarPlaces::Note() {
  auto& contexts = LYRDlgProcess::Get().toolBarContexts;
  for (Known& known : _known) {
    // A hidden toolbar counts only if it belongs to the current context; a visible one counts in
    // any case.
    if (!known.toolBar || !(known.inContext || !known.toolBar->isHidden())) continue;
    // Docked toolbars have their row and order in `known` already; a floating one is asked for its
    // present position.
    if (!IsDragged(known.toolBar) && known.toolBar->isFloating()) Read(known);
    contexts.Note(known.toolBar->objectName(), known.place);
  }
}

void LYRDlgToolBarPlaces::ChangeContext(const std::vector<QToolBar*>& toolBars, const QString& context) {
  // Must run before `current` changes, else the places of the old context would be noted under the
  // new one.
  Note();
  auto& contexts = LYRDlgProcess::Get().toolBarContexts;
  contexts.current = context;
  for (Known& known : _known) {
    known.inContext = std::ranges::find(toolBars, known.toolBar.data()) != toolBars.end();
    const LYRDlgToolBarPlace* place = known.inContext && known.toolBar ? contexts.Find(known.toolBar->objectName()) : nullptr;
    // Without a place for the new context the toolbar stays where it is.
    if (!place || known.place == *place) continue;
    known.place = *place;
    Put(known);
  }
  FlowSoon();
}
