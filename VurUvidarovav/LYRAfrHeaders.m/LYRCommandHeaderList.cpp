/*
 * Keeps the table of command headers, looks them up by ID and loads workbenches when a wanted
 * header has not been declared. Headers enter the current table by themselves, so copying a table
 * means making the new one current and cloning the headers into it. A lookup tries the ID and then
 * the ID it originates from; only if that yields no real header, and a series of conditions
 * permits it, are the workbenches loaded and the search repeated. Withheld headers are kept
 * outside the table, where lookups do not find them. A filter catalog and the forbidden headers of
 * the workbench limit what is copied or loaded.
 */
#include "LYRCommandHeaderList.h"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <utility>

#include "l_LYRApplicationFrame.h"
#include "l_LYRCommandHeader.h"
#include "l_LYRCommandHeaderList.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFunctionUse.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUserCommands.h"
#include "LYRApplication.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRHashFrmString.h"
#include "LYRProcess.h"
#include "LYRScopedValue.h"

namespace {
// Null means that LYRFrmHeaderList is in use. The pointer does not own the table.
LYRCommandHeaderList* _CurrentList = nullptr;

// Lookups hash the ID with LYRHashFrmString, so the letter's key must be that same hash. Headers
// without a letter all fall under 0.
unsigned LYRHashCommandHeader(const LYRCommandHeader* header) {
  const l_LYRCommandHeader* letter = header->GetLetterObject();
  return letter ? letter->GetHashKey() : 0;
}

bool HasId(const LYRCommandHeader* header, const LYRString& id) {
  const l_LYRCommandHeader* letter = header->GetLetterObject();
  return letter && letter->GetID() == id;
}

LYRString FilterValue(const LYRString& name) {
  return LYRRscCatalog::BuildResource(LYRCommandHeaderList::Filter(), "CommandHeader." + name);
}
// Only these two spellings refuse a header. A missing entry or any other value allows it.
bool IsRefusal(const LYRString& value) { return value == "False" || value == "FALSE"; }

// True: the administrator forbids the header in the current workbench. Then no other workbench is loaded to find it.
bool IsForbidden(const LYRString& id) {
  LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return false;
  // The first of workbench, workshop and frame that exists decides alone; their lists are not
  // combined.
  LYRCmdWorkbench* place = context->GetWorkbench();
  if (!place) place = context->GetWorkshop();
  if (!place) place = l_LYRApplicationFrame::GetFrame();
  return place && place->GetForbiddenHeaders().Locate(id);
}

bool LoadsWorkbenches() { return GetAfrVersionningRecordLevel("AfrNoMoreLoadWorkbenches") == 0; }

void TraceLoading(const char* function) {
  LYRAfrCallerTrackerWriteTrace("LoadWorkbenches", function);
  LYRAfrCallerTrackerNoTraceForNextCall("LoadWorkbenches");
}

// A way to find needless loads of workbenches: with the variable set, the first one ends the program. firstFrame 0: no stack.
void CheckLoadAllowed(const char* explanation, int firstFrame) {
  if (!LYRGetEnv("LYRWorkbenchPerfosAssert")) return;
  if (firstFrame) {
    printf("Here follows the stack to the missing header (debug mode only) :\n");
    for (const LYRString& frame : LYRGetCallStack(firstFrame, 10)) printf(" [%.63s]\n", frame.CastToCharPtr());
  }
  printf("%sExiting application. \n", explanation);
  LYRExit(12);
}
}  // namespace

LYRCommandHeaderList::LYRCommandHeaderList(int deleteHeaders) : _headers(&LYRHashCommandHeader), _deleteHeaders(deleteHeaders) {}

LYRCommandHeaderList::LYRCommandHeaderList(const LYRCommandHeaderList& source, int deleteHeaders)
    : LYRCommandHeaderList(deleteHeaders) {
  // Clone enters the new header in the current table, so this one has to be current meanwhile. The
  // flag below keeps lookups made during the copying from loading workbenches.
  const LYRScopedValue<LYRCommandHeaderList*> current(_CurrentList, this);
  const LYRScopedValue<unsigned char> copying(NoWorkbenchLoadingFlag, 1);
  const LYRCommandHeaderVisibilityGuard scope;
  for (LYRCommandHeader* header : source._headers.GetAll()) {
    if (IsHeaderAllowedByFilter(header)) header->Clone();
  }
  // A second pass, so that each header finds the complete table when it is told.
  for (LYRCommandHeader* header : _headers.GetAll()) header->TableCopied();
  _fileDates = source._fileDates;
}

bool LYRCommandHeaderList::NoteFileOf(const LYRString& workbench, int64_t date) {
  // Answers whether the date of a known workbench has changed, and notes the new one. Date 100
  // gives false at first and again when repeated; 120 then gives true and is kept for the next
  // comparison.
  const auto [noted, isFirst] = _fileDates.try_emplace(workbench, date);
  return std::exchange(noted->second, date) != date && !isFirst;
}

LYRCommandHeaderList::~LYRCommandHeaderList() {
  // From here on Subscribe, Unsubscribe and lookups by ID do nothing, so code that runs while the
  // headers end cannot alter the table or get a header from it.
  _beingDestroyed = 1;
  if (_CurrentList == this) _CurrentList = nullptr;
  if (LYRFrmHeaderList == this) LYRFrmHeaderList = nullptr;
  const LYRList<LYRCommandHeader*> headers = _headers.GetAll();
  for (LYRCommandHeader* header : headers) header->_table = nullptr;  // one that is being started outlives the table
  if (!_deleteHeaders) return;
  const auto end = [](LYRCommandHeader* header) {
    header->LogicalDeath();
    header->Release();
  };
  for (LYRCommandHeader* header : headers) end(header);
  for (LYRCommandHeader* header : _withheld) end(header);
}

LYRCommandHeaderList* LYRCommandHeaderList::GetCurrentList() {
  if (_CurrentList) return _CurrentList;
  // The table made on demand owns its headers, so callers can use the result without a test for
  // null.
  if (!LYRFrmHeaderList) LYRFrmHeaderList = new LYRCommandHeaderList(1);
  return LYRFrmHeaderList;
}

void LYRCommandHeaderList::SetCurrentList(LYRCommandHeaderList* tableOrNull) {
  _CurrentList = tableOrNull;
  // The user may have made commands since the table was copied.
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // The table is already current at this point, which is needed for the commands declared here to
  // enter it.
  if (tableOrNull && frame) LYRAfrUserCommands(*frame).Declare();
}

LYRString& LYRCommandHeaderList::Filter() {
  static LYRString* const filter = new LYRString;
  return *filter;
}

void LYRCommandHeaderList::Subscribe(LYRCommandHeader* header) {
  if (_beingDestroyed) return;
  _headers.Insert(header);
  header->_table = this;
}

void LYRCommandHeaderList::Unsubscribe(LYRCommandHeader* header) {
  if (_beingDestroyed) return;
  _headers.Remove(header);
  // The header may have joined another table since, and that link must stay.
  if (header->_table == this) header->_table = nullptr;
}

void LYRCommandHeaderList::Withhold(const LYRListValLYRString& ids) {
  // Headers that are no longer listed return to the table first. The exchange empties _withheld,
  // so the list can be rebuilt while its former content is read.
  for (LYRCommandHeader* header : std::exchange(_withheld, {})) {
    if (ids.Locate(header->GetID()))
      _withheld.push_back(header);
    else
      Subscribe(header);
  }
  for (const LYRString& id : ids) {
    // Runs until no header answers to the ID, which works only because Unsubscribe takes out the
    // one just found. Find may reach a header whose own ID differs from id, so the test for a
    // second one uses the ID of the header.
    while (LYRCommandHeader* header = GetHeader(id, 0)) {
      Unsubscribe(header);
      if (Withholds(header->GetID()))  // a second one: workbenches declare their headers each time they are entered
        header->Release();
      else
        _withheld.push_back(header);
    }
  }
}

bool LYRCommandHeaderList::Withholds(const LYRString& id) const {
  return std::any_of(_withheld.begin(), _withheld.end(), [&](LYRCommandHeader* header) { return id == header->GetID(); });
}

LYRCommandHeader* LYRCommandHeaderList::GetHeaderFromKey(const LYRString& id, unsigned hash) {
  if (_beingDestroyed) return nullptr;
  // Different IDs can share a hash, so the headers under this key are walked until one has the ID
  // itself.
  LYRCommandHeader* header = _headers.KeyLocate(hash);
  while (header && !HasId(header, id)) header = _headers.Next(header);
  return header;
}

std::vector<LYRCommandHeader*> LYRCommandHeaderList::GetHeadersOf(const LYRString& id) const {
  std::vector<LYRCommandHeader*> headers;
  if (_beingDestroyed) return headers;
  for (auto* header = _headers.KeyLocate(LYRHashFrmString(id.CastToCharPtr())); header; header = _headers.Next(header)) {
    if (HasId(header, id)) headers.push_back(header);
  }
  return headers;
}

LYRCommandHeader* LYRCommandHeaderList::Find(const LYRString& id) {
  if (LYRCommandHeader* header = GetHeaderFromKey(id, LYRHashFrmString(id.CastToCharPtr()))) return header;
  // Nothing is filed under the ID as given, so it may be another name for a header. The letters
  // tell the ID it comes from, and that one is tried.
  const l_LYRCommandHeaderList* letters = l_LYRCommandHeaderList::Get();
  LYRString origin;
  if (!letters || FAILED(letters->GetHeaderIdOrigin(id, origin))) return nullptr;
  return GetHeaderFromKey(origin, LYRHashFrmString(origin.CastToCharPtr()));
}

LYRCommandHeader* LYRCommandHeaderList::GetHeader(const LYRString& id, unsigned char load) {
  return _GetHeader(id, load && LoadsWorkbenches());
}

LYRCommandHeader* LYRCommandHeaderList::_GetHeader(const LYRString& id, unsigned char load) {
  // An empty header that only keeps a place does not count as declared, so it does not prevent
  // loading. If the loading brings nothing better, the search still returns it.
  return !load || Declares(id) || !MayLoadFor(id) ? Find(id) : LoadAndFind(id);
}

bool LYRCommandHeaderList::Declares(const LYRString& id) {
  LYRCommandHeader* header = Find(id);
  return header && !header->OnlyKeepsPlace();
}

bool LYRCommandHeaderList::MayLoadFor(const LYRString& id) {
  // Once LoadAndFind has set _headersLoaded, further missing IDs no longer cause a load through
  // this table. A lookup of many unknown IDs thus pays for it once.
  if (_beingDestroyed || _headersLoaded || _usingCustomize || NoWorkbenchLoadingFlag || !_staticCurrentWorkshop) return false;
  return !LYRApplicationStartMode() && IsIdAllowedByFilter(id) && !IsForbidden(id);
}

LYRCommandHeader* LYRCommandHeaderList::LoadAndFind(const LYRString& id) {
  if (LYRDevelopmentStage()) {
    printf("*** HEADER [%s] NOT FOUND.\n%s\n", id.CastToCharPtr(),
           LYRFrmCtxMenu ? "Can not load workbenches and find the header while displaying the contextual menu."
                         : "Loading all workbenches...");
  }
  if (LYRFrmCtxMenu) return Find(id);
  CheckLoadAllowed(
      "\n The command header listed above has resulted in the loading of all workbenches of a workshop. Either the command has "
      "been arranged in the workbench without declaring the command header inthe workbench, or some part of the code tries to "
      "get this command header using theGetHeaderFromList call. Please correct. \n \n"
      "Loading all workbenches is an error when environment variable LYRWorkbenchPerfosAssert is set. \n",
      3);

  // Set before the loading, because workbenches may look up headers while they declare their own,
  // and such a lookup must not start another load.
  _headersLoaded = 1;
  TraceLoading("GetHeader");
  _staticCurrentWorkshop->LoadWorkbenches();
  LYRCommandHeader* header = Find(id);
  // A second round with the loader flag set follows if nothing at all was found, not even an empty
  // header. If the flag was set already, that round is skipped.
  if (!header && !_staticCurrentLoader) {
    const LYRScopedValue<unsigned char> again(_staticCurrentLoader, 1);
    _staticCurrentWorkshop->LoadWorkbenches();
    header = Find(id);
  }
  if (LYRDevelopmentStage()) {
    printf("Workbenches loaded: Header [%s] %s.\n", id.CastToCharPtr(), header ? "found" : "not found");
  }
  return header;
}

LYRCommandHeader* LYRCommandHeaderList::GetHeader(int position) { return _headers[position]; }

int LYRCommandHeaderList::GetCount(unsigned char load) {
  LYRCmdWorkshop* workshop = _staticCurrentWorkshop;
  // Loading is needed if the workshop has not loaded its workbenches yet or has headers to reload.
  // Without a workshop the present size is returned.
  if (load && LoadsWorkbenches() && workshop && (!workshop->WorkbenchesLoaded() || workshop->GetWorkbenchesHeadersToReload())) {
    CheckLoadAllowed(
        "\nA call to LYRCommandHeaderList::GetCount(1) was performed. \n"
        "This is an error when environment variable LYRWorkbenchPerfosAssert is set.\n"
        "Please optimize your code to avoid loading all workbenches. \n",
        0);
    const LYRScopedValue<unsigned char> once(_staticCurrentLoader, 0);
    TraceLoading("GetCount");
    workshop->LoadWorkbenches();
  }
  return _headers.Size();
}

int LYRCommandHeaderList::IsIdAllowedByFilter(const LYRString& id) { return Filter().IsEmpty() || !IsRefusal(FilterValue(id)); }

int LYRCommandHeaderList::IsHeaderAllowedByFilter(LYRCommandHeader* header) {
  if (!header || Filter().IsEmpty()) return 1;
  const LYRString byId = FilterValue(header->GetID());
  if (IsRefusal(byId)) return 0;
  // An entry for the ID takes precedence, and the user alias is consulted only if there is none.
  // An ID entry "True" allows the header even if its alias has "False"; without the ID entry, that
  // alias refuses it.
  return byId.IsEmpty() || !IsRefusal(FilterValue(LYRString(header->GetUserAlias())));
}
