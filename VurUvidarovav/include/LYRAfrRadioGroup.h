#pragma once

#include "LYRFrmRadioHeader.h"

// Headers of which at most one is on: when one is started, the others go off. The members stay ordinary headers, with buttons of
// their own; give them LYRAfrHeaderCheck by SetBehavior. The group keeps only their IDs, and switches the headers in the
// current table. Starting the group starts the active member.
class LYRAfrRadioGroup : public LYRCommandHeader {
  LYR_CLASS(LYRAfrRadioGroup)
 public:
  explicit LYRAfrRadioGroup(const LYRString& id) : LYRCommandHeader(id, 1) {}
  LYRAfrRadioGroup() = default;
  LYRCommandHeader* Clone() override { return new LYRAfrRadioGroup(*this); }

  // Members. IDs without a header in the current table are ignored.
  void BeginItem(const LYRString& headerId);  // removes all members, and adds this one
  void AddItem(const LYRString& headerId);
  void EndItem(const LYRString& headerId) { AddItem(headerId); }
  void AddItem(LYRCommandHeader* header);
  void RemoveItem(const LYRString& headerId);  // starting the removed header still switches the members off
  virtual void InitSelectedHdr(const LYRString& headerId) { _initial = headerId; }  // this member is switched on when it is added
  const LYRListValLYRString& GetHdrList() const { return _items; }
  int GetHLSize() const { return _items.Size(); }
  void InitToFirst() { _position = 1; }
  LYRCommandHeader* Next();  // null: there is no next member, or it has no header in the current table

  LYRCommandHeader* GetActiveCmdHdr() const;                     // the member started or set last, even if it is off now; or null
  virtual void SetActiveCmdHdr(LYRCommandHeader* memberOrNull);  // switches it on and the others off, without starting it
  void CheckedRHCB(LYRCommandHeader* member) override;
  int GetNoUncheck() const { return _noUncheck; }  // 1: a click cannot switch off the member that is on
  void SetNoUncheck(int noUncheck) { _noUncheck = noUncheck; }

  // For members that a file declares inside the group. `header` must be an LYRCommandHeader, not of a derived class: else E_FAIL.
  HRESULT Append(const LYRBaseUnknown_var& header);

  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRAfrRadioGroup(const LYRAfrRadioGroup& source) = default;

 private:
  LYRListValLYRString _items;
  LYRString _active, _initial;
  int _position = 0;
  int _noUncheck = 0;
  bool _reporting = false;  // a member is being started: it switches itself, and the group only switches the others off
};

// True: the member is on, and goes off only when another member of its group is started. Starting it does nothing then.
bool LYRAfrStaysOn(LYRCommandHeader& member);

// A group beside an older LYRFrmRadioHeader. Add the same items to both: a choice in one is made in the other. With an empty
// oldHeaderId it is a plain group.
class LYRAfrMigrationRadioGroup : public LYRAfrRadioGroup {
  LYR_CLASS(LYRAfrMigrationRadioGroup)
 public:
  explicit LYRAfrMigrationRadioGroup(const LYRString& id, const LYRString& oldHeaderId = LYRString());
  LYRAfrMigrationRadioGroup() = default;
  LYRCommandHeader* Clone() override { return new LYRAfrMigrationRadioGroup(*this); }

  const LYRString& GetORHID() const { return _oldId; }
  LYRFrmRadioHeader* GetOldRadioHeader();  // that of the current table, or null
  using LYRAfrRadioGroup::SetActiveCmdHdr;
  void SetActiveCmdHdr(LYRCommandHeader* memberOrNull) override;
  void SetActiveCmdHdr(const LYRString& headerId);  // without a header of this ID nothing changes
  void TableCopied() override { GetOldRadioHeader(); }

 protected:
  LYRAfrMigrationRadioGroup(const LYRAfrMigrationRadioGroup& source);

 private:
  void FollowWorkbenches();
  void OnWorkbenchChanged(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void OnRadioHeaderModified(LYRCallbackEvent event, void* radioHeader, LYRNotification* n, void* clientData, LYRCallback id);

  LYRString _oldId;
  LYRWeak<LYRFrmRadioHeader> _old;
};
