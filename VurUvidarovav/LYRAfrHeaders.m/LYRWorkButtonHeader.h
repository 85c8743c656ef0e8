#pragma once

#include "LYRHeaderFamilies.h"
#include "LYRToolbarOnlyHeader.h"

// Shows the title, help texts and icons of the current workbench. In the classic look, a click on the button opens the
// panel of favourite workbenches, and a right click opens a menu of them.
class LYRWorkButtonHeader : public LYRToolbarOnlyHeader<LYRFileHeader> {
  LYR_HEADER_KIND(LYRWorkButtonHeader, LYRFileHeader)
 public:
  LYRWorkButtonHeader(const LYRString& id, const LYRString& library, const LYRString& className);

  LYRCommand* ExecuteCommand() override;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  bool HasOwnControl() const override { return false; }  // bars of the new look have a view for it

 protected:
  LYRWorkButtonHeader(const LYRWorkButtonHeader& source);

 private:
  void FollowWorkbench();
  void WorkbenchCB(LYRCallbackEvent event, void* frame, LYRNotification* n, void* clientData, LYRCallback id);
  void ShowWorkbench();
};
