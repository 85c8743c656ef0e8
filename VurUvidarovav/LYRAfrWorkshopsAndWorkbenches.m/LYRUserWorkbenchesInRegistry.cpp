// How the workbenches that users put together, or that an add-on hands out, get into the registry.
#include <memory>
#include <vector>

#include "LYRAfrFrameInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRFactory.h"
#include "LYRUserWorkbenches.h"
#include "LYRWorkbenchRegistry.h"

static constexpr char kDeployedFactory[] = "LYRIKwdGenericWkBenchFactory";

// The factory makes the workbench by its name from now on.
static void EnsureFactory(const LYRUserWorkbench& workbench) {
  static auto* const tokens = new std::vector<std::unique_ptr<LYRFactoryToken>>;
  const char* const name = workbench.name.CastToCharPtr();
  if (!workbench.factory.IsEmpty() && !LYRFactoryToken::GetTokensFromObject(name).Size())
    tokens->push_back(std::make_unique<LYRFactoryToken>(workbench.factory.CastToCharPtr(), name));
}

void LYRWorkbenchRegistry::AddUser(const LYRUserWorkbench& workbench, LYRWorkbench* father) {
  EnsureFactory(workbench);
  const LYRString framework = workbench.factory.IsEmpty() ? "UserWorkbench" : workbench.factory;
  LYRWorkbench* descriptor = Add(workbench.name, framework, workbench.factory, GetLast(father->_child), father);
  descriptor->SetAsUser();
  descriptor->SetTitle(workbench.title);
}

// Adds the workbenches that an add-on hands out. If the registry has one of the same name, that is replaced when its factory is
// kDeployedFactory; otherwise it stays, and the new one is left out.
void LYRWorkbenchRegistry::AddDeployed() {
  LYRListValLYRBaseUnknown_var components;
  const LYRIDeployedWorkbenchesManager_var manager = LYRApplicationFrame::GetFrame();
  if (manager) manager->GetDeployedWorkbenches(components);
  for (const LYRIDeployedWorkbench_var component : components) {
    LYRUserWorkbench workbench;
    if (!component || FAILED(component->GetName(workbench.name)) || workbench.name.IsEmpty() ||
        FAILED(RemoveDeployed(workbench.name)))
      continue;
    if (FAILED(component->GetWorkshopName(workbench.workshop))) continue;
    component->GetTitle(workbench.title);
    component->GetFactoryId(workbench.factory);
    LYRWorkbench* father = FindWorkshop(workbench.workshop);
    if (!father || workbench.factory.IsEmpty() || GetForbiddenTitles().Locate(workbench.title)) continue;
    AddUser(workbench, father);
    CreateContainer(workbench.name, workbench.workshop);
  }
}

HRESULT LYRWorkbenchRegistry::RemoveDeployed(const LYRString& name) {
  LYRWorkbench* descriptor = Find(name);
  if (!descriptor) return S_FALSE;
  if (!descriptor->_user || descriptor->_factory != kDeployedFactory) return E_FAIL;
  Remove(descriptor);
  return S_OK;
}
