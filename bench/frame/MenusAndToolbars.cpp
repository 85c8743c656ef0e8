// Each switch of the workbench makes all menus and toolbars anew. Bare Qt does the same with as many actions, menus and buttons.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <QMainWindow>
#include <QMdiArea>
#include <QMenuBar>
#include <QToolBar>
#include <QToolButton>

#include "BareStyle.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDlgDocument.h"
#include "LYRDlgQt.h"
#include "LYRFrmMenus.h"
#include "LYRNotifier.h"
#include "LYRPalette.h"

namespace {

constexpr int kMenus = 10, kToolbars = 10, kEntries = 15;  // kEntries in each menu and toolbar, 300 in all

std::string NameOf(int number) { return "Command" + std::to_string(number); }

// Holds containers that stay while their menus and toolbars come and go. Build makes the widgets
// and Clear removes them, so the two must take turns.
class Bars {
 public:
  Bars() : _window(new LYRDlgDocument(nullptr, "Main", 0x10000)), _menuBar(new LYRFrmBarMenu(_window)) {
    // Comes before the headers are made, as they enter the list that is current.
    LYRCommandHeaderList::SetCurrentList(&_table);
    // These 15 headers serve all 20 containers, whose starters refer to them by the same names.
    for (int i = 0; i < kEntries; ++i) {
      auto* header = new LYRCommandHeader(NameOf(i).c_str(), "Library", "Class", nullptr, 1);
      header->SetResourceFile("Headers");
      header->SetTitle(NameOf(i).c_str());
      header->SetIconName("edit-copy");
      header->SetAvailability(~0u, 1);
    }
    for (int i = 0; i < kMenus; ++i) _menus.push_back(MakeContainer("Menu", i));
    for (int i = 0; i < kToolbars; ++i) {
      _toolbars.push_back(MakeContainer("Bar", i));
      // A toolbar needs a view for FillViews to fill; the menus are made straight in the menu bar.
      _toolbars.back()->AddView(new LYRPalette(0, LYRCmdContainer::Top));
    }
    _window->SetRectDimensions({0, 0, 1400, 900});
    _window->SetVisibility(LYRDlgShown);
    LYRNotifier::Settle();
  }
  // The toolbars are released while the window still exists, and the table stops being current
  // before it is destroyed as a member. The window is a plain pointer and has to be deleted here.
  ~Bars() {
    _toolbars.clear();
    LYRCommandHeaderList::SetCurrentList(nullptr);
    LYRDialogProtected::Deletion(_window);
    LYRNotifier::Settle();
  }
  void Build() {
    for (const auto& menu : _menus) menu->RepCreation(_menuBar, LYRCmdAccess::MenuRep);
    for (const auto& toolbar : _toolbars) toolbar->FillViews(_window);
  }
  void Clear() {
    for (const auto& menu : _menus) menu->RepDeletion(LYRCmdAccess::MenuRep);
    for (const auto& toolbar : _toolbars) toolbar->ClearViews(1);
  }

 private:
  static LYRHandle<LYRCmdContainer> MakeContainer(const char* kind, int number) {
    auto container = LYRNew<LYRCmdContainer>(kind + LYRString::BuildFromNum(number), LYRCmdAccess::Code);
    for (int i = 0; i < kEntries; ++i) {
      auto* starter = new LYRCmdStarter(NameOf(i).c_str(), LYRCmdAccess::Code);
      // The command has the name of a header in the table, which is how the entry gets its title
      // and icon.
      starter->SetCommand(NameOf(i).c_str());
      container->AddChild(starter);
    }
    return container;
  }

  LYRHandle<LYRApplicationFrame> _frame = LYRNew<LYRApplicationFrame>(nullptr, "___DummyFrame___");
  LYRCommandHeaderList _table{1};
  // Members are made in the order of declaration, so the window must stand before the menu bar,
  // which is constructed with it.
  LYRDlgDocument* _window;
  LYRFrmBarMenu* _menuBar;
  std::vector<LYRHandle<LYRCmdContainer>> _menus, _toolbars;
};

// What the desktop does before the next picture: layout, painting, deferred deletions.
void Paint() {
  LYRNotifier::Settle();
  QCoreApplication::sendPostedEvents();
  // Qt leaves deferred deletions to a return to the event loop. Asking for them by type carries
  // them out now, so that they are timed in the round that caused them and do not pile up.
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
  QCoreApplication::processEvents();
}

// Arg(0) times rebuilds from the start, Arg(10) after ten that are not timed. Anything a rebuild
// leaves behind would show as a higher second figure.
void RebuildMenusAndToolbars(benchmark::State& state) {
  Bars bars;
  for (int i = 0; i < state.range(0); ++i) bars.Build(), Paint(), bars.Clear(), Paint();  // must not slow down the next ones
  for (auto _ : state) {
    bars.Build();
    Paint();
    bars.Clear();
    // Timed as well: a switch also pays for the removal of the old bars.
    Paint();
  }
}
BENCHMARK(RebuildMenusAndToolbars)->Arg(0)->Arg(10)->Unit(benchmark::kMillisecond);

void RebuildBareQt(benchmark::State& state) {
  // Declared before the window, so it is destroyed after it, and the application's own style
  // returns only when the plain widgets are gone.
  const BareStyle bare;
  QMainWindow window;
  window.setCentralWidget(new QMdiArea);
  window.resize(1400, 900);
  // Loaded once outside the loop; the rounds only share it out.
  const QIcon icon = LYRDlgIcon("edit-copy");
  window.show();
  Paint();
  for (auto _ : state) {
    std::vector<QWidget*> bars;
    for (int i = 0; i < kMenus; ++i) {
      QMenu* menu = window.menuBar()->addMenu("Menu" + QString::number(i));
      bars.push_back(menu);
      for (int j = 0; j < kEntries; ++j)
        QObject::connect(menu->addAction(icon, QString::fromStdString(NameOf(j))), &QAction::triggered, [] {});
    }
    for (int i = 0; i < kToolbars; ++i) {
      // Starts a new row before toolbars 3, 6 and 9, so the ten stand in rows of 3, 3, 3 and 1.
      if (i && i % 3 == 0) window.addToolBarBreak();
      QToolBar* toolbar = window.addToolBar("Bar" + QString::number(i));
      bars.push_back(toolbar);
      for (int j = 0; j < kEntries; ++j) {
        auto* button = new QToolButton(toolbar);
        button->setIcon(icon);
        button->setCheckable(true);
        button->setToolTip(QString::fromStdString(NameOf(j)));
        // The empty handler is there for the cost of a connection, which each entry has.
        QObject::connect(button, &QToolButton::clicked, [] {});
        toolbar->addWidget(button);
      }
    }
    Paint();
    // Deletes menus and toolbars along with the entries they own, so the next round starts with an
    // empty window.
    for (QWidget* bar : bars) delete bar;
    Paint();
  }
}
BENCHMARK(RebuildBareQt)->Unit(benchmark::kMillisecond);

}  // namespace
