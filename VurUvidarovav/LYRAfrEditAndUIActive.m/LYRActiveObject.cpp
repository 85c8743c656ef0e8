#include "LYRActiveObject.h"

#include "LYRActivationContext.h"
#include "LYRActiveObjectVisuController.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUIActivationUndoRedoManager.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdWorkshop.h"
#include "LYRDiaNoEngine.h"
#include "LYREnvironment.h"
#include "LYRFrmActivateNotify.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmRollAvailability.h"
#include "LYRScopedValue.h"
#include "LYRUIActiveRegistry.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRActiveObject, LYREventSubscriber)

namespace {

LYRTrace trace("ACTIVEOBJECT", "Active Object"), registryTrace("ACTIVEREGISTRY", "Active object registration traces");

enum Refusal : HRESULT { SiteRefuses = -2, ActiveElsewhere = -3 };

LYRPathElement& PathBeingActivated() {
  static auto* const path = new LYRPathElement;
  return *path;
}

// Prints the path as "/LYRPart[SU]/LYRPartBox". S marks a site, U an object that can be entered.
void TracePath(const char* what, const LYRPathElement& path) {
  if (!trace.IsActive()) return;
  LYRString text;
  for (int i = 1; i <= path.GetSize(); ++i) {
    text += LYRString("/") + path[i]->IsA();
    const bool site = bool(LYRInPlaceSite_var(path[i])), activable = bool(LYRIUIActivate_var(path[i]));
    if (site || activable) text += LYRString("[") + (site ? "S" : "") + (activable ? "U" : "") + "]";
  }
  trace.Print("%s: %s\n", what, text.CastToCharPtr());
}

// Prints the addresses, too: they tell objects of one class apart.
void TraceObjects(const char* what, const LYRPathElement& path) {
  if (!registryTrace.IsActive()) return;
  registryTrace.Print("%s:  ", what);
  for (int i = 1; i <= path.GetSize(); ++i) registryTrace.Print("/%s %p", path[i]->IsA(), static_cast<void*>(path[i]));
  registryTrace.PutLine("");
}

bool IsSite(LYRBaseUnknown* object) { return bool(LYRInPlaceSite_var(object)); }

void Enter(const LYRIUIActivate_var& object, const LYRPathElement& path, unsigned char edition) {
  object->ObjectEdition(edition);
  object->UIActivate(path);
}

}  // namespace

const LYRPathElement& LYRAfrGetPathBeingActivated() { return PathBeingActivated(); }

IID LYRAfrGetInterfaceOfWorkbench(const IID& usual) {
  const LYRCmdWorkbench* workbench = LYRCmdWorkbench::GetCurrent();
  return workbench ? workbench->GetCustomIID(usual) : usual;
}

LYRActiveObject::LYRActiveObject(LYRFrmEditor* editorOrNull)
    : _editor(editorOrNull),
      _stacked(LYRNew<LYRActivationContext>(editorOrNull)),
      _look(LYRNew<LYRActiveObjectVisuController>(editorOrNull)) {}

// Requests go through the frame context, which announces them.

void LYRActiveObject::SetUIActiveObject(const LYRPathElement& path) {
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->SetUIActivePath(path);
}

void LYRActiveObject::SetActivePath(const LYRPathElement& path) {
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->SetActivePath(path, 1);
}

HRESULT LYRActiveObject::SetActivePath(LYRPathElement* path) {
  LYRFrmContext* context = LYRFrmContext::GetContext();
  return context ? context->SetActivePath(path, 1) : E_FAIL;
}

// From one active path to another

struct LYRActiveObject::Walk {
  Walk(const LYRPathElement& from, const LYRPathElement& to, LYRBaseUnknown* root, unsigned char edition)
      : from(from), to(to), edition(edition) {
    if (root) {  // stands above both paths, whether or not they name it
      firstLeaving += from[1] == root->GetImpl();
      firstEntering += to[1] == root->GetImpl();
      common.AddChildElement(root);
    }
    while (from[firstLeaving] && from[firstLeaving] == to[firstEntering]) {
      common.AddChildElement(from[firstLeaving++]);
      ++firstEntering;
    }
  }
  bool Leaves() const { return firstLeaving <= from.GetSize(); }
  bool Enters() const { return firstEntering <= to.GetSize(); }

  const LYRPathElement from, to;  // copies: the objects change the editor's paths on the way
  LYRPathElement common;
  int firstLeaving = 1, firstEntering = 1;
  const unsigned char edition;
};

HRESULT LYRActiveObject::SetActivePathFromContext(LYRPathElement* path, unsigned char edition) {
  if (!path) return -1;
  if (_editor && _editor.Get() != LYRFrmEditor::GetCurrentEditor()) return E_FAIL;  // objects are entered in the current one
  const LYRHandle<LYRActiveObject> alive = this;
  const LYRScopedValue<LYRPathElement> activating(PathBeingActivated(), *path);
  TracePath("wanted", *path);
  TraceObjects("DESIRED", *path);
  TraceObjects("CURRENT", _activePath);
  if (!path->FindElement(IID_LYRIUIActivate) && !LYRGetEnv("DeactivateEvenIfNoActivable")) return S_OK;

  LYRFrmEditor* otherEditor = nullptr;
  const HRESULT refusal = CanUIActivate(*path, otherEditor);
  if (refusal == ActiveElsewhere) LYRFrmActivateNotify::ShowWarning();
  if (refusal && !EditorReactivationFlag) return refusal;
  if (_stacked->CheckPathToActivate(path) != S_OK) return E_FAIL;

  const Walk walk(_activePath, *path, _defaultSite.Get(), edition);
  if (!walk.Leaves() && !walk.Enters()) {
    ActivateAgain(walk);
  } else {
    if (!Deactivate(walk)) return E_FAIL;
    if (Activate(walk)) Commit(walk.to);
  }
  TracePath("active", _activePath);
  TracePath("UI-active", _uiActivePath);
  return S_OK;
}

void LYRActiveObject::SetActivePathFromContext(const LYRPathElement& path, unsigned char edition) {
  LYRPathElement wanted = path;
  __SetActivePath_RC = SetActivePathFromContext(&wanted, edition) == S_OK;
}

HRESULT LYRActiveObject::CanUIActivate(LYRPathElement& path, LYRFrmEditor*& otherEditor) const {
  if (findUIEditor(path.FindElement(IID_LYRIUIActivate), &otherEditor) && otherEditor && otherEditor != _editor.Get()) {
    return ActiveElsewhere;
  }
  const IID vetoInterface = LYRAfrGetInterfaceOfWorkbench(IID_LYRIInPlaceSiteVeto);
  for (int i = 1; i <= path.GetSize(); ++i) {
    const LYRInPlaceSite_var site = path[i];
    if (!site) continue;
    if (!site->CanInPlaceActivate()) return SiteRefuses;
    LYRIInPlaceSiteVeto_var veto;
    if (FAILED(path[i]->QueryInterface(vetoInterface, veto.Out()))) continue;
    const LYRHandle<LYRPathElement> asked =
        GetAfrVersionningRecordLevel("AFR_NEW_ACTIVEOBJECT_VERSION") ? path.Clone() : LYRHandle<LYRPathElement>(&path);
    if (veto->CanInPlaceActivate(asked.Get(), _editor.Get())) return SiteRefuses;
  }
  return S_OK;
}

// The path is active already. Its deepest object may not be UI-active yet; if it is, its workshop and command come back.
void LYRActiveObject::ActivateAgain(const Walk& walk) {
  LYRFrmContext* context = LYRFrmContext::GetContext();
  LYRBaseUnknown* const wanted = walk.to.FindElement(IID_LYRIUIActivate);
  if (context && wanted && _uiActivePath.GetLeaf()) {
    if (wanted == _uiActivePath.GetLeaf()) {
      context->SetUIActivePath(LYRPathElement(_uiActivePath), _editor.Get());
    } else {
      Enter(wanted, walk.to, walk.edition);
      context->SetUIActivePath(walk.to, _editor.Get());
      unregisterUI(walk.from);
      _activePath = walk.to;
    }
  }
  registerUI(_uiActivePath, _editor.Get());
}

bool LYRActiveObject::Leave(LYRIUIActivate* object, unsigned char edition) {
  _stays = false;
  object->ObjectEdition(edition);
  object->UIDeactivate();
  return !_stays;
}

// Leaves the objects from the leaf upwards, each as soon as the site that holds it is found. Of several objects below one site
// only the uppermost hears UIDeactivate. Answers false when an object stays active: then those above it stay active, too.
bool LYRActiveObject::Deactivate(const Walk& walk) {
  if (!walk.Leaves()) return true;
  LYRIUIActivate_var pending;
  for (int i = walk.from.GetSize(); i >= walk.firstLeaving; --i) {
    LYRBaseUnknown* const object = walk.from[i];
    if (!pending) {
      pending = object;
    } else if (IsSite(object)) {
      if (!Leave(pending.Get(), walk.edition)) return false;
      if (!walk.Enters() && LYRGetEnv("NewUIActivationALG") && LYRFrmEditor::GetCurrentEditor()) {
        LYRFrmEditor::GetCurrentEditor()->SetUIActiveObject(walk.to);
      }
      pending = object;
    } else if (LYRIUIActivate_var outer = object) {
      pending = outer;
    }
  }
  for (int i = walk.common.GetSize(); pending && i > 0; --i) {
    if (IsSite(walk.common[i])) return Leave(pending.Get(), walk.edition);
    if (LYRIUIActivate_var(walk.common[i])) break;
  }
  return true;
}

// Enters the objects from the top downwards, each inside the site above it. Answers false when one of them did not become the
// active one: then those below it are not entered.
bool LYRActiveObject::Activate(const Walk& walk) {
  bool site = false;
  for (int i = walk.common.GetSize(); i > 0 && !site; --i) {
    site = IsSite(walk.common[i]);
    if (!site && LYRIUIActivate_var(walk.common[i])) break;
  }
  LYRPathElement reached = walk.common;
  for (int i = walk.firstEntering; i <= walk.to.GetSize(); ++i) {
    LYRBaseUnknown* const object = walk.to[i];
    site = site || IsSite(object);
    reached.AddChildElement(object);
    const LYRIUIActivate_var activable = object;
    if (!activable) continue;
    if (!site) return true;
    Enter(activable, reached, walk.edition);
    if (!(_activePath == reached)) return false;
    site = IsSite(object);
  }
  return true;
}

void LYRActiveObject::Commit(const LYRPathElement& path) {
  unregisterEditorUI(_editor.Get());  // by the editor, for _activePath has changed during the walk
  _activePath = path;
  registerUI(_activePath, _editor.Get());
}

void LYRActiveObject::SetUIActiveObjectFromContext(const LYRPathElement& path) {
  const LYRHandle<LYRPathElement> uiActive = path.GetSubPath("LYRIUIActivate");
  if (uiActive->GetSize() == 0) return;
  const LYRHandle<LYRActiveObject> alive = this;
  if (!(*uiActive.Get() == _uiActivePath)) {
    _activePath = LYRPathElement(path);
    _uiActivePath = *uiActive.Get();
    TracePath("UI-active", _uiActivePath);
  }
  _changed = 1;
  LYRWhenIdle<&LYRActiveObject::CompleteUnlessBusy>(this);
  if (_editor && _editor.Get() == LYRFrmEditor::GetCurrentEditor()) {
    EnterWorkshopOf(LYRIUIActivate_var(uiActive->GetLeaf()).Get());
  }
}

LYRString LYRActiveObject::GetWorkshop() const { return _uiActivePath.GetSize() ? GetWorkshopOf(_uiActivePath) : LYRString(); }

// An object without a workshop is edited in that of the object around it: without a workshop nobody could save or close.
LYRString LYRActiveObject::GetWorkshopOf(const LYRPathElement& path) const {
  const auto workshopOf = [](const LYRIUIActivate_var& object) { return object ? object->GetWorkshop() : LYRString(); };
  for (int i = path.GetSize(); i > 0; --i) {
    if (const LYRString workshop = workshopOf(path[i]); !workshop.IsEmpty()) return workshop;
  }
  return workshopOf(_defaultSite.Get());
}

void LYRActiveObject::EnterWorkshopOf(LYRIUIActivate* object) {
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  if (!frame) return;
  const LYRString workshop = GetWorkshop();
  if (workshop.IsEmpty()) {
    frame->UnsetCurrentWorkshop();
  } else if (LYRWorkbench::GetForbiddenWkbsInSettings().Locate(workshop)) {
    frame->UnsetCurrentWorkshop();
    frame->SetCurrentWorkshop("General");
  } else {
    frame->SetCurrentWorkshop(workshop);
    if (_editor && !object->GetDefaultCommand().IsEmpty()) _editor.Get()->SetDefaultCommand(object->GetDefaultCommand());
  }
}

void LYRActiveObject::NotifyNewUIActiveObject() {
  if (!std::exchange(_changed, 0)) return;
  if (_editor) _editor.Get()->Announce(LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED());
}

// Usually the end of a command tells that the change is complete. But an object can also be entered without a command, or by one
// in the background, while the default command goes on.
void LYRActiveObject::CompleteUnlessBusy() {
  LYRFrmRollAvailability* availability = LYRFrmRollAvailability::GetInstance();
  if (availability && !availability->IsBusy(_editor.Get())) NotifyNewUIActiveObject();
}

// Sites

LYRHandle<LYRInPlaceSite> LYRActiveObject::GetActivationSite() const {
  if (const LYRIUIActivate_var active = _activePath.Search<LYRIUIActivate>()) return active;
  if (const LYRInPlaceSite_var site = _activePath.Search<LYRInPlaceSite>()) return site;
  return _defaultSite.Get();
}

LYRHandle<LYRInPlaceSite> LYRActiveObject::GetDeactivationSite() const {
  if (!LYRIUIActivate_var(_uiActivePath.GetLeaf())) return nullptr;
  for (int i = _uiActivePath.GetSize() - 1; i > 0; --i) {
    if (const LYRInPlaceSite_var site = _uiActivePath[i]) return site;
  }
  return _defaultSite.Get();
}

// Stacking

unsigned char LYRActiveObject::StackObject(LYRPathElement* path, LYRStackableCommandSet* commands, const LYRString& workbench) {
  // The undo manager is told first: entering the object must not become an undo step.
  if (LYRAfrUIActivationUndoRedoManager* undo = GetUndoManager()) undo->NotifyStackingWorkbench();
  const bool stacked = _stacked->Install(path, commands, workbench);
  FollowStacking();
  return stacked;
}

unsigned char LYRActiveObject::UnstackObject() {
  const bool unstacked = _stacked->Dispose();
  FollowStacking();
  return unstacked;
}

void LYRActiveObject::CancelStackedObject() {
  _stacked->Cancel();
  if (LYRAfrUIActivationUndoRedoManager* undo = GetUndoManager()) undo->NotifyUnstackingWorkbench();
}

void LYRActiveObject::FollowStacking() {
  LYRAfrUIActivationUndoRedoManager* undo = GetUndoManager();
  if (undo && !IsObjectStacked()) undo->NotifyUnstackingWorkbench();
}

LYRAfrUIActivationUndoRedoManager* LYRActiveObject::GetUndoManager() const {
  const LYRDiaNoEngine* engine = _editor ? _editor.Get()->GetNoEngine() : nullptr;
  return engine ? engine->GetUIActivationUndoRedoManager() : nullptr;
}

unsigned char LYRActiveObject::IsObjectStacked() const { return _stacked->IsStacked(); }
