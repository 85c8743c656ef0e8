#pragma once

#include "LYRCmdStarterRep.h"

class LYRCheckHeader;

// The toolbar button of a check header.
class LYRCmdCheckRepTBar : public LYRCmdStarterRep {
  LYR_CLASS(LYRCmdCheckRepTBar)
 public:
  LYRCmdCheckRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRCheckHeader* header, unsigned char contextCanChange);
  void SetChecked();
  void SetUnChecked();
  void Press() override;  // turns the button on when the header is checked, else off
  void ReleaseButton() override;

  int ContextCanChange() override { return _contextCanChange; }
  int ForgetContext() override;
  int UpdateContext() override;

 protected:
  ~LYRCmdCheckRepTBar() override;
  void Clicked(LYRDialog* widget) override;
  void DoubleClicked() override;

 private:
  void Toggled(unsigned char doubleClick);

  unsigned char _contextCanChange;
};
