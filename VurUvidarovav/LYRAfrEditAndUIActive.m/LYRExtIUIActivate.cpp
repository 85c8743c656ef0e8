/*
 * Enters and leaves one object in the editor at work. On entering, the site is told first, then
 * the editor gets its new UI-active path, and then follow the extensions for the class, the model
 * matrix and the undo record. On leaving, the extensions come first, because they can refuse, and
 * then the site, the matrix and the undo record. The editor may go away during these calls, so it
 * is held weakly and tested again after them. Neither method returns a result: LYRActiveObject
 * compares paths to see whether an object was entered.
 */
#include "LYRExtIUIActivate.h"

#include <cstdio>

#include "LYRActiveObject.h"
#include "LYRAfrEditorMenu.h"
#include "LYRAfrUIActivationUndoRedoManager.h"
#include "LYRCmdContainer.h"
#include "LYRCommandHeader.h"
#include "LYRDiaNoEngine.h"
#include "LYRDocument.h"
#include "LYREditionUndo.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmContext.h"
#include "LYRFrmDragAndDrop.h"
#include "LYRFrmEditor.h"
#include "LYRMath.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRExtIUIActivate, LYRBaseUnknown)

namespace {

// The site of the deepest object in the path that can be entered: the nearest site above it. The first object is its own site.
LYRInPlaceSite_var FindSite(const LYRPathElement& path) {
  // In a path of three whose last object can be entered, i stops at 3 and the search for a site
  // starts at 2. If nothing can be entered, i is 0 and the result is null.
  int i = path.GetSize();
  while (i > 0 && !LYRIUIActivate_var(path[i])) --i;
  if (i == 1) return path[1];
  while (--i > 0) {
    if (const LYRInPlaceSite_var site = path[i]) return site;
  }
  return nullptr;
}

// The extensions that follow the activation of objects of this class; the latest registered first.
std::vector<LYRIAfrUIActivation_var> FollowersOf(LYRBaseUnknown* object) {
  std::vector<LYRIAfrUIActivation_var> followers;
  if (!object) return followers;
  LYRListValLYRString names;
  // For an object of class LYRPart this looks for classes that support LYRILYRPartUIActivated.
  LYRMetaClass::ListOfSupportedClass((LYRString("LYRI") + object->IsA() + "UIActivated").CastToCharPtr(), names);
  for (int i = names.Size(); i > 0; --i) {
    if (LYRIAfrUIActivation_var follower = LYRExtensionOf<LYRIAfrUIActivation>(names[i])) followers.push_back(follower);
  }
  return followers;
}

// Sets the matrix from the axes of `last` to those of the root. Null: from the axes of the leaf.
void SetModelMatrix(LYRFrmEditor* editor, const LYRPathElement& path, const LYRBaseUnknown* last) {
  LYRMathTransformation matrix;
  for (int i = 1; i <= path.GetSize(); ++i) {
    LYRMathTransformation local;
    const LYRInPlace3DSite_var site = path[i];
    // An object that is no 3D site, or gives no transformation, leaves the matrix as it is.
    if (site && site->GetLocalTransfo(local, nullptr) == S_OK) matrix = matrix * local;
    // The test follows the product, so the axes of `last` itself are included: in a path A, B, C
    // with B as `last`, the matrix is that of A times that of B.
    if (last && path[i]->IsEqual(last)) break;
  }
  editor->SetModelMatrix(matrix);
}

LYRAfrUIActivationUndoRedoManager* UndoManager() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
  const LYRDiaNoEngine* engine = editor ? editor->GetNoEngine() : nullptr;
  return engine ? engine->GetUIActivationUndoRedoManager() : nullptr;
}

// Opens an undo transaction, unless the change is itself part of an undo or redo.
void OpenTransaction(LYRAfrUIActivationUndoRedoManager* manager, const LYRString& what, const LYRString& workshop) {
  LYRAfrUndoRedoMode mode;
  LYRAfrGetUndoRedoMode(mode);
  // The manager learns the mode in any case, also when no transaction is opened.
  manager->SetUndoRedoMode(mode);
  if (mode != LYRAfrNoUndoRedo) return;
  OmbUndoRedoContext context;
  int transaction = 0;
  LYRAfrNewTransaction(what + " workshop " + (workshop.IsEmpty() ? "?" : workshop), context, 0, 1, transaction);
  manager->SetFirstUIActionTransaction(transaction);
}

}  // namespace

LYRExtIUIActivate::~LYRExtIUIActivate() { Clean(); }
LYRHandle<LYRCmdContainer> LYRExtIUIActivate::GetInitialContextualMenu() { return LYRAfrBuildEditorMenu(false); }

void LYRExtIUIActivate::ChangeComponentState(int from, int to) {
  // The destructor cleans again; by then _registered is empty, so the document is not removed
  // twice.
  if (to == 2) Clean();
  LYRBaseUnknown::ChangeComponentState(from, to);
}

void LYRExtIUIActivate::Clean() {
  LeaveUndoManagement();
  _contextualMenu = nullptr;
  _document = nullptr;
  _dropSource = nullptr;
  _dropTarget = nullptr;
}

// The menu is made on first use, for every object that is asked whether it can be entered gets one of these extensions.
LYRCmdContainer* LYRExtIUIActivate::GetContextualMenu() {
  if (!_contextualMenu) _contextualMenu = GetInitialContextualMenu();
  return _contextualMenu.Get();
}

LYRDocument* LYRExtIUIActivate::GetDocument() { return static_cast<LYRDocument*>(_document.Get()); }
void LYRExtIUIActivate::SetDocument(LYRDocument* document) { _document = document; }
LYRFrmDropSource* LYRExtIUIActivate::GetDropSource() { return _dropSource.Get(); }
void LYRExtIUIActivate::SetDropSource(LYRFrmDropSource* source) { _dropSource = source; }
LYRFrmDropTarget* LYRExtIUIActivate::GetDropTarget() { return _dropTarget.Get(); }
void LYRExtIUIActivate::SetDropTarget(LYRFrmDropTarget* target) { _dropTarget = target; }

int LYRExtIUIActivate::IsActive() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  // The comparison uses IsEqual because `this` is an extension of the object and need not have the
  // address found in the path.
  const LYRBaseUnknown* active = editor ? editor->GetUIActiveObject().GetLeaf() : nullptr;
  return active && active->IsEqual(this);
}

// Activation

bool LYRExtIUIActivate::IsWorkshopKnown() {
  const LYRString& workshop = GetWorkshop();
  // An object without a workshop passes, for LYRActiveObject takes that of an object around it.
  return workshop.IsEmpty() || workshop == "VORNAModelEditor" || workshop == "GraphAnd3D" ||
         LYRWorkbench::IsTransient(workshop.CastToCharPtr()) || LYRWorkbench::GetWorkbench(workshop);
}

void LYRExtIUIActivate::UIActivate(const LYRPathElement& path) {
  LYRFrmAbendInfo::Get()->SetEntering("UIActivation", path);
  const LYRWeak<LYRFrmEditor> editor = LYRFrmEditor::GetEditorAtWork();
  if (!editor) return;
  if (!IsWorkshopKnown()) {  // the document can only be closed
    const char* const workshop = GetWorkshop().CastToCharPtr();
    std::fprintf(stderr, "%s cannot be edited: there is no workshop %s. Has its class a line LYR_WORKSHOP(%s)?\n",
                 GetImpl(0)->IsA(), workshop, workshop);
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("FileClose", 1)) header->BecomeAvailable();
    return;
  }
  const LYRInPlaceSite_var site = FindSite(path);
  // Returning before the editor gets the path is how a refusal shows: LYRActiveObject::Activate
  // finds its active path unchanged and does not enter the objects below.
  if (!site || !site->CanInPlaceActivate()) return;
  site->OnInPlaceActivate();
  site->OnUIActivate();
  editor.Get()->SetUIActiveObject(path);
  if (!editor) return;
  // The list is complete before the first call, so the loop itself no longer needs the editor,
  // even if a follower closes it.
  for (const LYRIAfrUIActivation_var& follower : FollowersOf(editor.Get()->GetUIActiveObject().GetLeaf())) {
    follower->AfterUIActivate();
  }
  if (!editor) return;
  LinkTo3DSite(editor.Get()->GetDeactivationSite().Get(), site.Get());
  SetModelMatrix(editor.Get(), path, nullptr);
  RecordActivation();
}

void LYRExtIUIActivate::LinkTo3DSite(LYRBaseUnknown* deactivationSite, LYRBaseUnknown* site) {
  const LYRBaseUnknown* holder = deactivationSite ? deactivationSite->GetImpl() : nullptr;
  // No link is made when the site to go back to is a part or a shape.
  if (holder && (holder->IsAKindOf("LYRPart") || holder->IsAKindOf("LYRShape"))) return;
  if (const LYRInPlace3DSite_var inSpace = static_cast<LYRBaseUnknown*>(this)) {
    inSpace->ComputeModelMatrix(LYRInPlace3DSite_var(site).Get());
  }
}

void LYRExtIUIActivate::UIDeactivate() {
  const LYRWeak<LYRFrmEditor> editor = LYRFrmEditor::GetEditorAtWork();
  if (!editor) return;
  // This is a copy, since the path is needed for the matrix after the extensions and the site were
  // called.
  const LYRPathElement path = editor.Get()->GetUIActiveObject();
  for (const LYRIAfrUIActivation_var& follower : FollowersOf(path.GetLeaf())) {
    // Only E_FAIL refuses; other failures are passed over. At this point the site, the matrix and
    // the undo record are untouched, but followers called earlier have already been told.
    if (follower->BeforeUIDeactivate() == E_FAIL) return editor.Get()->InternalGetActiveObject()->Stay();
  }
  if (!editor) return;
  const LYRInPlaceSite_var site = editor.Get()->GetDeactivationSite();
  if (site) {
    // The reverse order of UIActivate, which calls OnInPlaceActivate before OnUIActivate.
    site->OnUIDeactivate();
    site->OnInPlaceDeactivate();
  }
  if (!editor) return;
  // The matrix now ends at the site that held the object, so the axes of the object that is left
  // no longer count.
  if (LYRInPlace3DSite_var(editor.Get()->GetActivationSite())) SetModelMatrix(editor.Get(), path, site.Get());
  RecordDeactivation();
}

// Undo

void LYRExtIUIActivate::RecordActivation() {
  if (LYRAfrIsOldUIActivationManagementActive()) {
    if (!_edition) _edition = LYRNew<LYREditionUndo>();
    if (!_edition->MayBegin(_edited)) return;
    EnterUndoManagement();
    return _edition->Begin();
  }
  LYRAfrUIActivationUndoRedoManager* manager = UndoManager();
  if (!manager) return;
  if (!_edited) {
    manager->Unplug();
    return;
  }
  manager->Plug();
  // The editor at work exists here, for UndoManager got the manager from it. A stacked workbench,
  // or an object with no site to go back to, opens no transaction.
  if (manager->IsWorkbenchStacked() || !LYRFrmEditor::GetEditorAtWork()->GetDeactivationSite()) return;
  EnterUndoManagement();
  OpenTransaction(manager, "UIActivate", GetWorkshop());
}

void LYRExtIUIActivate::RecordDeactivation() {
  // Only the old management makes _edition, so its presence tells how the activation was recorded,
  // whatever the setting is now.
  if (_edition) {
    if (_edition->End(this, _edited)) LeaveUndoManagement();
    return;
  }
  LYRAfrUIActivationUndoRedoManager* manager = LYRAfrIsSessionUndoActive() ? UndoManager() : nullptr;
  if (!manager || !_edited || manager->IsWorkbenchStacked()) return;
  // The transaction is opened while the document is still registered; RecordActivation likewise
  // registers it before opening one.
  OpenTransaction(manager, "UIDeactivate", GetWorkshop());
  LeaveUndoManagement();
}

void LYRExtIUIActivate::EnterUndoManagement() {
  LYRDocument* document = GetDocument();
  // _registered is set only on success, so that LeaveUndoManagement removes nothing that was not
  // added.
  if (LYRAfrAddToUndoRedoManagement(document, "UIActivate", _undoByModel, 1) == S_OK) _registered = document;
}

void LYRExtIUIActivate::LeaveUndoManagement() {
  // The member is emptied before the call, so a second call, for instance from Clean after a
  // deactivation, does nothing.
  if (LYRBaseUnknown* document = std::exchange(_registered, nullptr).Get()) LYRAfrRemoveFromUndoRedoManagement(document);
}

unsigned char LYRFrmIsAlreadyUIActive(const LYRPathElement& path) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  const LYRFrmEditor* current = LYRFrmEditor::GetCurrentEditor();
  if (!current || !LYR_CHECK(context)) return 0;
  const LYRBaseUnknown* object = path.FindElement(IID_LYRIUIActivate);
  if (!object) return 0;
  for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) {
    // The current editor is skipped: only an object that is UI-active in another one gives 1.
    if (editor != current && editor->GetUIActiveObject().FindElement(IID_LYRIUIActivate) == object) return 1;
  }
  return 0;
}
