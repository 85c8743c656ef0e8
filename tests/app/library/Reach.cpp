/*
 * Searches the widgets of the running Qt program for what a user can click, read or miss.
 * GetTargets builds a Finder, whose constructor picks where to look and passes each candidate
 * through one filter, Add. The other functions walk the top-level windows on their own. Nothing is
 * cached, so each call shows the present state. A target's widget turns null when it is deleted,
 * but its place is not updated, so targets should be used before the layout changes.
 */
#include "Reach.h"

#include <algorithm>
#include <QAbstractButton>
#include <QAbstractItemView>
#include <QApplication>
#include <QComboBox>
#include <QLabel>
#include <QLineEdit>
#include <QMainWindow>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QMenu>
#include <QMenuBar>
#include <QTest>
#include <QTextDocumentFragment>
#include <QToolBar>
#include <QToolButton>
#include <QTreeWidget>

namespace {

// Qt promises no order for top-level widgets. This moves main windows to the end and otherwise
// keeps the order: main, box, tool becomes box, tool, main. Hidden windows are included, so
// callers check visibility.
QWidgetList WindowsFromTheFront() {
  QWidgetList windows = QApplication::topLevelWidgets();
  std::stable_partition(windows.begin(), windows.end(), [](QWidget* window) { return !qobject_cast<QMainWindow*>(window); });
  return windows;
}

class Finder {
 public:
  Finder() {
    QWidget* box = QApplication::activeModalWidget();
    // The menu comes first because it can be open above a modal box and then takes the input. A
    // popup that is not a QMenu leads to the other branch.
    if (auto* menu = qobject_cast<QMenu*>(QApplication::activePopupWidget()))
      AddMenu(menu);
    else
      for (const QWidget* window : box ? QWidgetList{box} : WindowsFromTheFront())
        if (window->isVisible()) AddWindow(window);
  }

  std::vector<Target> targets;

 private:
  void Add(const QString& name, QWidget* widget, QPoint place) {
    // Drops the shortcut after the tab and the mnemonic mark: "&Save\tCtrl+S" becomes "Save".
    const QString plain = name.section('\t', 0, 0).remove('&').simplified();
    // Things without a name are left out, for example a field without placeholder text.
    if (!plain.isEmpty() && widget->isVisible() && widget->isEnabled()) targets.push_back({plain, widget, place});
  }
  // A template because QMenu and QMenuBar both have actionGeometry but share no base class that
  // declares it. Entries are not widgets, so the target is the bar with a point inside it.
  template <class Bar>
  void AddMenu(Bar* bar) {
    for (QAction* action : bar->actions())
      if (action->isVisible() && action->isEnabled() && !action->isSeparator())
        Add(action->text(), bar, bar->actionGeometry(action).center());
  }
  void AddLinks(QLabel* words) {  // guesses their places: side by side, about equally long
    // Two links give three parts, so count is 2; the text after the last '>' of a part is the
    // link's name. In a label 200 wide the points lie at x = 50 and 150. Without links count is 0
    // and the loop with its division is skipped.
    const QStringList links = words->text().split("</a>");
    const int count = int(links.size()) - 1;
    for (int i = 0; i < count; ++i)
      Add(links[i].section('>', -1), words, QPoint(words->width() * (2 * i + 1) / (2 * count), words->height() / 2));
  }
  void AddWindow(const QWidget* window) {
    for (auto* bar : window->findChildren<QMenuBar*>()) AddMenu(bar);
    for (auto* button : window->findChildren<QAbstractButton*>())
      Add(button->accessibleName().isEmpty() ? button->text() : button->accessibleName(), button, button->rect().center());
    for (auto* field : window->findChildren<QLineEdit*>()) Add(field->placeholderText(), field, field->rect().center());
    // The name comes from the tooltip, stripped of its markup. For a width of 100 the point is at
    // x = 49 + 50 - 8 = 91.
    for (auto* list : window->findChildren<QComboBox*>())  // at the arrow: a click on the text may edit it
      Add(QTextDocumentFragment::fromHtml(list->toolTip()).toPlainText(), list,
          list->rect().center() + QPoint(list->width() / 2 - 8, 0));
    for (auto* words : window->findChildren<QLabel*>()) AddLinks(words);
    for (auto* view : window->findChildren<QAbstractItemView*>())
      for (int row = 0; view->model() && row < view->model()->rowCount(view->rootIndex()); ++row) {
        // Only the first column of the rows directly below the view's root counts. visualRect is
        // in viewport coordinates, so the viewport is the widget to click.
        const QModelIndex index = view->model()->index(row, 0, view->rootIndex());
        Add(index.data().toString(), view->viewport(), view->visualRect(index).center());
      }
  }
};

}  // namespace

std::vector<Target> GetTargets() { return Finder().targets; }

// Collects the texts of all visible dialogs, including those of child widgets that are hidden at
// the moment. Empty texts are removed at the end.
QStringList GetBoxTexts() {
  QStringList texts;
  for (const QWidget* box : QApplication::topLevelWidgets()) {
    if (!box->isVisible() || !box->inherits("QDialog")) continue;
    texts += box->windowTitle();
    for (const QLabel* label : box->findChildren<QLabel*>()) texts += label->text();
    for (const QAbstractButton* button : box->findChildren<QAbstractButton*>()) texts += button->text();
    for (const QComboBox* choice : box->findChildren<QComboBox*>())
      for (int i = 0; i < choice->count(); ++i) texts += choice->itemText(i);
    for (const QTreeWidget* list : box->findChildren<QTreeWidget*>())
      for (int column = 0; column < list->columnCount() && !list->isHeaderHidden(); ++column)
        texts += list->headerItem()->text(column);
  }
  texts.removeAll("");
  return texts;
}

// Closed menus are checked too, since an action's visibility does not depend on its menu being
// open. An entry that has only a shortcut, "\tCtrl+S", counts as blank.
QStringList GetBlanks() {
  QStringList blanks;
  for (const QWidget* window : QApplication::topLevelWidgets()) {
    for (const QMenu* menu : window->findChildren<QMenu*>())
      for (const QAction* action : menu->actions())
        if (action->isVisible() && !action->isSeparator() && action->text().section('\t', 0, 0).trimmed().isEmpty())
          blanks += menu->title() + " > " + action->objectName();
    for (const QToolBar* bar : window->findChildren<QToolBar*>()) {
      if (bar->isVisible() && bar->accessibleName().isEmpty()) blanks += "bar " + bar->objectName() + " without a name";
      for (const QToolButton* button : bar->findChildren<QToolButton*>())
        if (button->isVisible() && button->icon().isNull() && button->text().isEmpty() &&
            button->popupMode() == QToolButton::DelayedPopup)  // others belong to a box that paints its button itself
          blanks += bar->windowTitle() + " > " + button->objectName();
    }
    // In the main window a button without text needs both an accessible name and a tooltip;
    // lacking either one is reported.
    if (qobject_cast<const QMainWindow*>(window))
      for (const QToolButton* button : window->findChildren<QToolButton*>())
        if (button->isVisible() && button->text().isEmpty() &&
            (button->accessibleName().isEmpty() || button->toolTip().isEmpty()))
          blanks += "picture '" + button->accessibleName() + "' without a name or help";
  }
  return blanks;
}

// Boxes win over the main window; tool windows and popups are passed over. Null if nothing else is
// visible.
QWidget* GetFrontWindow() {
  for (QWidget* window : WindowsFromTheFront())
    if (window->isVisible() && window->windowType() != Qt::Tool && window->windowType() != Qt::Popup) return window;
  return nullptr;
}

QMdiArea* GetDocumentArea() {
  for (const QWidget* window : QApplication::topLevelWidgets())
    if (auto* area = window->findChild<QMdiArea*>()) return area;
  return nullptr;
}

// The view is the widget in the middle of the document's window.
QWidget* GetView() {
  // Null without a document area or a current window; childAt can also find nothing at the centre.
  const QMdiSubWindow* window = GetDocumentArea() ? GetDocumentArea()->currentSubWindow() : nullptr;
  return window ? window->childAt(window->rect().center()) : nullptr;
}

// Each event may delete the widget, so the QPointer is checked again before the next one. Only the
// first click needs a live widget from the caller.
void DoubleClick(QPointer<QWidget> widget, Qt::MouseButton button, Qt::KeyboardModifiers keys, QPoint place) {
  QTest::mouseClick(widget, button, keys, place);
  if (widget) QTest::mouseDClick(widget, button, keys, place);  // sends only the second press
  if (widget) QTest::mouseRelease(widget, button, keys, place);
}
