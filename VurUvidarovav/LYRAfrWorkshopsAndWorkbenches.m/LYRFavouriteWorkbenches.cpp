#include "LYRFavouriteWorkbenches.h"

#include <utility>

#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchRegistry.h"

static LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("AfrCustomizeStartMenu"); }
static LYRString Numbered(const char* key, int number) { return LYRString(key).Append(number); }

LYRFavouriteWorkbenches& LYRFavouriteWorkbenches::Get() {
  static auto* const favourites = new LYRFavouriteWorkbenches;
  return *favourites;
}

const LYRList<LYRWorkbench*>& LYRFavouriteWorkbenches::GetAll() {
  if (std::exchange(_known, true)) return _workbenches;
  const bool navigation = LYRAfrUILevelManager::Is3DRAZNavOn();
  if (!navigation) Read();
  if (!_workbenches.Size() && (_neverStored || navigation)) ChooseFirstOnes();
  if (!navigation) Write();
  return _workbenches;
}

void LYRFavouriteWorkbenches::Read() {
  LYRSettingRepository* settings = Settings();
  _neverStored = !settings->IsPresent("nb_fav");
  if (_neverStored && LYRRecord::GetMain()->IsReplay()) settings = LYRSettingRepository::GetRepository("FrameConfig");
  _notInstalled.clear();
  const int count = settings->Get("nb_fav", 0);
  for (int i = 1; i <= count && settings->IsPresent(Numbered("fav", i)); ++i) {
    const Stored stored{settings->Get(Numbered("fav", i), LYRString()), settings->Get(Numbered("favAccel", i), LYRString())};
    if (LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(stored.name)) {
      _workbenches.Append(workbench);
      workbench->GetAccelerator();  // that of the catalog comes first, or it would replace the user's later
      if (!stored.accelerator.IsEmpty()) workbench->SetAccelerator(stored.accelerator, 0);
    } else if (!stored.name.IsEmpty()) {
      _notInstalled.push_back(stored);
    }
  }
}

// All that have a place in the start menu, while they are few.
void LYRFavouriteWorkbenches::ChooseFirstOnes() {
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(LYRWorkbench::GetWorkbenches()))
    if (!workbench->GetCategory().IsEmpty() && (workbench->GetApp() || !LYRAfrIsQ3SignatureOn())) _workbenches.Append(workbench);
  if (_workbenches.Size() > kMost) _workbenches.RemoveAll();
}

void LYRFavouriteWorkbenches::Set(const LYRList<LYRWorkbench*>& workbenches) {
  GetAll();  // learns which ones are not installed
  _workbenches = LYRList<LYRWorkbench*>(workbenches);
  LYRWorkbenchRegistry::Get().AnnounceFavourites();
  Write();
}

LYRListValLYRString LYRFavouriteWorkbenches::GetOthers() {
  GetAll();
  LYRListValLYRString names;
  for (const Stored& stored : _notInstalled) names.Append(stored.name);
  return names;
}

void LYRFavouriteWorkbenches::SetOthers(const LYRListValLYRString& names) {
  std::erase_if(_notInstalled, [&](const Stored& stored) { return !names.Locate(stored.name); });
  const LYRListValLYRString known = GetOthers();
  for (const LYRString& name : names)
    if (!known.Locate(name)) _notInstalled.push_back({name, ""});
}

void LYRFavouriteWorkbenches::Write() {
  LYRListValLYRString names, accelerators;
  const auto add = [&](const LYRString& name, const LYRString& accelerator) {
    if (names.Locate(name)) return;
    names.Append(name);
    accelerators.Append(accelerator);
  };
  for (LYRWorkbench* workbench : _workbenches) add(workbench->GetName(), workbench->GetAccelerator());
  for (const Stored& stored : _notInstalled) add(stored.name, stored.accelerator);
  LYRSettingRepository* settings = Settings();
  settings->Set("nb_fav", names.Size());
  for (int i = 1; i <= names.Size(); ++i) {
    settings->Set(Numbered("fav", i), names[i]);
    settings->Set(Numbered("favAccel", i), accelerators[i]);
  }
  settings->SaveRepository();
}

void LYRFavouriteWorkbenches::Empty() {
  _workbenches.RemoveAll();
  _known = false;
  GetAll();
  _workbenches.RemoveAll();
  LYRWorkbenchRegistry::Get().AnnounceFavourites();
  Write();
}
