#include "LYRCommandHeaderWithEditor.h"

#include "LYRAfrObjectInterfaces.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRCommandHeaderWithEditor, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRCommandHeaderForSave, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRCommandHeaderForInsert, LYRCommandHeader)

namespace {

void MakeAvailable(LYRCommandHeader& header, bool available) {
  if (available) {
    header.BecomeAvailable();
  } else {
    header.BecomeUnavailable();
  }
}

bool HasCurrentDocument() { return LYRFrmLayout::GetCurrentLayout() && LYRFrmEditor::GetCurrentEditor(); }

}  // namespace

LYRCommandHeaderWithEditor::LYRCommandHeaderWithEditor(const LYRCommandHeaderWithEditor& source) : LYRCommandHeader(source) {
  LYRCommandHeaderWithEditor::CheckEditor();
}
void LYRCommandHeaderWithEditor::CheckEditor() { MakeAvailable(*this, HasCurrentDocument()); }

LYRCommandHeaderForSave::LYRCommandHeaderForSave(const LYRString& id, const LYRString& library, const LYRString& className,
                                                 void* argument)
    : LYRCommandHeader(id, library, className, argument, 1) {
  LYRCommandHeaderForSave::CheckAvailability();
}
LYRCommandHeaderForSave::LYRCommandHeaderForSave(const LYRCommandHeaderForSave& source) : LYRCommandHeader(source) {
  LYRCommandHeaderForSave::CheckAvailability();
}
void LYRCommandHeaderForSave::CheckAvailability() {
  const bool needsFile = LYRString("FileSaveAs") == GetID();  // a document in a container has none, and stays there
  MakeAvailable(*this, HasCurrentDocument() && !(needsFile && LYRFrmEditor::GetCurrentEditor()->IsOleEmbedded()));
}

LYRCommandHeaderForInsert::LYRCommandHeaderForInsert(const LYRString& id, const LYRString& library, const LYRString& className,
                                                     void* argument, LYRFrmState state)
    : LYRCommandHeader(id, library, className, argument, state) {
  LYRCommandHeaderForInsert::CheckAvailability();
}
LYRCommandHeaderForInsert::LYRCommandHeaderForInsert(const LYRCommandHeaderForInsert& source) : LYRCommandHeader(source) {
  LYRCommandHeaderForInsert::CheckAvailability();
}
void LYRCommandHeaderForInsert::CheckAvailability() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  MakeAvailable(*this, editor && LYRIOleInsertion_var(editor->GetUIActiveObject().GetLeaf()));
}
