/*
 * Edits one object by passing activation, windows and drawing on to its LYRIDocumentEdit
 * interface, where it has one. Activate leaves the former editor, makes this one current and then
 * looks for an active path, first from the object and then from a fallback. Without the interface,
 * windows and drawings are null.
 */
#include "LYRFrmObjectEditor.h"

#include "LYRActiveObject.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUILevelManager.h"
#include "LYRDiaNoEngine.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmContext.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRFrmObjectEditor, LYRFrmEditor)

LYRFrmObjectEditor::LYRFrmObjectEditor(LYRBaseUnknown* object)
    : LYRFrmEditor(LYRSysDynamicCast<LYRDocument>(object)), _object(object) {
  // The base class received a null document if the object is not a LYRDocument, so the contents
  // are set separately.
  SetEditedContents(object);
  InternalGetActiveObject()->SetDefaultUIActivationSite(object);
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) return;
  // Close makes the matching call with 1.
  if (LYRInit_var init = static_cast<LYRBaseUnknown*>(this)) init->Init(0);
}

void LYRFrmObjectEditor::Activate() {
  LYRFrmEditor* former = GetCurrentEditor();
  if (former == this) return;
  // The former editor is left, this one becomes current, and then its objects become active: subscribers hear of one change.
  const LYRFrmContext::Hold oneChange(LYRFrmContext::GetContext());
  if (former) former->Deactivate();
  SetCurrentEditor(this);
  const LYRIDocumentEdit_var edit = _object.Get();
  if (edit) edit->Activate();
  // The object may have set a path while it was activated; that path is kept.
  if (GetActivePath().GetSize() > 0 || !_object) return;

  SetUIActiveObject(LYRPathElement(_object.Get()));
  const LYRPathElement path = edit ? edit->GetActivePath() : LYRPathElement();
  // A path without an element that can be UI active is ignored, and the object itself stays the
  // choice made above.
  if (path.FindElement(IID_LYRIUIActivate)) SetActivePath(path);
  // With nothing UI active, the first transaction is opened here.
  if (GetUIActiveObject().GetSize() == 0 && GetNoEngine()) GetNoEngine()->OpenFirstTransaction();
}

void LYRFrmObjectEditor::Deactivate() {
  if (const LYRIDocumentEdit_var edit = _object.Get()) edit->Deactivate();
  SetCurrentEditor(nullptr);
}

LYRFrmWindow* LYRFrmObjectEditor::CreateDefaultWindow() {
  const LYRIDocumentEdit_var edit = _object.Get();
  return edit ? edit->CreateDefaultWindow(this) : nullptr;
}

void* LYRFrmObjectEditor::MemoryDraw(unsigned short format, int width, int height) {
  const LYRIDocumentEdit_var edit = _object.Get();
  return edit ? edit->MemoryDraw(format, width, height) : nullptr;
}

// A menu from LYRIContextualMenu takes precedence. If that fails or gives null, the menu of the
// active object is used.
LYRCmdContainer* LYRFrmObjectEditor::GetContextualMenu() {
  const LYRIUIActivate_var active = GetUIActiveObject().Search<LYRIUIActivate>();
  const LYRIContextualMenu_var own = active;
  LYRCmdContainer* menu = nullptr;
  if (own && own->GetContextualMenu(menu) == S_OK && menu) return menu;
  return active ? active->GetContextualMenu() : nullptr;
}

LYRCmdContainer* LYRFrmObjectEditor::GetDefaultContextualMenu() { return LYRFrmEditor::GetContextualMenu(); }
