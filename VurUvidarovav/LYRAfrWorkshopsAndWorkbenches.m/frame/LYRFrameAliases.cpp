// Aliases of accesses, and commands that an administrator made unavailable.
#include <cstdio>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrForbiddenHeaders.h"
#include "LYRAfrUnavailableCommands.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"

LYR_DEFINE_EVENT(l_LYRApplicationFrame, LockTlbEvent)
LYR_DEFINE_EVENT(l_LYRApplicationFrame, UnlockTlbEvent)
LYR_DEFINE_EVENT(l_LYRApplicationFrame, RestoreSectionsPositionFromCustomize)

HRESULT l_LYRApplicationFrame::UpdateTables(const LYRString& accessName) {
  // The catalog belongs to the access under construction, so that must be set before the call.
  // With "Sample" under construction, the alias of "Open" is looked up in "SampleAlias" under
  // "Open.Access".
  const LYRString alias = LYRRscCatalog::BuildResource(GetAccessUnderConstruction() + "Alias", accessName + ".Access");
  if (alias.IsEmpty()) return E_FAIL;
  // emplace does not overwrite: a name keeps its first alias, and an alias shared by two names
  // leads back to the first of them.
  _aliases.emplace(accessName, alias);
  _namesByAlias.emplace(alias, accessName);
  return S_OK;
}

static HRESULT Find(const std::unordered_map<LYRString, LYRString>& table, const LYRString& key, LYRString& value) {
  const auto entry = table.find(key);
  // On failure value is left as the caller passed it.
  if (entry == table.end()) return E_FAIL;
  value = entry->second;
  return S_OK;
}

HRESULT l_LYRApplicationFrame::GetAliasId(const LYRString& name, LYRString& alias) const { return Find(_aliases, name, alias); }

HRESULT l_LYRApplicationFrame::GetNameId(const LYRString& alias, LYRString& name) const {
  return Find(_namesByAlias, alias, name);
}

bool l_LYRApplicationFrame::IsAdminForbiddenHeaders(const LYRString& headerId) const {
  return LYRAfrForbiddenHeaders::Current().Contains(headerId);
}

void l_LYRApplicationFrame::UpdateWksAdminForbiddenCommandHeaders(const LYRListValLYRString& ids) {
  // Replaces the previous workshop's list as a whole. The workbench list is separate and stays as
  // it is.
  LYRAfrForbiddenHeaders::Current().byWorkshop = ids;
}

void l_LYRApplicationFrame::UpdateWkbAdminForbiddenCommandHeaders(const LYRListValLYRString& ids) {
  LYRAfrForbiddenHeaders::Current().byWorkbench = ids;
}

void l_LYRApplicationFrame::_LoadForbiddenHeaders() {
  LYRListValLYRString ids;
  if (SUCCEEDED(LYRAfrReadUnavailableCommands(LYRAfrOfGlobalWorkshop, "", ids))) SetForbiddenHeaders(ids);
}

void l_LYRApplicationFrame::MergeAdminSettings() {
  const LYRListValLYRString ids = GetForbiddenHeaders();
  if (!LYRFrmHeaderList || !ids.Size()) return;
  std::puts("==== Global Command Headers forbidden by administrator");
  for (const LYRString& id : ids) {
    std::puts(id.CastToCharPtr());
    LYRCommandHeader* header = LYRFrmHeaderList->GetHeader(id, 0);
    // The administrator's list may name commands that do not exist in this session.
    if (!header) continue;
    // Taken off the list before the reference is given back, so that the list does not go on
    // offering a header that may be gone.
    LYRFrmHeaderList->Unsubscribe(header);
    header->Release();
  }
}
