// Workbenches that are made while the program runs: the user's own, and deployed ones.
#include <vector>

#include "l_LYRApplicationFrame.h"
#include "LYRFavouriteWorkbenches.h"
#include "LYRUserWorkbenches.h"
#include "LYRWorkbenchRegistry.h"

// Null: there is no such workshop, or the name is taken or empty.
static LYRWorkbench* CreateDescriptor(const LYRUserWorkbench& workbench) {
  LYRWorkbenchRegistry& registry = LYRWorkbenchRegistry::Get();
  LYRWorkbench* father = registry.Find(workbench.workshop);
  if (!father || father->GetFather() || workbench.name.IsEmpty() || registry.Find(workbench.name)) return nullptr;
  registry.GetOffered();  // builds the list now, so that the new one comes last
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
  LYRUserWorkbench::Keep([&workbench](std::vector<LYRUserWorkbench>& all) {
    std::erase_if(all, [&](const LYRUserWorkbench& other) { return other.name == workbench.name; });
    all.push_back(workbench);
  });
  LYRList<LYRWorkbench*> favourites = GetFavWorkbenches();
  if (favourites.Size() >= LYRFavouriteWorkbenches::kMost) return -1;
  favourites.Append(descriptor);
  SetFavWorkbenches(favourites);
  return 0;
}

int LYRWorkbench::CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                          const LYRString& factory) {
  CreateDescriptor({name, OrCurrent(workshop), title, factory});
  return 0;
}
