// Workbenches that go while the program runs, and all that the settings hold of them.
#include <algorithm>
#include <string>
#include <vector>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrUserToolbars.h"
#include "LYRDlgToolBar.h"
#include "LYRFavouriteWorkbenches.h"
#include "LYRSettingRepository.h"
#include "LYRUserWorkbenches.h"
#include "LYRWorkbenchRegistry.h"

// Forgets which panels and sections of the workbench the user has left open, for another one may get the same name.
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

// Removes the workbench from its workshop and from the settings. The user is taken to another one first.
static void RemoveContainer(const LYRUserWorkbench& stored) {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRCmdWorkshop* workshop = frame ? frame->GetWorkshop(frame, stored.workshop) : nullptr;
  if (frame && !workshop) workshop = frame->GetWorkshop(frame->GetPreferences(), stored.workshop);  // nobody has entered it yet
  LYRSettingRepository* last = LYRSettingRepository::GetRepository("AfrWorkbenches");
  if (last->Get(stored.workshop, LYRString()) == stored.name) last->DeleteAttr(stored.workshop);
  last->SaveRepository();
  LYRCmdWorkbench* workbench = workshop ? workshop->FindWorkbench(stored.name) : nullptr;
  if (!workbench) return;
  if (workshop->GetLastWorkbench() == stored.name) workshop->SetLastWorkbench("");
  const auto isCurrent = [&] { return workshop->GetCurrentWorkbench() == workbench; };
  if (isCurrent() && workshop == frame->GetCurrentWorkshop()) workshop->SetInitialWorkbench();
  if (isCurrent()) workshop->SetCurrentWorkbench(nullptr);  // there is no other, or it is chosen when the workshop is entered
  LYRSettingRepository* visibility = LYRSettingRepository::GetRepository("AfrToolbarVisibility");
  for (const LYRCmdAccess* toolbar = workbench->GetChild(); toolbar; toolbar = toolbar->GetNext()) {
    visibility->DeleteAttr(toolbar->GetName());
    LYRDlgToolBar::ForgetPlacesOf(toolbar->GetName());
  }
  visibility->SaveRepository();
  LYRDlgToolBar::ForgetPlaces(stored.name);
  workshop->RemoveWorkbench(workbench);
  LYRAfrUserToolbars(*frame).Save();
}

void LYRWorkbench::DestroyUserWorkbench(const LYRString& name) {
  const std::vector<LYRUserWorkbench> all = LYRUserWorkbench::ReadAll();
  LYRWorkbench* descriptor = GetWorkbench(name);
  const auto isIt = [name](const LYRUserWorkbench& workbench) { return workbench.name == name; };
  const auto stored = std::ranges::find_if(all, isIt);
  if (!descriptor || stored == all.end()) return;
  const LYRUserWorkbench removed = *stored;
  LYRFavouriteWorkbenches::Entries favourites = LYRFavouriteWorkbenches::Get().GetEntries();
  std::erase_if(favourites, [&name](const LYRFavouriteWorkbenches::Entry& entry) { return entry.GetWorkbench() == name; });
  const LYRHandle<LYRWorkbench> alive(descriptor);  // until nobody lists it any more
  LYRWorkbenchRegistry::Get().Remove(descriptor);
  LYRFavouriteWorkbenches::Get().SetEntries(favourites);
  LYRUserWorkbench::Keep([&isIt](std::vector<LYRUserWorkbench>& kept) { std::erase_if(kept, isIt); });
  RemoveContainer(removed);
  ForgetStateOf(removed.name);
}

HRESULT LYRWorkbench::DestroyDeployedWorkbench(const LYRString& name) { return LYRWorkbenchRegistry::Get().RemoveDeployed(name); }
