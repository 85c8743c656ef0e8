/*
 * Turns the drag notifications of a viewer's painted area into calls on the drop target that the
 * registered find function answers. Handle sorts them into enter, over, drop and leave.
 * DragSelection starts a drag of the selection itself; two flags in LYRVisuState link it to
 * Handle, one saying that the selection is on its way, the other that a viewer got the drop.
 */
#include "LYRViewerDrop.h"

#include "LYRDataObject.h"
#include "LYRDlgNotifications.h"
#include "LYRInteractiveApplication.h"
#include "LYRViewerDropTarget.h"
#include "LYRViewerInside.h"
#include "LYRVisuState.h"

LYR_DEFINE_CLASS(LYRSelectionDrag, LYRNotification)
LYR_DEFINE_CLASS(LYRBeginPreDrop, LYRSelectionDrag)
LYR_DEFINE_CLASS(LYRPreDrop, LYRSelectionDrag)
LYR_DEFINE_CLASS(LYREndPreDrop, LYRSelectionDrag)
LYR_DEFINE_CLASS(LYRDrop, LYRSelectionDrag)
LYR_DEFINE_CLASS(LYRViewerDropTarget, LYREventSubscriber)

void LYRSetViewerDropTarget(LYRViewerDropTarget* (*find)(LYRViewer* viewer)) { LYRVisuState::Get().dropTarget = find; }

namespace {

typedef LYRViewerDropTarget::Bits Bits;

// Asks anew each time instead of storing the target, and returns a handle that keeps it alive
// during the calls. Null if no function is registered or it finds none.
LYRHandle<LYRViewerDropTarget> TargetOf(const LYRVizViewer& viz) {
  const auto find = LYRVisuState::Get().dropTarget;
  return find ? find(viz.GetViewer()) : nullptr;
}

void GiveEffect(Bits effect) {
  if (auto* application = LYRInteractiveApplication::Get()) application->SetDropEffect(int(effect));
}

// Hands the target a notification N, if the selection itself is being dragged.
template <class N>
void Relay(LYRViewerDropTarget& target, void (LYRViewerDropTarget::*set)(N*), LYRViewer* viewer, const LYRMathPoint2Df& point) {
  if (LYRVisuState::Get().selectionDragged) (target.*set)(LYRNew<N>(viewer, point).Get());
}

}  // namespace

bool LYRViewerDrop::Handle(LYRVizViewer& viz, LYRDlgDragNotification& drag) {
  const LYRHandle<LYRViewerDropTarget> target = TargetOf(viz);
  if (!target) return false;
  int x, y;
  drag.GetPosition(x, y);
  const LYRMathPoint2Df point{float(x), float(y)};
  const Bits keys = Bits(drag.GetKeyboardState()), allowed = Bits(drag.GetAllowedEffects());
  // Starts as none, so a target that leaves effect alone while the pointer moves shows that
  // nothing would be dropped. Only the drag-over branch passes the effect on to the application.
  Bits effect = LYRDropNone;

  if (LYRSysDynamicCast<LYRDlgDragEnterNotification>(&drag)) {
    Relay(*target.Get(), &LYRViewerDropTarget::SetDragBeginNotif, viz.GetViewer(), point);
    target->DragEnter(&viz, keys, point, allowed, effect);
  } else if (LYRSysDynamicCast<LYRDlgDragOverNotification>(&drag)) {
    Relay(*target.Get(), &LYRViewerDropTarget::SetDragNotif, viz.GetViewer(), point);
    const LYRHandle<LYRPathElement> path = LYRViewerInside::Of(viz.GetViewer()).selection.GetUnder(x, y).path;
    if (path)
      target->DragOverRep(&viz, keys, path.Get(), allowed, effect);
    else
      target->DragOver(&viz, keys, point, allowed, effect);
    GiveEffect(effect);
  } else if (LYRSysDynamicCast<LYRDlgDropNotification>(&drag)) {
    Relay(*target.Get(), &LYRViewerDropTarget::SetDropNotif, viz.GetViewer(), point);
    const LYRHandle<LYRPathElement> path = LYRViewerInside::Of(viz.GetViewer()).selection.GetUnder(x, y).path;
    // Set whatever the target answers: a drop it turns down still counts as dropped, and
    // DragSelection then sends no CancelDrag.
    LYRVisuState::Get().selectionDropped = true;
    if (path)
      target->DropOverRep(&viz, keys, path.Get(), allowed, effect);
    else
      target->Drop(&viz, keys, point, allowed, effect);
  } else if (LYRSysDynamicCast<LYRDlgDragLeaveNotification>(&drag)) {
    Relay(*target.Get(), &LYRViewerDropTarget::SetDragEndNotif, viz.GetViewer(), point);
    target->DragLeave(&viz);
  } else {
    // So false also stands for a kind of drag notification not handled here.
    return false;
  }
  return true;
}

bool LYRViewerDrop::CanDragSelection(const LYRVizViewer& viz) {
  const LYRHandle<LYRViewerDropTarget> target = TargetOf(viz);
  return target && target->TakesSelection();
}

void LYRViewerDrop::DragSelection(LYRVizViewer& viz) {
  auto* const application = LYRInteractiveApplication::Get();
  // The painted area may be closed during the drag, yet viz is needed again afterwards.
  const LYRHandle<LYRVizViewer> alive = &viz;
  LYRVisuState& state = LYRVisuState::Get();
  // A second drag cannot begin inside the first, whose flags it would overwrite.
  if (!application || state.selectionDragged) return;
  // Both flags must be right before StartDrag, since Handle reads and sets them while the drag
  // runs.
  state.selectionDragged = true;
  state.selectionDropped = false;
  application->StartDrag(LYRNew<LYRDataObject>().Get(), LYRDropCopy | LYRDropMove);
  // Cleared before the early return below; otherwise no further drag of the selection could start.
  state.selectionDragged = false;
  // The target may have gone with its editor meanwhile.
  if (state.selectionDropped || LYRViewerInside::Of(viz.GetViewer()).ended) return;
  if (const LYRHandle<LYRViewerDropTarget> target = TargetOf(viz)) target->CancelDrag(nullptr);
}
