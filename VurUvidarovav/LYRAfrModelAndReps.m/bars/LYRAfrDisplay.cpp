/*
 * Shows and hides parts of the main window, choosing the way by the class of the part. Show sends
 * toolbars and the status bar to helpers that also save the choice, and a panel's box to
 * LYRAfrPanel::Show, which saves it and comes back to ShowComponent for the component. Components
 * are looked up by name at each call, and one without elements is neither shown nor reported as
 * shown.
 */
#include "LYRAfrDisplay.h"

#include "LYRAfrDialogHeaders.h"
#include "LYRAfrPanel.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRByUser.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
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
  // Announced last, so that a subscriber finds the bar and the setting already changed.
  bar.Announce(LYRAfrDialogDisplayCheckHeader::Statusbar_Visibility_Change_Event());
}

static void ShowToolbar(LYRCmdContainer& toolbar, bool show) {
  if (!LYRCmdWorkshop::GetGlobal()) return;
  // Lives to the end of the function, so it also covers SavePreferences, while force below ends
  // with its branch.
  const LYRScopedValue<bool> byUser(LYRByUser, true);
  if (show) {
    const LYRFrmContext* context = LYRFrmContext::GetContext();
    if (LYRCmdWorkbench* workbench = context ? context->GetWorkbench() : nullptr) workbench->UnhideToolbar(toolbar.GetName());
    const LYRScopedValue<int> force(LYRFrmForceToolbarVisibility, 1);
    toolbar.Show(LYRApplicationFrame::FindApplicationDocument());
  } else {
    toolbar.Hide(LYRPalette::HiddenByUser);
  }
  if (LYRPalette* palette = toolbar.GetPalette()) palette->SavePreferences();
}

// The elements of a panel stand in its tree.
static LYRICAfrComponent_var GetTree(const LYRString& component) {
  // "AfrAppModePanel" gives "AfrAppModePanel.AfrAppModePanel_Tree"; a name that Find does not know
  // is used unchanged. Find also accepts a panel's other names, so callers must pass the
  // component's own.
  const LYRString tree = LYRAfrPanel::Find(component) ? component + "." + component + "_Tree" : component;
  return LYRCAfrComponentServices::LYRCAfrGetComponent(tree);
}

bool LYRAfrDisplay::HasElements(const LYRString& component) {
  LYRListValLYRBaseUnknown_var elements;
  const LYRICAfrComponent_var tree = GetTree(component);
  return tree && SUCCEEDED(tree->GetElements(elements)) && elements.Size();
}

bool LYRAfrDisplay::IsComponentShown(const LYRString& component) {
  const LYRICAfrComponent_var shown = LYRCAfrComponentServices::LYRCAfrGetComponent(component);
  return shown && shown->GetVisibility() && HasElements(component);
}

void LYRAfrDisplay::ShowComponent(const LYRString& component, bool show) {
  const LYRICAfrComponent_var shown = LYRCAfrComponentServices::LYRCAfrGetComponent(component);
  // Only showing needs elements: a component that has become empty can still be hidden.
  if (!shown || (show && !HasElements(component))) return;
  shown->SetVisibility(show);
  if (!show) return;
  shown->SetViewParent(nullptr);
  if (auto* window = LYRSysDynamicCast<LYRCAfrWindow>(shown->GetImpl(0))) {
    const LYRAfrPanel* panel = LYRAfrPanel::Find(component);
    constexpr char kHeaders[] = "LYRAfrDialogDisplayCheckHeader";
    // For App Mode the key is
    // "LYRAfrDialogDisplayCheckHeader.AppMode_AfrDialogDisplayCheckHeader.Icon.Normal", so the
    // window takes its icon from the resources of the panel's command.
    if (panel)
      window->SetIconName(LYRRscCatalog::BuildResource(kHeaders, kHeaders + ("." + panel->GetHeaderId()) + ".Icon.Normal"));
    window->SetTitleBarVisibleFlag(1);
  }
  if (const LYRICAfrWindow_var window = shown) window->ShowWindow();
  LYRCAfrComponentServices::SendAction(shown->GetImpl(0), "ShowFromCmd");
}

bool LYRAfrDisplay::IsShown(LYRBaseUnknown* part) {
  // Any answer but 1 counts as not shown.
  if (auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(part)) return toolbar->IsDisplayed() == 1;
  const auto* widget = LYRSysDynamicCast<LYRDialog>(part);
  return widget && widget->GetVisibility() == LYRDlgShown;
}

void LYRAfrDisplay::Show(LYRBaseUnknown* part, bool show) {
  if (auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(part)) return ShowToolbar(*toolbar, show);
  if (auto* bar = LYRSysDynamicCast<LYRDlgStatusBar>(part)) return ShowStatusBar(*bar, show);
  // The box is tested before LYRDialog, whose branch only sets the visibility and stores nothing.
  // A box that Find does not know is left as it is.
  if (const auto* box = LYRSysDynamicCast<LYRAfrToolbarsBoxManager>(part)) {
    if (const LYRAfrPanel* panel = LYRAfrPanel::Find(box->GetName())) panel->Show(show);
  } else if (auto* dialog = LYRSysDynamicCast<LYRDialog>(part)) {
    dialog->SetVisibility(show ? LYRDlgShown : LYRDlgHidden);
  }
}
