/*
 * Keeps one process-wide tree of workshops and their workbenches, built from the discovery on
 * first use, and derives from it what menus may offer and what the user has forbidden. GetRoot
 * triggers Build, which refuses forbidden and transient entries before they get a descriptor.
 * Find, ListAll and GetOffered read the finished tree through caches that Add, Remove and Reset
 * drop or correct. The forbidden lists are read from the settings without the tree, because Build
 * needs them. Workbenches that turn up later come in through AddNewOnes, which extends tree,
 * containers and menus without building anew.
 */
#include "LYRWorkbenchRegistry.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrYesNo.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRFavouriteWorkbenches.h"
#include "LYRMergeLists.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"
#include "LYRUserWorkbenches.h"
#include "LYRWorkbenchMarkets.h"
#include "LYRWorkbenchSubcategory.h"

LYRWorkbenchRegistry& LYRWorkbenchRegistry::Get() {
  // The registry is allocated once and never destroyed, so code that runs during program exit can
  // still call it.
  static auto* const registry = new LYRWorkbenchRegistry;
  return *registry;
}

static const LYRResetHook forget([] {
  // The answer of Reset is dropped here, so the former tree is released at once. The markets and
  // favourites are emptied right after it.
  LYRWorkbenchRegistry::Get().Reset();
  LYRWorkbenchMarkets::Get() = {};
  LYRFavouriteWorkbenches::Get() = {};
});

// The tree

LYRWorkbench* LYRWorkbenchRegistry::GetRoot() {
  // The flag is set before Build runs. A call that comes back here during the build gets the part
  // of the tree that exists so far instead of starting a second build.
  if (!std::exchange(_built, true)) Build();
  return _root;
}

LYRWorkbench* LYRWorkbenchRegistry::GetLast(LYRWorkbench* first) {
  while (first && first->_next) first = first->_next;
  return first;
}

LYRWorkbench* LYRWorkbenchRegistry::Add(const LYRString& name, const LYRString& framework, const LYRString& factory,
                                        LYRWorkbench* sibling, LYRWorkbench* father) {
  auto* descriptor = new LYRWorkbench(name, framework, factory);
  // Picks the pointer that will lead to the new descriptor, by reference, so one exchange serves
  // all three cases. With children A and C and sibling A, the link is A's _next: it now holds B,
  // and B's _next takes C. The sibling must be a child of the same father, which is not checked.
  LYRWorkbench*& link = sibling ? sibling->_next : father ? father->_child : _root;
  descriptor->_next = std::exchange(link, descriptor);
  descriptor->_father = father;
  // The index is dropped rather than extended, because the new descriptor may stand before another
  // of the same name, and Find must answer the first.
  _byName.clear();
  return descriptor;
}

LYRWorkbench* LYRWorkbenchRegistry::Find(const LYRString& name) {
  if (name.IsEmpty() || !GetRoot()) return nullptr;
  // The index is made on the first search after a change of the tree. emplace keeps an entry that
  // is already there, so of two equal names the earlier in the tree wins, and a workshop wins over
  // its own workbenches.
  if (_byName.empty()) {
    for (LYRWorkbench* workshop = _root; workshop; workshop = workshop->_next) {
      _byName.emplace(workshop->_name, workshop);
      for (LYRWorkbench* workbench = workshop->_child; workbench; workbench = workbench->_next)
        _byName.emplace(workbench->_name, workbench);
    }
  }
  const auto found = _byName.find(name);
  return found == _byName.end() ? nullptr : found->second;
}

LYRWorkbench* LYRWorkbenchRegistry::FindWorkshop(const LYRString& name) const {
  // Starts at _root and not at GetRoot, for Build reaches this through AddMultiWorkshop while the
  // tree is still growing. Only workshops are compared, so a workbench of the same name does not
  // count.
  LYRWorkbench* workshop = _root;
  while (workshop && workshop->_name != name) workshop = workshop->_next;
  return workshop;
}

void LYRWorkbenchRegistry::Remove(LYRWorkbench* descriptor) {
  // The descriptor needs a father and must stand in his chain: the walk has no other end. Its
  // _next is cleared so that it no longer points to siblings that stay in the tree.
  LYRWorkbench** link = &descriptor->_father->_child;
  while (*link != descriptor) link = &(*link)->_next;
  *link = std::exchange(descriptor->_next, nullptr);
  _byName.clear();
  _offered.RemoveValue(descriptor);
  LYRFavouriteWorkbenches::Get().Gone(descriptor);
  MenusChanged();
  // Comes last, since the index, the offered list, the favourites and the menus must let go of the
  // descriptor while it still exists.
  descriptor->Release();
}

void LYRWorkbenchRegistry::MenusChanged() {
  // Both hold what was derived from the list of workbenches, so whoever changes that list has to
  // call this, as Remove and OfferNewOnes do.
  LYRWorkbenchMarkets::Get().ForgetWorkbenches();
  LYRWorkbenchSubcategory::DeleteAll();
}

void LYRWorkbenchRegistry::AnnounceFavourites() const {
  if (_root) _root->Announce(LYRWorkbench::FavWorkbenchesUpdate());
}

LYRHandle<LYRWorkbench> LYRWorkbenchRegistry::Reset() {
  _transient.clear();
  _hidden.clear();
  _byName.clear();
  _offered.RemoveAll();
  _forbiddenNames.RemoveAll();
  _forbiddenTitles.RemoveAll();
  _onceForbidden.RemoveAll();
  ForgetUserTitles();
  // With the three flags down, the next GetRoot, GetOffered and ReadForbidden each start afresh.
  // The flags and the lists have to be cleared together: a flag left up would pass an emptied list
  // off as known.
  _built = _offeredKnown = _forbiddenKnown = false;
  LYRWorkbenchSubcategory::DeleteAll();
  // Adopt takes over the reference that _root held, so the caller's handle decides when the former
  // tree goes. The handle is null if no tree was built.
  return LYRHandle<LYRWorkbench>::Adopt(std::exchange(_root, nullptr));
}

// Building

// One application comes without the workshop that edits models.
static bool IsLeftOut(const LYRString& workshop) {
  LYRUnicodeString application;
  // Without a frame the name stays empty, and no workshop is left out.
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetApplicationName(application);
  return workshop == "VORNAModelEditor" && application == "ZIZ";
}

// Transient workshops go to transientOnes, or are dropped if that is null. A workshop that
// IsLeftOut refuses appears in neither list.
LYRWorkbenchRegistry::Discovery::WWAInfos LYRWorkbenchRegistry::ListWorkshops(LYRListValLYRString* transientOnes) const {
  Discovery::WWAInfos all, listed;
  Discovery::GetWorkshops(all);
  for (const Discovery::WWAInfo& workshop : all) {
    if (!LYRWorkbench::IsTransient(workshop.name.CastToCharPtr())) {
      if (!IsLeftOut(workshop.name)) listed.Append(workshop);
    } else if (transientOnes) {
      transientOnes->Append(workshop.name);
    }
  }
  return listed;
}

// The order of the steps matters. Workshops come first, since a workbench of several workshops
// needs its father in the tree, and since AddWorkbenches may still take names out of
// multiWorkshop. Deployed workbenches follow when the shipped ones are in place.
void LYRWorkbenchRegistry::Build() {
  LYRListValLYRString transientWorkshops, multiWorkshop;
  const Discovery::WWAInfos workshops = ListWorkshops(&transientWorkshops);
  Discovery::GetMultiWorkshopWorkbenches(multiWorkshop);
  for (const LYRString& workshop : transientWorkshops) {
    _transient[workshop] = "";
    LYRListValLYRString workbenches;
    Discovery::GetWorkbenches(workshop, Discovery::GetWorkbenchInterface(workshop), workbenches);
    for (const LYRString& workbench : workbenches) _transient[workbench] = workshop;
  }
  LYRWorkbench* last = nullptr;
  for (const Discovery::WWAInfo& workshop : workshops) {
    // A skipped workshop leaves `last` alone, so the next one is chained behind the last that was
    // really added.
    if (IsWorkshopForbidden(workshop.name)) continue;  // and its workbenches with it
    LYRString framework;
    Discovery::GetFrameworkForWorkshop(workshop, framework);
    last = Add(workshop.name, framework, "", last, nullptr);
    AddWorkbenches(*last, multiWorkshop);
  }
  // Runs from the end, and AddMultiWorkshop appends behind the father's last child. The names X,
  // Y, Z of one workshop therefore end up as Z, Y, X.
  for (int i = multiWorkshop.Size(); i > 0; --i) AddMultiWorkshop(multiWorkshop[i], false);
  AddDeployed();
}

// Sets `type` even when the answer is false, so that AddWorkbenches can tell a transient workbench
// from a forbidden one. "External" is tested before ".tst", and being transient overrides both: a
// transient name with the framework "A.tst" gives Transient and false.
bool LYRWorkbenchRegistry::IsListable(const LYRString& name, const LYRString& framework, LYRWorkbench::WorkbenchType& type) {
  type = framework == "External"                 ? LYRWorkbench::External
         : framework.SearchSubString(".tst") > 0 ? LYRWorkbench::Test
                                                 : LYRWorkbench::Ordinary;
  if (!LYRWorkbench::IsTransient(name.CastToCharPtr())) return !IsForbidden(name);
  type = LYRWorkbench::Transient;
  return false;
}

// Workbenches of other authors and of tests have the brand "VORNA", and so a side of the compass, unless their catalogs name one.
void LYRWorkbenchRegistry::SetType(LYRWorkbench& workbench, LYRWorkbench::WorkbenchType type) {
  workbench._workbenchType = type;
  if (type != LYRWorkbench::Ordinary) workbench._brand = "VORNA";
}

// False: the workbench is also declared for several workshops, and only that counts. The search path decides this, for
// workbenches that the catalog "LYRWorkbenchRegistry" names.
static bool CountsInItsWorkshop(const LYRString& workbench, const LYRString& workshop, LYRListValLYRString& multiWorkshop) {
  // The typedef of the class is private, so this free function needs its own.
  typedef LYRAfrWorkbenchPrivateServices Discovery;
  if (LYRAfrReadAnswer(LYRRscCatalog::BuildResource("LYRWorkbenchRegistry", workbench + ".DeclaredTwice")) != LYRAfrAnswer::Yes)
    return true;
  const auto warn = [&](const char* what) {
    if (LYRDevelopmentStage())
      fprintf(stderr, "[ERROR] Declarative workbench %s created under workshop %s%s\n", workbench.CastToCharPtr(),
              workshop.CastToCharPtr(), what);
  };
  switch (Discovery::GetDeclarativeWorkbenchOccurrence(workbench, workshop)) {
    case Discovery::MultiWorkshopFirst:
      // The name stays in multiWorkshop, and Build adds the workbench from there.
      return false;
    case Discovery::UnderWorkshopFirst:
      // Taken out of the list, or Build would add the same workbench a second time after the
      // workshops.
      multiWorkshop.RemoveValue(workbench);
      break;
    // This case and the next only warn, and only in the development stage. The workbench is still
    // added under its workshop.
    case Discovery::MultiWorkshop:
      warn(" but it is stored in runtime view as a multi-workshop workbench ???");
      break;
    case Discovery::InSameFolder:
      warn(" but there is also a multi-workshop version in the same path of the concatenation");
      break;
    default:
      break;
  }
  return true;
}

void LYRWorkbenchRegistry::AddWorkbenches(LYRWorkbench& workshop, LYRListValLYRString& multiWorkshop) {
  Discovery::WWAInfos workbenches;
  Discovery::GetWorkbenches(workshop._name, Discovery::GetWorkbenchInterface(workshop._name), workbenches);
  LYRWorkbench* last = nullptr;
  for (const Discovery::WWAInfo& workbench : workbenches) {
    LYRString framework;
    Discovery::GetFrameworkForWorkbench(workbench, workshop._name, framework);
    LYRWorkbench::WorkbenchType type;
    if (!IsListable(workbench.name, framework, type)) {
      // Build has entered the workbenches of transient workshops. This adds those that are
      // transient themselves although their workshop is not.
      if (type == LYRWorkbench::Transient) _transient[workbench.name] = workshop._name;
      NoteHidden(workbench.name, workshop._name);
      continue;
    }
    if (!CountsInItsWorkshop(workbench.name, workshop._name, multiWorkshop)) continue;
    last = Add(workbench.name, framework, "", last, &workshop);
    SetType(*last, type);
  }
  // The user's own workbenches follow the shipped ones. They are checked by title alone, because
  // their titles come with the stored record and need no lookup.
  for (const LYRUserWorkbench& workbench : LYRUserWorkbench::ReadAll())
    if (workbench.workshop == workshop._name && !GetForbiddenTitles().Locate(workbench.title)) AddUser(workbench, &workshop);
}

void LYRWorkbenchRegistry::NoteHidden(const LYRString& workbench, const LYRString& workshop) {
  // The descriptor is made to ask for its category and never enters the tree. Without a category
  // the handle releases it at the end of the function. emplace keeps the first one for a workshop,
  // so later ones are released too.
  const auto hidden = LYRHandle<LYRWorkbench>::Adopt(new LYRWorkbench(workbench, "", ""));
  if (!hidden->GetCategory().IsEmpty()) _hidden.emplace(workshop, hidden);
}

// The map keeps ownership: the pointer is good until Reset, and the caller must not release it.
LYRWorkbench* LYRWorkbenchRegistry::GetHiddenOne(const LYRString& workshop) const {
  const auto found = _hidden.find(workshop);
  return found == _hidden.end() ? nullptr : found->second.Get();
}

void LYRWorkbenchRegistry::CreateContainer(const LYRString& workbench, const LYRString& workshopName) {
  LYRCmdWorkshop* workshop = l_LYRApplicationFrame::GetWorkshop(l_LYRApplicationFrame::GetFrame(), workshopName);
  if (workshop && !workshop->FindWorkbench(workbench)) workshop->AppendWorkbench(new LYRCmdWorkbench(workbench, workshop));
}

// Tells the author of a workbench that no workshop takes it. A workbench without a title is not meant to be seen, and one that
// waits for an environment variable may stand nowhere.
static void ReportNoWorkshop(const LYRString& workbench) {
  const LYRString key = workbench + ".MultiWorkshop.1";
  if (LYRMsgCatalog::BuildMessage(workbench, workbench + ".Title").IsEmpty() ||
      !LYRRscCatalog::BuildResource(workbench, key + ".EnvVarCondition").IsEmpty()) {
    return;
  }
  fprintf(stderr, "Workbench %s is not offered: %s.rsc names no workshop that there is, as %s\n", workbench.CastToCharPtr(),
          workbench.CastToCharPtr(), key.CastToCharPtr());
}

// Adds a workbench of several workshops, under the first of them that the registry has. Null: there is none, or it is hidden.
LYRWorkbench* LYRWorkbenchRegistry::AddMultiWorkshop(const LYRString& name, bool withContainer) {
  // The order of this list decides, not that of the tree. If it names P, Q and R and the tree has
  // only R and Q, the father is Q.
  const LYRListValLYRString workshops = Discovery::GetWbMultiWsWorkshopList(name);
  LYRWorkbench* father = nullptr;
  for (const LYRString& workshop : workshops)
    if ((father = FindWorkshop(workshop))) break;
  if (!father) {
    // Reported during Build only. AddNewOnes passes true and would otherwise repeat the message at
    // each call.
    if (!withContainer) ReportNoWorkshop(name);
    return nullptr;
  }
  LYRString framework;
  Discovery::GetFrameworkForMultiWorkshopWorkbench(name, framework);
  LYRWorkbench::WorkbenchType type;
  if (!IsListable(name, framework, type)) {
    NoteHidden(name, father->_name);
    return nullptr;
  }
  // GetLast gives null for a father without children, and Add then puts the workbench in front as
  // the first child.
  LYRWorkbench* added = Add(name, framework, "", GetLast(father->_child), father);
  SetType(*added, type);
  // Gets the whole list, including workshops that the registry does not have. The tree itself
  // holds the workbench once, under the father.
  added->SetListOfWorkshops(workshops);
  if (withContainer) CreateContainer(name, father->_name);
  return added;
}

void LYRWorkbenchRegistry::AddNewOnes() {
  // `workshop` is the place behind which a new workshop goes. With A and C in the tree and A, B, C
  // discovered, B lands between them. A new one that is discovered before any known one goes
  // behind the root, so the root stays the same.
  LYRWorkbench* workshop = GetRoot();
  LYRList<LYRWorkbench*> added;
  for (const Discovery::WWAInfo& info : ListWorkshops(nullptr)) {
    if (IsWorkshopForbidden(info.name)) continue;
    if (LYRWorkbench* known = FindWorkshop(info.name)) {
      workshop = known;
    } else {
      LYRString framework;
      Discovery::GetFrameworkForWorkshop(info, framework);
      workshop = Add(info.name, framework, "", workshop, nullptr);
    }
    Discovery::WWAInfos workbenches;
    Discovery::GetWorkbenches(info.name, Discovery::GetWorkbenchInterface(info.name), workbenches);
    LYRWorkbench* last = nullptr;
    for (const Discovery::WWAInfo& workbench : workbenches) {
      LYRString framework;
      Discovery::GetFrameworkForWorkbench(workbench, info.name, framework);
      LYRWorkbench::WorkbenchType type;
      if (!IsListable(workbench.name, framework, type)) continue;
      // Find searches the whole tree, so a workbench that already stands under another workshop is
      // not added again. Such a one must not become `last`, or the next addition would be linked
      // into the chain of the wrong father.
      if (LYRWorkbench* known = Find(workbench.name)) {
        if (known->_father == workshop) last = known;
      } else {
        last = Add(workbench.name, framework, "", last, workshop);
        CreateContainer(workbench.name, info.name);
        added.Append(last);
      }
    }
  }
  LYRListValLYRString multiWorkshop;
  Discovery::GetMultiWorkshopWorkbenches(multiWorkshop);
  for (int i = multiWorkshop.Size(); i > 0; --i)
    if (LYRWorkbench* shared = Find(multiWorkshop[i]) ? nullptr : AddMultiWorkshop(multiWorkshop[i], true)) added.Append(shared);
  // One call for the whole batch, so that menus are dropped and favourites announced once and not
  // per workbench.
  OfferNewOnes(added);
}

// Reads only what Build has noted and does not start it: before the first GetRoot each name is
// unknown. An unknown name gives an empty string.
LYRString LYRWorkbenchRegistry::GetWorkshopOfTransient(const LYRString& name) const {
  const auto found = _transient.find(name);
  return found == _transient.end() ? LYRString() : found->second;
}

// What menus list

// A workshop without workbenches is listed itself, unless it has some that were refused.
LYRList<LYRWorkbench*> LYRWorkbenchRegistry::ListAll() {
  LYRList<LYRWorkbench*> all;
  for (LYRWorkbench* workshop = GetRoot(); workshop; workshop = workshop->_next) {
    for (LYRWorkbench* workbench = workshop->_child; workbench; workbench = workbench->_next) all.Append(workbench);
    if (workshop->_child) continue;
    LYRListValLYRString refused;
    // An empty chain has two possible reasons, and the tree cannot tell them apart. The discovery
    // is asked again: if it names workbenches, they were all kept out, and the workshop stays
    // unlisted too.
    Discovery::GetWorkbenches(workshop->_name, Discovery::GetWorkbenchInterface(workshop->_name), refused);
    if (!refused.Size()) all.Append(workshop);
  }
  return all;
}

static bool IsForMenus(LYRWorkbench* descriptor) {
  // In the development stage everything is listed. Otherwise the switch decides which mark counts,
  // a side of the compass or a category; the other is not looked at.
  if (LYRDevelopmentStage()) return true;
  return LYRAfrIsQ3SignatureOn() ? descriptor->GetQuadrantPositions().Size() > 0 : !descriptor->GetCategory().IsEmpty();
}

// Tells the author of a workbench that has a category, and so is meant to be found, when no menu lists it.
static void ReportNoPlace(LYRWorkbench* workbench) {
  const char* const name = workbench->GetName().CastToCharPtr();
  const LYRString& category = workbench->GetCategory();
  if (workbench->IsUser() || category.IsEmpty()) return;
  if (LYRAfrIsQ3SignatureOn() && !workbench->GetQuadrantPositions().Size())
    fprintf(stderr, "Workbench %s is not among the apps: %s.rsc names no side of the compass, as %s.Brand = West\n", name, name,
            name);
  const LYRListValLYRString& menus = LYRWorkbench::GetMarketList();
  // Without any market there is nothing to compare with, so nothing is reported. "Debug" and
  // "Development" are exempt, as workbenches of these categories are not expected in the menu.
  if (menus.Size() && !menus.Locate(category) && category != "Debug" && category != "Development")
    fprintf(stderr, "Workbench %s is not in the menu Start: ExperienceCategories.txt has no line %s, which is its category\n",
            name, category.CastToCharPtr());
}

void LYRWorkbenchRegistry::OfferNewOnes(const LYRList<LYRWorkbench*>& descriptors) {
  // Appending before the first GetOffered would list these twice, since ListAll finds them in the
  // tree as well.
  if (!_offeredKnown || !descriptors.Size()) return;  // GetOffered finds them on its first call
  for (LYRWorkbench* descriptor : descriptors) {
    _offered.RemoveValue(descriptor->_father);  // a workshop is listed only while it has no workbench
    if (IsForMenus(descriptor)) _offered.Append(descriptor);
  }
  MenusChanged();
  AnnounceFavourites();
}

const LYRList<LYRWorkbench*>& LYRWorkbenchRegistry::GetOffered() {
  if (std::exchange(_offeredKnown, true)) return _offered;
  LYRList<LYRWorkbench*> candidates = ListAll();
  // The keys First.1, First.2 and so on are read until one is missing, so a gap ends the list:
  // with First.1 and First.3 alone, only First.1 counts.
  for (int i = 1;; ++i) {  // those that always come first
    const LYRString name = LYRRscCatalog::BuildResource("LYRWorkbenchRegistry", LYRString("First.").Append(i));
    if (name.IsEmpty()) break;
    // Positions count from 1, and 0 means not found, as for a name that is unknown or forbidden. A
    // hit is taken out of the candidates so that it is not listed again below. It also skips
    // IsForMenus and is offered in any case.
    if (const int position = candidates.Locate(Find(name))) {
      _offered.Append(candidates[position]);
      candidates.RemovePosition(position);
    }
  }
  for (LYRWorkbench* candidate : candidates) {
    if (IsForMenus(candidate)) _offered.Append(candidate);
    ReportNoPlace(candidate);
  }
  return _offered;
}

// Forbidden workbenches

LYRUnicodeString LYRWorkbenchRegistry::GetTitleOf(const LYRString& name) {
  // The stored workbenches are read once and kept until ForgetUserTitles, because this runs for
  // each name that is checked.
  if (!_userTitles) {
    _userTitles.emplace();
    for (const LYRUserWorkbench& workbench : LYRUserWorkbench::ReadAll()) _userTitles->emplace(workbench.name, workbench.title);
  }
  const auto found = _userTitles->find(name);
  if (found != _userTitles->end()) return found->second;
  const LYRUnicodeString title = LYRMsgCatalog::BuildMessage(name, name + ".Title");
  // The name stands in for a missing title, so untitled workbenches are told apart and do not all
  // match one empty title.
  return title.IsEmpty() ? LYRUnicodeString(name) : title;
}

static LYRSettingRepository* StartMenu() { return LYRSettingRepository::GetRepository("AfrCustomizeStartMenu"); }

static std::vector<LYRString> ReadForbiddenNames() {
  // Takes the smaller of the two numbers, since either may be out of step with the other. After
  // WriteForbiddenNames has stored an empty list, they are 0 and 1, which gives 0, and the entry
  // "Empty" is never taken for a name.
  const int count = std::min(StartMenu()->Get("NbForbiddenWkbs", 0), StartMenu()->GetCount("ForbiddenWorkbenches"));
  std::vector<LYRString> names(size_t(std::max(count, 0)));
  // Cuts the list down to the number that ReadSetting says it has delivered.
  names.resize(size_t(StartMenu()->ReadSetting("ForbiddenWorkbenches", names.data(), int(names.size()))));
  return names;
}

static void WriteForbiddenNames(const std::vector<LYRString>& names) {
  StartMenu()->Set("NbForbiddenWkbs", int(names.size()));
  // The stored array has at least one element. NbForbiddenWkbs, written from the real list, tells
  // that this one does not count.
  const std::vector<LYRString> stored = names.empty() ? std::vector<LYRString>{"Empty"} : names;
  StartMenu()->WriteSetting("ForbiddenWorkbenches", stored.data(), int(stored.size()));
}

void LYRWorkbenchRegistry::SetForbidden(const std::vector<LYRString>& names) {
  _forbiddenNames.RemoveAll();
  _forbiddenTitles.RemoveAll();
  for (const LYRString& name : names) {
    _forbiddenNames.Append(name);
    _forbiddenTitles.Append(GetTitleOf(name));
    // Only Reset shortens this list. WriteForbidden needs the names of workbenches that were
    // allowed and are then forbidden again while the tree still lacks them.
    if (!_onceForbidden.Locate(name)) _onceForbidden.Append(name);
  }
}

void LYRWorkbenchRegistry::ReadForbidden() {
  if (!std::exchange(_forbiddenKnown, true)) SetForbidden(ReadForbiddenNames());
}

const LYRListValLYRString& LYRWorkbenchRegistry::GetForbiddenNames() {
  ReadForbidden();
  return _forbiddenNames;
}

const LYRListValLYRUnicodeString& LYRWorkbenchRegistry::GetForbiddenTitles() {
  ReadForbidden();
  return _forbiddenTitles;
}

// Compares names, for a workbench of the user may have the title of a workshop.
bool LYRWorkbenchRegistry::IsWorkshopForbidden(const LYRString& name) { return GetForbiddenNames().Locate(name); }

bool LYRWorkbenchRegistry::IsForbidden(const LYRString& name) {
  // The call on the left also loads the lists, so _forbiddenTitles is filled when the right side
  // reads it. With nothing forbidden no title is looked up.
  return GetForbiddenTitles().Size() && _forbiddenTitles.Locate(GetTitleOf(name));
}

void LYRWorkbenchRegistry::SetForbiddenTitles(const LYRListValLYRUnicodeString& titles) {
  // Loads the stored lists first. Otherwise the first later read would overwrite these titles, and
  // WriteForbidden would lack the former names.
  ReadForbidden();
  _forbiddenTitles = titles;
}

void LYRWorkbenchRegistry::WriteForbidden() {
  LYRListValLYRUnicodeString titles = GetForbiddenTitles();
  const std::vector<LYRString> former(_forbiddenNames.begin(), _forbiddenNames.end());
  std::vector<LYRString> names;
  // Forbidden workbenches are not in a tree that was built without them, so their names come from
  // _onceForbidden. A title that is found here leaves the copy, and the rest belongs to
  // workbenches that have just been forbidden. A title that neither loop can match to a name is
  // not stored.
  for (const LYRString& name : _onceForbidden)
    if (titles.RemoveValue(GetTitleOf(name))) names.push_back(name);
  for (const LYRUnicodeString& title : titles)
    if (const LYRWorkbench* workbench = LYRWorkbench::GetWorkbenchFromTitle(title)) names.push_back(workbench->GetName());
  // The settings may have changed since they were read, so the merge gets three lists: the names
  // wanted now, those known before, and those stored at this moment. What KeepAll answers goes
  // back through SetForbidden, which brings names and titles in step again.
  SetForbidden(StartMenu()->KeepAll({"NbForbiddenWkbs", "ForbiddenWorkbenches"}, &ReadForbiddenNames, &WriteForbiddenNames,
                                    [&](std::vector<LYRString>& stored) { stored = LYRMergeLists(names, former, stored); }));
}
