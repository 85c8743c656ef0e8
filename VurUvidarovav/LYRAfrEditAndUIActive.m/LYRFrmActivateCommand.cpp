#include "LYRFrmActivateCommand.h"

#include "LYRAfrObjectInterfaces.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRFrmActivateCommand, LYRCommand)
LYR_CREATOR(LYRFrmActivateCommand)
LYR_DEFINE_CLASS(LYRFrmDeactivateCommand, LYRCommand)
LYR_CREATOR(LYRFrmDeactivateCommand)

LYRFrmActivateCommand::LYRFrmActivateCommand() : LYRCommand(nullptr, "", LYRCommandExclusive) {
  LYRFrmActivateCommandIsActive = 1;
}
LYRFrmActivateCommand::~LYRFrmActivateCommand() { LYRFrmActivateCommandIsActive = 0; }

LYRStatusChangeRC LYRFrmActivateCommand::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const LYRCSO* selection = editor ? editor->GetCSO() : nullptr;
  if (!selection || selection->GetSize() != 1) return 0;
  const LYRHandle<LYRPathElement> path = static_cast<LYRBaseUnknown*>(selection->GetElement(1));
  if (!path) return 0;
  if (const LYRIUIActivate_var activable = path->Search<LYRIUIActivate>()) activable->ChangePathToActivate(path.Get());
  editor->SetActivePath(path.Get(), 1);
  return 0;
}

LYRFrmDeactivateCommand::LYRFrmDeactivateCommand(int mode) : LYRCommand(nullptr, "DEACTIVE", mode) {}

LYRStatusChangeRC LYRFrmDeactivateCommand::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return 0;
  const LYRPathElement path = editor->GetUIActiveObject();
  const LYRInPlaceSite_var site = editor->GetDeactivationSite();
  if (!path[1] || !site || site == path[1]) return 0;  // the root is left with its document
  if (const LYRIUIActivate_var active = path.GetLeaf()) active->UIDeactivate();
  return 0;
}
