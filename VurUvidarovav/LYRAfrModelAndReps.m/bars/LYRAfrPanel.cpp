/*
 * Treats the box and the component of a panel as one thing to show, hide and remember. Either part
 * is enough for the panel to have content or to count as shown, while Show works on both. The
 * choice is stored under a key made of the panel and the current workbench or workshop; until one
 * is stored, IsWanted follows the catalogs.
 */
#include "LYRAfrPanel.h"

#include "LYRAfrDisplay.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRCatalogs.h"
#include "LYRFrmContext.h"
#include "LYRSettingRepository.h"

const LYRAfrPanel LYRAfrPanel::kAll[2] = {
    {"AppMode", "App Mode", "AfrAppModePanel", "AppModeRepType"},
    {"ObjectProperties", "Object properties", "AfrObjectPropertiesPanel", "ObjectPropertiesRepType"},
};

const LYRAfrPanel* LYRAfrPanel::Find(const LYRString& name) {
  for (const LYRAfrPanel& panel : kAll) {
    if (name == panel.name || name == panel.box || name == panel.component || name == panel.representationType) return &panel;
  }
  return nullptr;
}

LYRUnicodeString LYRAfrPanel::GetTitle() const { return LYRMsgCatalog::BuildMessage("General", LYRString(name) + ".Title"); }
LYRString LYRAfrPanel::GetHeaderId() const { return LYRString(name) + "_AfrDialogDisplayCheckHeader"; }

bool LYRAfrPanel::HasContent() const {
  const LYRAfrToolbarsBoxManager* itsBox = LYRAfrToolbarsBoxManager::Get(*this);
  return (itsBox && !itsBox->IsEmpty()) || LYRAfrDisplay::HasElements(component);
}

bool LYRAfrPanel::IsShown() const {
  const LYRAfrToolbarsBoxManager* itsBox = LYRAfrToolbarsBoxManager::Get(*this);
  return (itsBox && itsBox->GetVisibility() == LYRDlgShown) || LYRAfrDisplay::IsComponentShown(component);
}

void LYRAfrPanel::Show(bool show) const {
  // The wish is stored even when nothing can show: for an empty panel Show(true) saves it,
  // ShowComponent returns early and the box is hidden.
  SetWanted(show);
  LYRAfrDisplay::ShowComponent(component, show);
  LYRAfrToolbarsBoxManager* itsBox = LYRAfrToolbarsBoxManager::Get(*this);
  if (!itsBox) return;
  itsBox->SetVisibility(show && !itsBox->IsEmpty() ? LYRDlgShown : LYRDlgHidden);
  itsBox->Announce(LYRAfrToolbarsBoxManager::ToolbarBoxes_Visibility_Change_Event());
}

// The user's choice

static constexpr int kShown = 1, kHidden = 2;
static LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("AfrToolbarVisibility"); }

LYRString LYRAfrPanel::GetOwner() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return "";
  return context->GetWorkbenchName().IsEmpty() ? context->GetWorkshopName() : context->GetWorkbenchName();
}

// App Mode in workbench "X" gives "ToolbarBoxesAppMode_Visibility.X". With another spelling the
// choices already stored would no longer be found.
static LYRString KeyOf(const LYRAfrPanel& panel) {
  return LYRString("ToolbarBoxes") + panel.name + "_Visibility." + LYRAfrPanel::GetOwner();
}

// Whether the panel shows before the user has chosen: the catalog of the workbench says so, or else that of the workshop.
static bool IsShownByDefault(const LYRAfrPanel& panel) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return false;
  const LYRString key = LYRString("Panel.") + panel.name + ".DefaultVisibility";
  for (const LYRString& catalog : {context->GetWorkbenchName(), context->GetWorkshopName()}) {
    const LYRString value = catalog.IsEmpty() ? LYRString() : LYRRscCatalog::BuildResource(catalog, key);
    // The first catalog with a value decides: "FALSE" from the workbench wins over "TRUE" from the
    // workshop, and a value other than exactly "TRUE" means hidden.
    if (!value.IsEmpty()) return value == "TRUE";
  }
  return false;
}

// The default is only passed to Get and not stored, so the catalogs count until a choice is stored
// for this workbench.
bool LYRAfrPanel::IsWanted() const { return Settings()->Get(KeyOf(*this), IsShownByDefault(*this) ? kShown : kHidden) == kShown; }

void LYRAfrPanel::SetWanted(bool wanted) const {
  Settings()->Set(KeyOf(*this), wanted ? kShown : kHidden);
  Settings()->SaveRepository();
}
