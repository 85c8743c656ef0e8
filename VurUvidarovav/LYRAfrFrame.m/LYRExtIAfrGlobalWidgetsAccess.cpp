// Shows in the label of the power input what to type for the command of a menu entry or button.
#include "LYRAfrHeaderInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRep.h"
#include "LYRDlgStatusBar.h"

class LYRExtIAfrGlobalWidgetsAccess : public LYRIAfrGlobalWidgetsAccess {
  LYR_CLASS(LYRExtIAfrGlobalWidgetsAccess)
 public:
  void ShowInPowerInput(int on) override {
    const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
    auto* bar = LYRSysDynamicCast<LYRDlgStatusBar>(frame ? frame->GetPermanentDialogArea() : nullptr);
    if (!bar) return;
    LYRCommandHeader* header = on ? static_cast<LYRCmdStarter*>(GetImpl())->GetHeader(1) : nullptr;
    bar->SetPowerInputLabel(LYRCmdStarterRep::GetShortcutHelp(header));
  }
};
LYR_DEFINE_EXTENSION(LYRExtIAfrGlobalWidgetsAccess, LYRIAfrGlobalWidgetsAccess, "LYRCmdStarter")
LYR_ADAPTER(LYRIAfrGlobalWidgetsAccess, LYRExtIAfrGlobalWidgetsAccess)
