// Cut, Copy, Paste and Delete, which the document does with its selection, and the way out of a stacked object.
#include <algorithm>

#include "LYRActiveObject.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCSO.h"
#include "LYRDataObject.h"
#include "LYRDocument.h"
#include "LYRFrmEditor.h"
#include "LYRISelectionEditing.h"
#include "LYRPasteHeader.h"
#include "LYRUndoStep.h"

namespace {

HRESULT Copy(LYRISelectionEditing& document) {
  LYRString text;
  if (FAILED(document.CopySelection(text))) return E_FAIL;
  const auto data = LYRNew<LYRDataObject>();
  data->SetData(LYRPasteHeader::kFormat, text);
  LYRSetClipboard(data.Get());
  return S_OK;
}

// Deletes the selected objects and takes them out of the selection. Some documents do the latter themselves, and may have
// selected others.
HRESULT DeleteSelected(LYRISelectionEditing& document) {
  const LYRHandle<LYRCSO> selection = LYRFrmEditor::GetCurrentEditor()->GetCSO();  // a subscriber may close the editor
  std::vector<LYRBaseUnknown_var> deleted(selection->begin(), selection->end());
  if (FAILED(document.DeleteSelection())) return E_FAIL;
  std::ranges::sort(deleted, {}, &LYRBaseUnknown_var::Get);
  LYRSO leaving;
  for (const LYRBaseUnknown_var& element : *selection.Get())
    if (std::ranges::binary_search(deleted, element.Get(), {}, &LYRBaseUnknown_var::Get)) leaving.AddElement(element.Get());
  selection->AddSO(&leaving, LYRCSO::Toggle);
  return S_OK;
}

HRESULT Cut(LYRISelectionEditing& document) { return FAILED(Copy(document)) ? E_FAIL : DeleteSelected(document); }

HRESULT Paste(LYRISelectionEditing& document) {
  LYRString text;
  return FAILED(LYRGetClipboard()->GetData(LYRPasteHeader::kFormat, text)) ? E_FAIL : document.PasteText(text);
}

class LYREditSelectionCmd : public LYRCommand {
  LYR_CLASS(LYREditSelectionCmd)
 public:
  explicit LYREditSelectionCmd(LYRString* action) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    static constexpr struct {
      const char* name;
      HRESULT (*run)(LYRISelectionEditing& document);
    } kActions[] = {{"Cut", &Cut}, {"Copy", &Copy}, {"Paste", &Paste}, {"Delete", &DeleteSelected}};
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    const LYRHandle<LYRISelectionEditing> document = editor ? editor->GetDocument() : nullptr;
    const LYRUnicodeString name = action ? LYRUnicodeString(*action) : LYRUnicodeString();
    const auto known = std::ranges::find_if(kActions, [&](const auto& each) { return name == each.name; });
    if (known == std::end(kActions)) {
      Tell(LYRMsgCatalog::BuildMessage("AppCommands", "NoCommand", &name, 1, name));
      return;
    }
    const LYRUndoStep step(LYRMsgCatalog::BuildMessage("AppCommands", "AppCommands." + *action + ".Title"));
    if (!document || FAILED(known->run(*document.Get()))) Tell(LYRMsgCatalog::BuildMessage("AppCommands", *action + ".Nothing"));
  }

 private:
  static void Tell(const LYRUnicodeString& text) {
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information, text);
  }
};
LYR_DEFINE_CLASS(LYREditSelectionCmd, LYRCommand)
LYR_CREATOR(LYREditSelectionCmd, LYRString*)

class LYRLeaveEditStateCmd : public LYRCommand {  // back from an object that is edited on top of another one
  LYR_CLASS(LYRLeaveEditStateCmd)
 public:
  LYRLeaveEditStateCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    if (editor && editor->InternalGetActiveObject()) editor->InternalGetActiveObject()->UnstackObject();
  }
};
LYR_DEFINE_CLASS(LYRLeaveEditStateCmd, LYRCommand)
LYR_CREATOR(LYRLeaveEditStateCmd)

}  // namespace
