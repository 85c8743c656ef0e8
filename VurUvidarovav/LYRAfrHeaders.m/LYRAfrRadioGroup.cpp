/*
 * Groups command headers so that switching one on switches the others off. A group stores the IDs
 * of its members and looks the headers up when it needs them. A change reaches it either from
 * outside, through SetActiveCmdHdr, or from a member, through CheckedRHCB, and _reporting keeps
 * the second path from entering itself. The migration group also keeps its choice in step with an
 * older radio header: it passes its own choice on, and takes over that header's selection when it
 * is modified or first turns up.
 */
#include "LYRAfrRadioGroup.h"

#include <cstring>

#include "InitHeaderInList.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRCheckHeader.h"
#include "LYRDAfrLogger.h"
#include "LYRFrmLayout.h"
#include "LYRFrmRadioHeader.h"
#include "LYRScopedValue.h"
#include "LYRSYPCollections.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrRadioGroup, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRAfrMigrationRadioGroup, LYRAfrRadioGroup)
LYR_ADAPTER(LYRISYPCollection, LYRAfrRadioGroup)
LYR_ADAPTER(LYRISYPCollection, LYRAfrMigrationRadioGroup)
LYR_MEMBERS(LYRAfrRadioGroup, LYRCommandHeader) {
  Creator();
  Items();
  Property("NoUncheck", &LYRAfrRadioGroup::GetNoUncheck, &LYRAfrRadioGroup::SetNoUncheck);
}
LYR_MEMBERS(LYRAfrMigrationRadioGroup, LYRAfrRadioGroup) { Creator(); }

// Check headers have a check state of their own, which is set just where it differs; other headers
// are switched directly.
static void Switch(LYRCommandHeader& member, bool on) {
  auto* check = LYRSysDynamicCast<LYRCheckHeader>(&member);
  if (!check)
    member.SetSwitchedOn(on);
  else if (check->IsChecked() != int(on))
    check->SetCheck(on, 0);
}

// Members

void LYRAfrRadioGroup::BeginItem(const LYRString& headerId) {
  LYRCommandHeader* header = GetHeaderFromList(headerId, 0);
  // Tested before the list is cleared, so an unknown ID leaves the present members in place.
  if (!header) return;
  _items.RemoveAll();
  AddItem(header);
}

void LYRAfrRadioGroup::AddItem(const LYRString& headerId) { AddItem(GetHeaderFromList(headerId, 0)); }

void LYRAfrRadioGroup::AddItem(LYRCommandHeader* header) {
  if (!header) return;
  // _initial may hold the ID or the name of the member that starts switched on.
  if (!_initial.IsEmpty() && (_initial == header->GetID() || _initial == header->GetName())) Switch(*header, true);
  header->SetRGID(GetID());
  // The ID is stored, not the pointer, so a member that has ended is simply not found later.
  _items.Append(header->GetID());
}

void LYRAfrRadioGroup::RemoveItem(const LYRString& headerId) {
  if (const LYRCommandHeader* header = GetHeaderFromList(headerId, 0)) _items.RemoveValue(header->GetID());
}

LYRCommandHeader* LYRAfrRadioGroup::Next() {
  // Positions count from 1. Outside the range the result is null and the position does not move.
  return _position >= 1 && _position <= _items.Size() ? GetHeaderFromList(_items[_position++], 0) : nullptr;
}

HRESULT LYRAfrRadioGroup::Append(const LYRBaseUnknown_var& item) {
  LYRBaseUnknown* object = item ? item->GetImpl() : nullptr;
  // The type name must be exactly LYRCommandHeader. Another type is logged and refused, null is
  // refused without a message.
  if (!object || strcmp(object->IsA(), "LYRCommandHeader")) {
    if (object) LYRDAfrLogger::Write(LYRString("   --- A radio group takes no member of type ") + object->IsA());
    return E_FAIL;
  }
  auto* header = static_cast<LYRCommandHeader*>(object);
  InitHeaderInList(header);
  AddItem(header);
  return S_OK;
}

// The member that is on

LYRCommandHeader* LYRAfrRadioGroup::GetActiveCmdHdr() const {
  return _active.IsEmpty() ? nullptr : GetHeaderFromList(_active, 0);
}

void LYRAfrRadioGroup::SetActiveCmdHdr(LYRCommandHeader* memberOrNull) {
  // Null leaves _active empty, and the loop then switches the members off.
  _active = memberOrNull ? memberOrNull->GetID() : "";
  // Runs over a copy, since switching a member may lead to changes in _items.
  for (const LYRString& id : LYRListValLYRString(_items)) {
    LYRCommandHeader* member = GetHeaderFromList(id, 0);
    const bool on = member && _active == member->GetID();
    // While a member is reporting it has already switched itself, so it is left alone and just the
    // others are switched off.
    if (member && !(on && _reporting)) Switch(*member, on);
  }
}

void LYRAfrRadioGroup::CheckedRHCB(LYRCommandHeader* member) {
  // If A is on and B reports, A is switched off; should A report that in turn, the call ends here.
  if (_reporting || !member) return;
  // Declared before reporting and so released after it: the group still exists when _reporting is
  // restored.
  const LYRHandle<LYRAfrRadioGroup> self(this);
  const LYRScopedValue<bool> reporting(_reporting, true);
  SetActiveCmdHdr(member);
}

// True for a member that is on in a group with NoUncheck. Without a group, or when the member is
// off, it is false.
bool LYRAfrStaysOn(LYRCommandHeader& member) {
  if (member.GetRGID().IsEmpty() || !member.GetCmdState()) return false;
  const auto* group = LYRSysDynamicCast<LYRAfrRadioGroup>(LYRCommandHeader::GetHeaderFromList(member.GetRGID(), 1));
  return group && group->GetNoUncheck();
}

LYRCommand* LYRAfrRadioGroup::StartCommand() {
  // The group has no command of its own: starting it starts the active member, and without one the
  // result is null.
  LYRCommandHeader* active = GetActiveCmdHdr();
  return active ? active->StartCommand() : nullptr;
}

// Groups that go along with an older radio header

LYRAfrMigrationRadioGroup::LYRAfrMigrationRadioGroup(const LYRString& id, const LYRString& oldHeaderId)
    : LYRAfrRadioGroup(id), _oldId(oldHeaderId) {
  // Called for its effect, which is to subscribe to the old header if it already exists.
  GetOldRadioHeader();
  FollowWorkbenches();
}
LYRAfrMigrationRadioGroup::LYRAfrMigrationRadioGroup(const LYRAfrMigrationRadioGroup& source)
    : LYRAfrRadioGroup(source), _oldId(source._oldId) {
  // _old is not copied. The first GetOldRadioHeader therefore sees a difference and subscribes
  // this copy.
  FollowWorkbenches();
}

void LYRAfrMigrationRadioGroup::FollowWorkbenches() {
  AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRWorkbenchChanged::ClassName(),
              &LYRAfrMigrationRadioGroup::OnWorkbenchChanged);
}

// The old header may come later, with a workbench.
void LYRAfrMigrationRadioGroup::OnWorkbenchChanged(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback id) {
  if (GetHeaderFromList(GetID(), 0) != this) return;  // of another document
  // Read first, because GetOldRadioHeader replaces _old. The selection is taken over just when
  // another old header has turned up, not with each change of workbench.
  const LYRFrmRadioHeader* before = _old.Get();
  LYRFrmRadioHeader* old = GetOldRadioHeader();
  if (old && old != before) OnRadioHeaderModified(event, old, nullptr, nullptr, id);
}

LYRFrmRadioHeader* LYRAfrMigrationRadioGroup::GetOldRadioHeader() {
  auto* header = _oldId.IsEmpty() ? nullptr : LYRSysDynamicCast<LYRFrmRadioHeader>(GetHeaderFromList(_oldId, 1));
  // Unchanged, or still missing: the subscription stands as it is. Otherwise it moves from the
  // previous header to the new one.
  if (header == _old.Get()) return header;
  RemoveSubscriberCallbacks(this, _old.Get());
  _old = header;
  AddCallback(this, header, LYRRadioHeader::RH_MODIFIED(), &LYRAfrMigrationRadioGroup::OnRadioHeaderModified);
  return header;
}

void LYRAfrMigrationRadioGroup::SetActiveCmdHdr(LYRCommandHeader* memberOrNull) {
  LYRAfrRadioGroup::SetActiveCmdHdr(memberOrNull);
  LYRFrmRadioHeader* old = memberOrNull ? GetOldRadioHeader() : nullptr;
  // Items count from 1. With 0 the old header does not list this member and keeps its selection.
  const int item = old ? old->GetCmdList().Locate(memberOrNull->GetID()) : 0;
  if (item) old->SetSelectedNoNotif(item, 0);
}

void LYRAfrMigrationRadioGroup::SetActiveCmdHdr(const LYRString& headerId) {
  // An unknown ID changes nothing, whereas a null header would switch the members off.
  if (LYRCommandHeader* header = GetHeaderFromList(headerId, 0)) SetActiveCmdHdr(header);
}

void LYRAfrMigrationRadioGroup::OnRadioHeaderModified(LYRCallbackEvent, void* radioHeader, LYRNotification*, void*, LYRCallback) {
  const LYRString selected = static_cast<LYRFrmRadioHeader*>(radioHeader)->GetSelectedHeader();
  LYRCommandHeader* header = GetHeaderFromList(selected, 0);
  // An empty selection clears the group. A selected ID whose header does not exist leaves the
  // group as it was.
  if (header || selected.IsEmpty()) SetActiveCmdHdr(header);
}
