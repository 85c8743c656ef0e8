#pragma once

#include "LYRAfrBottomToolbarHeader.h"
#include "LYRAfrDialogHeaderRep.h"
#include "LYRAfrWidgetWrappers.h"

// The combo and the button of an LYRAfrBottomToolbarHeader, in a toolbar, a panel or a bar. After BuildRep, call the
// header's ShowControl: it fills the combo.
class LYRAfrBottomToolbarRep : public LYRAfrCommandHeaderRep {
  LYR_CLASS(LYRAfrBottomToolbarRep)
 public:
  LYRAfrBottomToolbarRep(LYRDialog* parent, LYRAfrBottomToolbarHeader* header);
  HRESULT BuildRep() override { return BuildRep(nullptr, nullptr); }  // E_FAIL: the header has nothing to start
  // With widgets of an add-on. Null: the rep makes its own.
  HRESULT BuildRep(const LYRIAfrComboWrapper_var& comboOrNull, const LYRIAfrButtonWrapper_var& buttonOrNull);
  // GetCombo and GetButton answer null before BuildRep.
  LYRAfrComboWrapper* GetCombo() const { return static_cast<LYRAfrComboWrapper*>(_combo.Get()); }
  LYRAfrButtonWrapper* GetButton() const { return static_cast<LYRAfrButtonWrapper*>(_button.Get()); }
  void SetSensitivity(bool available);
  void Commit();  // starts the command with the text in the combo, as if the user had just typed it

 protected:
  ~LYRAfrBottomToolbarRep() override;

 private:
  void AvailabilityCB(LYRCallbackEvent event, void* header, LYRNotification* n, void* clientData, LYRCallback id);
  void ModifyCB(LYRCommand* combo, LYRNotification* notification, void* clientData);
  void SelectCB(LYRCommand* combo, LYRNotification* notification, void* clientData);
  void CommitCB(LYRCommand* widget, LYRNotification* notification, void* clientData);
  void ShowLongText(const LYRUnicodeString& text);

  LYRWeak<LYRAfrBottomToolbarHeader> _header;
  LYRWeak<LYRCommand> _combo, _button;
};
