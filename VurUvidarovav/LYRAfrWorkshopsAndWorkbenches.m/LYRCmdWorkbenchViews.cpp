/*
 * Has the toolbars of a workbench create and clear their views. FillViews prepares the panel
 * first, skips toolbars that the bar rules hide, and finalizes the panel when the toolbars are
 * filled; its result is the sum of their counts. ClearViews leaves "LYRAfrStatusToolbar" alone.
 */
#include "LYRAfrBarRules.h"
#include "LYRAfrModelView.h"
#include "LYRCmdWorkbench.h"

int LYRCmdWorkbench::FillViews(LYRDialog* parent) {
  if (!GetRepresentationType().IsEmpty()) LYRAfrModelBase::GenericRepCreation(nullptr);  // a panel around the toolbars
  const LYRAfrBarRules rules;
  int count = 0;
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNextVisible()) {
    auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(child);
    if (toolbar && !rules.Hides(*toolbar)) count += toolbar->FillViews(parent);
  }
  if (LYRAfrModelView* panel = GetModelView()) panel->FinalizeView();
  return count;
}

void LYRCmdWorkbench::ClearViews(int full) {
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNextVisible()) {
    auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(child);
    if (toolbar && toolbar->GetName() != "LYRAfrStatusToolbar") toolbar->ClearViews(full);
  }
  LYRAfrModelBase::GenericRepDeletion();
}
