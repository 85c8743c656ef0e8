#include "LYRCmdRadioReps.h"

#include "l_LYRApplicationFrame.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRepTBar.h"
#include "LYRDlgMenuItems.h"
#include "LYRDragButtons.h"
#include "LYRFrmMenus.h"
#include "LYRFrmRadioHeader.h"

LYR_DEFINE_CLASS(LYRCmdRadioRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRCmdRadioRepMenu, LYRCmdRadioRep)
LYR_DEFINE_CLASS(LYRCmdRadioRepTBar, LYRCmdRadioRep)

LYRCmdRadioRep::LYRCmdRadioRep(LYRCmdStarter* starter, LYRDialog* parent, LYRRadioHeader* header)
    : LYRCmdListRep(starter, parent, header) {}

LYRRadioHeader* LYRCmdRadioRep::GetRadioHeader() const { return LYRSysDynamicCast<LYRRadioHeader>(GetHeader()); }

void LYRCmdRadioRep::DressItem(LYRDialog* widget, int item) {
  LYRRadioHeader* header = GetRadioHeader();
  AddItem(widget);
  widget->SetTitle(header->GetTitle(item));
  const LYRString icon = header->GetIconName(item, 0);
  if (!icon.IsEmpty()) widget->SetIconName(icon, header->GetIconName(item, 2), header->GetIconName(item, 4));
  widget->SetHelp(header->GetHelp(item));
  widget->SetLongHelp(header->GetLongHelp(item));
}

void LYRCmdRadioRep::SetItemSensitivity(int item, bool usable) {
  for (int i = 1; i <= GetItemCount(); ++i) {
    LYRDialog* widget = item < 1 || item == i ? GetItem(i) : nullptr;
    if (widget) widget->SetSensitivity(usable ? LYRDlgSensitive : LYRDlgInsensitive);
  }
}

void LYRCmdRadioRep::Free() {
  LYRRadioHeader* header = GetRadioHeader();
  if (!header) return;
  for (int i = 1; i <= GetItemCount(); ++i) {
    SetItemSensitivity(i, header->IsAvailable() && header->IsUsable(i));
  }
}

void LYRCmdRadioRep::Choose(int item) {
  if (const LYRHandle<LYRRadioHeader> header = GetRadioHeader()) header->SetSelected(item, 1);
}

// Menu

LYRCmdRadioRepMenu::LYRCmdRadioRepMenu(LYRCmdStarter* starter, LYRDialog* parent, LYRRadioHeader* header)
    : LYRCmdRadioRep(starter, parent, header) {
  if (!parent || !header) return;
  for (int i = 1; i <= header->GetSize(); ++i) {
    DressItem(new LYRDlgRadioItem(parent, (LYRString("LYRFrmRadioMenuRep") + header->GetID()).Append(i)), i);
  }
  Free();
  SetSelect();
}

void LYRCmdRadioRepMenu::SetSelect() {
  const int selected = GetRadioHeader() ? GetRadioHeader()->GetSelected() : 0;
  for (int i = 1; i <= GetItemCount(); ++i) {
    auto* item = LYRSysDynamicCast<LYRDlgRadioItem>(GetItem(i));
    if (item) item->SetState(i == selected ? LYRDlgCheckOn : LYRDlgCheckOff);
  }
}

void LYRCmdRadioRepMenu::Clicked(LYRDialog* widget) {
  for (int i = 1; i <= GetItemCount(); ++i) {
    if (GetItem(i) == widget) return Choose(i);
  }
}

// Toolbar

// The header of the item's own command, whose name can be typed to choose the item. Null: not all items have one.
static LYRCommandHeader* GetItemHeader(const LYRRadioHeader& radio, int item) {
  const auto* ofHeaders = dynamic_cast<const LYRFrmRadioHeader*>(&radio);
  const bool isListed = ofHeaders && item <= ofHeaders->GetCmdList().Size();
  return isListed ? LYRCommandHeader::GetHeaderFromList(ofHeaders->GetCmdList()[item], 0) : nullptr;
}

LYRCmdRadioRepTBar::LYRCmdRadioRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRRadioHeader* header)
    : LYRCmdRadioRep(starter, parent, header) {
  if (!parent || !header) return;
  auto* box = new LYRFrmIBox(parent, LYRString("iconBoxRadio") + header->GetID());
  SetDialogMember(box);
  box->SetFather(this);
  box->SetTitle(header->LYRCommandHeader::GetTitle());
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  for (int i = 1; i <= header->GetSize(); ++i) {
    const LYRString name = LYRString(header->GetID()).Append(i);
    LYRDialog* button = nullptr;
    if (header->HasCheckButtons())
      button = new LYRDragCheckButton(box, name, LYRCmdStarterRepTBar::GetButtonStyle());
    else
      button = new LYRDragPushButton(box, name);
    DressItem(button, i);
    if (frame && frame->GetBalloons()) button->SetShortHelp(header->GetShortHelp(i));
    button->SetPowerInputHelp(GetShortcutHelp(GetItemHeader(*header, i)));
  }
  Free();
  SetSelect();
  AddCallback(this, header, LYRRadioHeader::SET_RADIO_ICON(), &LYRCmdRadioRepTBar::SetRadioIconCB);
}

LYRCmdRadioRepTBar::~LYRCmdRadioRepTBar() { LYRDialogProtected::Deletion(GetDialog()); }

LYRDlgIconBox* LYRCmdRadioRepTBar::GetBox() const { return LYRSysDynamicCast<LYRDlgIconBox>(GetDialog()); }

void LYRCmdRadioRepTBar::SetSelect() {
  LYRRadioHeader* header = GetRadioHeader();
  if (header && GetBox() && header->GetSelected() > 0) GetBox()->SetSelect(header->GetSelected() - 1, 0);
}

void LYRCmdRadioRepTBar::SetState(int state) {
  const int selected = GetRadioHeader() ? GetRadioHeader()->GetSelected() : 0;
  for (int i = 1; i <= GetItemCount(); ++i) {
    if (auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(GetItem(i))) button->SetState(i == selected ? state : LYRDlgCheckOff);
  }
}

void LYRCmdRadioRepTBar::Clicked(LYRDialog*) {
  if (GetBox()) Choose(GetBox()->GetSelect() + 1);
}

void LYRCmdRadioRepTBar::SetRadioIconCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRRadioHeader* header = GetRadioHeader();
  for (int i = 1; i <= GetItemCount(); ++i) {
    if (LYRDialog* button = GetItem(i)) {
      button->SetIconName(header->GetIconName(i, 0), header->GetIconName(i, 2), header->GetIconName(i, 4));
    }
  }
}
