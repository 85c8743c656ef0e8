#include "LYRUserWorkbenches.h"

#include <algorithm>
#include <memory>
#include <string>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRDlgToolBar.h"
#include "LYRFactory.h"
#include "LYRFavouriteWorkbenches.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbenchRegistry.h"
#include "LYRWorkbenchServices.h"

static constexpr char kDeployedFactory[] = "LYRIKwdGenericWkBenchFactory";

static LYRString Numbered(const char* key, size_t number) { return LYRString(key).Append(int(number)); }

std::vector<LYRUserWorkbench> LYRUserWorkbench::ReadAll() {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCustomizeUserWorkbenches");
  const char* count = "nb_userWkb";
  if (!settings->IsPresent(count) && LYRRecord::GetMain()->IsReplay()) {  // an old record
    settings = LYRSettingRepository::GetRepository("FrameConfig");
    count = "nb";
  }
  std::vector<LYRUserWorkbench> all;
  for (int i = 1; i <= settings->Get(count, 0) && settings->IsPresent(Numbered("userWorkName", i)); ++i)
    all.push_back({settings->Get(Numbered("userWorkName", i), LYRString()),
                   settings->Get(Numbered("userWorkFather", i), LYRString()),
                   settings->Get(Numbered("userWorkTitle", i), LYRUnicodeString()),
                   settings->Get(Numbered("userWorkFactory", i), LYRString())});
  return all;
}

void LYRUserWorkbench::WriteAll(const std::vector<LYRUserWorkbench>& workbenches) {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCustomizeUserWorkbenches");
  settings->Set("nb_userWkb", int(workbenches.size()));
  for (size_t i = 1; i <= workbenches.size(); ++i) {
    const LYRUserWorkbench& workbench = workbenches[i - 1];
    settings->Set(Numbered("userWorkFather", i), workbench.workshop);
    settings->Set(Numbered("userWorkName", i), workbench.name);
    settings->Set(Numbered("userWorkTitle", i), workbench.title);
    settings->Set(Numbered("userWorkFactory", i), workbench.factory);
  }
  if (workbenches.empty()) settings->DeleteAttr("nb_userWkb");
  for (size_t i = workbenches.size() + 1; settings->IsPresent(Numbered("userWorkName", i)); ++i)
    for (const char* key : {"userWorkFather", "userWorkName", "userWorkTitle", "userWorkFactory"})
      settings->DeleteAttr(Numbered(key, i));
  settings->SaveRepository();
}

// In the registry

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
  descriptor->_user = 1;
  descriptor->SetTitle(workbench.title);
}

// Those that an add-on hands out. They replace earlier ones of theirs, no others.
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
    if (father && !workbench.factory.IsEmpty() && !GetForbiddenTitles().Locate(workbench.title)) AddUser(workbench, father);
  }
}

HRESULT LYRWorkbenchRegistry::RemoveDeployed(const LYRString& name) {
  LYRWorkbench* descriptor = Find(name);
  if (!descriptor) return S_FALSE;
  if (!descriptor->_user || descriptor->_factory != kDeployedFactory) return E_FAIL;
  Remove(descriptor);
  return S_OK;
}

void LYRWorkbenchRegistry::Remove(LYRWorkbench* descriptor) {
  LYRWorkbench** link = &descriptor->_father->_child;
  while (*link != descriptor) link = &(*link)->_next;
  *link = std::exchange(descriptor->_next, nullptr);
  _byName.clear();
  _offered.RemoveValue(descriptor);
  MenusChanged();
  descriptor->Release();
}

// Null: there is no such workshop, or the name is taken.
static LYRWorkbench* CreateDescriptor(const LYRUserWorkbench& workbench) {
  LYRWorkbenchRegistry& registry = LYRWorkbenchRegistry::Get();
  LYRWorkbench* father = registry.Find(workbench.workshop);
  if (!father || father->GetFather() || registry.Find(workbench.name)) return nullptr;
  registry.GetOffered();  // without the new one, which comes last
  registry.AddUser(workbench, father);
  LYRWorkbench* descriptor = registry.Find(workbench.name);
  registry.Offer(descriptor);
  registry.MenusChanged();
  return descriptor;
}

static LYRString OrCurrent(const LYRString& workshop) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  return workshop.IsEmpty() && frame ? frame->GetCurrentWorkshopName() : workshop;
}

int LYRWorkbench::CreateUserItfWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                         const LYRString& factory) {
  const LYRUserWorkbench workbench{name, OrCurrent(workshop), title, factory};
  LYRWorkbench* descriptor = CreateDescriptor(workbench);
  if (!descriptor) return 0;
  std::vector<LYRUserWorkbench> all = LYRUserWorkbench::ReadAll();
  all.push_back(workbench);
  LYRUserWorkbench::WriteAll(all);
  LYRList<LYRWorkbench*> favourites = GetFavWorkbenches();
  if (favourites.Size() >= LYRFavouriteWorkbenches::kMost) return -1;
  favourites.Append(descriptor);
  SetFavWorkbenches(favourites);
  return 0;
}

// Which panels and sections the user left open there: the next workbench may get the same name.
static void ForgetStateOf(const LYRString& workbench) {
  const std::string name = workbench.CastToCharPtr();
  for (const char* repository : {"AfrToolbarVisibility", "AfrOpenSections"}) {
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository(repository);
    for (const LYRString& attribute : settings->GetAttributeNames()) {
      const std::string_view key = attribute.CastToCharPtr();
      if (key.starts_with(name + ".") || key.ends_with("." + name)) settings->DeleteAttr(attribute);
    }
    settings->SaveRepository();
  }
}

// The workbench itself, with what the settings hold of it. The user is taken to another one first.
static void RemoveContainer(const LYRUserWorkbench& stored) {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRCmdWorkshop* workshop = frame ? frame->GetWorkshop(frame, stored.workshop) : nullptr;
  LYRSettingRepository* last = LYRSettingRepository::GetRepository("AfrWorkbenches");
  if (last->Get(stored.workshop, LYRString()) == stored.name) last->DeleteAttr(stored.workshop);
  last->SaveRepository();
  LYRCmdWorkbench* workbench = workshop ? workshop->FindWorkbench(stored.name) : nullptr;
  if (!workbench) return;
  if (workshop->GetLastWorkbench() == stored.name) workshop->SetLastWorkbench("");
  if (workshop->GetCurrentWorkbench() == workbench) workshop->SetInitialWorkbench();
  LYRSettingRepository* visibility = LYRSettingRepository::GetRepository("AfrToolbarVisibility");
  for (const LYRCmdAccess* toolbar = workbench->GetChild(); toolbar; toolbar = toolbar->GetNext())
    visibility->DeleteAttr(toolbar->GetName());
  visibility->SaveRepository();
  LYRDlgToolBar::ForgetPlaces(stored.name);
  workshop->RemoveWorkbench(workbench);
  frame->SaveCustomisation();
}

void LYRWorkbench::DestroyUserWorkbench(const LYRString& name) {
  std::vector<LYRUserWorkbench> all = LYRUserWorkbench::ReadAll();
  LYRWorkbench* descriptor = GetWorkbench(name);
  const auto stored =
      std::find_if(all.begin(), all.end(), [&](const LYRUserWorkbench& workbench) { return workbench.name == name; });
  if (!descriptor || stored == all.end()) return;
  const LYRUserWorkbench removed = *stored;
  all.erase(stored);
  LYRList<LYRWorkbench*> favourites = GetFavWorkbenches();
  favourites.RemoveValue(descriptor);
  const LYRHandle<LYRWorkbench> alive(descriptor);  // until nobody lists it any more
  LYRWorkbenchRegistry::Get().Remove(descriptor);
  SetFavWorkbenches(favourites);
  LYRUserWorkbench::WriteAll(all);
  RemoveContainer(removed);
  ForgetStateOf(removed.name);
}

int LYRWorkbench::CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                          const LYRString& factory) {
  CreateDescriptor({name, OrCurrent(workshop), title, factory});
  return 0;
}

HRESULT LYRWorkbench::DestroyDeployedWorkbench(const LYRString& name) { return LYRWorkbenchRegistry::Get().RemoveDeployed(name); }

// With menus and toolbars, for the dialogs that make such workbenches

HRESULT LYRDwbRemoveDeployedWorkbench(const LYRString& name) { return LYRWorkbench::DestroyDeployedWorkbench(name); }

static LYRCmdWorkbench* CreateContainer(const LYRUserWorkbench& workbench, LYRCmdWorkshop* workshop) {
  auto* container = workbench.factory.IsEmpty() ? new LYRCmdWorkbench(workbench.name, LYRCmdAccess::User)
                                                : new LYRCmdWorkbench(workbench.name, workshop);
  container->SetTitle(workbench.title, 0);
  return container;
}

LYRCmdWorkbench* CreateUserWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshopName,
                                     const LYRString& factory) {
  const LYRUserWorkbench workbench{name, OrCurrent(workshopName), title, factory};
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRCmdWorkshop* workshop = frame ? frame->GetWorkshop(frame, workbench.workshop) : nullptr;
  if (!workshop || !LYRWorkbenchServices::IsAWorkshop(workbench.workshop) || LYRWorkbench::GetWorkbench(name)) return nullptr;
  LYRWorkbench::CreateUserItfWorkbench(name, title, workbench.workshop, factory);
  LYRCmdWorkbench* container = CreateContainer(workbench, workshop);
  if (factory.IsEmpty() && workshop->GetPersistence() != LYRCmdAccess::User) {
    LYRCmdAccess* original = workshop->Clone(1);  // the workshop as it was stands behind the user's
    LYRCmdAccess* next = workshop->GetNext();
    workshop->SetNext(nullptr);
    original->SetNext(next);
    workshop->SetNext(original);
    workshop->SetPersistence(LYRCmdAccess::User);
  }
  workshop->AppendWorkbench(container);
  return container;
}

LYRCmdWorkbench* CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshopName,
                                         const LYRString& factory) {
  const LYRUserWorkbench workbench{name, OrCurrent(workshopName), title, factory};
  if (!l_LYRApplicationFrame::GetFrame() || !CreateDescriptor(workbench)) return nullptr;
  return CreateContainer(workbench, nullptr);
}
