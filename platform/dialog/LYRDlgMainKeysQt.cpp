// The keyboard in the main window: Escape, Tab, F6 and F10, and which widget gets the keys.
#include <algorithm>
#include <QApplication>
#include <QMdiSubWindow>
#include <QMenuBar>
#include <QScrollArea>
#include <span>

#include "LYRDlgButtonFaceQt.h"
#include "LYRDlgDocumentWindowQt.h"
#include "LYRDlgKeysQt.h"
#include "LYRDlgMainWindowQt.h"

bool LYRDlgMainFace::TakeKey(QKeyCombination key) {
  auto* menuBar = qobject_cast<QMenuBar*>(Window()->menuWidget());
  switch (key.toCombined()) {
    case Qt::Key_Escape:
      Window()->activateWindow();
      GiveKeysToDocument();  // from a bar
      Send(LYRDlgDocument::GetEscapeNotification());
      return true;
    case Qt::Key_F6:
      return StepPart(true);
    case (Qt::SHIFT | Qt::Key_F6).toCombined():
      return StepPart(false);
    case Qt::Key_F10:
      if (!menuBar || !menuBar->isVisible()) return false;
      Window()->activateWindow();
      menuBar->setActiveAction(menuBar->actions().value(0));
      return true;
    default:
      return LYRDlgPressByEnter(key.key());
  }
}

// The part of the main window in which the widget stands: a bar, or the middle.
static const QWidget* PartOf(const QWidget* widget) {
  while (!widget->isWindow() && !widget->parentWidget()->isWindow()) widget = widget->parentWidget();
  return widget;
}

// Sorts the widgets of a bar row by row, from left to right.
static void SortByPlace(std::span<QWidget*> bar) {
  constexpr int kSameRow = 8;
  const auto middle = [](const QWidget* widget) { return widget->mapTo(widget->window(), widget->rect().center()); };
  std::ranges::sort(bar, {}, [&](auto* widget) { return middle(widget).y(); });
  for (auto row = bar.begin(); row != bar.end();) {
    const int end = middle(*row).y() + kSameRow;
    const auto next = std::find_if(row, bar.end(), [&](auto* widget) { return middle(widget).y() > end; });
    std::ranges::sort(row, next, {}, [&](auto* widget) { return middle(widget).x(); });
    row = next;
  }
}

// Where Tab stops, part by part. Qt orders widgets by age, and the buttons are made anew with each workbench.
std::vector<QWidget*> LYRDlgMainFace::FindStops(const QWidget* now) const {
  const QMdiSubWindow* document = _mdiArea->currentSubWindow();
  const auto isStop = [&](const QWidget* widget) {
    if (!(widget->focusPolicy() & Qt::TabFocus) || widget->focusProxy() || !widget->isEnabled() || !widget->isVisible())
      return false;
    if (qobject_cast<const QMdiSubWindow*>(widget)) return false;  // what stands in it shows that it has the keys
    return !_mdiArea->isAncestorOf(widget) || (document && document->isAncestorOf(widget));  // other documents lie behind
  };
  std::vector<QWidget*> stops;
  QWidget* widget = Window();
  do {
    if (widget != now && !isStop(widget)) continue;
    const auto last = std::find_if(stops.rbegin(), stops.rend(), [&](auto* stop) { return PartOf(stop) == PartOf(widget); });
    stops.insert(last == stops.rend() ? stops.end() : last.base(), widget);
  } while ((widget = widget->nextInFocusChain()) != Window());
  for (auto part = stops.begin(); part != stops.end();) {
    const auto next = std::find_if(part, stops.end(), [&](auto* stop) { return PartOf(stop) != PartOf(*part); });
    if (PartOf(*part) != _middle) SortByPlace({part, next});
    part = next;
  }
  return stops;
}

static void GiveKeys(QWidget* widget, bool next) {
  widget->setFocus(next ? Qt::TabFocusReason : Qt::BacktabFocusReason);
  for (QWidget* above = widget->parentWidget(); above; above = above->parentWidget())
    if (auto* scrolled = qobject_cast<QScrollArea*>(above)) scrolled->ensureWidgetVisible(widget);
}

// Qt itself would stay inside one document window, or go from a bar into document windows that lie behind.
bool LYRDlgMainFace::StepFocus(bool next) {
  const QWidget* now = Window()->focusWidget() ? Window()->focusWidget() : Window();
  if (!now->isVisible() || !now->isEnabled()) {  // it has just been hidden or disabled, so Qt looks for another
    GiveKeysToDocument();
    return true;
  }
  const std::vector<QWidget*> stops = FindStops(now);
  const size_t count = stops.size(), at = size_t(std::ranges::find(stops, now) - stops.begin());
  if (count < 2) return false;
  GiveKeys(stops[(at + (next ? 1 : count - 1)) % count], next);
  return true;
}

// Panels and floating bars with something to type into or to press: desktops have no keys that lead there.
static std::vector<QWidget*> FindTools(const QWidget* main) {
  const auto isStop = [](const QWidget* widget) {
    return widget->focusPolicy() & Qt::TabFocus && widget->isEnabled() && widget->isVisible();
  };
  std::vector<QWidget*> tools;
  for (QWidget* window : main->findChildren<QWidget*>(Qt::FindDirectChildrenOnly)) {
    const bool isTool = window->windowType() == Qt::Tool && !(window->windowFlags() & Qt::WindowDoesNotAcceptFocus);
    if (isTool && window->isVisible() && std::ranges::any_of(window->findChildren<QWidget*>(), isStop)) tools.push_back(window);
  }
  return tools;
}

bool LYRDlgMainFace::StepPart(bool next) {
  const QWidget* now = Window()->focusWidget() ? Window()->focusWidget() : Window();
  std::vector<QWidget*> entrances;  // the first stop of each part, then the other windows
  for (QWidget* stop : FindStops(now))
    if (entrances.empty() || PartOf(stop) != PartOf(entrances.back())) entrances.push_back(stop);
  std::ranges::copy(FindTools(Window()), std::back_inserter(entrances));

  const QWidget* here = QApplication::activeWindow() == Window() ? PartOf(now) : QApplication::activeWindow();
  const size_t count = entrances.size(), at = size_t(std::ranges::find(entrances, here, &PartOf) - entrances.begin());
  if (count < 2) return false;
  QWidget* entrance = entrances[at == count ? 0 : (at + (next ? 1 : count - 1)) % count];
  LYRDlgShowKeys(entrance, true);
  entrance->activateWindow();
  if (_mdiArea->isAncestorOf(entrance))
    GiveKeysToDocument(next ? Qt::TabFocusReason : Qt::BacktabFocusReason);
  else if (!entrance->isWindow())
    GiveKeys(entrance, next);
  return true;
}

QWidget* LYRDlgMainFace::FindEntranceOfDocument() const {
  if (const LYRDlgDocumentWindowFace* document = ActiveDocument()) {
    const QWidget* view = document->viewer ? document->viewer->focusProxy() : nullptr;
    if (view && view->isWindow()) return document->viewer;  // on the whole screen
    for (QWidget* widget : {document->SubWindow()->focusWidget(), document->viewer.data()})
      if (widget && widget->isVisible() && widget->isEnabled()) return widget;
  }
  for (QWidget* stop : FindStops(nullptr))
    if (_mdiArea->isAncestorOf(stop)) return stop;
  return _mdiArea;
}

void LYRDlgMainFace::GiveKeysToDocument(Qt::FocusReason reason) {
  QWidget* widget = FindEntranceOfDocument();
  QWidget* view = widget->focusProxy();
  if (view && view->isWindow() && Window()->isActiveWindow()) {
    // Else `left` gets the keys back when the view leaves the whole screen.
    if (QWidget* left = Window()->focusWidget()) left->clearFocus();
    view->activateWindow();
  }
  widget->setFocus(reason);
}
