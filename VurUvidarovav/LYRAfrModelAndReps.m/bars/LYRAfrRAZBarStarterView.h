#pragma once

#include "LYRAfrBottomToolbarRep.h"
#include "LYRAfrModelView.h"

// The control of an LYRAfrBottomToolbarHeader as a view, for an add-on's own bar. Made by the factory that extends
// "LYRAfrRAZBarVidView".
class LYRAfrRAZBarStarterView : public LYRAfrStarterView {
  LYR_CLASS(LYRAfrRAZBarStarterView)
 public:
  LYRAfrRAZBarStarterView(LYRCommand* father, const LYRString& name, const LYRString& headerId, unsigned char editable,
                          unsigned char icons);
  LYRAfrButtonWrapper* GetRAZBarButton() const { return _control ? Control()->GetButton() : nullptr; }
  LYRAfrComboWrapper* GetRAZBarCombo() const { return _control ? Control()->GetCombo() : nullptr; }
  void SetIconName(const LYRString& normal, const LYRString& pressed, const LYRString& focused,
                   const LYRString& inactive) override;

 protected:
  ~LYRAfrRAZBarStarterView() override { LYRCommandDeletion(_control.Get()); }
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;

 private:
  LYRAfrBottomToolbarRep* Control() const { return static_cast<LYRAfrBottomToolbarRep*>(_control.Get()); }

  const LYRString _headerId;
  const unsigned char _editable, _icons;
  LYRWeak<LYRCommand> _control;
};
