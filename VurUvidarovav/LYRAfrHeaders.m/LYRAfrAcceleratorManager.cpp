/*
 * Resolves key combinations to header IDs through three layers: the choices in _chosen, the tables
 * in _workbenches, and those in _workshops, whose first table serves as the global one.
 * GetHeaderFromAccelerator asks FindChooser and FindGiven, and FindGiven leaves out headers whose
 * keys a higher layer replaces. The global workshop must be added before the others, since Search
 * knows it by its place alone. Positions count from 1, with 0 for no such table, so an index into
 * the tables is the position less 1.
 */
#include "LYRAfrAcceleratorManager.h"

#include <algorithm>
#include <cstdio>

#include "l_LYRCommandHeader.h"
#include "l_LYRCommandHeaderList.h"
#include "LYRCatalogs.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDlgShortcut.h"
#include "LYRSettingRepository.h"

namespace {
LYRAfrAcceleratorManager* _TheAfrAcceleratorManager = nullptr;

// "Shift+Ctrl+A" as "ctrl+shift+a".
LYRUnicodeString Canonical(LYRUnicodeString keys) {
  // The loop sets the order of the modifiers: each one found is cut out and collected, as alt,
  // ctrl, shift. "Shift+Ctrl+A" becomes "shift+ctrl+a", then "shift+a" with "ctrl+" set aside,
  // then "a" with "ctrl+shift+". Lower case comes first, because the loop looks for lower-case
  // names.
  keys.ToLower();
  LYRUnicodeString modifiers;
  for (const char* modifier : {"alt+", "ctrl+", "shift+"}) {
    if (keys.ReplaceSubString(modifier, "")) modifiers += modifier;
  }
  return modifiers + keys;
}

// Tells a header that shall have no keys from one without a stored choice: ReadKeys gives an empty
// text for it, but the header still gets an entry in _chosen.
constexpr char kNone[] = "LYRAfrNull";  // how "none" is stored

LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("AfrCommandsAccelerators"); }

LYRUnicodeString ReadChoice(const LYRString& headerId) {
  return LYRAfrAcceleratorManager::ReadKeys(headerId, Settings()->Get(headerId, LYRString()));
}

int PositionOf(const std::vector<LYRAfrWsWbAccel>& tables, const LYRString& name) {  // from 1; 0: none of that name
  for (size_t i = 0; i < tables.size(); ++i) {
    if (tables[i].name == name) return int(i) + 1;
  }
  return 0;
}

// The answer points into table.entries, so it holds only until entries are added or removed.
const LYRAfrAccelEntry* EntryOf(const LYRAfrWsWbAccel& table, const LYRString& headerId) {
  for (const LYRAfrAccelEntry& entry : table.entries) {
    if (entry.headerId == headerId) return &entry;
  }
  return nullptr;
}

bool RemoveEntry(LYRAfrWsWbAccel& table, const LYRString& headerId) {
  const LYRAfrAccelEntry* entry = EntryOf(table, headerId);
  if (entry) table.entries.erase(table.entries.begin() + (entry - table.entries.data()));
  return entry;
}
}  // namespace

LYRAfrAcceleratorManager* LYRAfrAcceleratorManager::GetAcceleratorManager() {
  if (!_TheAfrAcceleratorManager) _TheAfrAcceleratorManager = new LYRAfrAcceleratorManager;
  return _TheAfrAcceleratorManager;
}

void LYRAfrAcceleratorManager::Destroy() { delete std::exchange(_TheAfrAcceleratorManager, nullptr); }

HRESULT LYRAfrAcceleratorManager::AddWorkshop(const LYRString& workshop) {
  if (workshop.IsEmpty() || PositionOf(_workshops, workshop)) return S_FALSE;
  _workshops.push_back({workshop, "", {}});
  return S_OK;
}

HRESULT LYRAfrAcceleratorManager::RemoveWorkshop(const LYRString& workshop) {
  return std::erase_if(_workshops, [&](const LYRAfrWsWbAccel& table) { return table.name == workshop; }) ? S_OK : E_FAIL;
}

HRESULT LYRAfrAcceleratorManager::CheckAccelCompatibility(const LYRUnicodeString& a, const LYRUnicodeString& b) {
  // Two empty texts are not the same keys. Otherwise Choose with empty keys would drop the stored
  // "none" of other headers.
  return !(a.IsEmpty() && b.IsEmpty()) && Canonical(a) == Canonical(b) ? S_OK : E_FAIL;
}

// Asks the workshop's own table, then the global one, which stands first.
template <class F>
const LYRAfrAccelEntry* LYRAfrAcceleratorManager::Search(const LYRString& workshop, int& position, F&& find) const {
  // With tables "Global" and "Part", a find in Part's own table gives position 2, and one in the
  // global table 1. When nothing is found, position stays that of the workshop, or 0 if it is
  // unknown; AddAccelerator uses this to pick the table for a new entry.
  position = PositionOf(_workshops, workshop);
  const LYRAfrAccelEntry* entry = position ? find(_workshops[size_t(position) - 1]) : nullptr;
  if (entry || position == 1 || _workshops.empty()) return entry;
  entry = find(_workshops.front());
  if (entry) position = 1;
  return entry;
}

LYRString LYRAfrAcceleratorManager::GetHeaderFromAccelerator(const LYRString& workshop, const LYRUnicodeString& keys,
                                                             int& position) const {
  // Runs even if a chooser wins, because it sets position, which tells where the given keys stand
  // and not where the choice came from.
  const LYRAfrAccelEntry* entry = FindGiven(workshop, keys, position);
  const LYRString chooser = FindChooser(keys);
  return !chooser.IsEmpty() ? chooser : entry ? entry->headerId : LYRString();
}

LYRUnicodeString LYRAfrAcceleratorManager::ReadKeys(const LYRString& headerId, const LYRString& text) {
  if (text.IsEmpty() || text == kNone) return "";
  if (LYRDlgIsShortcut(text)) return text;
  std::fprintf(stderr, "%s has no shortcut: there are no keys %s\n", headerId.CastToCharPtr(), text.CastToCharPtr());
  return "";
}

template <class F>
static const LYRAfrAccelEntry* FindKeys(const LYRAfrWsWbAccel& table, const LYRUnicodeString& canonical, F&& counts) {
  for (const LYRAfrAccelEntry& entry : table.entries) {
    // An entry whose header is not in the current table is passed over, so a later entry with the
    // same keys can take effect.
    const bool isIt = entry.canonical == canonical && LYRCommandHeader::GetHeaderFromList(entry.headerId, 0);
    if (isIt && counts(entry.headerId)) return &entry;
  }
  return nullptr;
}

const LYRAfrAccelEntry* LYRAfrAcceleratorManager::FindInWorkbench(const LYRString& workshop, const LYRUnicodeString& keys) const {
  // Even an empty choice shuts the header out, for the user then wants no keys for it.
  const auto isNotChosen = [this](const LYRString& headerId) { return !GetChosen(headerId); };
  for (const LYRAfrWsWbAccel& workbench : _workbenches) {
    if (workbench.workshop != workshop || workbench.entries.empty()) continue;
    if (const LYRAfrAccelEntry* entry = FindKeys(workbench, Canonical(keys), isNotChosen)) return entry;
  }
  return nullptr;
}

const LYRAfrAccelEntry* LYRAfrAcceleratorManager::FindGiven(const LYRString& workshop, const LYRUnicodeString& keys,
                                                            int& position) const {
  if (const LYRAfrAccelEntry* entry = FindInWorkbench(workshop, keys)) {
    position = PositionOf(_workshops, workshop);
    return entry;
  }
  const LYRUnicodeString canonical = Canonical(keys);
  // Keys from a workbench replace the header's workshop keys. If the workbench gives New F1 and
  // the workshop gave it Ctrl+N, Ctrl+N does not start New until the workbench's entries are
  // withdrawn.
  const auto counts = [&](const LYRString& headerId) { return !GetChosen(headerId) && !GetFromWorkbench(workshop, headerId); };
  return Search(workshop, position, [&](const LYRAfrWsWbAccel& table) { return FindKeys(table, canonical, counts); });
}

// Shortcuts that the user has chosen, or an administrator for him

std::map<LYRString, LYRUnicodeString>& LYRAfrAcceleratorManager::Chosen() const {
  if (_chosen) return *_chosen;
  _chosen.emplace();
  for (const LYRString& headerId : Settings()->GetAttributeNames()) _chosen->emplace(headerId, ReadChoice(headerId));
  return *_chosen;
}

const LYRUnicodeString* LYRAfrAcceleratorManager::GetChosen(const LYRString& headerId) const {
  const auto chosen = Chosen().find(headerId);
  return chosen == Chosen().end() ? nullptr : &chosen->second;
}

LYRString LYRAfrAcceleratorManager::FindChooser(const LYRUnicodeString& keys) const {
  // Empty keys must stop here: they would match the headers for which the user wants none.
  if (keys.IsEmpty() || Chosen().empty()) return "";
  const LYRUnicodeString canonical = Canonical(keys);
  const auto rank = [](const LYRString& headerId) {
    const bool isOfFrame = LYRFrmHeaderList && LYRFrmHeaderList->GetHeader(headerId, 0);
    // Pairs compare by the first part, then by the second. The user's own choice for a frame
    // command, (true, false), beats an administrator's for a document command, (false, true). On
    // equal rank the header that comes first in the map stays.
    return std::pair(Settings()->IsOwn(headerId), !isOfFrame);
  };
  LYRString chooser;
  for (const auto& [headerId, chosen] : Chosen()) {
    if (Canonical(chosen) != canonical || !LYRCommandHeader::GetHeaderFromList(headerId, 0)) continue;
    if (chooser.IsEmpty() || rank(headerId) > rank(chooser)) chooser = headerId;
  }
  return chooser;
}

void LYRAfrAcceleratorManager::FetchChosen() const {
  const auto isDeclared = [](const LYRString& headerId) { return LYRCommandHeaderList::GetCurrentList()->Declares(headerId); };
  bool fetched = false;
  // A copy, so that the loop stays valid if loading a header changes the choices.
  const auto chosen = Chosen();
  for (const auto& [headerId, keys] : chosen) {
    if (keys.IsEmpty() || isDeclared(headerId)) continue;
    LYRCmdStarter::FindUsersHeader(headerId, 1);
    if (isDeclared(headerId)) fetched = true;
  }
  if (fetched) l_LYRCommandHeaderList::AnnounceAccelerators();  // other headers lose these keys
}

bool LYRAfrAcceleratorManager::IsTaken(const LYRString& workshop, const LYRString& headerId, const LYRUnicodeString& keys) const {
  if (keys.IsEmpty()) return false;
  int position = 0;
  const LYRAfrAccelEntry* entry = FindGiven(workshop, keys, position);
  const bool isGlobal = position == 1;  // several global headers may do the same, and all show the keys
  return !FindChooser(keys).IsEmpty() || (entry && entry->headerId != headerId && !isGlobal);
}

void LYRAfrAcceleratorManager::ForgetChoice(const LYRString& headerId) {
  // The user's value has to go first; only then does IsPresent tell whether an administrator's
  // value remains.
  Settings()->DeleteAttr(headerId);
  Chosen().erase(headerId);
  if (Settings()->IsPresent(headerId)) Chosen().emplace(headerId, ReadChoice(headerId));  // an administrator's
}

void LYRAfrAcceleratorManager::Choose(const LYRString& headerId, const LYRUnicodeString& keys, const LYRUnicodeString& given) {
  // A copy, because ForgetChoice erases from the map that Chosen returns.
  const auto former = Chosen();
  for (const auto& [id, chosen] : former) {
    // A header whose kind of document or add-on is not loaded now keeps the same keys.
    const bool isHere = LYRCommandHeader::GetHeaderFromList(id, 0);
    if (id == headerId || (isHere && CheckAccelCompatibility(chosen, keys) == S_OK)) ForgetChoice(id);
  }
  int position = 0;
  const bool startsIt =
      keys.IsEmpty() || GetHeaderFromAccelerator(l_LYRCommandHeader::GetCurrentWorkshop(), keys, position) == headerId;
  // The header's old choice is gone by now, so startsIt tells what the keys do without it. Say the
  // header is given F5 and the user had chosen F6: if he now picks F5 and it starts the header, F6
  // is forgotten and nothing is stored. An administrator's choice that remains forces a stored
  // value.
  if (GetChosen(headerId) || keys != given || !startsIt) {
    Settings()->Set(headerId, keys.IsEmpty() ? LYRString(kNone) : LYRString(keys));
    Chosen()[headerId] = keys;
  }
  Settings()->SaveRepository();
}

// Shortcuts of workshops

LYRUnicodeString LYRAfrAcceleratorManager::GetAcceleratorFromHeader(const LYRString& workshop, const LYRString& headerId,
                                                                    int& position) const {
  const LYRAfrAccelEntry* entry =
      Search(workshop, position, [&](const LYRAfrWsWbAccel& table) { return EntryOf(table, headerId); });
  return entry ? entry->combination : LYRUnicodeString();
}

// Tells the author of the add-on that the keys no longer start the header `hidden`, whose menu entries stop showing them.
static void TellOfHidden(const LYRString& workshop, const LYRString& headerId, const LYRUnicodeString& keys,
                         const LYRString& hidden) {
  // `hidden` must be in the current table, as its header is used without a test. FindKeys has made
  // sure of that for the holder in AddAccelerator.
  std::fprintf(stderr, "In %s, %s starts %s and no longer %s\n", workshop.CastToCharPtr(), keys.ConvertToChar(),
               headerId.CastToCharPtr(), LYRCommandHeader::GetHeaderFromList(hidden, 0)->GetShownTitle().ConvertToChar());
  l_LYRCommandHeaderList::AnnounceAccelerators();
}

LYRString LYRAfrAcceleratorManager::AddAccelerator(const LYRString& workshop, const LYRString& headerId,
                                                   const LYRUnicodeString& keys) {
  if (keys.IsEmpty()) return "";
  const LYRUnicodeString canonical = Canonical(keys);
  const auto any = [](const LYRString&) { return true; };
  const int own = PositionOf(_workshops, workshop);
  int holdersTable = 0, headersTable = 0;
  const LYRAfrAccelEntry* holder =
      Search(workshop, holdersTable, [&](const LYRAfrWsWbAccel& table) { return FindKeys(table, canonical, any); });
  if (holder && holder->headerId == headerId) return "";
  // A holder in the workshop's own table refuses the keys, as does one in the global table if the
  // workshop is unknown. For a known workshop, a holder in the global table is no obstacle: the
  // new entry in the workshop's table hides it.
  if (holder && (holdersTable == own || !own)) return holder->headerId;
  if (!own) return "";

  // Copied, because RemoveEntry may move or destroy the entry that holder points to.
  const LYRString hidden = holder ? holder->headerId : LYRString();
  // The keys that the header has had. headersTable becomes the table that holds them; without such keys, that of the workshop.
  const LYRUnicodeString former = GetAcceleratorFromHeader(workshop, headerId, headersTable);
  RemoveEntry(_workshops[size_t(headersTable) - 1], headerId);
  // If Save has Ctrl+S in "Global" (1) and a header asks for Ctrl+S in Part (2), the entry goes to
  // table 2. If nobody holds the keys, it goes where the header's former keys were, or to table 2
  // if it had none.
  _workshops[size_t(hidden.IsEmpty() ? headersTable : own) - 1].entries.push_back({keys, headerId, canonical});
  if (!hidden.IsEmpty() && Canonical(former) != canonical) TellOfHidden(workshop, headerId, keys, hidden);
  return "";
}

HRESULT LYRAfrAcceleratorManager::RemoveAccelerator(const LYRString& workshop, const LYRString& headerId) {
  for (LYRAfrWsWbAccel& workbench : _workbenches)
    if (workbench.workshop == workshop) RemoveEntry(workbench, headerId);
  int position = 0;
  const LYRAfrAccelEntry* entry =
      Search(workshop, position, [&](const LYRAfrWsWbAccel& table) { return EntryOf(table, headerId); });
  // The result tells only of the workshop's table and the global one; an entry removed from a
  // workbench does not count.
  return entry && RemoveEntry(_workshops[size_t(position) - 1], headerId) ? S_OK : E_FAIL;
}

// Shortcuts that a workbench gives while it is current

void LYRAfrAcceleratorManager::WbOverloadsWsAccels(const LYRString& workbench) {
  if (!PositionOf(_workbenches, workbench)) _workbenches.push_back({workbench, "", {}});
  LYRAfrWsWbAccel& table = _workbenches[size_t(PositionOf(_workbenches, workbench)) - 1];
  table.workshop = l_LYRCommandHeader::GetCurrentWorkshop();
  table.entries.clear();

  LYRRscCatalog catalog;
  if (FAILED(catalog.LoadRscCatalog(workbench))) return;
  const LYRString prefix = workbench + ".Accelerator.";
  LYRString headerId;
  // The numbers run from 1 up to the first gap or empty value: with 1 and 2 set and 3 missing, two
  // headers are read.
  for (int n = 1; SUCCEEDED(catalog.GetResource(prefix + LYRString::BuildFromNum(n), headerId)) && !headerId.IsEmpty(); ++n) {
    LYRString text;
    catalog.GetResource(prefix + headerId, text);
    const LYRUnicodeString keys = ReadKeys(headerId, text);
    // A listed header without usable keys gets an entry with empty keys, and this still takes its
    // workshop keys away.
    table.entries.push_back({keys, headerId, Canonical(keys)});
  }
  if (!table.entries.empty()) l_LYRCommandHeaderList::AnnounceAccelerators();  // other headers lose these keys
}

void LYRAfrAcceleratorManager::WbRestoresWsAccels(const LYRString& workbench) {
  const int position = PositionOf(_workbenches, workbench);
  // Only the entries go; the table stays for the next WbOverloadsWsAccels. The announcement is
  // made only if there were entries to withdraw.
  if (position && !std::exchange(_workbenches[size_t(position) - 1].entries, {}).empty())
    l_LYRCommandHeaderList::AnnounceAccelerators();
}

const LYRUnicodeString* LYRAfrAcceleratorManager::GetFromWorkbench(const LYRString& workshop, const LYRString& headerId) const {
  for (const LYRAfrWsWbAccel& workbench : _workbenches) {
    const LYRAfrAccelEntry* entry = workbench.workshop == workshop ? EntryOf(workbench, headerId) : nullptr;
    if (entry) return &entry->combination;
  }
  return nullptr;
}
