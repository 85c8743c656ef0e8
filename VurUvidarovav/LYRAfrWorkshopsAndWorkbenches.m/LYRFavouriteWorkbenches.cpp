/*
 * Keeps the list of favourites in step with the settings and with the accelerators of the
 * installed workbenches. The first access reads the stored entries, or makes a first choice, and
 * Take turns them into the workbench list and applies the shortcuts. Changes go through SetEntries
 * to Write, which merges them with what is stored by then and takes over the result. _written
 * holds the state last taken, and is what Write compares with to find out whether there is
 * anything to store.
 */
#include "LYRFavouriteWorkbenches.h"

#include <algorithm>
#include <utility>

#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCatalogs.h"
#include "LYRDlgShortcut.h"
#include "LYRMergeLists.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchRegistry.h"

namespace {

typedef LYRFavouriteWorkbenches::Entry Entry;
typedef LYRFavouriteWorkbenches::Entries Entries;

constexpr char kCount[] = "nb_fav";
constexpr char kNoAccelerator[] = "LYRAfrNull";  // the user wants none, though the workbench brings one

LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("AfrCustomizeStartMenu"); }
LYRString Numbered(const char* key, size_t number) { return LYRString(key).Append(int(number)); }

// Gives an empty string when the catalog text is not a valid shortcut, so callers need only test
// for empty.
LYRString GivenAccelerator(const LYRString& workbench) {
  const LYRString keys = LYRRscCatalog::BuildResource(workbench, workbench + ".Accelerator");
  return LYRDlgIsShortcut(keys) ? keys : LYRString();
}

// The program's choice: the first workbenches that have a place in the start menu, with the shortcuts of their catalogs.
Entries GetFirstChoice() {
  Entries entries;
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(LYRWorkbench::GetWorkbenches())) {
    if (entries.size() == LYRFavouriteWorkbenches::kMost) break;
    // A workbench without an app is chosen only while LYRAfrIsQ3SignatureOn is false; one without
    // a category is never chosen.
    if (!workbench->GetCategory().IsEmpty() && (workbench->GetApp() || !LYRAfrIsQ3SignatureOn()))
      entries.push_back({workbench->GetName(), "", GivenAccelerator(workbench->GetName())});
  }
  return entries;
}

Entries Read() {
  LYRSettingRepository* settings = Settings();
  // A replay without favourites of its own reads those of "FrameConfig". WriteAll does not follow
  // this switch and writes to the usual repository.
  if (!settings->IsPresent(kCount) && LYRRecord::GetMain()->IsReplay())
    settings = LYRSettingRepository::GetRepository("FrameConfig");
  if (!settings->IsPresent(kCount) || LYRAfrUILevelManager::Is3DRAZNavOn()) return GetFirstChoice();
  Entries entries;
  const int count = settings->Get(kCount, 0);
  // Numbers start at 1, and the first gap ends the list: with a count of 5 and only fav1, fav2 and
  // fav4 present, two entries are read.
  for (size_t i = 1; int(i) <= count && settings->IsPresent(Numbered("fav", i)); ++i) {
    const Entry entry{settings->Get(Numbered("fav", i), LYRString()), settings->Get(Numbered("favWorkbench", i), LYRString()),
                      settings->Get(Numbered("favAccel", i), LYRString())};
    // Names are unique in the list; of two entries with the same name the first one wins.
    if (!entry.name.IsEmpty() && !std::ranges::count(entries, entry.name, &Entry::name)) entries.push_back(entry);
  }
  return entries;
}

void WriteAll(const Entries& entries) {
  Settings()->Set(kCount, int(entries.size()));
  for (size_t i = 1; i <= entries.size(); ++i) {
    const Entry& entry = entries[i - 1];
    Settings()->Set(Numbered("fav", i), entry.name);
    Settings()->Set(Numbered("favAccel", i), entry.accelerator);
    Settings()->Set(Numbered("favWorkbench", i), entry.workbench);  // an empty one, too: else the administrator's would show
  }
}

}  // namespace

LYRFavouriteWorkbenches& LYRFavouriteWorkbenches::Get() {
  // Never deleted, so it can still be used while other static objects are being destroyed.
  static auto* const favourites = new LYRFavouriteWorkbenches;
  return *favourites;
}

const LYRFavouriteWorkbenches::Entries& LYRFavouriteWorkbenches::GetEntries() {
  // The flag is set before Read and Take run, so a nested call gets the entries as they are
  // instead of reading again.
  if (!std::exchange(_known, true)) Take(Read());
  return _entries;
}

const LYRList<LYRWorkbench*>& LYRFavouriteWorkbenches::GetAll() {
  GetEntries();
  return _workbenches;
}

// The order matters: stored shortcuts are applied first, then read back from the workbenches, and
// only then copied to _written. Otherwise the next Write would see a difference that nobody made.
void LYRFavouriteWorkbenches::Take(const Entries& stored) {
  _entries = stored;
  _workbenches.RemoveAll();
  for (const Entry& entry : _entries) {
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(entry.GetWorkbench());
    if (!workbench) continue;
    // Several apps may start the same workbench, which is listed once.
    if (!_workbenches.Locate(workbench)) _workbenches.Append(workbench);
    if (!entry.accelerator.IsEmpty())
      workbench->SetAccelerator(LYRString(LYRAfrAcceleratorManager::ReadKeys(entry.name, entry.accelerator)), 0);
  }
  NoteAccelerators();
  _written = _entries;
}

void LYRFavouriteWorkbenches::NoteAccelerators() {
  for (Entry& entry : _entries) {
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(entry.GetWorkbench());
    if (!workbench) continue;
    entry.accelerator = workbench->GetAccelerator();
    // An empty value would mean that nothing is stored and would let the catalog's shortcut
    // return. The marker is needed only where the catalog has one.
    if (entry.accelerator.IsEmpty() && !GivenAccelerator(workbench->GetName()).IsEmpty()) entry.accelerator = kNoAccelerator;
  }
}

void LYRFavouriteWorkbenches::ChooseAgain() {
  // A stored count means that the user has chosen. Before the first read there is nothing to
  // choose again.
  if (!_known || Settings()->IsPresent(kCount)) return;
  _known = false;
  GetEntries();
}

void LYRFavouriteWorkbenches::SetEntries(const Entries& entries) {
  // Loads the stored state first, so that _written is a true basis for the merge and a later first
  // read cannot overwrite the new entries.
  GetEntries();
  _entries = Entries(entries);
  Write();
  LYRWorkbenchRegistry::Get().AnnounceFavourites();
}

// Apps without a workbench, and what is not installed, keep their places.
void LYRFavouriteWorkbenches::Set(const LYRList<LYRWorkbench*>& workbenches) {
  // Places count from 1, so the result also serves as a truth value below.
  const auto placeOf = [&workbenches](const Entry& entry) {  // 0: not one of `workbenches`
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(entry.GetWorkbench());
    return workbench ? workbenches.Locate(workbench) : 0;
  };
  // Only the slots of installed workbenches are refilled in the new order. With entries A, X, B,
  // where X is not installed, and the wanted list B, A, chosen becomes B, A and the result is B,
  // X, A.
  Entries entries = GetEntries(), chosen;
  std::erase_if(entries, [&](const Entry& entry) {
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(entry.GetWorkbench());
    if (!workbench || placeOf(entry)) return false;
    workbench->SetAccelerator(GivenAccelerator(workbench->GetName()), 0);  // only favourites keep the user's own shortcut
    return true;
  });
  // Comparing with Locate instead of i makes a workbench that is passed twice count as its first
  // place, so it is added once.
  for (int i = 1; i <= workbenches.Size(); ++i)
    if (std::ranges::none_of(entries, [&](const Entry& entry) { return placeOf(entry) == workbenches.Locate(workbenches[i]); }))
      entries.push_back({workbenches[i]->GetName(), ""});
  std::ranges::copy_if(entries, std::back_inserter(chosen), placeOf);
  // Stable, so that apps which start the same workbench keep their order among themselves.
  std::ranges::stable_sort(chosen, {}, placeOf);
  for (auto next = chosen.begin(); Entry & entry : entries)
    if (placeOf(entry)) entry = *next++;
  SetEntries(entries);
}

void LYRFavouriteWorkbenches::Write() {
  GetEntries();
  NoteAccelerators();
  if (_entries == _written) return;
  // The stored list is read anew and merged by name with the changes made since _written, so that
  // entries stored meanwhile by someone else are taken into account.
  Take(Settings()->KeepAll({kCount, "fav#", "favAccel#", "favWorkbench#"}, &Read, &WriteAll,
                           [this](Entries& stored) { stored = LYRMergeLists(_entries, _written, stored, &Entry::name); }));
}

void LYRFavouriteWorkbenches::Forget() {
  // _entries stay until the next GetEntries replaces them; GetAll goes through it as well and so
  // rebuilds this list.
  _workbenches.RemoveAll();
  _known = false;
}
