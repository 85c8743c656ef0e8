#include "LYRAfrNewDocument.h"

#include "LYRAfrObjectInterfaces.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmEditor.h"
#include "LYRFrmWindow.h"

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
  LYRFrmWindow* window = nullptr;
  if (LYRIDocumentEdit_var edit = document) {
    window = edit->CreateDefaultWindow(editor);
  } else if (editor) {
    window = editor->CreateDefaultWindow();
  }
  LYRFrmLayout::ShowNewWindow(window);
  return 0;
}
