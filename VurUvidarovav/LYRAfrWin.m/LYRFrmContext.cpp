/*
 * Keeps the current editor, window, workshop, workbench and app, and turns their changes into
 * events. Setters run their work through Change, which notes running setters in _inProgress and
 * changes in _changed. Setters called from inside another one only add their bits; the outermost
 * calls Announce, which sends the events group by group and clears the bits with Take. A Hold
 * delays this until the last Hold ends. One instance at a time is reachable through the static
 * accessor.
 */
#include "LYRFrmContext.h"

#include <exception>

#include "l_LYRAfrApp.h"
#include "l_LYRApplicationFrame.h"
#include "LYRActiveObject.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrApp.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrFrameLayoutServices.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrFunctionUse.h"
#include "LYRAfrLevels.h"
#include "LYRApplicationDocument.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRPathElement.h"
#include "LYRScopedValue.h"
#include "LYRWorkbenchServices.h"

LYR_DEFINE_CLASS(LYRFrmContext, LYRCallbackManager)
LYR_DEFINE_EVENT(LYRFrmContext, FrmContextModified)

namespace {

// When one of these setters reports no change and nothing else is waiting, Change stays silent.
// The other setters send at least FrmContextModified even then.
constexpr unsigned kSilentWhenRefused = LYRFrmContext::Workbench | LYRFrmContext::WorkshopName;
constexpr unsigned kAsyncTask = LYRAfrAvailabilityMode::AsyncTask;

LYRFrmContext* theContext = nullptr;
// Kept outside the object, so it can be read and set while no context exists.
int automationStatus = 0;

// True: without a workshop, the name of the workbench is empty, too. Old records still expect the former name.
bool AreWorkbenchNamesEmptied() { return IsNewRecordVersion("CXTWKBNAMEUPDATE"); }

// The member pointer picks which item the notification carries, so one notification tells of one
// item. A null item is passed on as well, for instance when no workshop is left.
template <class T>
void TellFrame(void (LYRAfrAccessChangedNotification::*set)(T*), T* current) {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame) return;
  const auto notification = LYRNew<LYRAfrAccessChangedNotification>();
  (notification.Get()->*set)(current);
  frame->Announce(notification.Get());
}

void PlaceToolbarsFor(const LYRString& workshopOrWorkbench) {
  LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument();
  if (!window) return;
  std::vector<LYRDialog*> toolbars;
  for (LYRBaseUnknown* toolbar : CurrentToolbarList()) {
    if (LYRDialog* dialog = LYRSysDynamicCast<LYRDialog>(toolbar)) toolbars.push_back(dialog);
  }
  LYRDlgDocumentProtected::ChangeToolBarContext(window, toolbars.data(), int(toolbars.size()), workshopOrWorkbench);
}

}  // namespace

LYRFrmContext::LYRFrmContext() {
  // A second instance does not take over: theContext stays with the first one.
  if (LYR_CHECK(!theContext, "a second frame context")) theContext = this;
}

LYRFrmContext::~LYRFrmContext() {
  // The comparison matters for an instance that never became the context: its end must not unset
  // the real one.
  if (theContext == this) theContext = nullptr;
}

LYRFrmContext* LYRFrmContext::GetContext() { return theContext; }
int LYRFrmContext::GetAutomationStatus() { return automationStatus; }
void LYRFrmContext::SetAutomationStatus(int status) { automationStatus = status; }

LYRFrmEditor* LYRFrmContext::GetEditor() const { return _editor.Get(); }
LYRFrmWindow* LYRFrmContext::GetWindow() const { return _window.Get(); }
LYRCmdWorkshop* LYRFrmContext::GetWorkshop() const { return _workshop.Get(); }
LYRCmdWorkbench* LYRFrmContext::GetWorkbench() const { return _workbench.Get(); }

LYRList<LYRFrmEditor*> LYRFrmContext::GetActiveEditorList() {
  return theContext ? theContext->_editors : LYRList<LYRFrmEditor*>();
}

void LYRFrmContext::AddEditor(LYRFrmEditor* editor) {
  // Locate gives 0 for an editor that is not in the list, so no editor is entered twice.
  if (!_editors.Locate(editor)) _editors.Append(editor);
}

void LYRFrmContext::RemoveEditor(LYRFrmEditor* editor) { _editors.RemoveValue(editor); }

const LYRPathElement& LYRFrmContext::GetActivePath() const {
  const LYRActiveObject* active = _editor ? _editor.Get()->InternalGetActiveObject() : nullptr;
  return active ? active->GetActivePath() : LYRPathElement::GetEmptyPath();
}

const LYRPathElement& LYRFrmContext::GetUIActivePath() const {
  const LYRActiveObject* active = _editor ? _editor.Get()->InternalGetActiveObject() : nullptr;
  return active ? active->GetUIActiveObject() : LYRPathElement::GetEmptyPath();
}

// Setters

void LYRFrmContext::Names::MoveTo(const LYRString& name) {
  // The old name must be saved first: going from A to B leaves previous at A, and current and next
  // at B. Setters whose switch fails put previous back into current.
  previous = current;
  next = current = name;
}

template <class Work>
bool LYRFrmContext::Change(Bit bit, Work work) {
  // A call that comes back from inside its own work ends here, which stops endless recursion
  // between the context and the objects it informs.
  if (_inProgress & bit) return false;
  // Remembers a change that still waits for its announcement, so that a later refusal of the same
  // setter does not wipe it out.
  const bool changedBefore = _changed & bit;
  bool changed;
  {
    LYRScopedValue<unsigned> running(_inProgress, _inProgress | bit);
    // Marks the enclosing setters too, not only this one.
    _changed |= _inProgress;
    changed = work() || changedBefore;
  }
  if (!changed) _changed &= ~bit;
  // The scope above has ended, so _inProgress is zero again only for the outermost setter.
  // Example: SetWorkbench alone, with work returning false, sets its bit, clears it again and
  // finds _changed at 0, so nothing is announced.
  if (!_inProgress && (_changed || !(bit & kSilentWhenRefused))) Announce();
  return changed;
}

void LYRFrmContext::SetEditor(LYRFrmEditor* editorOrNull) {
  if (editorOrNull == _editor.Get()) return;
  Change(Editor, [&] {
    // Announce needs both editors for the editor events, and may run much later when a Hold
    // exists.
    _formerEditor = _editor;
    _editor = editorOrNull;
    LYRFrmEditor::SetCurrentEditorFromContext(editorOrNull);
    return true;
  });
}

void LYRFrmContext::SetWindow(LYRFrmWindow* windowOrNull) {
  Change(Window, [&] {
    _window = windowOrNull;
    if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) layout->SetCurrentWindow(windowOrNull);
    return true;
  });
}

static void NoteUse(const char* what, LYRCmdAccess* placeOrNull) {
  if (placeOrNull && LYRAfrLogsFunctionUse())
    LYRAfrFunctionUse("Afr", LYRUnicodeString(what) + placeOrNull->GetName() + " (" + placeOrNull->GetTitle() + ")");
}

void LYRFrmContext::SetWorkshop(LYRCmdWorkshop* workshopOrNull, int full) {
  // Change makes the same test, but its refusal would not stop the code after it: a nested call
  // would then apply the AsyncTask mode in the middle of the outer switch.
  if (_inProgress & Workshop) return;
  const LYRWeak<LYRCmdWorkshop> former = _workshop;
  const bool wasAsync = former && former.Get()->GetAvailabilityStatus(kAsyncTask);
  Change(Workshop, [&] {
    // Must run before _workshop changes, while the former workshop is still the current one.
    if (wasAsync) LYRAfrApplyHeaderAvailability(kAsyncTask, 0, nullptr, "");
    _workshopNames.previous = former ? former.Get()->GetName() : LYRString();
    _workshop = workshopOrNull;
    _workshopNames.next = _workshopNames.current = workshopOrNull ? workshopOrNull->GetName() : LYRString();
    NoteUse("Workshop: ", workshopOrNull);
    if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) {
      frame->SetCurrentWorkshopFromContext(workshopOrNull, full);
    }
    // No workbench stays current without a workshop.
    if (!workshopOrNull) ForgetWorkbench();
    return true;
  });

  // The mode AsyncTask goes over from the former workshop to the new one.
  if (!former) return;
  const bool isAsync = former.Get()->GetAvailabilityStatus(kAsyncTask);
  // If the mode was on before the switch and was cleared there, wasAsync is true and isAsync
  // false, so it is applied again with 1. When both agree, there is nothing to carry over.
  if (wasAsync != isAsync) LYRAfrApplyHeaderAvailability(kAsyncTask, wasAsync, nullptr, "");
}

void LYRFrmContext::ForgetWorkbench() {
  // The name has to be read before the workbench is let go in the next step.
  if (_workbench) _workbenchNames.previous = _workbench.Get()->GetName();
  _workbench = nullptr;
  if (AreWorkbenchNamesEmptied()) _workbenchNames.current = _workbenchNames.next = "";
}

void LYRFrmContext::SetWorkshopName(const LYRString& name) {
  Change(WorkshopName, [&] {
    _workshopNames.MoveTo(name);
    l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
    // The answer of the frame decides whether this counts as a change; without a frame it does
    // not. The names have moved in either case, and _workshop is not set here.
    return frame && frame->SetCurrentWorkshopFromContext(name);
  });
}

void LYRFrmContext::SetWorkbench(LYRCmdWorkbench* workbenchOrNull, LYRCmdWorkshop* workshop) {
  Change(Workbench, [&] {
    // A workshop that is not current only notes the workbench, for the time when it is entered.
    if (workshop && _workshop && workshop != _workshop.Get()) {
      workshop->SetCurrentWorkbenchFromContext(workbenchOrNull);
      return false;
    }
    // Kept alive: workbenchOrNull may be a placeholder, which the switch replaces by the real workbench.
    const LYRHandle<LYRCmdWorkbench> wanted = workbenchOrNull;
    if (_workbench) _workbenchNames.previous = _workbench.Get()->GetName();
    _workbenchNames.next = wanted ? wanted->GetName() : LYRString();
    NoteUse("Workbench: ", wanted.Get());
    if (!wanted && AreWorkbenchNamesEmptied()) _workbenchNames.current = "";

    // After the early return above, this is true only when a workshop was given and none is
    // current.
    const bool elsewhere = workshop && workshop != _workshop.Get();
    if (!elsewhere) workshop = _workshop.Get();
    // With no workshop at all, only the names were touched, and the refusal keeps Change silent.
    if (!workshop) return false;
    if (wanted || !elsewhere) _workbenchNames.current = _workbenchNames.next;
    // The old workbench is let go before the switch. Afterwards the workshop is asked for the one
    // it really entered, which can differ from the one requested.
    if (!elsewhere) _workbench = nullptr;
    // The workshop is used again after the switch, so it must outlive whatever the switch sets
    // off.
    const LYRHandle<LYRCmdWorkshop> alive = workshop;
    const bool changed = workshop->SetCurrentWorkbenchFromContext(workbenchOrNull);
    _workbench = workshop->GetCurrentWorkbench();
    if (!elsewhere) ShowWorkbenchInStatusBar();
    return changed;
  });
}

void LYRFrmContext::WorkbenchReplaced(LYRCmdWorkbench* workbench, LYRCmdWorkbench* by) {
  // Runs outside Change: the replacement sets no bit and announces nothing.
  if (_workbench.Get() == workbench) _workbench = by;
}

void LYRFrmContext::ShowWorkbenchInStatusBar() const {
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("LYRAfrStatusBarWorkbenchHdr", 1)) {
    header->SetTitle(_workbench ? _workbench.Get()->GetTitle() : LYRUnicodeString());
  }
}

void LYRFrmContext::SetWorkbenchName(const LYRString& name) {
  Change(WorkbenchName, [&] {
    _workbenchNames.MoveTo(name);
    // Without a workshop the name is only noted, which still counts as a change.
    if (!_workshop) return true;
    _workshop.Get()->SetCurrentWorkbenchFromContext(name);
    const LYRCmdWorkbench* current = _workshop ? _workshop.Get()->GetCurrentWorkbench() : nullptr;
    // Checks what the workshop really did. If it stays on A when B was asked for, current goes
    // back to A while next keeps B. _workshop was tested again above because the switch can unset
    // it.
    if (!current || current->GetName() != name) _workbenchNames.current = _workbenchNames.previous;
    return true;
  });
}

void LYRFrmContext::StartApp(const LYRString& name) {
  LYRAfrApp* app = LYRAfrApp::GetApp(name);
  // An unknown name ends here, before the app names move.
  if (!LYR_CHECK(app, ("The app " + name + " do not exist").CastToCharPtr())) return;
  Change(App, [&] {
    _appNames.MoveTo(name);
    // A failed start restores the current name; the attempt is still announced.
    if (FAILED(app->GetLetter()->StartApps())) _appNames.current = _appNames.previous;
    return true;
  });
}

// Paths

HRESULT LYRFrmContext::SetActivePath(LYRPathElement* path, unsigned char edition) {
  return SetActivePath(path, _editor.Get(), edition);
}

HRESULT LYRFrmContext::SetActivePath(LYRPathElement* path, LYRFrmEditor* editor, unsigned char edition) {
  // This value is returned when the work never runs: in a nested call, or when the editor is null
  // or has no active object.
  HRESULT result = E_FAIL;
  const bool done = Change(ActivePath, [&] {
    ChangePathOf(editor, UIActivePath, [&](LYRActiveObject& active) { result = active.SetActivePathFromContext(path, edition); });
    // Other success codes such as S_FALSE do not count as a change, but still reach the caller
    // through result.
    return result == S_OK;
  });
  return done ? S_OK : result;
}

void LYRFrmContext::SetActivePath(const LYRPathElement& path, unsigned char edition) {
  SetActivePath(path, _editor.Get(), edition);
}

void LYRFrmContext::SetActivePath(const LYRPathElement& path, LYRFrmEditor* editor, unsigned char edition) {
  // This variant does not pass through Change, so it sets no bit and has to refuse nested calls
  // itself.
  if (_inProgress & ActivePath) return;
  if (LYRActiveObject* active = editor ? editor->InternalGetActiveObject() : nullptr) {
    active->SetActivePathFromContext(path, edition);
  }
}

void LYRFrmContext::SetUIActivePath(const LYRPathElement& path) { SetUIActivePath(path, _editor.Get()); }

void LYRFrmContext::SetUIActivePath(const LYRPathElement& path, LYRFrmEditor* editor) {
  Change(UIActivePath, [&] {
    ChangePathOf(editor, ActivePath, [&](LYRActiveObject& active) { active.SetUIActiveObjectFromContext(path); });
    return true;
  });
}

// Announces the change before and after `work`, but not within a change of `otherPath`, which is announced itself.
template <class Work>
void LYRFrmContext::ChangePathOf(LYRFrmEditor* editor, Bit otherPath, Work work) {
  const LYRHandle<LYRActiveObject> active = editor ? editor->InternalGetActiveObject() : nullptr;
  if (!active) return;
  // Kept for Announce, which can run after another editor has become current.
  _editorOfPath = editor;
  const bool announce = !(_inProgress & otherPath);
  if (announce) LYRFrmLayout::AnnounceOnLayout(LYRFrmEditor::UIACTIVEOBJECT_TOBECHANGED(), active.Get());
  work(*active.Get());
  LYRAfrFrameLayoutServices* services = LYRAfrFrameLayoutServices::GetLYRAfrFrameLayoutServices();
  if (announce && services) services->DispatchCallbacks(LYRAfrFrameLayoutServices::AFR_OBJECT_EDITION(), nullptr, nullptr);
}

// Announcing changes

LYRFrmContext::Hold::Hold(LYRFrmContext* contextOrNull) : _context(contextOrNull) {
  if (contextOrNull) ++contextOrNull->_holds;
}

LYRFrmContext::Hold::~Hold() noexcept(false) {
  LYRFrmContext* context = _context.Get();
  // Nested holds count down: with two of them the first to end leaves 1 and stays silent, the
  // second reaches 0 and announces. The context itself may be gone by then.
  if (!context || --context->_holds > 0) return;
  // Announcing runs subscribers, which may throw, hence noexcept(false). While another exception
  // unwinds the stack, a second one would end the program, so the bits stay set for the next
  // announcement.
  if (context->_changed && !context->_inProgress && !std::uncaught_exceptions()) context->Announce();
}

void LYRFrmContext::Announce() {
  // The bits stay in _changed, and the end of the last Hold picks them up.
  if (_holds) return;
  // A subscriber may drop the last reference to the context while the steps below still use it.
  const LYRHandle<LYRFrmContext> alive = this;
  DispatchCallbacks(FrmContextModified(), nullptr, this);
  // Object and name share one group: if both bits are set, the event is sent once.
  if (Take(Workbench | WorkbenchName)) AnnounceWorkbench();
  if (Take(App)) TellFrame(&LYRAfrAccessChangedNotification::SetApp, LYRAfrApp::GetApp(GetApp()));
  if (Take(Workshop | WorkshopName)) AnnounceWorkshop();
  if (Take(ActivePath | UIActivePath) && _editorOfPath) {
    LYRFrmLayout::AnnounceOnLayout(LYRFrmEditor::UIACTIVEOBJECT_CHANGED(), _editorOfPath.Get()->InternalGetActiveObject());
  }
  if (Take(Editor)) LYRFrmEditor::SendEditorChangeEvents(_formerEditor.Get(), _editor.Get());
  // The window has no event of its own here; its bit is only cleared, or it would cause an
  // announcement later on.
  Take(Window);
}

// True: one of the bits has changed. They are forgotten before the event, so a change that a subscriber makes is announced, too.
bool LYRFrmContext::Take(unsigned bits) { return std::exchange(_changed, _changed & ~bits) & bits; }

void LYRFrmContext::AnnounceWorkbench() {
  TellFrame(&LYRAfrAccessChangedNotification::SetWorkbench, _workbench.Get());
  // The frame has been told even when no workbench is left; the layout event and the toolbars need
  // a workshop, a workbench and a layout.
  if (!_workshop || !_workbench || !LYRFrmLayout::GetCurrentLayout()) return;
  LYRFrmLayout::AnnounceOnLayout(LYRWorkbenchChanged::ClassName());
  PlaceToolbarsFor(GetWorkbenchName());
}

void LYRFrmContext::AnnounceWorkshop() {
  TellFrame(&LYRAfrAccessChangedNotification::SetWorkshop, _workshop.Get());
  if (!_workshop) {
    PlaceToolbarsFor("General");
  } else if (!_workbench) {
    // With a workbench nothing is placed here, because AnnounceWorkbench places the toolbars by
    // the workbench name.
    PlaceToolbarsFor(GetWorkshopName());
  }
}
