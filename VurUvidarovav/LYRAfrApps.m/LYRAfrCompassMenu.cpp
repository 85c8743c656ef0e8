// The compass of the top bar: a menu with one submenu for each list that has something to offer.
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrListAppsController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrMenu.h"
#include "LYRICAfrComponent.h"

class LYRAfrCompassMenu : public LYRCAfrMenuEntryPointAdapter {
  LYR_CLASS(LYRAfrCompassMenu)
 public:
  HRESULT OnMenuCreated(LYRICAfrComponent*) override { return S_OK; }
  HRESULT OnMenuDeployed(LYRICAfrComponent* component) override;
};
LYR_DEFINE_EXTENSION(LYRAfrCompassMenu, LYRCAfrMenuEntryPointAdapter, "AfrCompass")
LYR_ADAPTER(LYRICAfrMenuEntryPoint, LYRAfrCompassMenu)

HRESULT LYRAfrCompassMenu::OnMenuDeployed(LYRICAfrComponent* component) {
  auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(component->GetImpl(0));
  if (!LYR_CHECK(menu, "pMenu")) return E_FAIL;
  menu->RemoveAll();
  LYRAfrListAppsController::LoadApps();
  const LYRICAfrComponent_var panel = LYRCAfrComponentServices::LYRCAfrGetComponent("AfrCompassApps");
  const LYRHandle<LYRCAfrTree> lists = panel ? panel->GetElement("AfrCompassLists") : nullptr;
  for (int i = 0; lists && i < lists->GetCount(); ++i) {
    const LYRHandle<LYRCAfrList> list = lists->GetAt(i);
    if (!list || !list->GetVisibility() || !list->GetCount()) continue;
    LYRCmdAccess* entries = LYRAfrBottomToolbar::CreateAccessFromModelBase(list.Get());
    if (!entries->GetChild() || FAILED(menu->AddChildElement(entries))) entries->Release();
  }
  return S_OK;
}
