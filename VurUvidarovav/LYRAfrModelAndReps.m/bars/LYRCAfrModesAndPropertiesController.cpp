/*
 * Carries a panel's state between stored settings and the component on screen. The controller
 * learns its panel from the "ComponentRegistered" event; until then Apply does nothing and
 * ComponentAction changes nothing. Apply is the way out: it pushes the stored minimised flag and
 * section states, then title and visibility, to the component. ComponentAction is the way in: it
 * writes what the user changed under the same keys and saves at once.
 */
#include "LYRCAfrModesAndPropertiesController.h"

#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrDialogDisplayManager.h"
#include "LYRAfrDisplay.h"
#include "LYRAfrPanel.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdWorkshop.h"
#include "LYRSettingRepository.h"
#include "LYRSYP.h"

LYR_DEFINE_CLASS(LYRCAfrModesAndPropertiesController, LYRAdapterCAfrComponentController)
LYR_CREATOR(LYRCAfrModesAndPropertiesController)
LYR_ADAPTER(LYRICAfrComponentController, LYRCAfrModesAndPropertiesController)
LYR_DEFINE_EVENT(LYRCAfrModesAndPropertiesController, AfrToolbarBoxes_Visibility_Change_Event)

namespace {

LYRSettingRepository* Sections() { return LYRSettingRepository::GetRepository("AfrPanelSection"); }
LYRSettingRepository* Visibility() { return LYRSettingRepository::GetRepository("AfrToolbarVisibility"); }

// For panel "P", owner "O" and section "S" the key is "PSection_State.OS". OpenSections reads it
// and ComponentAction writes it, so both must build it here or stored states are no longer found.
LYRString KeyOfSection(const LYRAfrPanel& panel, LYRAfrModelBase* section) {
  return LYRString(panel.name) + "Section_State." + LYRAfrPanel::GetOwner() + section->GetName();
}
LYRString KeyOfMinimized(const LYRAfrPanel& panel) {
  return LYRString("ToolbarBoxes") + panel.name + "_Minimize." + LYRAfrPanel::GetOwner();
}

}  // namespace

LYRCAfrModesAndPropertiesController::LYRCAfrModesAndPropertiesController() {
  AddCallback(this, LYRCmdWorkshop::GetGlobal(), LYRAfrAccessChangedNotification::ClassName(),
              &LYRCAfrModesAndPropertiesController::WorkbenchCB);
}

void LYRCAfrModesAndPropertiesController::WorkbenchCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Apply(); }

void LYRCAfrModesAndPropertiesController::Apply() {
  // The access notification can arrive before a panel is known, hence the test of _panel before
  // its use.
  const LYRICAfrComponent_var component = _panel ? LYRCAfrComponentServices::LYRCAfrGetComponent(_panel->component) : nullptr;
  if (!component) return;
  LYRSYP::Set(component->GetImpl(0), "MinimizeFlag", Visibility()->Get(KeyOfMinimized(*_panel), 0));
  OpenSections();
  component->SetTitle(_panel->GetTitle());
  // A wanted panel still stays hidden while its component has no elements.
  component->SetVisibility(_panel->IsWanted() && LYRAfrDisplay::HasElements(_panel->component));
  component->SetViewParent(nullptr);  // a window of its own: over a model nobody could read or close it
}

// Opens and closes the sections as the user left them. That sends no OnExpand or OnCollapse.
void LYRCAfrModesAndPropertiesController::OpenSections() {
  // For component "C" the tree is looked up as "C.C_Tree". If it is not found, the list stays
  // empty and the loop does nothing.
  const LYRString tree = LYRString(_panel->component) + "." + _panel->component + "_Tree";
  const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(tree);
  LYRListValLYRBaseUnknown_var sections;
  if (component) component->GetElements(sections);
  for (const LYRHandle<LYRAfrModelBase> section : sections) {
    // Elements that are no trees are passed over. The default 1 leaves a section open until the
    // user has closed it once.
    if (LYRICAfrTree_var(section))
      LYRSYP::Set(section.Get(), "ExpandedFlag", Sections()->Get(KeyOfSection(*_panel, section.Get()), 1));
  }
}

HRESULT LYRCAfrModesAndPropertiesController::ComponentAction(LYRCAfrComponentControllerArg* argument) {
  if (!argument) return E_FAIL;
  const LYRString& event = argument->GetEventID();
  if (event == "Dropped" || event == "ImportData") return E_FAIL;
  const LYRHandle<LYRAfrModelBase> component = argument->GetComponent();
  // This comes before the test of _panel, because it is the step that sets it.
  if (event == "ComponentRegistered" && component) _panel = LYRAfrPanel::Find(component->GetName());
  if (!_panel) return S_OK;

  const LYRListValLYRBaseUnknown_var& path = argument->GetItems();
  // The list counts from 1, so the index Size() is the last element; an empty path gives null, and
  // then the section branches are skipped.
  const LYRHandle<LYRAfrModelBase> last = path.Size() ? path[path.Size()] : nullptr;
  const LYRICAfrTree_var section = last;
  if (event == "PanelClosed") {
    _panel->Show(false);
    Announce(AfrToolbarBoxes_Visibility_Change_Event());
  } else if (event == "MinimizeFlag") {
    int minimized = 0;
    LYRUnbox(argument->GetValue(), minimized);
    Visibility()->Set(KeyOfMinimized(*_panel), minimized);
    Visibility()->SaveRepository();
  } else if (event == "EnterNewApp") {  // the panel has other sections now
    // Linking comes first, since Apply then reads the title, the elements and the tree.
    LYRAfrDialogDisplayManager::LinkPanel(*_panel);
    Apply();
  } else if (event == "ShowFromCmd") {
    OpenSections();
  } else if (section && (event == "OnExpand" || event == "OnCollapse")) {
    Sections()->Set(KeyOfSection(*_panel, last.Get()), int(event == "OnExpand"));
    Sections()->SaveRepository();
  } else if (section && event == "Press" && !section->IsExpanded()) {
    section->ToggleExpanded();
  }
  return S_OK;
}
