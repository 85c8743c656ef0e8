// A click in the start menu replaces menus and toolbars with 150 entries.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <QMainWindow>
#include <QMenuBar>
#include <QToolBar>

#include "BareStyle.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessFactory.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRFactory.h"
#include "LYRFrmMenus.h"
#include "LYRInteractiveApplication.h"
#include "LYRNotifier.h"

// The loops below run over 2 * kBars bars, the even ones menus and the odd ones toolbars: 10 bars
// of 15 entries are the 150.
static constexpr int kBars = 5, kEntries = 15;  // menus, and as many toolbars

class BenchWorkshop : public LYRIWorkshop {
  LYR_CLASS(BenchWorkshop)
 public:
  void CreateCommands() override {}
  LYRCmdWorkshop* CreateWorkshop() override { return new LYRCmdWorkshop("BenchWorkshop", LYRCmdAccess::Code); }
  // This must stay the name of the interface declared below, to which BENCH_WORKBENCH ties both
  // workbenches.
  const char* GetWorkbenchInterface() override { return "LYRIBenchWorkshopConfiguration"; }
};
LYR_DEFINE_CLASS(BenchWorkshop, LYRIWorkshop)
LYR_ADAPTER(LYRIWorkshop, BenchWorkshop)
LYR_FACTORY(BenchWorkshop)

class LYRIBenchWorkshopConfiguration : public LYRIWorkbench {};
LYR_INTERFACE(LYRIBenchWorkshopConfiguration)

class BenchWorkbench : public LYRIBenchWorkshopConfiguration {
  LYR_CLASS(BenchWorkbench)
 public:
  void CreateCommands() override {
    for (int bar = 0; bar < 2 * kBars; ++bar)
      for (int entry = 0; entry < kEntries; ++entry) {
        // The header has the same identifier that CreateWorkbench gives to SetCommand of the
        // starter, so both must go on using GetId with the same numbers.
        auto* header = new LYRCommandHeader(GetId(bar, entry), "", "", nullptr, 1);
        header->SetResourceFile("BenchHeaders");
        header->SetTitle(GetId(bar, entry));
      }
  }
  LYRCmdWorkbench* CreateWorkbench() override {
    // `this` may be reached through a forwarder. GetImpl(1) leads to the object whose code runs,
    // so the name is that of the concrete class, such as BenchFirst.
    auto* workbench = new LYRCmdWorkbench(GetImpl(1)->IsA(), LYRCmdAccess::Code);
    auto* menuBar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Code);
    for (int bar = 0; bar < 2 * kBars; ++bar) {
      // Entries are numbered 0 to 14, so kEntries itself, 15, is free for the bar that holds them.
      auto* container = new LYRCmdContainer(GetId(bar, kEntries), LYRCmdAccess::Code);
      for (int entry = 0; entry < kEntries; ++entry) {
        auto* starter = new LYRCmdStarter(GetId(bar, entry), LYRCmdAccess::Code);
        starter->SetCommand(GetId(bar, entry));
        container->AddChild(starter);
      }
      // A toolbar hangs directly under the workbench and needs a place in the window; a menu goes
      // into the menu bar instead.
      if (bar % 2) LYRAfrAccessFactory::AddToolbarView(container, 1, LYRCmdContainer::Top);
      (bar % 2 ? workbench : menuBar)->AddChild(container);
    }
    workbench->SetMenu(menuBar);
    return workbench;
  }

 private:
  // Bar 3 and entry 7 give "BenchFirst_307". The numbers stay distinct as long as a bar has fewer
  // than 100 entries, and the class name keeps the two workbenches apart.
  LYRString GetId(int bar, int entry) const { return (LYRString(GetImpl(1)->IsA()) + "_").Append(bar * 100 + entry); }
};
LYR_DEFINE_CLASS(BenchWorkbench, LYRIBenchWorkshopConfiguration)

#define BENCH_WORKBENCH(X)                       \
  class X : public BenchWorkbench {              \
    LYR_CLASS(X)                                 \
  };                                             \
  LYR_DEFINE_CLASS(X, BenchWorkbench)            \
  LYR_ADAPTER(LYRIBenchWorkshopConfiguration, X) \
  LYR_ADAPTER(LYRIWorkbench, X)                  \
  LYR_FACTORY(X)
BENCH_WORKBENCH(BenchFirst)
BENCH_WORKBENCH(BenchSecond)

namespace {

// The library may call this function several times to find a number of iterations, so each call
// makes its own frame and destroys it at the end.
void SwitchWorkbench(benchmark::State& state) {
  new LYRApplicationFrame(LYRInteractiveApplication::Get(), "Dravo");
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!l_LYRApplicationFrame::GetFrameMenu()->GetChild()) frame->SetMainMenu(new LYRFrmBarMenu(frame->GetApplicationDocument()));
  frame->SetVisibility(LYRDlgShown);
  frame->SetCurrentWorkshop("BenchWorkshop");
  LYRCmdWorkshop* workshop = frame->GetCurrentWorkshop();
  bool first = false;
  for (auto _ : state) {
    // The two workbenches take turns, so each iteration after the first asks for another one than
    // the last did.
    workshop->SetCurrentWorkbench(first ? "BenchFirst" : "BenchSecond");
    // What the switch leaves to the notifier and to the event queue of Qt belongs to the measured
    // time.
    LYRNotifier::Settle();
    QCoreApplication::processEvents();
    first = !first;
  }
  // The reference is weak, so that it tells after Destroy whether the document still exists and
  // has to be ended separately.
  const LYRWeak<LYRApplicationDocument> window = frame->GetApplicationDocument();
  LYRApplicationFrame::GetFrame()->Destroy();
  if (window) window.Get()->RequestDelayedDestruction();
  LYRNotifier::Settle();
}
BENCHMARK(SwitchWorkbench)->Unit(benchmark::kMillisecond);

// The same number of menus, toolbars and entries in plain Qt, as a measure for the switch above.
void ReplaceMenusAndToolbars(benchmark::State& state) {
  // Made before the window, and so destroyed after it.
  const BareStyle bare;
  QMainWindow window;
  window.resize(900, 700);
  window.show();
  int started = 0;
  const auto fill = [&](QWidget* bar, int first) {
    for (int entry = 0; entry < kEntries; ++entry) {
      // The bar is the parent of its actions, so deleting the bar in the next iteration deletes
      // them too.
      auto* action = new QAction(QString("BenchFirst_%1").arg(first + entry), bar);
      // Nothing triggers the actions here; the connection counts as part of the cost of an entry.
      QObject::connect(action, &QAction::triggered, [&started] { ++started; });
      bar->addAction(action);
    }
  };
  for (auto _ : state) {
    // The first iteration finds nothing to delete; each later one measures the removal of the old
    // bars together with the making of the new.
    qDeleteAll(window.findChildren<QToolBar*>(Qt::FindDirectChildrenOnly));
    qDeleteAll(window.menuBar()->findChildren<QMenu*>(Qt::FindDirectChildrenOnly));
    for (int bar = 0; bar < kBars; ++bar) {
      fill(window.menuBar()->addMenu(QString::number(bar)), bar * 100);
      fill(window.addToolBar(QString::number(bar)), bar * 100);
      window.addToolBarBreak();  // in one row Qt would hide most buttons
    }
    QCoreApplication::processEvents();
  }
}
BENCHMARK(ReplaceMenusAndToolbars)->Unit(benchmark::kMillisecond);

}  // namespace
