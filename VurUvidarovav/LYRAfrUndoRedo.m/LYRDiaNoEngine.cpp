/*
 * Ties one editor to the undo history of the session. The constructor creates one of two
 * activation managers and makes the engine known to LYRAfrUIUndoRedoManager; End releases what the
 * engine holds, and the destructor takes it out of that list. CheckFirstTransaction registers the
 * object in which the user works and sets _registered, after which OpenFirstTransaction does
 * nothing.
 */
#include "LYRDiaNoEngine.h"

#include "LYRAfrUIActivationUndoRedoManager.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRDocument.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRIAlias.h"
#include "LYRPathElement.h"
#include "LYRUIActiveUndoManager.h"

LYR_DEFINE_CLASS(LYRDiaNoEngine, LYRBaseUnknown)

LYRDiaNoEngine::LYRDiaNoEngine(LYRFrmEditor* editor) : _editor(editor) {
  // Just one of the two managers is created, so at least one of the two getters answers null, and
  // after End both do. Callers have to test for it.
  if (LYRAfrIsOldUIActivationManagementActive()) {
    _oldActivation = LYRNew<LYRUIActiveUndoManager>(editor);
  } else {
    _activation = LYRNew<LYRAfrUIActivationUndoRedoManager>(editor);
  }
  LYRAfrUIUndoRedoManager::AddDiaNoEngine(this);
}

LYRDiaNoEngine::~LYRDiaNoEngine() { LYRAfrUIUndoRedoManager::RemoveDiaNoEngine(this); }

void LYRDiaNoEngine::End() {
  while (LYRAfrRemoveFromUndoRedoManagement(this) == S_OK) continue;  // all that were added with the engine as their client
  _activation = nullptr;
  _oldActivation = nullptr;
}

LYRAfrUIActivationUndoRedoManager* LYRDiaNoEngine::GetUIActivationUndoRedoManager() const { return _activation.Get(); }
LYRUIActiveUndoManager* LYRDiaNoEngine::GetUIActiveUndoRedoManager() const { return _oldActivation.Get(); }

LYRDiaNoEngine* LYRDiaNoEngine::GetNoEngine() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  return editor ? editor->GetNoEngine() : nullptr;
}

void LYRDiaNoEngine::DispatchNotification(LYRNotification* notification) {
  if (notification) Announce(notification);
}

// Lets the outermost active object take part in undo, or the document where none is active. In practice both are the same.
void LYRDiaNoEngine::CheckFirstTransaction() {
  // _registered is set only once an object was found, so a call that comes too early can be
  // repeated.
  LYRFrmEditor* editor = _registered ? nullptr : _editor.Get();
  if (!editor) return;
  LYRBaseUnknown* outermost = editor->GetUIActiveObject()[1];
  if (!outermost && editor == LYRFrmEditor::GetCurrentEditor()) outermost = editor->GetDocument();
  if (!outermost) return;
  _registered = true;
  LYRAfrAddToUndoRedoManagement(outermost, GetDocumentName(), 1, 1);
}

void LYRDiaNoEngine::OpenFirstTransaction() {
  if (!_registered) NewTransaction("LYRDiaNoEngine::OpenFirstTransaction", 0);
}

LYRUnicodeString LYRDiaNoEngine::GetDocumentName() {
  LYRFrmEditor* editor = _editor.Get();
  LYRUnicodeString name;
  if (!editor) return name;
  LYRPathElement path = editor->GetUIActiveObject();
  if (!path.GetSize() && editor->GetDocument()) path.AddChildElement(editor->GetDocument());
  // Goes from the outermost object inwards and takes the name from the first one that has an
  // alias. If none has, the name stays empty.
  for (int i = 1; i <= path.GetSize(); ++i) {
    const LYRIAlias_var named = path[i];
    if (!named) continue;
    named->GetAlias(name);
    break;
  }
  if (name != "Drawing") return name;  // every drawing has this alias
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  return window ? window->GetBaseName() : LYRUnicodeString();
}

int LYRDiaNoEngine::NewTransaction(const LYRUnicodeString& title, unsigned char forced) {
  OmbUndoRedoContext context;
  return LYRAfrUIUndoRedoManager::NewTransaction(title, context, forced, 1);
}
