#include "LYRAfrBarRules.h"

#include "LYRAfrSwitches.h"
#include "LYRAfrYesNo.h"
#include "LYRCatalogs.h"
#include "LYRCmdContainer.h"
#include "LYRFrmContext.h"

LYRAfrBarRules::LYRAfrBarRules() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context || !LYRAfrIsGlobalWksSignatureOn()) return;
  const LYRString workbench = context->GetWorkbenchName(), workshop = context->GetWorkshopName();
  _everybodys = Read("Global", workbench, workshop);
  if (!workshop.IsEmpty()) _workshops = Read(workshop, workbench, workshop);
}

// The catalog of the workbench decides, or else that of the workshop.
LYRAfrBarRules::Rule LYRAfrBarRules::Read(const LYRString& owner, const LYRString& workbench, const LYRString& workshop) {
  const LYRString key = "Toolbars." + owner;
  for (const LYRString& catalog : {workbench, workshop}) {
    const LYRString value = catalog.IsEmpty() ? LYRString() : LYRRscCatalog::BuildResource(catalog, key);
    if (!value.IsEmpty()) return {key, value, catalog};
  }
  return {};
}

bool LYRAfrBarRules::Names(const Rule& rule, const LYRString& name) {
  return rule.value == "Restricted" && LYRAfrIsOff(LYRRscCatalog::BuildResource(rule.catalog, rule.key + "." + name));
}

LYRAfrBarRules::Owner LYRAfrBarRules::OwnerOf(const LYRCmdAccess& access) {
  if (access.IsLocal(LYRCmdAccess::Workshop)) return Workshop;
  return access.IsLocal(LYRCmdAccess::Config) ? Workbench : Everybody;
}

bool LYRAfrBarRules::Hides(Owner owner, const LYRString& name) const {
  if (owner == Workbench) return Names(_workshops, name);
  const Rule& rule = owner == Workshop ? _workshops : _everybodys;
  return LYRAfrIsOff(rule.value) || Names(rule, name) || Names(_workshops, name);
}

// The section or group that the user's copy was made from, or null. When he changes a section, its copy stands before the
// original, with all that is below it.
static LYRCmdContainer* OriginalOf(const LYRCmdContainer& copy) {
  auto* above = LYRSysDynamicCast<LYRCmdContainer>(copy.GetParent());
  if (!above) return nullptr;
  if (above->GetName() != "AfrActionBarCtn") {
    const LYRCmdContainer* original = OriginalOf(*above);
    return original ? LYRSysDynamicCast<LYRCmdContainer>(original->GetChild(copy.GetName())) : nullptr;
  }
  return LYRSysDynamicCast<LYRCmdContainer>(copy.GetUnchanged());
}

bool LYRAfrBarRules::Hides(LYRCmdContainer& container) const {
  const LYRString& name = container.GetName();
  const bool isBar = container.IsAKindOf("LYRAfrBottomToolbar") || name == "AfrActionBarCtn" || name == "AfrBottomRightCtn";
  if (isBar && LYRAfrIsOff(_everybodys.value)) return false;  // the bar also holds what workshop and workbench bring
  const LYRCmdContainer* original = container.GetPersistence() == LYRCmdAccess::User ? OriginalOf(container) : nullptr;
  return Hides(OwnerOf(original ? *original : container), name);
}
