#include "LYRAfrNewDocument.h"

#include "LYRAfrObjectInterfaces.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRAfrNewDocument, LYRCommand)
LYR_CREATOR(LYRAfrNewDocument, LYRString*)

LYRAfrNewDocument::LYRAfrNewDocument(LYRString* documentTypeOrNull)
    : LYRCommand(nullptr, "LYRAfrNewDocument", LYRCommandShared), _documentType(documentTypeOrNull ? *documentTypeOrNull : "") {}

LYRStatusChangeRC LYRAfrNewDocument::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  // The component that holds the documents of that type, where an add-on brings one.
  const auto container = LYRBaseUnknown_var::Adopt(
      LYRCreateExternalObject(_documentType == "CSModel" ? "CSModelCont" : "ZOKSysGeomCont", "", nullptr));

  LYRDocument* document = nullptr;
  if (FAILED(LYRDocumentServices::New(_documentType, document)) || !document) return 1;
  if (LYRInit_var init = document) init->Init(1);
  LYRFrmEditor* editor = nullptr;
  if (LYRIEditor_var answers = document) editor = answers->GetEditor();
  if (LYRIDocumentEdit_var edit = document) {
    edit->CreateDefaultWindow(editor);
  } else if (editor) {
    editor->CreateDefaultWindow();
  }
  if (editor && editor != LYRFrmEditor::GetCurrentEditor()) editor->ActivateByWindow();  // its type need not care
  return 0;
}
