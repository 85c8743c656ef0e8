#include <QAbstractItemView>
#include <QApplication>
#include <QDir>
#include <QFileDialog>
#include <QLineEdit>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QMenu>
#include <QTest>
#include <QToolBar>
#include <QToolButton>
#include <QWindow>
#include <random>

#include "LYRDlgDragQt.h"
#include "LYRDlgQt.h"
#include "Reach.h"

namespace {

class Roamer {
 public:
  Roamer(unsigned number, QString& what) : _random(number), _what(what) {}

  Deed Choose() {
    LetGoOfExit();
    if (QFileDialog* files = GetFileBox()) return ChooseFile(files);
    const int choice = Below(100);
    Deed deed;
    if (choice >= 60) deed = choice < 75 ? UseKeys() : choice < 90 ? UseView() : choice < 95 ? UseWindow() : TypeText();
    if (choice >= 40 && choice < 60) deed = Drag();
    return deed ? deed : Click();
  }

 private:
  // The open file box, or null. Only ChooseFile may act while it is open: random clicks and keys could delete files in it.
  static QFileDialog* GetFileBox() {
    if (QApplication::activePopupWidget()) return nullptr;
    const QWidget* box = QApplication::activeModalWidget();  // may be a question that the file box asks
    for (QWidget* window : QApplication::topLevelWidgets())
      if (auto* files = qobject_cast<QFileDialog*>(window); files && files->isVisible() && (!box || box == files)) return files;
    return nullptr;
  }

  int Below(int limit) { return int(_random() % limit); }
  template <class T>
  const T& Pick(const std::vector<T>& things) {
    return things[Below(int(things.size()))];
  }

  Deed Click() {
    std::vector<Target> targets = GetTargets();
    std::erase_if(targets, [](const Target& target) { return target.name == "Exit"; });  // the test itself clicks it at the end
    if (targets.empty()) return UseKeys();
    const Target target = Pick(targets);
    _what = "click " + target.name;
    return [=] { QTest::mouseClick(target.widget, Qt::LeftButton, {}, target.place); };
  }

  // Types a file of the home folder into the file box, or closes the box.
  Deed ChooseFile(QFileDialog* files) {
    const QString name = Pick<QString>({"One.LYRPart", "Two.LYRPart", "none/Three.LYRPart", "strange", ""});
    _what = "file " + name;
    if (name.isEmpty()) return [=] { files->reject(); };
    return [=] {
      auto* field = files->findChild<QLineEdit*>("fileNameEdit");
      field->setText(QDir::home().filePath(name));
      QTest::keyClick(field, Qt::Key_Return);
    };
  }

  template <class T>
  QPointer<QWidget> Find() {  // a random visible one, or null
    std::vector<QWidget*> found;
    for (const QWidget* window : QApplication::topLevelWidgets())
      for (QWidget* widget : window->findChildren<T*>())
        if (widget->isVisible()) found.push_back(widget);
    return found.empty() ? nullptr : Pick(found);
  }

  // Drags a toolbar by its handle, which floats or docks it, or a button or row, which can be moved while the user customises.
  Deed Drag() {
    const bool isBar = Below(3) == 0;
    const QPointer<QWidget> from = isBar ? Find<QToolBar>() : Below(3) ? Find<QToolButton>() : Find<QAbstractItemView>();
    const QPointer<QWidget> to = Below(3) ? Find<QToolButton>() : Find<QWidget>();
    if (!from || !to || QApplication::activePopupWidget()) return {};
    _what = "drag " + from->objectName() + " to " + to->objectName();
    return [=] {
      const QPointer<QWindow> window = from->window()->windowHandle();
      const QPoint start = from->mapToGlobal(isBar ? QPoint(4, 4) : from->rect().center());
      const QPoint end = to->mapToGlobal(to->rect().center());
      const LYRDlgDropOn drop(LYRDlgFromWidget(to), 1, 1);
      // A floating toolbar takes its window along: the places are those on the screen.
      if (window) QTest::mousePress(window, Qt::LeftButton, {}, window->mapFromGlobal(start));
      for (const QPoint& place : {start + QPoint(20, 20), end, end + QPoint(1, 1)})
        if (window) QTest::mouseMove(window, window->mapFromGlobal(place));
      if (window) QTest::mouseRelease(window, Qt::LeftButton, {}, window->mapFromGlobal(end));
    };
  }

  // Clears the list of commands when "Exit" is selected in it: OK would end the program.
  static void LetGoOfExit() {
    for (const QWidget* window : QApplication::topLevelWidgets())
      for (auto* list : window->findChildren<QAbstractItemView*>())
        if (list->currentIndex().siblingAtColumn(0).data().toString() == "Exit") list->setCurrentIndex(QModelIndex());
  }

  // True: "Exit" is chosen in the open menu, so Return would end the program. The test itself does that at the end.
  static bool IsOnExit() {
    const auto* menu = qobject_cast<QMenu*>(QApplication::activePopupWidget());
    return menu && menu->activeAction() && menu->activeAction()->text().remove('&').startsWith("Exit");
  }

  Deed UseKeys() {
    QString keys = Pick<QString>({"Esc",    "Return", "Tab",    "Del",    "Left",     "Right",  "Up",     "Down",
                                  "F1",     "F3",     "Ctrl+Z", "Ctrl+Y", "Ctrl+N",   "Ctrl+O", "Ctrl+S", "Ctrl+W",
                                  "Ctrl+X", "Ctrl+C", "Ctrl+V", "Ctrl+F", "Ctrl+Tab", "Alt+F"});
    if (keys == "Return" && IsOnExit()) keys = "Esc";
    const QPointer<QWidget> bar = Below(2) ? Find<QToolBar>() : nullptr;  // a floating toolbar can have the focus
    _what = "keys " + keys + (bar ? " in " + bar->objectName() : "");
    return [=] {
      if (bar) bar->activateWindow();
      QCoreApplication::processEvents();
      if (QWindow* window = QGuiApplication::focusWindow()) QTest::keySequence(window, QKeySequence(keys));
    };
  }

  Deed UseView() {
    QWidget* view = QApplication::activeModalWidget() ? nullptr : GetView();
    if (!view) return {};
    const QPoint from(Below(view->width()), Below(view->height())), to(Below(view->width()), Below(view->height()));
    const Qt::MouseButton button = Pick<Qt::MouseButton>({Qt::LeftButton, Qt::LeftButton, Qt::MiddleButton, Qt::RightButton});
    const Qt::KeyboardModifiers keys = Below(4) ? Qt::NoModifier : Qt::ControlModifier;
    const int kind = Below(3);
    _what = QString("view %1 button %2 keys %3 from %4,%5").arg(kind).arg(button).arg(keys.toInt()).arg(from.x()).arg(from.y());
    if (kind == 0) return [=] { QTest::mouseClick(view, button, keys, from); };
    if (kind == 1) return [=] { DoubleClick(view, button, keys, from); };
    return [=, place = QPointer<QWidget>(view)] {
      QTest::mousePress(place, button, keys, from);
      if (place) QTest::mouseMove(place, (from + to) / 2);
      if (place) QTest::mouseMove(place, to);
      if (place) QTest::mouseRelease(place, button, keys, to);
    };
  }

  Deed UseWindow() {
    const QList<QMdiSubWindow*> windows = GetDocumentArea() ? GetDocumentArea()->subWindowList() : QList<QMdiSubWindow*>();
    if (windows.isEmpty() || QApplication::activeModalWidget()) return {};
    QMdiSubWindow* window = windows[Below(int(windows.size()))];
    static constexpr struct {
      const char* name;
      void (*use)(QMdiSubWindow*);
    } kUses[] = {
        {"activate", [](QMdiSubWindow* w) { w->mdiArea()->setActiveSubWindow(w); }},
        {"maximise", [](QMdiSubWindow* w) { w->showMaximized(); }},
        {"minimise", [](QMdiSubWindow* w) { w->showMinimized(); }},
        {"restore", [](QMdiSubWindow* w) { w->showNormal(); }},
        {"close", [](QMdiSubWindow* w) { w->close(); }},
    };
    const auto& use = kUses[Below(std::size(kUses))];
    _what = QString(use.name) + " window " + window->windowTitle();
    return [=] { use.use(window); };
  }

  Deed TypeText() {
    auto* field = qobject_cast<QLineEdit*>(QApplication::focusWidget());
    if (!field) return {};
    const QString text = Pick<QString>({"", "12.5", "-1e99", "c:Select", "Überlänge", "%n %s", "Part1"});
    _what = "type " + text;
    return [=] {
      field->setText(text);
      QTest::keyClick(field, Qt::Key_Return);
    };
  }

  std::mt19937 _random;
  QString& _what;
};

}  // namespace

Deed Roam(unsigned number, QString& what) { return Roamer(number, what).Choose(); }
