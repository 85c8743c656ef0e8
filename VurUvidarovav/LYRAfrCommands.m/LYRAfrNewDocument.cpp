/*
 * Makes a document of the given type, finds its editor and shows it in a window. The document
 * makes the window itself if it answers LYRIDocumentEdit, otherwise the editor does. Only a
 * document that cannot be made counts as a failure and returns 1; a missing editor, missing menus
 * or a missing workshop is reported on stderr, and the result stays 0.
 */
#include "LYRAfrNewDocument.h"

#include <cstdio>

#include "Dravo.h"
#include "LYRActiveObject.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmEditor.h"
#include "LYRFrmWindow.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRAfrNewDocument, LYRCommand)
LYR_CREATOR(LYRAfrNewDocument, LYRString*)

LYRAfrNewDocument::LYRAfrNewDocument(LYRString* documentTypeOrNull)
    : LYRCommand(nullptr, "LYRAfrNewDocument", LYRCommandShared), _documentType(documentTypeOrNull ? *documentTypeOrNull : "") {}

// Tells the author of a document type what is wrong with it.
static void Report(const LYRString& type, const char* problem) {
  std::fprintf(stderr, "Documents of the type %s %s\n", type.CastToCharPtr(), problem);
}

LYRStatusChangeRC LYRAfrNewDocument::Activate(LYRCommand*, LYRNotification*) {
  // Asked for first, so that it holds for each return below; being delayed, it leaves the members
  // usable until then.
  RequestDelayedDestruction();
  // The component that holds the documents of that type, where an add-on brings one.
  const auto container = LYRBaseUnknown_var::Adopt(
      LYRCreateExternalObject(_documentType == "CSModel" ? "CSModelCont" : "ZOKSysGeomCont", "", nullptr));

  LYRDocument* document = nullptr;
  if (FAILED(LYRDocumentServices::New(_documentType, document)) || !document) {
    Report(_documentType, "cannot be made. Is the class an LYRDocument, and has it a line LYR_CREATOR(...)?");
    Dravo::NoteFailure();
    return 1;
  }
  LYRFrmEditor* editor = nullptr;
  if (LYRIEditor_var answers = document) editor = answers->GetEditor();
  if (!editor) Report(_documentType, "have no editor. Does an extension of the class answer LYRIEditor?");
  LYRFrmWindow* window = nullptr;
  if (LYRIDocumentEdit_var edit = document) {
    window = edit->CreateDefaultWindow(editor);
  } else if (editor) {
    window = editor->CreateDefaultWindow();
  }
  LYRFrmLayout::ShowNewWindow(window);
  if (!editor) return 0;
  const LYRPathElement path = editor->GetActivePath();
  // The menus may come from the document or from an element of the active path. The workshop is
  // tested only when one of them is found, so at most one of the two reports appears.
  if (!LYRIUIActivate_var(document) && !path.FindElement(IID_LYRIUIActivate))
    Report(_documentType, "have no menus and toolbars. Does the class, or its root, answer LYRIUIActivate?");
  else if (editor->InternalGetActiveObject()->GetWorkshopOf(path).IsEmpty())
    Report(_documentType, "cannot be saved or closed: they have no workshop. Does the class that edits them set _workshop?");
  return 0;
}
