// What a user does with many boxes at once, until the new picture is painted. Twice the boxes must cost twice the time, and
// 20,000 boxes less than a second. Turn measures a picture while the user turns the view.
#include <benchmark/benchmark.h>

#include <cmath>
#include <QApplication>
#include <QLineEdit>
#include <QPushButton>

#include "LYR3DViewpoint.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRInteractiveApplication.h"
#include "LYRPartSelection.h"
#include "LYRSession.h"
#include "LYRSupport.h"
#include "LYRUndoStep.h"
#include "LYRViewer.h"
#include "Settle.h"

namespace {

void Start(const char* commandClass, const char* argument) {
  // The command gets the address of this local, so it must take what it needs from the text before
  // the call returns.
  LYRString text = argument;
  LYRCreateExternalObject(commandClass, "", &text);
}

// A part in its window, with `count` boxes in rows.
class Boxes {
 public:
  // Brings up the application with an empty part and then fills it. The boxes are not yet settled
  // at the end: the benchmarks call Settle before they measure.
  explicit Boxes(int count) {
    LYRSession::Create_Session("Bench");
    new LYRApplicationFrame(LYRInteractiveApplication::Get(), "Dravo");
    _frame = LYRApplicationFrame::GetFrame();
    _frame->SetViewer(new LYRFrmLayout(_frame->GetViewerFrame()));
    _frame->SetVisibility(LYRDlgShown);
    LYRDocument* document = nullptr;
    LYRDocumentServices::New("LYRPart", document);
    _editor = LYRIEditor_var(document)->GetEditor();
    LYRIDocumentEdit_var(document)->CreateDefaultWindow(_editor);
    Settle();
    auto* part = static_cast<LYRPart*>(document);
    // It lives until the end of the constructor, so the filling is a step of its own, apart from
    // the deed that a benchmark undoes later.
    const LYRUndoStep step("Fill");
    for (int i = 0; i < count; ++i) {
      LYRPartBoxValues values;
      // Rows of 100 boxes, 2 apart in both directions: box 250 stands at 100, 4.
      values.position[0] = i % 100 * 2;
      values.position[1] = i / 100 * 2;
      part->AddBox(part->GetRoot(), values);
    }
  }
  // Takes things down from the inside out: the editor, then the frame, then the model. Settle in
  // between lets each stage finish its delayed work before the next one removes what that work may
  // need.
  ~Boxes() {
    _editor->Close();
    Settle();
    const LYRWeak<LYRApplicationDocument> window = _frame->GetApplicationDocument();
    _frame->Destroy();
    if (window) window.Get()->RequestDelayedDestruction();
    Settle();
    LYRResetModel();
  }

  // Goes by the current window and not by a member, so the window of this part must be the current
  // one.
  LYRViewer& GetViewer() const { return *LYRFrmLayout::GetCurrentLayout()->GetCurrentWindow()->GetViewer(); }

 private:
  LYRApplicationFrame* _frame;
  LYRFrmEditor* _editor;
};

// Fills the place of `before` or `after` where a deed needs no preparation or leaves nothing to
// take back.
void Nothing() {}
void Undo() { LYRAfrExecuteUndo(1, 1); }
void Copy() { Start("LYREditSelectionCmd", "Copy"); }
void Delete() { Start("LYREditSelectionCmd", "Delete"); }
void Paste() { Start("LYREditSelectionCmd", "Paste"); }
void Paint() { Start("LYRPaintBoxesCmd", "c0504d"); }
void Add() { Start("LYRAddBoxCmd", "Box"); }
void Move() {  // by the panel of the command
  LYRCreateExternalObject("LYRMoveBoxesCmd", "", nullptr);
  // The panel must be up before it can be looked for among the windows.
  Settle();
  for (const QWidget* window : QApplication::topLevelWidgets()) {
    if (window->objectName() != "MoveBoxes") continue;
    window->findChild<QLineEdit*>()->setText("5");
    // Returns at once, because the click may close windows and the list of the loop would then
    // hold dead pointers.
    return window->findChild<QPushButton*>("OK")->click();
  }
  // Without the panel nothing would move and the time would mean nothing, so the program ends.
  abort();
}
void SelectAll() { LYRPartSelection::Select(LYRPartSelection::GetPart()->GetRoot()->GetBoxes()); }
void SelectNone() { LYRPartSelection::Select({}); }

// Measures `deed` with all boxes selected, but not `before` and `after`.
void Change(benchmark::State& state, void (*before)(), void (*deed)(), void (*after)()) {
  // One part serves all iterations, so `after` must bring it back to the same boxes.
  const Boxes boxes(int(state.range(0)));
  for (auto _ : state) {
    state.PauseTiming();
    SelectAll();
    // Runs after the selection, so that Delete and Copy have boxes to work on and SelectNone can
    // drop them again.
    before();
    // Work left over from the preparation would otherwise be counted as part of the deed.
    Settle();
    state.ResumeTiming();
    deed();
    Settle();
    state.PauseTiming();
    // For example, the Undo after `remove` brings the boxes back; without it the second iteration
    // would have none to delete.
    after();
    Settle();
    state.ResumeTiming();
  }
  state.SetItemsProcessed(state.iterations() * state.range(0));
}
#define LYR_DEED(name, before, deed, after) \
  BENCHMARK_CAPTURE(Change, name, &before, &deed, &after)->Arg(2000)->Arg(20000)->Unit(benchmark::kMillisecond)
LYR_DEED(selectAll, SelectNone, SelectAll, Nothing);
LYR_DEED(copy, Nothing, Copy, Nothing);
LYR_DEED(remove, Nothing, Delete, Undo);
// Here the deletion is the unmeasured preparation, and the deed itself restores the part.
LYR_DEED(undo, Delete, Undo, Nothing);
LYR_DEED(move, Nothing, Move, Undo);
LYR_DEED(paint, Nothing, Paint, Undo);
// The Undo takes the pasted boxes away; otherwise the part would grow with each iteration.
LYR_DEED(paste, Copy, Paste, Undo);
LYR_DEED(add, SelectNone, Add, Undo);

// Measures one picture while the view turns about its target: of the whole part, and from nearer.
void Turn(benchmark::State& state) {
  const Boxes boxes(int(state.range(0)));
  LYRViewer& viewer = boxes.GetViewer();
  viewer.Reframe();
  viewer.GetSupport()->SetJitteringSampleCount(8);  // smooth edges, as shipped
  Settle();
  LYR3DViewpoint& viewpoint = *viewer.GetMain3DViewpoint();
  const LYRMathPointf target = viewpoint.GetTarget();
  // `closer` divides the distance: 10 puts the eye at a tenth of the way from the target.
  const float distance = viewpoint.GetFocusDistance() / float(state.range(1));
  double angle = 0;
  for (auto _ : state) {
    // 0.03 radians are about 1.7 degrees, so each picture differs from the last and a full turn
    // takes about 209 of them.
    angle += 0.03;
    viewpoint.BeginChange();
    // At angle 0 the direction is (1, 0, -0.7) before it is normalized, which looks about 35
    // degrees down on the xy plane.
    viewpoint.SetSightDirection(Normalized(LYRMathDirectionf(float(std::cos(angle)), float(std::sin(angle)), -0.7f)));
    viewpoint.SetFocus(distance);
    // Steps back from the target along the new direction, so the target stays in the middle of the
    // picture. It reads the sight direction and must therefore follow SetSightDirection.
    viewpoint.SetOrigin(target - viewpoint.GetSightDirection() * distance);
    viewpoint.EndChange(0);
    QCoreApplication::processEvents();
  }
}
BENCHMARK(Turn)->ArgNames({"boxes", "closer"})->ArgsProduct({{2000, 20000, 200000}, {1, 10}})->Unit(benchmark::kMillisecond);

}  // namespace
