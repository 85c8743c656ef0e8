// A long session: many steps are made, all of them undone, and all redone, while the menu shows the title of the next one. Each
// step has kChanges changes. Twice the steps must cost twice the time.
#include <benchmark/benchmark.h>

#include <memory>
#include <QAction>
#include <QUndoStack>

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRCommandHeaderList.h"
#include "LYRCSO.h"
#include "LYRDocument.h"
#include "LYRMessages.h"
#include "LYRSession.h"
#include "LYRUndoHeaders.h"
#include "LYRUndoRequest.h"

namespace {

constexpr int kChanges = 10;
// Neighbouring steps have different titles, 0 "Hole" and 1 "Box", so the title of the next step to
// undo or redo changes with every step.
const char* TitleOf(int step) { return step % 2 ? "Box" : "Hole"; }

struct MenuText : LYRBaseUnknown {  // keeps the title of a header, as a menu item does
  explicit MenuText(LYRCommandHeader* header) {
    AddCallback(this, header, LYRCommandHeader::SetTitleEvent(), &MenuText::OnTitle);
  }
  void OnTitle(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
    // The cast is unchecked: the event subscribed to in the constructor must bring a
    // LYRFrameMessageNotification.
    text = static_cast<LYRFrameMessageNotification*>(n)->GetMessage();
  }
  LYRUnicodeString text;
};

void MakeUndoAndRedoSteps(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    LYRSession::Create_Session("Bench");
    LYRCommandHeaderList table;
    LYRCommandHeaderList::SetCurrentList(&table);
    const MenuText undo(new LYRUndoHeader("Undo")), redo(new LYRRedoHeader("Redo"));
    LYRDocument* document = nullptr;
    LYRDocumentServices::New("BenchDocument", document);
    History::AddToUndoRedoManagement(document, document->displayName(), 1, 1);
    const auto selection = LYRNew<LYRCSO>(nullptr);
    selection->AddToUndoRedoManagement();
    History::EnableInfiniteStack();
    // The limit equals the number of steps made, as all of them are to be undone.
    History::SetCmdUndoMax(int(state.range(0)), 1);
    OmbUndoRedoContext context;
    History::NewTransaction("Work", context, 1, 1);
    int value = 0;
    state.ResumeTiming();

    for (int i = 0; i < state.range(0); ++i) {
      // `value` counts the changes in force. With 10,000 steps of 10 changes it rises to 100,000,
      // falls to 0 by the undoing and must be back at 100,000 at the end.
      for (int k = 0; k < kChanges; ++k) document->Change([&value] { ++value; }, [&value] { --value; });
      LYRUndoRequest::Create(TitleOf(i), context);
    }
    while (value > 0) History::ExecuteUndo(1, 1);
    for (int i = 0; i < state.range(0); ++i) History::ExecuteRedo();

    if (value != state.range(0) * kChanges) return state.SkipWithError("not all steps were redone");
    state.PauseTiming();
    // The list is a local of this iteration, so the pointer to it is cleared before it goes out of
    // scope.
    LYRCommandHeaderList::SetCurrentList(nullptr);
    History::Reset();
    LYRResetModel();
    state.ResumeTiming();
  }
  // Each step counts three times, as made, undone and redone: 10,000 steps are 30,000 items an
  // iteration.
  state.SetItemsProcessed(state.iterations() * state.range(0) * 3);
}
BENCHMARK(MakeUndoAndRedoSteps)->Arg(10000)->Arg(20000)->Arg(100000)->Unit(benchmark::kMillisecond);

// The same pair of functions as a command of Qt, so that QUndoStack does the same work for
// comparison.
class Change : public QUndoCommand {
 public:
  Change(std::function<void()> redo, std::function<void()> undo) : _redo(std::move(redo)), _undo(std::move(undo)) {}
  void redo() override { _redo(); }
  void undo() override { _undo(); }

 private:
  std::function<void()> _redo, _undo;
};

void PushUndoAndRedoCommands(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    auto stack = std::make_unique<QUndoStack>();
    // Without a parent the actions belong to these pointers. They stand for the menu: the stack
    // renews their texts whenever the next command changes.
    const std::unique_ptr<QAction> undo(stack->createUndoAction(nullptr, "Undo")), redo(stack->createRedoAction(nullptr, "Redo"));
    int value = 0;
    state.ResumeTiming();

    for (int i = 0; i < state.range(0); ++i) {
      // A macro makes one command of the ten that follow, so that one undo() or redo() covers a
      // whole step.
      stack->beginMacro(TitleOf(i));
      // push() takes ownership of the command and calls its redo() at once, which is what raises
      // `value` here.
      for (int k = 0; k < kChanges; ++k) stack->push(new Change([&value] { ++value; }, [&value] { --value; }));
      stack->endMacro();
    }
    while (value > 0) stack->undo();
    for (int i = 0; i < state.range(0); ++i) stack->redo();

    state.PauseTiming();
    // The stack deletes all its commands here, while the clock stands still.
    stack = nullptr;
    state.ResumeTiming();
  }
  state.SetItemsProcessed(state.iterations() * state.range(0) * 3);
}
BENCHMARK(PushUndoAndRedoCommands)->Arg(10000)->Arg(20000)->Arg(100000)->Unit(benchmark::kMillisecond);

}  // namespace
