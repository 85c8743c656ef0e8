#include "LYRFrmActivateHeader.h"

#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRCatalogs.h"
#include "LYRCmdRep.h"
#include "LYRCommand.h"
#include "LYRCSO.h"
#include "LYRDialog.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"

LYR_DEFINE_CLASS(LYRFrmActivateHeader, LYRCommandHeaderWithCSO)

LYRFrmActivateHeader::LYRFrmActivateHeader(const LYRString& id)
    : LYRCommandHeaderWithCSO(id, "LYRVurUvidarovav", "LYRFrmActivateCommand", nullptr, 1) {
  Init();
}
LYRFrmActivateHeader::LYRFrmActivateHeader(const LYRFrmActivateHeader& source) : LYRCommandHeaderWithCSO(source) { Init(); }

void LYRFrmActivateHeader::Init() {
  _editTitle = LYRMsgCatalog::BuildMessage(ClassName(), "LYRFrmActivateHeader.Edit.Title");
  _definitionTitle = LYRMsgCatalog::BuildMessage(ClassName(), "LYRFrmActivateHeader.Definition.Title");
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) {
    AddCallback(this, layout, LYRFrmEditor::UIACTIVEOBJECT_CHANGED(), &LYRFrmActivateHeader::UIActiveObjectChanged);
  }
  LYRFrmActivateHeader::CheckCSO(GetSelection());
}

void LYRFrmActivateHeader::UIActiveObjectChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (GetEditor() && GetEditor() == LYRFrmEditor::GetCurrentEditor()) CheckCSO(GetSelection());
}

// The deepest object of the selected path that can be entered or edited.
void LYRFrmActivateHeader::CheckCSO(LYRCSO* selectionOrNull) {
  _path = nullptr;
  _activable = false;
  _actionName = "";
  const LYRHandle<LYRPathElement> selected =
      selectionOrNull && selectionOrNull->GetSize() == 1 ? selectionOrNull->GetElement(1) : nullptr;
  for (int i = selected ? selected->GetSize() : 0; i > 0 && !_path; --i) {
    const bool activable = bool(LYRIUIActivate_var((*selected.Get())[i]));
    if (!activable && !LYRIEdit_var((*selected.Get())[i])) continue;
    _actionName = activable ? _editTitle : _definitionTitle;
    _path = LYRNew<LYRPathElement>();
    for (int above = 1; above <= i; ++above) _path->AddChildElement((*selected.Get())[above]);
  }
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  _activable = _path && !(editor && editor->GetUIActiveObject().GetLeaf() == _path->GetLeaf());
  SetSelectionFits(_activable);
}

LYRCommand* LYRFrmActivateHeader::StartCommand() {
  if (!IsAvailable()) {
    Announce(GetSharedCommandFailedEvt());
    return nullptr;
  }
  if (_actionName == _editTitle) _activable = false;  // the object is being entered
  LYRCommand* command = ExecuteCommand();
  Announce(GetSharedCommandStartedEvt());
  AddCallback(this, command, LYRCommand::Delete(), &LYRFrmActivateHeader::DeleteCB);
  return nullptr;
}

LYRCmdRep* LYRFrmActivateHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = LYRCommandHeaderWithCSO::CreateMenuRep(starter, parent);
  LYRDialog* item = rep ? rep->GetDialog() : nullptr;
  if (item) item->SetTitle(_actionName.IsEmpty() ? _editTitle : _actionName);
  return rep;
}

void LYRFrmActivateHeader::DeleteCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  Announce(GetSharedDeleteEvt());
}
