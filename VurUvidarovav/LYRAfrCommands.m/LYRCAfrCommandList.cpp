/*
 * Shows the commands that LYRListedCommands collects in a dialog and announces those that the user
 * picks. The constructor fills the dialog and registers this command as its controller; from then
 * on the dialog's events arrive in ComponentAction. A change of the selection only updates
 * _selected, and Apply or OK sends that list out as a notification. OK, Cancel and closing the
 * panel also end the command.
 */
#include "LYRCAfrCommandList.h"

#include <utility>

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrNotifications.h"
#include "LYRAfrPropertyBundle.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommandHeader.h"
#include "LYRListedCommands.h"

LYR_DEFINE_CLASS(LYRCAfrCommandList, LYRCommand)
LYR_CREATOR(LYRCAfrCommandList)
LYR_ADAPTER(LYRICAfrComponentController, LYRCAfrCommandList)

static constexpr char kDialog[] = "LYRCAfrCommandListInDialog";

static LYRHandle<LYRAfrPropertyBundle> Describe(LYRCommandHeader& header) {
  const auto row = LYRNew<LYRAfrPropertyBundle>();
  row->PutLYRString("HeaderId", header.GetID());
  row->PutLYRUnicodeString("DisplayName", header.GetTitle());
  row->PutLYRUnicodeString("IconDisplayName", header.GetIconName(0));
  row->PutLYRUnicodeString("HeaderAccel", header.GetAccelerator());
  row->PutLYRUnicodeString("Tooltip", header.GetDialogLongHelp());
  return row;
}

LYRCAfrCommandList::LYRCAfrCommandList() : LYRCommand(nullptr, "CAfrCommandList"), _shown(LYRListedCommands::Collect(0)) {
  if (!_shown.Size()) return;
  const LYRBaseUnknown_var former = LYRCAfrComponentServices::LYRCAfrGetComponent(kDialog);
  // The event reaches the old list as its Cancel button would. Its ComponentAction then gives up
  // the dialog, and the name kDialog is free for the new one.
  if (former) LYRCAfrComponentServices::SendAction(former.Get(), "RejectButtonClicked");  // there is one at a time
  const auto dialog = LYRCAfrComponentServices::LYRCAfrInstantiateComponent("LYRCAfrCommandList.xml", kDialog, kDialog);
  const LYRICAfrList_var list = dialog ? LYRBaseUnknown_var(dialog->GetElement("LYRCAfrCommandList")) : nullptr;
  if (!list) return;
  // From here on CloseDialog has a dialog to delete.
  _hasDialog = true;
  dialog->RegisterController(LYRICAfrComponentController_var(this).Get());
  list->RemoveAll();
  // Item IDs count from 1, as the positions in _shown do, so ReadSelection can use a position of
  // the list as an index.
  for (int i = 1; i <= _shown.Size(); ++i)
    list->AddItem(LYRString::BuildFromNum(i), Describe(*LYRCommandHeader::GetHeaderFromList(_shown[i], 0)).Get());
  list->EndAdd(true);
  if (const LYRAfrCommandHeaderArg* buttons = LYRAfrGetArguments().Find("DialogButtons")) {
    LYRUnicodeString names;
    LYRUnbox(buttons->GetValue(), names);
    const auto properties = LYRNew<LYRAfrPropertyBundle>();
    properties->PutLYRString("DialogButtons", LYRString(names));
    properties->FillProperties(dialog->GetImpl(0));
  }
  dialog->SetVisibility(1);
  dialog->SetViewParent(nullptr);
}

HRESULT LYRCAfrCommandList::ComponentAction(LYRCAfrComponentControllerArg* argument) {
  if (!argument) return E_FAIL;
  const LYRString& event = argument->GetEventID();
  if (event == "SelectionChanged") return ReadSelection(argument->GetComponent());
  // OK does two things: it announces the selection here and closes the dialog below. Apply only
  // announces it, and the dialog stays open.
  if (event == "ApplyButtonClicked" || event == "AcceptButtonClicked") TellSelection();
  if (event == "AcceptButtonClicked" || event == "RejectButtonClicked" || event == "PanelClosed") {
    // The destruction is only requested, because this method and CloseDialog still work on the
    // object.
    RequestDelayedDestruction();
    return CloseDialog();
  }
  return S_OK;
}

HRESULT LYRCAfrCommandList::ReadSelection(const LYRBaseUnknown_var& component) {
  const LYRICAfrList_var list = component;
  if (!list) return E_NOINTERFACE;
  LYRRawCollint positions;
  const HRESULT answer = list->GetSelection(positions);
  // Emptied first, so that commands which are no longer selected do not stay. With 5 commands
  // shown, the positions 2 and 9 leave just _shown[2].
  _selected = {};
  for (const int position : positions)
    if (position >= 1 && position <= _shown.Size()) _selected.Append(_shown[position]);
  return answer;
}

void LYRCAfrCommandList::TellSelection() {
  if (!_selected.Size()) return;
  const auto chosen = LYRNew<LYRAfrListOfStringNotification>();
  chosen->strings = _selected;
  Announce(chosen.Get());
}

// Deletes the dialog only once: when this command dies, a newer list may use the same name.
HRESULT LYRCAfrCommandList::CloseDialog() {
  return std::exchange(_hasDialog, false) ? LYRCAfrComponentServices::LYRCAfrDeleteComponent(kDialog) : S_OK;
}

// Covers a death that no event of the dialog has caused. After OK or Cancel the flag is already
// false, and CloseDialog does nothing.
int LYRCAfrCommandList::LogicalDeath() {
  CloseDialog();
  return LYRCommand::LogicalDeath();
}
