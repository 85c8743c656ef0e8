#pragma once

#include "LYRCmdStarterRep.h"
#include "LYRDlgValues.h"

class LYRDlgCheckButton;

// The toolbar button of a starter. It stays pressed while the command runs. When the workshop changes, it can stay, and show the
// header that the next workshop has for the command.
class LYRCmdStarterRepTBar : public LYRCmdStarterRep {
  LYR_CLASS(LYRCmdStarterRepTBar)
 public:
  LYRCmdStarterRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);

  void Freeze() override;
  void Press() override;
  void ReleaseButton() override;
  int Pressed() override;
  int ContextCanChange() override { return 1; }
  int ForgetContext() override;
  int UpdateContext() override;

  static LYRDlgStyle GetButtonStyle();  // with titles, where the current workbench wants them

 protected:
  void ActivateCB() override;
  void DoubleClicked() override;

 private:
  LYRDlgCheckButton* GetButton() const;
};
