// The plainest program with the menus and toolbars that the file BENCH_BARS lists.
#include <QApplication>
#include <QFile>
#include <QLineEdit>
#include <QMainWindow>
#include <QMdiArea>
#include <QMenuBar>
#include <QStatusBar>
#include <QToolBar>
#include <QToolButton>

int main(int argc, char** argv) {
  QApplication application(argc, argv);
  // The theme must be set before the icons below are looked up by name.
  QIcon::setThemeSearchPaths({"/usr/share/icons"});
  QIcon::setThemeName("breeze");
  QMainWindow window;
  window.resize(900, 700);
  window.setCentralWidget(new QMdiArea);
  window.statusBar()->addPermanentWidget(new QLineEdit);
  window.statusBar()->showMessage("Welcome");

  QFile file(qEnvironmentVariable("BENCH_BARS"));
  // The nonzero exit makes Starter::Run abort, so a missing list is not measured as a fast start.
  if (!file.open(QFile::ReadOnly)) return 1;
  // The open menus, the innermost last. After "menu File", "menu New" and "end", an item goes into
  // File again.
  QList<QMenu*> menus;
  QToolBar* toolbar = nullptr;
  for (const QString& line : QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts)) {
    // Each line has a kind, a text and the name of an icon, which may be empty. The probe writes
    // both tabs every time, so fields[2] exists.
    const QStringList fields = line.split('\t');
    const QString& kind = fields[0];
    const QIcon icon = fields[2].isEmpty() ? QIcon() : QIcon::fromTheme(fields[2]);
    if (kind == "menu") {
      menus += menus.isEmpty() ? window.menuBar()->addMenu(fields[1]) : menus.last()->addMenu(icon, fields[1]);
    } else if (kind == "end") {
      menus.removeLast();
    } else if (kind == "separator") {
      menus.last()->addSeparator();
    } else if (kind == "item") {
      menus.last()->addAction(icon, fields[1]);
    } else if (kind == "toolbar" || kind == "row") {
      // For a toolbar the text is the number of its Qt::ToolBarArea.
      const auto area = Qt::ToolBarArea(fields[1].toInt());
      if (kind == "row") window.addToolBarBreak(area);
      window.addToolBar(area, toolbar = new QToolBar);
    } else {
      // What remains is a button. The probe writes a toolbar before its buttons, so `toolbar` is
      // set by now.
      auto* button = new QToolButton(toolbar);
      button->setIcon(icon);
      button->setToolTip(fields[1]);
      toolbar->addWidget(button);
    }
  }
  window.show();
  // In the benchmark this does not return: the probe ends the process after the first picture.
  return application.exec();
}
