/*
 * Puts an object on top of what is active in the current editor, with a command selector of its
 * own, and later brings back what was there. Install notes the path, selector and command below,
 * enters the new path or workbench, and locks the headers of the workshop. Dispose undoes this and
 * announces the end. Cancel ends the command below at once and leaves a mark, so that Dispose ends
 * it again after the old state is back.
 */
#include "LYRActivationContext.h"

#include "LYRActiveObject.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUndoServices.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRCommandSelector.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRStackableCommandSet.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRActivationContext, LYREventSubscriber)
LYR_DEFINE_EVENT(LYRActivationContext, ObjectStacked)
LYR_DEFINE_EVENT(LYRActivationContext, ObjectUnstacked)

LYRActivationContext::LYRActivationContext(LYRFrmEditor* editor) : _editor(editor) {}

LYRActivationContext::~LYRActivationContext() {
  // The editor ends the selector that it has now, not the one below.
  if (_isStacked && _selectorBelow) _selectorBelow.Get()->RequestDelayedDestruction();
}

bool LYRActivationContext::Install(LYRPathElement* path, LYRStackableCommandSet* stackable, const LYRString& workbench) {
  if (_isStacked || !path || !LYR_CHECK(_editor, "_editor")) return false;
  if (_editor.Get() != LYRFrmEditor::GetCurrentEditor()) return false;  // workbenches change in the current one
  // These two references keep the context and the command set alive until the method returns,
  // whatever the activation lets go of.
  const LYRHandle<LYRActivationContext> alive = this;
  const LYRHandle<LYRStackableCommandSet> kept = stackable;
  // This has to be read before Enter, which may change the active path.
  _pathBelow = _editor.Get()->GetActivePath();
  PutSelectorOnTop();
  // The new selector is already in place while the path is entered. If that fails, the selector
  // below is put back and the context counts as not stacked.
  if (!Enter(*path, workbench)) {
    TakeSelectorAway();
    _pathBelow = LYRPathElement();
    return false;
  }
  // Works on _workshop, which Enter has just set.
  LockHeaders(stackable);
  _stackedPath = _editor.Get()->GetUIActiveObject();
  // If the active object has changed, the undo stack is hidden later, when the editor reports the
  // change as complete.
  if (_editor.Get()->InternalGetActiveObject()->HasUIActiveObjectChanged()) {
    _afterChange =
        AddCallback(this, _editor.Get(), LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED(), &LYRActivationContext::OnPostInstall);
  } else {
    LYRAfrHideUndoStack(this);  // only the workbench is another one: nothing will tell the end of a change
  }
  // CheckPathToActivate accepts other paths as long as this is false, so it is set after the new
  // path has been entered.
  _isStacked = true;
  _editor.Get()->Announce(ObjectStacked());
  return true;
}

void LYRActivationContext::PutSelectorOnTop() {
  LYRCommandSelector* below = _editor.Get()->GetCommandSelector();
  _selectorBelow = below;
  _commandBelow = below ? below->GetActivatedCommand() : nullptr;
  auto* selector = new LYRCommandSelector(below, "StackedCS");
  _selector = selector;
  LYRCommandSelector::SetDefaultCommandSelectorInstance(selector);
  selector->RequestStatusChange(LYRCommandActivate);
  _editor.Get()->SetCommandSelector(selector);
}

void LYRActivationContext::TakeSelectorAway() {
  if (_selector) _selector.Get()->RequestDelayedDestruction();
  // If there is no selector below, the editor and the default are not given another one.
  if (LYRCommandSelector* below = _selectorBelow.Get()) {
    below->RequestStatusChange(LYRCommandActivate);
    LYRCommandSelector::SetDefaultCommandSelectorInstance(below);
    _editor.Get()->SetCommandSelector(below);
  }
  _selector = _selectorBelow = nullptr;
}

bool LYRActivationContext::Enter(LYRPathElement& path, const LYRString& workbench) {
  _workshop = _editor.Get()->InternalGetActiveObject()->GetWorkshopOf(path);
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return false;
  // In the same workshop a change of workbench is enough, and the path is not activated. An empty
  // workbench name means that nothing has to change.
  if (context->GetWorkshopName() == _workshop) {
    _workbenchBelow = context->GetWorkbenchName();
    return workbench.IsEmpty() || SUCCEEDED(LYRWorkbench::DoTransition(workbench));
  }
  // The empty name tells Dispose to go back by activating the old path instead of changing the
  // workbench.
  _workbenchBelow = "";
  // The workbench has to be named before SetActivePath, which enters the workshop.
  if (!_workshop.IsEmpty() && !workbench.IsEmpty()) LYRWorkbench::SetNextWorkbench(_workshop, workbench);
  return _editor.Get()->SetActivePath(&path, 1) == S_OK;
}

void LYRActivationContext::LockHeaders(const LYRStackableCommandSet* butThese) {
  LYRCommandHeaderList* headers = _editor.Get()->GetHeaderList(_workshop);
  // Headers are counted from 1. Without a command set, all headers of the list are locked.
  for (int i = 1; headers && i <= headers->GetCount(1); ++i) {
    LYRCommandHeader* header = headers->GetHeader(i);
    if (!butThese || !butThese->Contains(header->GetID())) header->SetLockUnavailable(1);
  }
}

// What was done before cannot be undone while the object is stacked.
void LYRActivationContext::OnPostInstall(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // The callback serves once. Its number is set to 0 so that Cancel and Dispose do not pass on one
  // that is used up.
  RemoveCallback(this, _editor.Get(), std::exchange(_afterChange, 0));
  LYRAfrHideUndoStack(this);
}

// While an object is stacked, only the path to this object may be activated. Compares the two paths from their leaves upwards.
HRESULT LYRActivationContext::CheckPathToActivate(LYRPathElement* path) {
  constexpr HRESULT kNothingToEnter = -5;
  if (!path) return E_FAIL;
  if (!_isStacked) return S_OK;
  // Path elements are counted from 1, and those at the end that cannot be activated are passed
  // over. If only B in A/B/C offers LYRIUIActivate, the comparison starts at B.
  int wanted = path->GetSize();
  while (wanted > 0 && !LYRIUIActivate_var((*path)[wanted])) --wanted;
  if (wanted == 0) return kNothingToEnter;
  int stacked = _stackedPath.GetSize();
  if (stacked == 0) return E_FAIL;
  // Stops when the shorter path runs out, so a path that matches the end of the other is enough.
  // With A/B/C stacked, B/C is accepted, while X/C is refused at the second step.
  for (; wanted > 0 && stacked > 0; --wanted, --stacked) {
    if (!(*path)[wanted]->IsEqual(_stackedPath[stacked])) return E_FAIL;
  }
  return S_OK;
}

bool LYRActivationContext::Dispose() {
  if (!_isStacked || !LYR_CHECK(_editor, "_editor")) return false;
  if (_editor.Get() != LYRFrmEditor::GetCurrentEditor()) return false;
  const LYRHandle<LYRActivationContext> alive = this;
  // Cleared first, so that CheckPathToActivate does not refuse the old path when it is activated
  // again below.
  _isStacked = false;
  RemoveCallback(this, _editor.Get(), std::exchange(_afterChange, 0));
  LYRAfrShowUndoStack(this);
  // TakeSelectorAway empties _selectorBelow, but EndCommandIn still needs the selector at the end.
  // The copy is weak, so it turns null if the selector is destroyed meanwhile.
  const LYRWeak<LYRCommandSelector> below = _selectorBelow;
  TakeSelectorAway();
  if (LYRCommandHeaderList* headers = _editor.Get()->GetHeaderList(_workshop)) {
    // Unlocks the whole list, including headers that LockHeaders passed over.
    for (int i = 1; i <= headers->GetCount(1); ++i) headers->GetHeader(i)->SetLockUnavailable(static_cast<unsigned char>(0));
  }
  if (_workbenchBelow.IsEmpty()) {
    _editor.Get()->SetActivePath(&_pathBelow, 1);
  } else {
    LYRWorkbench::DoTransition(std::exchange(_workbenchBelow, ""));
  }
  _editor.Get()->Announce(ObjectUnstacked());
  // Comes after the path or workbench is restored, and before _commandBelow is forgotten, because
  // EndCommandIn does nothing without it.
  if (std::exchange(_isCancelled, false)) EndCommandIn(below.Get());
  _commandBelow = nullptr;
  _pathBelow = _stackedPath = LYRPathElement();
  return true;
}

void LYRActivationContext::Cancel() {
  // Without a command or a selector below there is nothing to end, neither now nor in Dispose.
  _isCancelled = _commandBelow && _selectorBelow;
  if (_isCancelled) EndCommandIn(_selectorBelow.Get());
  RemoveCallback(this, _editor.Get(), std::exchange(_afterChange, 0));
  LYRAfrShowUndoStack(this);
}

// Ends _commandBelow: an exclusive command takes its place, and ends at once.
void LYRActivationContext::EndCommandIn(LYRCommandSelector* selector) {
  if (_commandBelow && selector) (new LYRCommand(selector, "tempotempo", LYRCommandExclusive))->RequestDelayedDestruction();
}
