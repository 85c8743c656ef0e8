/*
 * Describes one workshop or workbench as a node in a tree linked by _child, _next and _father, and
 * answers for its texts, icons, category and position. A node starts with its name as title. The
 * getters of texts and icons call LoadResources, which on first use fills the fields from the
 * catalogs named after the node; the setters of texts load first, too, so that their value lasts.
 * Many static methods pass the call on to the registry, the favourites or the markets, while
 * IsTransient and IsInAppsList work out their answer from resource catalogs.
 */
#include "LYRWorkbench.h"

#include <algorithm>
#include <utility>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrApp.h"
#include "LYRAfrLevels.h"
#include "LYRAfrYesNo.h"
#include "LYRCatalogs.h"
#include "LYRChecks.h"
#include "LYRFavouriteWorkbenches.h"
#include "LYRWorkbenchMarkets.h"
#include "LYRWorkbenchRegistry.h"
#include "LYRWorkbenchSubcategory.h"

LYR_DEFINE_CLASS(LYRWorkbench, LYRCallbackManager)
LYR_DEFINE_EVENT(LYRWorkbench, FavWorkbenchesUpdate)

LYRWorkbench::LYRWorkbench(const LYRString& name, const LYRString& framework, const LYRString& factory)
    : _name(name), _framework(framework), _factory(factory), _title(name) {}

LYRWorkbench::~LYRWorkbench() {
  // Both links are cleared before either Release, so nothing that runs during a release can follow
  // a pointer to an object that may be gone. A node gives up one reference to its first child and
  // one to its next sibling, so the end of one node can take a whole chain with it.
  for (LYRWorkbench* next : {std::exchange(_child, nullptr), std::exchange(_next, nullptr)})
    if (next) next->Release();
}

LYRAfrApp* LYRWorkbench::GetApp() const { return _app.Get(); }
void LYRWorkbench::SetApp(LYRAfrApp* app) {
  // Null is ignored: an application that has been set can be replaced here but not cleared.
  if (app) _app = app;
}

// Texts and resources

static void AppendQuadrant(const LYRString& brand, LYRListValLYRString& quadrants) {
  static constexpr struct {
    const char *brand, *quadrant;
  } kBrands[] = {
      {"WEST", "West"},     {"VORNA", "West"},   {"FORMWRIGHT", "West"}, {"LOMBRA", "West"},
      {"PELTRA", "West"},   {"NORTH", "North"},  {"TESSEL", "North"},    {"PARLEO", "North"},
      {"LUMIVOX", "North"}, {"EAST", "East"},    {"SIRNOVA", "East"},    {"HALCYRON", "East"},
      {"SOUTH", "South"},   {"MARVEN", "South"}, {"QUASIRA", "South"},   {"OKTAV", "South"},
  };
  // The match is exact, so the caller passes the brand in capitals. A brand that is not in the
  // table adds no quadrant.
  for (const auto& row : kBrands)
    if (brand == row.brand) quadrants.Append(row.quadrant);
}

void LYRWorkbench::LoadResources() {
  // The flag is set before the work. The catalogs are therefore read once at most, even if loading
  // fails, and a getter called meanwhile returns with what is there so far.
  if (std::exchange(_resourcesLoaded, true)) return;
  if (_user) {
    static constexpr const char* kUserIcons[] = {
        "I_UserWorkPanel", "IP_UserWorkPanel", "IF_UserWorkPanel", "I_UserWorkCtx", "", "",
        "I_UserWorkMenu",  "IF_UserWorkMenu",  "IF_UserWorkMenu"};
    std::copy(std::begin(kUserIcons), std::end(kUserIcons), _icons);
    // A workbench without a factory stops here: it keeps these icons, the two empty ones included,
    // and no catalog is looked for.
    if (_factory.IsEmpty()) return;
  }
  if (SUCCEEDED(LYRMsgCatalog().LoadMsgCatalog(_name))) {
    const auto read = [this](const char* suffix, const LYRUnicodeString& otherwise) {
      const LYRUnicodeString text = LYRMsgCatalog::BuildMessage(_name, _name + suffix);
      return text.IsEmpty() ? otherwise : text;
    };
    // The order matters, as each text falls back on one that is read before it. Without entries in
    // the catalog the title stays as it was, the help becomes the title, and the short and the
    // long help both become the help.
    _title = read(".Title", _title);
    _help = read(".Help", _title);
    _shortHelp = read(".ShortHelp", _help);
    _longHelp = read(".LongHelp", _help);
  }
  LYRRscCatalog resources;
  if (FAILED(resources.LoadRscCatalog(_name))) return;
  const auto read = [&](const char* suffix, LYRString& value) {
    LYRString found;
    if (SUCCEEDED(resources.GetResource(_name + suffix, found))) value = found;
  };
  static constexpr const char* kIcons[] = {".Icon.NormalPnl", ".Icon.PressedPnl", ".Icon.FocusPnl",
                                           ".Icon.NormalCtx", ".Icon.PressedCtx", ".Icon.FocusCtx",
                                           ".Icon.NormalRep", ".Icon.PressedRep", ".Icon.FocusRep"};
  for (int type = NormalPanel; type <= FocusedRep; ++type) {
    read(kIcons[type], _icons[type]);
    // An icon that is still empty takes the first of its group of three, which has been read by
    // then: type 5 gets the icon of type 5 - 5 % 3 = 3.
    if (_icons[type].IsEmpty()) _icons[type] = _icons[type - type % 3];  // the normal one
  }
  read(".Category", _category);
  read(".Subcategory", _subcategory);
  read(".Accelerator", _accelerator);
  // The shortcut from the catalog goes into ReadKeys as an argument, so it has to be read before
  // this call.
  _accelerator = LYRString(LYRAfrAcceleratorManager::ReadKeys(_name, _accelerator));
  read(".Position", _position);
  read(".Domain", _domain);
  read(".Brand", _brand);
  _brand.ToUpper();
  // The quadrants come from the full entry, before ToBrand can empty it. "west|east" turns into
  // "WEST|EAST", adds West and East, and stays as the brand, because ToBrand empties only an entry
  // that is exactly one quadrant. "WEST" alone adds West and leaves the brand empty.
  for (const LYRUnicodeString& brand : LYRGetMembers(_brand, "|")) AppendQuadrant(LYRString(brand.Strip()), _quadrants);
  _brand = ToBrand(_brand);
}

LYRString LYRWorkbench::ToBrand(LYRString entry) {
  entry.ToUpper();
  for (const char* quadrant : {"WEST", "EAST", "SOUTH", "NORTH"})
    if (entry == quadrant) return {};
  return entry;
}

template <class T>
const T& LYRWorkbench::Loaded(const T& value) {
  // `value` refers to a member, so it shows what LoadResources writes although it was bound before
  // the call. Pass only fields of this object: the reference is returned, and one to a temporary
  // would dangle.
  LoadResources();
  return value;
}
const LYRUnicodeString& LYRWorkbench::GetTitle() { return Loaded(_title); }
const LYRUnicodeString& LYRWorkbench::GetHelp() { return Loaded(_help); }
void LYRWorkbench::SetHelp(const LYRUnicodeString& help) {
  LoadResources();
  _help = help;
}
const LYRUnicodeString& LYRWorkbench::GetShortHelp() { return Loaded(_shortHelp); }
const LYRUnicodeString& LYRWorkbench::GetLongHelp() { return Loaded(_longHelp); }
const LYRString& LYRWorkbench::GetIconName(int type) {
  return Loaded(_icons[type >= NormalPanel && type <= FocusedRep ? type : NormalPanel]);
}
const LYRString& LYRWorkbench::GetAccelerator() { return Loaded(_accelerator); }
const LYRString& LYRWorkbench::GetPosition() { return Loaded(_position); }
const LYRString& LYRWorkbench::GetCategory() {
  // The neighbour's field is read directly, without loading. This is why GetNeighbour loads a
  // sibling through GetCategory and the father through LoadResources.
  if (const LYRWorkbench* neighbour = _user ? GetNeighbour() : nullptr) return neighbour->_category;
  return Loaded(_category);
}
const LYRString& LYRWorkbench::GetSubcategory() { return Loaded(_subcategory); }
const LYRListValLYRString& LYRWorkbench::GetQuadrantPositions() {
  if (const LYRWorkbench* neighbour = _user ? GetNeighbour() : nullptr) return neighbour->_quadrants;
  return Loaded(_quadrants);
}

// A workbench of the user stands in the menus where the shipped ones of its workshop do, or would if they were not hidden.
LYRWorkbench* LYRWorkbench::GetNeighbour() const {
  // A workbench with a factory has no neighbour, so the callers use what its own catalog says.
  if (!_father || !_factory.IsEmpty()) return nullptr;
  // The test of _user comes first for a reason: GetCategory on a user's workbench would call
  // GetNeighbour again and could go round without end.
  for (LYRWorkbench* sibling = _father->_child; sibling; sibling = sibling->_next)
    if (!sibling->_user && !sibling->GetCategory().IsEmpty()) return sibling;
  LYRWorkbench* hidden = LYRWorkbenchRegistry::Get().GetHiddenOne(_father->_name);
  if (!hidden) _father->LoadResources();  // a workshop without workbenches is in the menus itself
  return hidden ? hidden : _father;
}

void LYRWorkbench::SetTitle(const LYRUnicodeString& title, int notify) {
  LoadResources();  // now, for the title of the catalog would replace this one later
  _title = title;
  if (notify) LYRWorkbenchRegistry::Get().AnnounceFavourites();
}

void LYRWorkbench::SetAccelerator(const LYRString& accelerator, int notify) {
  LoadResources();
  if (notify) GetFavWorkbenches();  // reads the shortcuts that are stored, which would replace this one later
  _accelerator = accelerator;
  // Without `notify` the shortcut changes only in this object: the favourites are neither
  // announced nor written.
  if (!notify) return;
  LYRWorkbenchRegistry::Get().AnnounceFavourites();
  LYRFavouriteWorkbenches::Get().Write();
}

// The registry

LYRWorkbench* LYRWorkbench::GetFirstWorkbench() { return LYRWorkbenchRegistry::Get().GetRoot(); }
LYRWorkbench* LYRWorkbench::GetWorkbench(const LYRString& name) { return LYRWorkbenchRegistry::Get().Find(name); }
const LYRList<LYRWorkbench*>& LYRWorkbench::GetWorkbenches() { return LYRWorkbenchRegistry::Get().GetOffered(); }
const LYRList<LYRWorkbench*>& LYRWorkbench::GetFavWorkbenches(unsigned char) { return LYRFavouriteWorkbenches::Get().GetAll(); }
void LYRWorkbench::SetFavWorkbenches(const LYRList<LYRWorkbench*>& workbenches) {
  LYRFavouriteWorkbenches::Get().Set(workbenches);
}
const LYRListValLYRString& LYRWorkbench::GetMarketList() { return LYRWorkbenchMarkets::Get().GetNames(); }
const LYRListValLYRUnicodeString& LYRWorkbench::GetMarketTitleList() { return LYRWorkbenchMarkets::Get().GetTitles(); }
const LYRListValLYRString& LYRWorkbench::GetMarketIconList() { return LYRWorkbenchMarkets::Get().GetIcons(); }
const LYRList<LYRListValLYRString>& LYRWorkbench::GetMarketAndWorkbenches() {
  return LYRWorkbenchMarkets::Get().GetWorkbenches();
}
LYRListValLYRString LYRWorkbench::GetWorkbenchesForSubmarket(const LYRString& subcategory) {
  return LYRWorkbenchMarkets::ListSubcategory(subcategory);
}
void LYRWorkbench::CleanStaticList() {
  LYRWorkbenchMarkets::Get().Forget();
  LYRWorkbenchSubcategory::DeleteAll();  // new lists leave out those that exist already
}

void LYRWorkbench::ResetLists() {
  // The handle keeps the old root alive after the reset, for the announcement goes out through it.
  // That comes last, when the markets and favourites have been forgotten, so that a subscriber who
  // asks for them does not get the old lists.
  const LYRHandle<LYRWorkbench> former = LYRWorkbenchRegistry::Get().Reset();
  LYRWorkbenchMarkets::Get().ForgetWorkbenches();
  LYRFavouriteWorkbenches::Get().Forget();
  if (former) former->Announce(FavWorkbenchesUpdate());  // subscribers go over to the new first workshop
}

void LYRWorkbench::AddWorkbenches() { LYRWorkbenchRegistry::Get().AddNewOnes(); }
int LYRWorkbench::OkToCreate(const char* name) { return !LYRWorkbenchRegistry::Get().IsForbidden(name); }
const LYRListValLYRString& LYRWorkbench::GetForbiddenWkbsInSettings() { return LYRWorkbenchRegistry::Get().GetForbiddenNames(); }
const LYRListValLYRUnicodeString& LYRWorkbench::GetCurrentListOfForbiddenWkbs() {
  return LYRWorkbenchRegistry::Get().GetForbiddenTitles();
}
void LYRWorkbench::SetCurrentListOfForbiddenWkbs(const LYRListValLYRUnicodeString& titles) {
  LYRWorkbenchRegistry::Get().SetForbiddenTitles(titles);
}
void LYRWorkbench::WriteForbiddenWkbsInSettings() { LYRWorkbenchRegistry::Get().WriteForbidden(); }
LYRString LYRWorkbench::GetWorkshopForTransientWorkbench(const LYRString& name) {
  return LYRWorkbenchRegistry::Get().GetWorkshopOfTransient(name);
}

LYRWorkbench* LYRWorkbench::GetWorkbenchFromTitle(const LYRUnicodeString& title) {
  const bool byApp = GetAfrVersionningRecordLevel("AFR_NEW_MYAPPLIST_VERSION");
  // The loop runs over a copy of the list, so a change to the registry's own list during the calls
  // cannot upset it. When titles of applications are compared, a workbench without an application
  // is passed over.
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(GetWorkbenches()))
    if (byApp ? workbench->GetApp() && workbench->GetApp()->GetTitle() == title : workbench->GetTitle() == title)
      return workbench;
  return nullptr;
}

// An application that restricts its workbenches lists those that it wants.
static bool IsRestricted(const LYRString& name) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame) return false;
  const LYRString catalog = frame->GetApplicationResourceFile() + "_GlobalConfig";
  if (LYRRscCatalog::BuildResource(catalog, "Workbenches.Access") != "Restricted") return false;
  const LYRString value = LYRRscCatalog::BuildResource(catalog, "Workbenches." + name);
  // A value that is neither on nor off names an environment variable. "X" lifts the restriction
  // while X is set, "!X" while it is not set. A workbench without an entry is restricted, so the
  // catalog has to list each one that is wanted.
  if (value.IsEmpty() || LYRAfrIsOff(value)) return true;
  if (LYRAfrIsOn(value)) return false;
  return value[0] == '!' ? LYRGetEnv(value.SubString(1).CastToCharPtr()) != nullptr : !LYRGetEnv(value.CastToCharPtr());
}

int LYRWorkbench::IsTransient(const char* name) {
  if (!name) return 0;
  if (IsRestricted(name)) return 1;
  // The restriction has been checked by now and needs no such catalog. If this one cannot be
  // loaded, the answer is 0 and the workbench's own catalog is not asked.
  if (FAILED(LYRRscCatalog().LoadRscCatalog("LYRWorkbenchTransient"))) return 0;
  const LYRString key = LYRString(name) + ".Transient";
  static LYRTrace trace("FRAME");
  const auto read = [&](const char* catalog, const char* kind) {
    const LYRString found = LYRRscCatalog::BuildResource(catalog, key);
    if (!found.IsEmpty()) trace.Print("%s-- getting transience from %s resource file: %s\n", name, kind, found.CastToCharPtr());
    return found;
  };
  LYRString value = read("LYRWorkbenchTransient", "global");
  // The global entry wins: the workbench's own is read only if that one is empty.
  if (value.IsEmpty()) value = read(name, "workbench");
  const LYRAfrAnswer word = LYRAfrReadAnswer(value);
  // VariableUnset counts as yes here, but as no in IsInAppsList, which accepts all answers except
  // that one and No.
  return word == LYRAfrAnswer::Yes || word == LYRAfrAnswer::VariableUnset;
}

int LYRWorkbench::IsInAppsList(const LYRString& name) {
  const LYRAfrAnswer word = LYRAfrReadAnswer(LYRRscCatalog::BuildResource(name, name + ".AppsList"));
  return word != LYRAfrAnswer::No && word != LYRAfrAnswer::VariableUnset;
}
