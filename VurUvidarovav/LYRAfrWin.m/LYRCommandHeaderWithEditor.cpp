/*
 * Switches command headers on and off by the state of the current editor and its document. One
 * kind needs a current layout and editor, the save kind also looks at embedding, and the insert
 * kind looks at the UI-active object. Each constructor runs its check at once, so a header starts
 * in the right state. The insert kind also subscribes to changes of the active object, while the
 * save-as header can be checked again through CheckSaveAs.
 */
#include "LYRCommandHeaderWithEditor.h"

#include "LYRAfrObjectInterfaces.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYROleDocument.h"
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

constexpr char kSaveAs[] = "FileSaveAs";

// True: the document is embedded in another one, and has no file.
bool IsKeptByContainer(const LYRFrmEditor& editor) { return editor.IsOleEmbedded() && !editor.GetOleDocument()->IsAbandoned(); }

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
  const bool needsFile = LYRString(kSaveAs) == GetID();
  // HasCurrentDocument must come first, as it guards the dereference of the current editor. In an
  // embedded document FileSaveAs becomes unavailable, while any other id with this class stays
  // available.
  MakeAvailable(*this, HasCurrentDocument() && !(needsFile && IsKeptByContainer(*LYRFrmEditor::GetCurrentEditor())));
}
void LYRCommandHeaderForSave::CheckSaveAs() {
  // The cast also covers a list without such a header or with one of another class: then nothing
  // is checked.
  if (auto* header = LYRSysDynamicCast<LYRCommandHeaderForSave>(LYRCommandHeader::GetHeaderFromList(kSaveAs, 0)))
    header->CheckAvailability();
}

LYRCommandHeaderForInsert::LYRCommandHeaderForInsert(const LYRString& id, const LYRString& library, const LYRString& className,
                                                     void* argument, LYRFrmState state)
    : LYRCommandHeader(id, library, className, argument, state) {
  FollowActiveObject();
}
LYRCommandHeaderForInsert::LYRCommandHeaderForInsert(const LYRCommandHeaderForInsert& source) : LYRCommandHeader(source) {
  FollowActiveObject();
}
// The object of a new document is entered after this header was made.
void LYRCommandHeaderForInsert::FollowActiveObject() {
  LYRCommandHeaderForInsert::CheckAvailability();
  AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::UIACTIVEOBJECT_CHANGED(),
              &LYRCommandHeaderForInsert::ActiveObjectChanged);
}
void LYRCommandHeaderForInsert::ActiveObjectChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // The callback is set on the layout, not on one editor, so only a header whose own editor is
  // current reacts.
  if (GetEditor() == LYRFrmEditor::GetCurrentEditor()) CheckAvailability();
}
void LYRCommandHeaderForInsert::CheckAvailability() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  // The conversion to the interface handle is the test: the header is available when the leaf of
  // the UI-active path yields LYRIOleInsertion.
  MakeAvailable(*this, editor && LYRIOleInsertion_var(editor->GetUIActiveObject().GetLeaf()));
}
