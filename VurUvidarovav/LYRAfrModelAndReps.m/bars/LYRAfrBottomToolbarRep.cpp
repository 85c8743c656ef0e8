#include "LYRAfrBottomToolbarRep.h"

LYR_DEFINE_CLASS(LYRAfrBottomToolbarRep, LYRCommand)

LYRAfrBottomToolbarRep::LYRAfrBottomToolbarRep(LYRDialog* parent, LYRAfrBottomToolbarHeader* header)
    : LYRAfrCommandHeaderRep(parent, header->GetID()), _header(header) {
  for (const LYRCallbackEvent event : {LYRCommandHeader::BecomeAvailableEvent(), LYRCommandHeader::BecomeUnavailableEvent()})
    AddCallback(this, header, event, &LYRAfrBottomToolbarRep::AvailabilityCB);
}

HRESULT LYRAfrBottomToolbarRep::BuildRep(const LYRIAfrComboWrapper_var& givenCombo, const LYRIAfrButtonWrapper_var& givenButton) {
  LYRAfrBottomToolbarHeader* header = _header.Get();
  if (!header || header->GetHeader().IsEmpty()) return E_FAIL;
  auto* combo = new LYRAfrComboWrapper(GetDialogParent(), "LYRAfrBottomCombo", header->GetComboEditable(), header->GetComboIcon(),
                                       givenCombo);
  auto* button = new LYRAfrButtonWrapper(GetDialogParent(), "LYRAfrBottomMenuButton", givenButton);
  _combo = combo;
  _button = button;
  LYRAfrComboWrapper& list = *combo;
  LYRAfrButtonWrapper& start = *button;
  list->SetComboFather(this);
  start->SetButtonFather(this);
  start->SetIconName(header->GetIconName(0), header->GetIconName(2), header->GetIconName(4));
  // The combo also sends Modify when the user leaves it: only Enter and the button start the command.
  AddAnalyseNotificationCB(list->GetWrappedCombo(), list->GetComboSelectNotification(), &LYRAfrBottomToolbarRep::SelectCB);
  AddAnalyseNotificationCB(list->GetWrappedCombo(), list->GetComboModifyNotification(), &LYRAfrBottomToolbarRep::ModifyCB);
  AddAnalyseNotificationCB(list->GetWrappedCombo(), list->GetComboModifyExtNotification(), &LYRAfrBottomToolbarRep::CommitCB);
  AddAnalyseNotificationCB(start->GetWrappedButton(), start->GetPushBActivateNotification(), &LYRAfrBottomToolbarRep::CommitCB);
  header->SetUniqueRep(this);
  return S_OK;
}

LYRAfrBottomToolbarRep::~LYRAfrBottomToolbarRep() {
  LYRCommandDeletion(_combo.Get());
  LYRCommandDeletion(_button.Get());
}

void LYRAfrBottomToolbarRep::SetSensitivity(bool available) {
  const int sensitivity = available ? LYRDlgSensitive : LYRDlgInsensitive;
  if (_combo) (*GetCombo())->SetSensitivity(sensitivity);
  if (_button) (*GetButton())->SetSensitivity(sensitivity);
}

void LYRAfrBottomToolbarRep::AvailabilityCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  SetSensitivity(event == LYRCommandHeader::BecomeAvailableEvent());
}

// What the user does

// A text that does not fit into the combo shows as its short help.
void LYRAfrBottomToolbarRep::ShowLongText(const LYRUnicodeString& text) {
  constexpr int kFits = 20;
  LYRUnicodeString help = text;
  if (text.GetLengthInChar() <= kFits && _header.Get()->GetResourceValue("Combo.ShortHelp", help)) help = "";
  (*GetCombo())->SetShortHelp(help);
}

void LYRAfrBottomToolbarRep::ModifyCB(LYRCommand*, LYRNotification*, void*) {
  if (!_header) return;
  constexpr int kWideList = 30;
  _header.Get()->SetUniqueRep(this);
  LYRUnicodeString text;
  (*GetCombo())->GetField(text);
  ShowLongText(text);
  (*GetCombo())->SetDropDownTextWidth(kWideList);
  _header.Get()->ComboEdited(text);
}

void LYRAfrBottomToolbarRep::SelectCB(LYRCommand*, LYRNotification*, void*) {
  if (!_header) return;
  _header.Get()->SetUniqueRep(this);
  const int line = (*GetCombo())->GetSelect();
  LYRUnicodeString text;
  (*GetCombo())->GetLine(text, line);
  ShowLongText(text);
  _header.Get()->ComboSelected(line);
}

void LYRAfrBottomToolbarRep::CommitCB(LYRCommand*, LYRNotification*, void*) {
  if (!_header) return;
  _header.Get()->SetUniqueRep(this);
  _header.Get()->StartTarget(GetCombo());
}

void LYRAfrBottomToolbarRep::Commit() {
  if (!_combo) return;  // the header has nothing to start
  ModifyCB(nullptr, nullptr, nullptr);
  CommitCB(nullptr, nullptr, nullptr);
}

// By this interface the header gets its rep in toolbars. In menus it has none.
class LYREAfrCommandHeaderRepForBottomToolbar : public LYRIAfrCommandHeaderRep {
  LYR_CLASS(LYREAfrCommandHeaderRepForBottomToolbar)
 public:
  HRESULT CreateToolbarRep(LYRDialog* parent, LYRAfrCommandHeaderRep** rep) override {
    if (!rep) return E_FAIL;
    *rep = new LYRAfrBottomToolbarRep(parent, static_cast<LYRAfrBottomToolbarHeader*>(GetImpl(0)));
    return S_OK;
  }
  HRESULT CreateMenuRep(LYRDialog*, LYRAfrCommandHeaderRep**) override { return E_FAIL; }
  HRESULT CreateCtxMenuRep(LYRDialog*, LYRAfrCommandHeaderRep**) override { return E_FAIL; }
};
LYR_DEFINE_EXTENSION(LYREAfrCommandHeaderRepForBottomToolbar, LYRIAfrCommandHeaderRep, "LYRAfrBottomToolbarHeader")
LYR_ADAPTER(LYRIAfrCommandHeaderRep, LYREAfrCommandHeaderRepForBottomToolbar)
