/*
 * Gives a document its editor and opens windows in it. The editor is made on the first request and
 * kept until the layout announces that it has closed.
 */
#include "LYRDocumentEditing.h"

#include "LYRFrmLayout.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"

LYR_DEFINE_CLASS(LYRDocumentEditing, LYRExtIUIActivate)

LYRFrmEditor* LYRDocumentEditing::GetEditor() {
  if (!_editor) {
    _editor = new LYRFrmObjectEditor(GetImpl(0));
    // The layout announces the end of other editors as well, so EditorClosed compares before it
    // lets go of this one.
    AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::EDITOR_CLOSE_ENDED(), &LYRDocumentEditing::EditorClosed);
  }
  return _editor.Get();
}

// A document that is opened again while its editor ends needs a new editor.
void LYRDocumentEditing::EditorClosed(LYRCallbackEvent, void* editor, LYRNotification*, void*, LYRCallback) {
  if (editor != _editor.Get()) return;
  _editor = nullptr;
  RemoveCallbacksOn(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::EDITOR_CLOSE_ENDED());
}

LYRFrmWindow* LYRDocumentEditing::CreateDefaultWindow(LYRFrmEditor* editorOrNull) {
  LYRFrmWindow* window = MakeWindow(editorOrNull ? editorOrNull : GetEditor());
  if (window) LYRFrmLayout::GetCurrentLayout()->SetCurrentWindow(window);
  return window;
}
