#pragma once

#include "LYRAfrBottomToolbarRep.h"
#include "LYRAfrModelView.h"

// The combo and button of an LYRAfrBottomToolbarHeader, in a bar that an add-on lays out itself. If the bar has an LYRCmdStarter
// for the header, the frame makes this view. Otherwise the add-on makes it by LYRIAfrRAZBarStarterFactory.
class LYRAfrRAZBarStarterView : public LYRAfrStarterView {
  LYR_CLASS(LYRAfrRAZBarStarterView)
 public:
  // editable and icons: see SetComboEditable and SetComboIcon of the header.
  LYRAfrRAZBarStarterView(LYRCommand* father, const LYRString& name, const LYRString& headerId, unsigned char editable,
                          unsigned char icons);
  LYRAfrButtonWrapper* GetRAZBarButton() const { return _control ? Control()->GetButton() : nullptr; }
  LYRAfrComboWrapper* GetRAZBarCombo() const { return _control ? Control()->GetCombo() : nullptr; }
  void SetIconName(const LYRString& normal, const LYRString& pressed, const LYRString& focused,
                   const LYRString& inactive) override;
  // Makes the control from the view's elements "RAZBarCombo" (LYRIAfrComboWrapper) and "RAZBarButton" (LYRIAfrButtonWrapper).
  // Deletes the former LYRAfrRAZBarStarterView of the same header. Null: only deletes the control.
  void SetXAfrView(LYRAfrModelView* viewOrNull);

 protected:
  ~LYRAfrRAZBarStarterView() override;
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;
  LYRDialog* GetFace() const override;  // the button; the header itself sets the helps of the combo

 private:
  friend struct LYRAfrRAZBarStarterViewSYPMembers;
  void EndOther() const;  // the former view of the same header
  void MakeControl(LYRDialog* placeOrNull, const LYRIAfrComboWrapper_var& combo, const LYRIAfrButtonWrapper_var& button);
  void TextEnteredCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  LYRAfrBottomToolbarRep* Control() const { return static_cast<LYRAfrBottomToolbarRep*>(_control.Get()); }

  const LYRString _headerId;
  const unsigned char _editable, _icons;
  LYRWeak<LYRCommand> _control, _grid;
};
