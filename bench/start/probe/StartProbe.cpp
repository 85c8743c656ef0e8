// Loaded into a program by LD_PRELOAD, this library ends it as soon as its main window is painted for the first time. The first
// run also writes the menus and toolbars of that window into the file BENCH_BARS.
#include <unistd.h>

#include <QAction>
#include <QApplication>
#include <QFile>
#include <QMainWindow>
#include <QMenu>
#include <QMenuBar>
#include <QTextStream>
#include <QToolBar>
#include <QToolButton>
#include <utility>

namespace {

void Write(QTextStream& out, const char* kind, const QString& text = {}, const QIcon& icon = {}) {
  out << kind << '\t' << text.simplified() << '\t' << icon.name() << '\n';
}

void WriteMenu(QTextStream& out, const QList<QAction*>& actions) {
  for (const QAction* action : actions) {
    Write(out, action->menu() ? "menu" : action->isSeparator() ? "separator" : "item", action->text(), action->icon());
    if (!action->menu()) continue;
    WriteMenu(out, action->menu()->actions());
    Write(out, "end");
  }
}

void WriteBars(const QMainWindow* window, const QString& name) {
  QFile file(name);
  if (!file.open(QFile::WriteOnly | QFile::NewOnly)) return;
  QTextStream out(&file);
  if (const auto* bar = window->findChild<QMenuBar*>()) WriteMenu(out, bar->actions());
  for (auto* bar : window->findChildren<QToolBar*>()) {
    if (!bar->isVisible()) continue;
    Write(out, window->toolBarBreak(bar) ? "row" : "toolbar", QString::number(window->toolBarArea(bar)));
    for (const auto* button : bar->findChildren<QToolButton*>())
      if (button->isVisible()) Write(out, "button", button->toolTip(), button->icon());
  }
}

class StartProbe : public QObject {
 public:
  using QObject::QObject;
  bool eventFilter(QObject* watched, QEvent* event) override {
    auto* widget = event->type() == QEvent::Paint ? qobject_cast<QWidget*>(watched) : nullptr;
    auto* window = widget ? qobject_cast<QMainWindow*>(widget->window()) : nullptr;
    if (window && !std::exchange(_painted, true))  // the other widgets are painted before the queued call
      QMetaObject::invokeMethod(
          this, [window] { End(window); }, Qt::QueuedConnection);
    return false;
  }

 private:
  static void End(const QMainWindow* window) {
    WriteBars(window, qEnvironmentVariable("BENCH_BARS"));
    _exit(0);
  }
  bool _painted = false;
};

void Install() { QCoreApplication::instance()->installEventFilter(new StartProbe(QCoreApplication::instance())); }
Q_COREAPP_STARTUP_FUNCTION(Install)

}  // namespace
