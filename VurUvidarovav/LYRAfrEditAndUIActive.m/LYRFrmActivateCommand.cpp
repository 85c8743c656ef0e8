/*
 * Enters the single selected object or starts the command that edits it; a second command leaves
 * the UI-active object. The first one has the editor activate the selected path and compares the
 * active object before and after. If it changed, at most the selection is adjusted. If not, the
 * nearest editable object up the path goes to Edit, or a message tells that there is none. Both
 * commands request their own destruction first, so that every early return still ends them.
 */
#include "LYRFrmActivateCommand.h"

#include <algorithm>

#include "LYRAfrAvailabilityMode.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRCreation.h"
#include "LYRCSO.h"
#include "LYRExtIEdit.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmContext.h"
#include "LYRFrmDialogs.h"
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

namespace {

// What edits the object: an extension of the current workbench, else one of the object itself. Null: nothing does.
LYRIEdit_var FindEdit(LYRBaseUnknown* object) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  const LYRCmdWorkbench* workbench = context ? context->GetWorkbench() : nullptr;
  LYRIEdit_var edit;
  // The extension is found by class and workbench name joined with an underscore: an object of
  // class Pad in workbench Sketch gives "Pad_Sketch".
  if (workbench) edit = LYRExtensionOf<LYRIEdit>(LYRString(object->IsA()) + "_" + workbench->GetName());
  return edit ? edit : LYRIEdit_var(object);
}

// True when no mode of the application restricts the commands. Scales, plans and Offline do not count.
bool IsWorkshopFree() {
  typedef LYRAfrAvailabilityMode Mode;
  constexpr unsigned kHarmless =
      Mode::SmallScale | Mode::LargeScale | Mode::Offline | Mode::ExtraLargeScale | Mode::LocationPlanView | Mode::SchematicView;
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  const LYRCmdWorkshop* workshop = context ? context->GetWorkshop() : nullptr;
  if (context && !workshop) workshop = LYRCmdWorkshop::GetGlobal();
  // Once the harmless bits are forced to 1, every bit must be 1 except Normal and CommandSet,
  // which must be 0. With 8 bits, harmless 11000000 and those two 00000011, the target is
  // 11111100: status 00111100 passes, while 00110100 gives 11110100 and fails.
  return workshop && (workshop->GetAvailabilitiesStatus() | kHarmless) == ~(Mode::Normal | Mode::CommandSet);
}

void TellThatNothingCanBeEdited() {
  LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument();
  if (!window) return;
  const auto text = [](const char* key) { return LYRMsgCatalog::BuildMessage(LYRFrmActivateCommand::ClassName(), key); };
  auto* box = new LYRFrmNotify(window, "EditProblem");
  box->DisplayBlocked(text("EditionWarningText"), text("EditionWarningTitle"));
  box->RequestDelayedDestruction();
}

// Selects the edited object, in place of a face or edge of it.
void SelectInstead(LYRCSO& selection, LYRPathElement* path) {
  while (selection.Locate(path)) selection.RemoveElement(path, 0);
  // The loop above first takes out the path as often as it is found, so that it is not in the
  // selection twice.
  selection.AddElement(path, 1);
}

}  // namespace

// Enters the selected object. One that cannot be entered, or is the active one already, is edited by a command.
LYRStatusChangeRC LYRFrmActivateCommand::Activate(LYRCommand*, LYRNotification*) {
  constexpr HRESULT kEntered[] = {S_OK, -4, -1111};
  RequestDelayedDestruction();
  const LYRHandle<LYRFrmEditor> editor = LYRFrmEditor::GetCurrentEditor();
  const LYRHandle<LYRCSO> selection = editor ? editor->GetCSO() : nullptr;
  if (!selection || selection->GetSize() != 1) return 0;
  const LYRHandle<LYRPathElement> path = static_cast<LYRBaseUnknown*>(selection->GetElement(1));
  if (!path) return 0;
  const LYRHandle<LYRPathElement> entered = path->GetSubPath("LYRIUIActivate");
  // The object gets the path itself, not a copy, so the steps below use whatever it makes of it.
  if (const LYRIUIActivate_var activable = entered->GetLeaf()) activable->ChangePathToActivate(path.Get());

  // Must be read before SetActivePath: only the comparison with the object active afterwards tells
  // whether something was entered.
  const LYRBaseUnknown_var before = editor->GetUIActiveObject().GetLeaf();
  if (!before) return 0;
  const HRESULT result = editor->SetActivePath(path.Get(), 1);
  const LYRBaseUnknown_var active = editor->GetUIActiveObject().GetLeaf();
  static LYRTrace trace("CTXMENU");
  trace.Print("LYRFrmActivateCommand: SetActivePath answers %d, active is %s\n", int(result), active ? active->IsA() : "nothing");
  if (!active || std::find(std::begin(kEntered), std::end(kEntered), result) == std::end(kEntered)) return 0;

  LYRIEdit_var edit;
  int position = path->GetSize();
  // Climbs from the leaf to the first object with an edit, and no higher than the active object.
  // In Root/Part/Pad/Face with Part active, Face is tried at 4, then Pad at 3; if neither has an
  // edit, Part is the last one tried.
  for (; position > 0; --position) {
    edit = FindEdit((*path.Get())[position]);
    if (edit || (*path.Get())[position] == active.Get()) break;
  }
  if (active != before) {
    const LYRHandle<LYRPathElement> edited = edit ? path->GetSubPath("LYRIEdit") : nullptr;
    // The object at position is read only when an edit was found, which guarantees a position of
    // at least 1. Objects that can themselves be entered leave the selection alone.
    if (edited && edited->GetSize() && !LYRIUIActivate_var((*path.Get())[position]))
      SelectInstead(*selection.Get(), edited.Get());
  } else if (edit) {
    Edit(*editor.Get(), *path.Get(), (*path.Get())[position], edit.Get());
  } else {
    TellThatNothingCanBeEdited();
  }
  return 0;
}

void LYRFrmActivateCommand::Edit(LYRFrmEditor& editor, LYRPathElement& path, LYRBaseUnknown* object, LYRIEdit* edit) {
  LYRFrmAbendInfo::Get()->SetEntering("Edition", path);
  const LYRIEditVeto_var veto = object;
  // A veto interface on the object decides alone; the modes of the workshop count only for objects
  // without one.
  if (veto ? !veto->CanEdit(&path) : !IsWorkshopFree()) return;
  LYRCommand* command = edit->Activate(&path);
  if (!command) return;
  // An extension ends its edit together with the command, and the active path is then left as it
  // is.
  if (auto* extension = LYRSysDynamicCast<LYRExtIEdit>(edit)) return extension->DeactivateOnEnd(command);
  const LYRHandle<LYRPathElement> active = editor.GetActivePath().GetSubPath("LYRIUIActivate");
  // Applies the enterable part of the active path again when the edited path has another one: with
  // Root/A active and an object below Root/B edited, Root/A is set.
  if (active->GetSize() && !(*active.Get() == *path.GetSubPath("LYRIUIActivate").Get())) editor.SetActivePath(*active.Get());
}

LYRFrmDeactivateCommand::LYRFrmDeactivateCommand(int mode) : LYRCommand(nullptr, "DEACTIVE", mode) {}

LYRStatusChangeRC LYRFrmDeactivateCommand::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
  if (!editor) return 0;
  // Held by value, so the leaf is still at hand while UIDeactivate changes the state of the
  // editor.
  const LYRPathElement path = editor->GetUIActiveObject();
  const LYRInPlaceSite_var site = editor->GetDeactivationSite();
  if (!path[1] || !site || site == path[1]) return 0;  // the root is left with its document
  if (const LYRIUIActivate_var active = path.GetLeaf()) active->UIDeactivate();
  return 0;
}
