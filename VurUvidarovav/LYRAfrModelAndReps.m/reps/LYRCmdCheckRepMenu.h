#pragma once

#include "LYRCmdStarterRep.h"

class LYRCheckHeader;

// The check item of a check header.
class LYRCmdCheckRepMenu : public LYRCmdStarterRep {
  LYR_CLASS(LYRCmdCheckRepMenu)
 public:
  LYRCmdCheckRepMenu(LYRCmdStarter* starter, LYRDialog* parent, LYRCheckHeader* header);
  void SetChecked();
  void SetUnChecked();
  // Press and ReleaseButton show whether the header is checked, not whether its command runs.
  void Press() override;
  void ReleaseButton() override;

 protected:
  ~LYRCmdCheckRepMenu() override;
  void Clicked(LYRDialog* widget) override;
};
