#pragma once

#include "LYRAfrDialogHeaders.h"

class LYRAfrBottomToolbarRep;
class LYRAfrComboWrapper;

// Shows as a combo with a button beside it. The button, and Enter in the combo, start the header GetHeader(). The constructor of
// that header's command gets an LYRIAfrBottomToolbarHeaderArgument* (LYRAfrHeaderInterfaces.h). Its GetCombo answers the combo,
// and the combo's GetField (LYRAfrWidgetWrappers.h) answers what was typed. Name the type of this argument when you register the
// command's class:
//   LYR_CREATOR(FindBoltCommand, LYRIAfrBottomToolbarHeaderArgument*)
// Derived classes fill the combo and hear what the user does in it.
// Texts and the icon of the button can stand in the catalogs that SetResourceFile names:
//   CountingWorkbench.FindBolt.Combo.PlaceHolder = Find a bolt
//   CountingWorkbench.FindBolt.Icon.Normal = edit-find
class LYRAfrBottomToolbarHeader : public LYRAfrDialogCommandHeader {
  LYR_HEADER_KIND(LYRAfrBottomToolbarHeader, LYRAfrDialogCommandHeader)
 public:
  explicit LYRAfrBottomToolbarHeader(const LYRString& id);
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;

  const LYRString& GetHeader() const { return _target; }  // ID of the header to start. Empty: there is no control
  void SetHeader(const LYRString& id) { _target = id; }
  unsigned char GetComboEditable() const { return _editable; }
  void SetComboEditable(unsigned char editable);  // for combos that are made later. 1 also makes GetCombo editable
  unsigned char GetComboIcon() const { return _icons; }
  void SetComboIcon(unsigned char icons) { _icons = icons; }  // read only by combos of add-ons. The frame's always show icons

  // The control that was made or used last. Null when that one no longer exists.
  LYRAfrBottomToolbarRep* GetUniqueRep() const;
  void SetUniqueRep(LYRAfrBottomToolbarRep* control);
  LYRAfrComboWrapper* GetCombo() const;
  void StartTarget(LYRAfrComboWrapper* combo);  // starts GetHeader with what the user typed or chose in the combo
  LYRCommand* ExecuteCommand() override;        // called by the shortcut of this header; calls StartTarget
  // The frame calls ShowControl for each new control. ShowControl calls InitUserInterface, sets the help texts, and disables the
  // control if the header is unavailable.
  void ShowControl();
  void ShowTextsOf(const LYRAfrComboWrapper& combo);  // hint and help, which the header's catalogs have for its combo

  // Fills the combo of a new control. Toolbars call it also when GetHeader is empty: GetCombo is null then.
  virtual void InitUserInterface() {}
  // Called when the user has pressed Enter or left the field, not while he types.
  virtual void ComboEdited(const LYRUnicodeString& /*text*/) {}
  virtual void ComboSelected(int /*line*/) {}  // line: from 0

 protected:
  LYRAfrBottomToolbarHeader(const LYRAfrBottomToolbarHeader& source) = default;

 private:
  void ShowResources();
  template <class W, class Text>
  void ShowText(const char* key, const W& widget, void (Text::*set)(const LYRUnicodeString&));
  LYRString GetHelpIdOf(const LYRString& widget);

  LYRString _target;
  LYRWeak<LYRCommand> _control;
  unsigned char _editable = 0, _icons = 0;
};
