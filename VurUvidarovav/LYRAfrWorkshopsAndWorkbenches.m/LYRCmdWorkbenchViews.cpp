#include "LYRAfrModelView.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrYesNo.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkbench.h"
#include "LYRFrmContext.h"

// Toolbars of the frame and of the workshop that the current workbench does without. Only with the new bars.
class ToolbarFilter {
 public:
  ToolbarFilter() {
    const LYRFrmContext* context = LYRFrmContext::GetContext();
    if (!LYRAfrIsGlobalWksSignatureOn() || !context) return;
    _workbench = context->GetWorkbenchName();
    _workshop = context->GetWorkshopName();
    _global = Read("Toolbars.Global");
    _ofWorkshop = Read("Toolbars." + _workshop);
  }

  bool Lets(LYRCmdContainer& toolbar) const {
    if (toolbar.IsLocal(LYRCmdAccess::Workshop)) return Lets(toolbar, _ofWorkshop, _workshop, _workbench);
    if (toolbar.IsLocal(LYRCmdAccess::Config)) return true;
    if (LYRAfrIsOff(_global))
      return toolbar.IsAKindOf("LYRAfrBottomToolbar") || toolbar.GetName() == "AfrActionBarCtn" ||
             toolbar.GetName() == "AfrBottomRightCtn";
    return Lets(toolbar, _global, "Global", _saidByWorkshop ? _workshop : _workbench);
  }

 private:
  static bool Lets(const LYRCmdContainer& toolbar, const LYRString& rule, const LYRString& owner, const LYRString& catalog) {
    if (LYRAfrIsOff(rule)) return false;
    return rule != "Restricted" ||
           !LYRAfrIsOff(LYRRscCatalog::BuildResource(catalog, "Toolbars." + owner + "." + toolbar.GetName()));
  }

  LYRString Read(const LYRString& key) {
    const LYRString value = LYRRscCatalog::BuildResource(_workbench, key);
    if (!value.IsEmpty()) return value;
    const LYRString ofWorkshop = LYRRscCatalog::BuildResource(_workshop, key);
    if (!ofWorkshop.IsEmpty()) _saidByWorkshop = true;
    return ofWorkshop;
  }

  LYRString _workbench, _workshop, _global, _ofWorkshop;
  bool _saidByWorkshop = false;
};

int LYRCmdWorkbench::FillViews(LYRDialog* parent) {
  if (!GetRepresentationType().IsEmpty()) LYRAfrModelBase::GenericRepCreation(nullptr);  // a panel around the toolbars
  const ToolbarFilter filter;
  int count = 0;
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNextVisible()) {
    auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(child);
    if (toolbar && filter.Lets(*toolbar)) count += toolbar->FillViews(parent);
  }
  if (LYRAfrModelView* panel = GetModelView()) panel->FinalizeView();
  return count;
}

void LYRCmdWorkbench::ClearViews(int flag) {
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNextVisible()) {
    auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(child);
    if (toolbar && toolbar->GetName() != "LYRAfrStatusToolbar") toolbar->ClearViews(flag);
  }
  LYRAfrModelBase::GenericRepDeletion();
}
