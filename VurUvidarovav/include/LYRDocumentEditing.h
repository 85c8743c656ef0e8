#pragma once

#include "LYRAfrObjectInterfaces.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRExtIUIActivate.h"
#include "LYRExtIWorkbenchTransition.h"
#include "LYRFrmEditor.h"

// Derive from this class so that documents of a type can be opened and edited: say in which workshop, and make the window.
// Without a workshop there are no commands, and nobody could save or close the document.
//   class TallyEditing : public LYRDocumentEditing {
//     LYR_CLASS(TallyEditing)
//    public:
//     TallyEditing() { _workshop = "TallyWorkshop"; }
//     LYRFrmWindow* MakeWindow(LYRFrmEditor* editor) override {
//       return new TallyWindow(static_cast<Tally*>(GetDocument()), editor);
//     }
//   };
//   LYR_DOCUMENT_EDITING(TallyEditing, Tally)
class LYRDocumentEditing : public LYRExtIUIActivate {
  LYR_CLASS(LYRDocumentEditing)
 public:
  LYRDocumentEditing() { _defaultCommand = "Select"; }
  LYRFrmEditor* GetEditor();  // one for all windows of the document. Makes it when there is none
  LYRFrmWindow* CreateDefaultWindow(LYRFrmEditor* editorOrNull);  // calls MakeWindow; null means GetEditor()
  LYRDocument* GetDocument() override { return static_cast<LYRDocument*>(GetImpl(0)); }
  void SetDocument(LYRDocument*) override {}

  // As in LYRIDocumentEdit.
  virtual void Activate() {}
  virtual void Deactivate() {}
  virtual void* MemoryDraw(unsigned short /*format*/, int /*width*/, int /*height*/) { return nullptr; }
  // What is active when the document is first edited. Empty: the document itself.
  virtual const LYRPathElement& GetActivePath() { return LYRPathElement::GetEmptyPath(); }

 protected:
  virtual LYRFrmWindow* MakeWindow(LYRFrmEditor* editor) = 0;    // answers a new window. The caller makes it the current one
  LYRFrmEditor* GetOpenEditor() const { return _editor.Get(); }  // null: there is none now

 private:
  void EditorClosed(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
  LYRWeak<LYRFrmEditor> _editor;
};

template <class T>
struct LYRTie<LYRIEditor, T> : LYRTieTo<LYRIEditor, T> {
  LYRFrmEditor* GetEditor() override { return this->Impl()->GetEditor(); }
};
template <class T>
struct LYRTie<LYRIDocumentEdit, T> : LYRTieTo<LYRIDocumentEdit, T> {
  void Activate() override { this->Impl()->Activate(); }
  void Deactivate() override { this->Impl()->Deactivate(); }
  LYRFrmWindow* CreateDefaultWindow(LYRFrmEditor* editor) override { return this->Impl()->CreateDefaultWindow(editor); }
  void* MemoryDraw(unsigned short format, int width, int height) override {
    return this->Impl()->MemoryDraw(format, width, height);
  }
  const LYRPathElement& GetActivePath() override { return this->Impl()->GetActivePath(); }
};

// For the commands of a document type: the document that the user works on. Null when it is no T, or none is open.
template <class T>
T* LYRGetCurrentDocument() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  return editor ? LYRSysDynamicCast<T>(editor->GetDocument()) : nullptr;
}

// Stands in the source file. X derives from LYRDocumentEditing; Document is the class of the documents.
#define LYR_DOCUMENT_EDITING(X, Document)                \
  LYR_DEFINE_EXTENSION(X, LYRDocumentEditing, #Document) \
  LYR_ADAPTER(LYRIEditor, X)                             \
  LYR_ADAPTER(LYRIDocumentEdit, X)                       \
  LYR_ADAPTER(LYRIUIActivate, X)
