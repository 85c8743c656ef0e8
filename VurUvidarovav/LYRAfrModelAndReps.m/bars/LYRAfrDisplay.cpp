#include "LYRAfrDisplay.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrFlags.h"
#include "LYRApplicationDocument.h"
#include "LYRByUser.h"
#include "LYRDlgStatusBar.h"
#include "LYRFrmContext.h"
#include "LYRPalette.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"

static void ShowStatusBar(LYRDlgStatusBar& bar, bool show) {
  bar.SetVisibility(show ? LYRDlgShown : LYRDlgHidden);
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrToolbarVisibility");
  settings->Set("Statusbar_Visibility", show ? 1 : 2);
  settings->SaveRepository();
  bar.Announce(LYRAfrDialogDisplayCheckHeader::Statusbar_Visibility_Change_Event());
}

static void ShowToolbar(LYRCmdContainer& toolbar, bool show) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame) return;
  const LYRScopedValue<bool> byUser(LYRByUser, true);
  if (show) {
    const LYRFrmContext* context = LYRFrmContext::GetContext();
    if (LYRCmdWorkbench* workbench = context ? context->GetWorkbench() : nullptr) workbench->UnhideToolbar(toolbar.GetName());
    const LYRScopedValue<int> force(LYRFrmForceToolbarVisibility, 1);
    toolbar.Show(frame->GetApplicationDocument());
  } else {
    toolbar.Hide(LYRPalette::HiddenByUser);
  }
  if (LYRPalette* palette = toolbar.GetPalette()) palette->SavePreferences();
}

bool LYRAfrDisplay::IsShown(LYRBaseUnknown* part) {
  if (auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(part)) return toolbar->IsDisplayed() == 1;
  const auto* widget = LYRSysDynamicCast<LYRDialog>(part);
  return widget && widget->GetVisibility() == LYRDlgShown;
}

void LYRAfrDisplay::Show(LYRBaseUnknown* part, bool show) {
  if (auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(part)) ShowToolbar(*toolbar, show);
  if (auto* bar = LYRSysDynamicCast<LYRDlgStatusBar>(part)) ShowStatusBar(*bar, show);
}
