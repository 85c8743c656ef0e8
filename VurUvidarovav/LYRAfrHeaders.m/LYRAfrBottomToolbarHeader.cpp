/*
 * Drives a toolbar control that joins a combo and a button, and passes the combo on to another
 * command. CreateToolbarRep lets the base class make the rep, then ShowControl fills the control
 * with texts and a shortcut from the catalog and sets its sensitivity. When the header runs,
 * ExecuteCommand calls StartTarget, which looks up the header in _target, puts the combo and
 * perhaps a text into the argument extension, and starts that header with it. Without a combo,
 * nothing is started.
 */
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
  // The cast relies on _control holding a LYRAfrBottomToolbarRep, the type that SetUniqueRep
  // takes.
  return static_cast<LYRAfrBottomToolbarRep*>(_control.Get());
}
void LYRAfrBottomToolbarHeader::SetUniqueRep(LYRAfrBottomToolbarRep* control) { _control = control; }
LYRAfrComboWrapper* LYRAfrBottomToolbarHeader::GetCombo() const { return _control ? GetUniqueRep()->GetCombo() : nullptr; }

void LYRAfrBottomToolbarHeader::SetComboEditable(unsigned char editable) {
  _editable = editable;
  // Only a change to editable acts on a combo that exists, and only if it wraps a LYRDlgCombo.
  // _editable keeps the value in either case.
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

// Gives the widget the text that the catalog has for the key, if any.
template <class W, class Text>
void LYRAfrBottomToolbarHeader::ShowText(const char* key, const W& widget, void (Text::*set)(const LYRUnicodeString&)) {
  LYRUnicodeString text;
  // A missing or empty text leaves the widget as it was, so what was set before serves as the
  // default.
  if (GetResourceValue(key, text) == 0 && !text.IsEmpty()) (widget.operator->()->*set)(text);
}

LYRString LYRAfrBottomToolbarHeader::GetHelpIdOf(const LYRString& widget) {
  LYRString id, page, embedded;
  GetResourceValue(widget + ".LongHelpId", id);
  GetResourceValue(widget + ".MainHelpURL", page);
  GetResourceValue(widget + ".EmbedHelpURL", embedded);
  // With ID "Pad", page "pad.htm" and no embedded page, the answer is "Pad:MHURL:pad.htm". A page
  // without an ID gives ":MHURL:pad.htm", which is not empty and so is still set on the widget.
  if (!page.IsEmpty()) id.Append(":MHURL:").Append(page);
  if (!embedded.IsEmpty()) id.Append(":EHURL:").Append(embedded);
  return id;
}

void LYRAfrBottomToolbarHeader::ShowTextsOf(const LYRAfrComboWrapper& combo) {
  ShowText("Combo.PlaceHolder", combo, &LYRIAfrComboWrapper::SetPlaceHolderText);
  ShowText("Combo.ShortHelp", combo, &LYRIAfrComboWrapper::SetShortHelp);
  ShowText("Combo.Help", combo, &LYRIAfrComboWrapper::SetHelp);
  ShowText("Combo.LongHelp", combo, &LYRIAfrComboWrapper::SetLongHelp);
  if (const LYRString id = GetHelpIdOf("Combo"); !id.IsEmpty()) combo->SetLongHelpId(id);
}

// Helps of the button and the combo, and the shortcut of the button.
void LYRAfrBottomToolbarHeader::ShowResources() {
  const LYRAfrBottomToolbarRep* control = GetUniqueRep();
  if (!control || !control->GetCombo() || !control->GetButton()) return;
  const LYRAfrButtonWrapper& button = *control->GetButton();
  button->SetShortHelp(GetShownTitle());  // where the catalog has no better one
  ShowText("Button.ShortHelp", button, &LYRIAfrButtonWrapper::SetShortHelp);
  ShowText("Button.Help", button, &LYRIAfrButtonWrapper::SetHelp);
  ShowText("Button.LongHelp", button, &LYRIAfrButtonWrapper::SetLongHelp);
  LYRString keys;
  if (GetResourceValue("Button.Accelerator", keys) == 0 && !keys.IsEmpty()) {
    button->SetAcceleratorString(keys);
    // The header gets the same keys as the button, so that the two agree.
    SetAccelerator(keys);
  }
  if (const LYRString id = GetHelpIdOf("Button"); !id.IsEmpty()) button->SetLongHelpId(id);
  ShowTextsOf(*control->GetCombo());
}

void LYRAfrBottomToolbarHeader::StartTarget(LYRAfrComboWrapper* combo) {
  // Asks this header for its argument interface, which LYRExtIAfrBottomToolbarHeaderArgument
  // provides as an extension.
  const LYRIAfrBottomToolbarHeaderArgument_var argument = this;
  const LYRHandle<LYRCommandHeader> target = GetHeaderFromList(_target, 1);
  if (!argument || !target) return;
  argument->SetCombo(combo);
  // The target's own argument text goes along only if it has one; an empty one does not overwrite
  // the text in the argument.
  if (!target->GetArgument().IsEmpty()) argument->SetStringArgument(target->GetArgument());
  target->StartWith(argument.Get());
}

LYRCommand* LYRAfrBottomToolbarHeader::ExecuteCommand() {
  if (LYRAfrComboWrapper* combo = GetCombo()) StartTarget(combo);
  // Null, as the target does the work and this header has no command of its own to hand back.
  return nullptr;
}

// The argument that StartTarget gives to the command: the combo, and a number or text.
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
    // Fails when no combo was set or the one that was set is gone, as _combo is weak and does not
    // keep it alive. `combo` is then left unchanged.
    if (!_combo) return E_FAIL;
    // The cast fits because SetCombo stores nothing but a LYRAfrComboWrapper.
    combo = static_cast<LYRAfrComboWrapper*>(_combo.Get());
    return S_OK;
  }

 private:
  const LYRHandle<LYRExtIAfrCommandHeaderArgument> _values = LYRNew<LYRExtIAfrCommandHeaderArgument>();
  LYRWeak<LYRCommand> _combo;
};
LYR_DEFINE_EXTENSION(LYRExtIAfrBottomToolbarHeaderArgument, LYRIAfrBottomToolbarHeaderArgument, "LYRAfrBottomToolbarHeader")
LYR_ADAPTER(LYRIAfrBottomToolbarHeaderArgument, LYRExtIAfrBottomToolbarHeaderArgument)
