// Opens one more document, with its window and viewer, while others are open: the fiftieth must not cost much more than the
// second.
#include <benchmark/benchmark.h>

#include <QApplication>
#include <QMainWindow>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QMenuBar>

#include "l_LYRApplicationFrame.h"
#include "LYRApplicationDocument.h"
#include "LYRCmdStarter.h"
#include "LYRDocument.h"
#include "LYRExtIUIActivate.h"
#include "LYRFrmMenus.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRInteractiveApplication.h"
#include "LYRNavigation3DViewer.h"
#include "LYRSession.h"
#include "LYRWindowChooser.h"
#include "Settle.h"

// Has no content, so what is timed is the cost of document, editor, window and viewer themselves.
class BenchDocument : public LYRDocument {
  LYR_CLASS(BenchDocument)
};
LYR_DEFINE_CLASS(BenchDocument, LYRDocument)
LYR_CREATOR(BenchDocument)

class BenchActivation : public LYRExtIUIActivate {  // "BenchWorkshop" stands in WorkbenchSwitchBench.cpp
  LYR_CLASS(BenchActivation)
 public:
  const LYRString& GetWorkshop() override { return _workshop; }

 private:
  LYRString _workshop = "BenchWorkshop";
};
LYR_DEFINE_EXTENSION(BenchActivation, LYRExtIUIActivate, "BenchDocument")
LYR_ADAPTER(LYRIUIActivate, BenchActivation)

namespace {

// Returns the editor because callers close the document through it. The frame's layout must exist
// already, as the window is made current in it.
LYRFrmEditor* OpenDocument() {
  LYRDocument* document = nullptr;
  LYRDocumentServices::New("BenchDocument", document);
  auto* editor = new LYRFrmObjectEditor(document);
  auto* window = new LYRFrmWindow(LYRString(document->displayName()), editor);
  auto* viewer = new LYRNavigation3DViewer(window->GetViewerFrame(), "Viewer", 0, 300, 200);
  window->SetViewer(viewer);
  window->SetViewerSelectable(viewer);
  window->ReadSettings();
  window->InitViewCommand();
  LYRFrmLayout::GetCurrentLayout()->SetCurrentWindow(window);
  // Belongs to the timed opening, unlike the Settle after Close, which runs while the clock stands
  // still.
  Settle();
  return editor;
}

// The library may call this several times to find the number of rounds, so each call builds the
// session and the frame and takes them down again.
void OpenOneMoreDocument(benchmark::State& state) {
  LYRSession::Create_Session("Bench");
  new LYRApplicationFrame(LYRInteractiveApplication::Get(), "Dravo");
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRCmdContainer* menuBar = l_LYRApplicationFrame::GetFrameMenu();
  // Only an empty menu bar is filled, so that a later call does not add a second window list.
  if (!menuBar->GetChild()) {
    new LYRWindowChooserHeader("WindowList");
    auto* menu = new LYRCmdContainer("WINDOW", LYRCmdAccess::Code);
    menu->AddChild(new LYRCmdStarter("WindowList", LYRCmdAccess::Code));
    menuBar->AddChild(menu);
    frame->SetMainMenu(new LYRFrmBarMenu(frame->GetApplicationDocument()));
  }
  // Must precede the first OpenDocument, which asks for the current layout.
  frame->SetViewer(new LYRFrmLayout(frame->GetViewerFrame()));
  frame->SetVisibility(LYRDlgShown);

  std::vector<LYRFrmEditor*> open;
  // With 49 documents open here, each round times the fiftieth; with 1 it times the second.
  for (int i = 0; i < state.range(0); ++i) open.push_back(OpenDocument());
  for (auto _ : state) {
    LYRFrmEditor* editor = OpenDocument();
    // Closing is not timed, but it must happen in each round, or the number of open documents
    // would grow with the rounds.
    state.PauseTiming();
    editor->Close();
    Settle();
    state.ResumeTiming();
  }
  for (LYRFrmEditor* editor : open) editor->Close();
  Settle();
  // Fetched before Destroy, after which the frame can no longer be asked. The weak reference tells
  // whether the window went along with the frame; only if it did not is it destroyed here.
  const LYRWeak<LYRApplicationDocument> window = frame->GetApplicationDocument();
  LYRApplicationFrame::GetFrame()->Destroy();
  if (window) window.Get()->RequestDelayedDestruction();
  Settle();
  LYRResetModel();
}
BENCHMARK(OpenOneMoreDocument)->Arg(1)->Arg(49)->Unit(benchmark::kMillisecond);

// To compare with: bare Qt opens an empty window and adds its entry to the menu.
void OpenOneMoreSubWindow(benchmark::State& state) {
  QMainWindow main;
  auto* area = new QMdiArea;
  main.setCentralWidget(area);
  main.resize(900, 700);
  main.show();
  QMenu* menu = main.menuBar()->addMenu("Window");
  // Does for one window what OpenDocument does for a document, including the handling of pending
  // events, so that these count in the timed part.
  const auto open = [&] {
    QMdiSubWindow* window = area->addSubWindow(new QWidget);
    window->setWindowTitle("Document");
    window->show();
    menu->addAction(window->windowTitle());
    QCoreApplication::processEvents();
    return window;
  };
  // These stay open to the end; the main window deletes them with the area it owns.
  for (int i = 0; i < state.range(0); ++i) open();
  for (auto _ : state) {
    QMdiSubWindow* window = open();
    state.PauseTiming();
    delete window;
    // The entry just added is the last one. Deleting the action also takes it out of the menu, so
    // each round finds as many entries as windows.
    delete menu->actions().last();
    QCoreApplication::processEvents();
    state.ResumeTiming();
  }
}
BENCHMARK(OpenOneMoreSubWindow)->Arg(1)->Arg(49)->Unit(benchmark::kMillisecond);

}  // namespace
