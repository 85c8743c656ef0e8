/*
 * Builds radio headers whose items are other command headers, known by their IDs. Each item
 * borrows its title, help texts and icons from the header it names, takes its sensitivity from
 * that header's availability, and starts that header when it is selected. The numbering of the ID
 * list and that of the texts and icons kept by the base class must move together. The
 * visualisation variant also follows the availability of its items, and a free function turns such
 * a list into a container of starters.
 */
#include "LYRFrmRadioHeader.h"

#include <algorithm>

#include "LYRCmdContainer.h"
#include "LYRCmdRadioReps.h"
#include "LYRCmdStarter.h"
#include "LYRDialog.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation3DViewer.h"
#include "LYRViewHeaders.h"

LYR_DEFINE_CLASS(LYRFrmRadioHeader, LYRRadioHeader)
LYR_DEFINE_CLASS(LYRFrmNamedViewsRadioHeader, LYRRadioHeader)
LYR_DEFINE_CLASS(LYRVisuModeHeader, LYRFrmRadioHeader)

void LYRFrmRadioHeader::BeginItem(const LYRString& headerId) {
  const int selected = GetSelected();
  while (_items.Size()) RemoveItem(LYRString(_items[1]));
  // Emptying the list moves the selection down, so the saved number is put back. It may lie beyond
  // the list until more items are added; GetSelectedHeader then answers an empty ID.
  SetSelectedNoNotif(selected, 0);
  AddItem(headerId);
}

void LYRFrmRadioHeader::AddItem(const LYRString& headerId) {
  LYRCommandHeader* header = GetHeaderFromList(headerId, 0);
  if (!IsListed(header)) return;
  const int item = _items.Append(headerId);
  SetSize(item);
  // An ID that gets past IsListed without a header still takes up a number, so later items keep
  // their places. It has no texts, and GetInitialSensitivity makes it insensitive.
  if (!header) return;
  SetTitle(header->GetTitle(), item);
  SetHelp(header->GetHelp(), item);
  SetLongHelp(header->GetDialogLongHelp(), item);
  SetShortHelp(header->GetShortHelp(), item);
  for (const int state : {0, 2, 4}) SetIconName(header->GetIconName(state), item, state);
}

void LYRFrmRadioHeader::RemoveItem(const LYRString& headerId) {
  const int item = _items.RemoveValue(headerId);
  if (!item) return;
  SetSize(_items.Size());
  ForgetItem(item);
  // The selected item stays selected at its new place. When it is removed itself, the next one is selected, or else the last one.
  const int selected = GetSelected();
  // With A, B, C and C selected (3), removing A gives 2, which is C again. Removing C gives 2, now
  // B. In an emptied list the lower bound keeps 1.
  if (item < selected || selected > _items.Size()) SetSelectedNoNotif(std::max(selected - 1, 1), 0);
}

LYRString LYRFrmRadioHeader::GetSelectedHeader() {
  const int selected = GetSelected();
  return selected >= 1 && selected <= _items.Size() ? _items[selected] : LYRString();
}

unsigned long LYRFrmRadioHeader::GetInitialSensitivity(int item) {
  LYRCommandHeader* header = item >= 1 && item <= _items.Size() ? GetHeaderFromList(_items[item], 0) : nullptr;
  return header && header->IsAvailable() ? LYRDlgSensitive : LYRDlgInsensitive;
}

LYRCommand* LYRFrmRadioHeader::StartCommand() {
  LYRCommandHeader* header = GetHeaderFromList(GetSelectedHeader(), 1);
  if (header && !header->IsSwitchedOn()) header->StartCommand();  // one that is on would be switched off
  return nullptr;
}

void LYRVisuModeHeader::DoShow() {
  for (const LYRString& id : GetCmdList()) {
    LYRCommandHeader* header = GetHeaderFromList(id, 1);
    if (!header) continue;
    // DoShow can run again for the same items. Dropping the old callbacks first keeps one
    // availability change from being handled twice.
    RemoveSubscriberCallbacks(this, header);
    AddCallback(this, header, BecomeAvailableEvent(), &LYRVisuModeHeader::AvailabilityCB);
    AddCallback(this, header, BecomeUnavailableEvent(), &LYRVisuModeHeader::AvailabilityCB);
  }
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  const auto* viewer = window ? LYRSysDynamicCast<LYRNavigation3DViewer>(window->GetViewer()) : nullptr;
  if (viewer) LYRViewHeaders::ShowViewMode(*viewer);
}

void LYRVisuModeHeader::AvailabilityCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ShowSensitivities(); }

LYRCmdRep* LYRVisuModeHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = LYRFrmRadioHeader::CreateToolbarRep(starter, parent);
  LYRDialog* custom = static_cast<LYRCmdRadioRepTBar*>(rep)->GetButton(GetCmdList().Locate("CustomizeViewMode"));
  if (custom) custom->SetIconName("I_UndefCustViewOption", "IP_UndefCustViewOption", "IF_UndefCustViewOption");
  return rep;
}

// For an ID "Views" with the item "Front", the container is "ViewsCtn" and holds a starter
// "FrontSt" for the command "Front". Null means that the ID names no header of these kinds.
LYRCmdContainer* LYRAfrCreateRadioHeaderContainer(const LYRString& id) {
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
  if (!header || !(header->IsAKindOf("LYRFrmRadioHeader") || header->IsAKindOf("LYRFrmNamedViewsRadioHeader"))) return nullptr;
  auto* container = new LYRCmdContainer(id + "Ctn", LYRCmdAccess::Code);
  for (const LYRString& item : static_cast<LYRFrmRadioHeader*>(header)->GetCmdList()) {
    auto* starter = new LYRCmdStarter(item + "St", LYRCmdAccess::Code);
    starter->SetCommand(item);
    container->AddChild(starter);
  }
  return container;
}
