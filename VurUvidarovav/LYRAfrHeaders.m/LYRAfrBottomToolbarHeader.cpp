#include "LYRAfrBottomToolbarHeader.h"

#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrBottomToolbarRep.h"
#include "LYRDlgCombo.h"
#include "LYRExtIAfrCommandHeaderArgument.h"

LYR_DEFINE_CLASS(LYRAfrBottomToolbarHeader, LYRAfrDialogCommandHeader)

LYRAfrBottomToolbarHeader::LYRAfrBottomToolbarHeader(const LYRString& id) : LYRAfrDialogCommandHeader(id, 1) {
  SetAvailability(LYRAfrAvailabilityMode::Editability | LYRAfrAvailabilityMode::Offline, 1);
}

LYRAfrBottomToolbarRep* LYRAfrBottomToolbarHeader::GetUniqueRep() const {
  return static_cast<LYRAfrBottomToolbarRep*>(_control.Get());
}
void LYRAfrBottomToolbarHeader::SetUniqueRep(LYRAfrBottomToolbarRep* control) { _control = control; }
LYRAfrComboWrapper* LYRAfrBottomToolbarHeader::GetCombo() const { return _control ? GetUniqueRep()->GetCombo() : nullptr; }

void LYRAfrBottomToolbarHeader::SetComboEditable(unsigned char editable) {
  _editable = editable;
  if (!editable || !GetCombo()) return;
  if (auto* combo = LYRSysDynamicCast<LYRDlgCombo>((*GetCombo())->GetWrappedCombo())) combo->SetEditable();
}

LYRCmdRep* LYRAfrBottomToolbarHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = LYRAfrDialogCommandHeader::CreateToolbarRep(starter, parent);
  ShowControl();
  return rep;
}

void LYRAfrBottomToolbarHeader::ShowControl() {
  InitUserInterface();
  ShowResources();
  if (_control) GetUniqueRep()->SetSensitivity(IsAvailable());
  SetVisibility(0);  // a list of commands cannot start it
}

// Help, and the keys of the button.
void LYRAfrBottomToolbarHeader::ShowResources() {
  const LYRAfrBottomToolbarRep* control = GetUniqueRep();
  if (!control || !control->GetCombo() || !control->GetButton()) return;
  const auto show = [this](const LYRString& key, auto& widget, auto set) {
    LYRUnicodeString text;
    if (GetResourceValue(key, text) == 0 && !text.IsEmpty()) (widget.operator->()->*set)(text);
  };
  const auto getHelpId = [this](const LYRString& of) {
    LYRString id, page, embedded;
    GetResourceValue(of + ".LongHelpId", id);
    GetResourceValue(of + ".MainHelpURL", page);
    GetResourceValue(of + ".EmbedHelpURL", embedded);
    if (!page.IsEmpty()) id.Append(":MHURL:").Append(page);
    if (!embedded.IsEmpty()) id.Append(":EHURL:").Append(embedded);
    return id;
  };
  const LYRAfrButtonWrapper& button = *control->GetButton();
  show("Button.ShortHelp", button, &LYRIAfrButtonWrapper::SetShortHelp);
  show("Button.Help", button, &LYRIAfrButtonWrapper::SetHelp);
  show("Button.LongHelp", button, &LYRIAfrButtonWrapper::SetLongHelp);
  LYRString keys;
  if (GetResourceValue("Button.Accelerator", keys) == 0 && !keys.IsEmpty()) {
    button->SetAcceleratorString(keys);
    SetAccelerator(keys);
  }
  const LYRAfrComboWrapper& combo = *control->GetCombo();
  show("Combo.PlaceHolder", combo, &LYRIAfrComboWrapper::SetPlaceHolderText);
  show("Combo.ShortHelp", combo, &LYRIAfrComboWrapper::SetShortHelp);
  show("Combo.Help", combo, &LYRIAfrComboWrapper::SetHelp);
  show("Combo.LongHelp", combo, &LYRIAfrComboWrapper::SetLongHelp);
  if (const LYRString id = getHelpId("Button"); !id.IsEmpty()) button->SetLongHelpId(id);
  if (const LYRString id = getHelpId("Combo"); !id.IsEmpty()) combo->SetLongHelpId(id);
}

void LYRAfrBottomToolbarHeader::StartTarget(LYRAfrComboWrapper* combo) {
  const LYRIAfrBottomToolbarHeaderArgument_var argument = this;
  const LYRHandle<LYRCommandHeader> target = GetHeaderFromList(_target, 1);
  if (!argument || !target) return;
  argument->SetCombo(combo);
  if (!target->GetArgument().IsEmpty()) argument->SetStringArgument(target->GetArgument());
  target->StartWith(argument.Get());
}

LYRCommand* LYRAfrBottomToolbarHeader::ExecuteCommand() {
  if (LYRAfrComboWrapper* combo = GetCombo()) StartTarget(combo);
  return nullptr;
}

// What the started command gets.
class LYRExtIAfrBottomToolbarHeaderArgument : public LYRIAfrBottomToolbarHeaderArgument {
  LYR_CLASS(LYRExtIAfrBottomToolbarHeaderArgument)
 public:
  HRESULT SetIntegerArgument(int value) override { return _values->SetIntegerArgument(value); }
  HRESULT GetIntegerArgument(int& value) override { return _values->GetIntegerArgument(value); }
  HRESULT SetStringArgument(const LYRString& value) override { return _values->SetStringArgument(value); }
  HRESULT GetStringArgument(LYRString& value) override { return _values->GetStringArgument(value); }
  HRESULT SetUnicodeStringArgument(const LYRString& value) override { return _values->SetUnicodeStringArgument(value); }
  HRESULT GetUnicodeStringArgument(LYRString& value) override { return _values->GetUnicodeStringArgument(value); }
  HRESULT SetCombo(LYRAfrComboWrapper* combo) override {
    _combo = combo;
    return S_OK;
  }
  HRESULT GetCombo(LYRAfrComboWrapper*& combo) override {
    if (!_combo) return E_FAIL;
    combo = static_cast<LYRAfrComboWrapper*>(_combo.Get());
    return S_OK;
  }

 private:
  const LYRHandle<LYRExtIAfrCommandHeaderArgument> _values = LYRNew<LYRExtIAfrCommandHeaderArgument>();
  LYRWeak<LYRCommand> _combo;
};
LYR_DEFINE_EXTENSION(LYRExtIAfrBottomToolbarHeaderArgument, LYRIAfrBottomToolbarHeaderArgument, "LYRAfrBottomToolbarHeader")
LYR_ADAPTER(LYRIAfrBottomToolbarHeaderArgument, LYRExtIAfrBottomToolbarHeaderArgument)
