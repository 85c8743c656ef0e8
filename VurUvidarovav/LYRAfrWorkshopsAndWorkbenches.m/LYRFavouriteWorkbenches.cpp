#include "LYRFavouriteWorkbenches.h"

#include <utility>

#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCatalogs.h"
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
  if (!LYRAfrUILevelManager::Is3DRAZNavOn()) Read();
  if (!_chosenByUser) _workbenches = GetFirstChoice();
  _written = GetEntries(_workbenches, _notInstalled);
  return _workbenches;
}

void LYRFavouriteWorkbenches::Read() {
  LYRSettingRepository* settings = Settings();
  _chosenByUser = settings->IsPresent("nb_fav");
  if (!_chosenByUser && LYRRecord::GetMain()->IsReplay()) settings = LYRSettingRepository::GetRepository("FrameConfig");
  _notInstalled.clear();
  const int count = settings->Get("nb_fav", 0);
  for (int i = 1; i <= count && settings->IsPresent(Numbered("fav", i)); ++i) {
    const Stored stored{settings->Get(Numbered("fav", i), LYRString()), settings->Get(Numbered("favAccel", i), LYRString())};
    if (LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(stored.name)) {
      _chosenByUser = true;
      _workbenches.Append(workbench);
      if (!stored.accelerator.IsEmpty()) workbench->SetAccelerator(stored.accelerator, 0);
    } else if (!stored.name.IsEmpty()) {
      _notInstalled.push_back(stored);
    }
  }
}

// All that have a place in the start menu, while they are few.
LYRList<LYRWorkbench*> LYRFavouriteWorkbenches::GetFirstChoice() {
  LYRList<LYRWorkbench*> workbenches;
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(LYRWorkbench::GetWorkbenches()))
    if (!workbench->GetCategory().IsEmpty() && (workbench->GetApp() || !LYRAfrIsQ3SignatureOn())) workbenches.Append(workbench);
  if (workbenches.Size() > kMost) workbenches.RemoveAll();
  return workbenches;
}

void LYRFavouriteWorkbenches::ChooseAgain() {
  if (!_known || _chosenByUser) return;
  _known = false;
  GetAll();
}

void LYRFavouriteWorkbenches::Set(const LYRList<LYRWorkbench*>& workbenches) {
  GetAll();  // learns which ones are not installed
  _workbenches = LYRList<LYRWorkbench*>(workbenches);
  Write();
  LYRWorkbenchRegistry::Get().AnnounceFavourites();
}

LYRListValLYRString LYRFavouriteWorkbenches::GetOthers() {
  GetAll();
  LYRListValLYRString names;
  for (const Stored& stored : _notInstalled) names.Append(stored.name);
  return names;
}

void LYRFavouriteWorkbenches::SetOthers(const LYRListValLYRString& names) {
  const LYRListValLYRString known = GetOthers();
  std::erase_if(_notInstalled, [&](const Stored& stored) { return !names.Locate(stored.name); });
  for (const LYRString& name : names)
    if (!known.Locate(name)) _notInstalled.push_back({name, ""});
  Write();
}

std::vector<LYRFavouriteWorkbenches::Stored> LYRFavouriteWorkbenches::GetEntries(const LYRList<LYRWorkbench*>& workbenches,
                                                                                 const std::vector<Stored>& others) {
  std::vector<Stored> entries;
  const auto add = [&entries](const Stored& entry) {
    for (const Stored& other : entries)
      if (other.name == entry.name) return;
    entries.push_back(entry);
  };
  for (LYRWorkbench* workbench : workbenches) add({workbench->GetName(), workbench->GetAccelerator()});
  for (const Stored& other : others) add(other);
  return entries;
}

// With the shortcuts of the catalogs.
bool LYRFavouriteWorkbenches::IsFirstChoice(const std::vector<Stored>& entries) {
  std::vector<Stored> shipped;
  for (LYRWorkbench* workbench : GetFirstChoice()) {
    const LYRString& name = workbench->GetName();
    shipped.push_back({name, LYRRscCatalog::BuildResource(name, name + ".Accelerator")});
  }
  return entries == shipped;
}

void LYRFavouriteWorkbenches::Write() {
  GetAll();
  const std::vector<Stored> entries = GetEntries(_workbenches, _notInstalled);
  if (entries == _written) return;
  _written = entries;
  _chosenByUser = !IsFirstChoice(entries);
  LYRSettingRepository* settings = Settings();
  const int count = _chosenByUser ? int(entries.size()) : 0;
  if (_chosenByUser) {
    settings->Set("nb_fav", count);
  } else {
    settings->DeleteAttr("nb_fav");
  }
  for (int i = 1; i <= count; ++i) {
    settings->Set(Numbered("fav", i), entries[size_t(i) - 1].name);
    settings->Set(Numbered("favAccel", i), entries[size_t(i) - 1].accelerator);
  }
  for (int i = count + 1; settings->IsPresent(Numbered("fav", i)); ++i) {
    settings->DeleteAttr(Numbered("fav", i));
    settings->DeleteAttr(Numbered("favAccel", i));
  }
  settings->SaveRepository();
}

void LYRFavouriteWorkbenches::Forget() {
  _workbenches.RemoveAll();
  _known = false;
}
