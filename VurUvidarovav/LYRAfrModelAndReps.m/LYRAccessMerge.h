#pragma once
#include "LYRCmdContainer.h"

// Run merges the children of another container into the target, matching them by name. LYRCmdContainer::Merge calls it, and
// explains the flag.
class LYRAccessMerge {
 public:
  LYRAccessMerge(LYRCmdContainer& target, int flag);
  void Run(LYRCmdContainer& other);

 private:
  // `namesake` is the entry of the target that has the same name as `child`.
  void MeetContainer(LYRCmdContainer* child, LYRCmdAccess* namesake);
  void MeetUsers(LYRCmdContainer* child, LYRCmdAccess* namesake);   // for a `child` that the user has made or changed
  void MeetOthers(LYRCmdContainer* child, LYRCmdAccess* namesake);  // for any other `child`
  // Called when the user has changed `namesake`. True: `child` is merged into `namesake`. False: `child` is merged only into
  // namesake->GetUnchanged().
  bool BelongsIntoNamesake(const LYRCmdAccess* child, const LYRCmdAccess* namesake) const;
  // Copies a `child` without a namesake into `searched`, which is the target or its action bar. But if `child` names an anchor
  // (GetAnchorName), or the target has an entry "EXIT", the copy goes into the target, in front of that entry.
  void Insert(LYRCmdAccess* child, LYRCmdContainer* searched);
  void InsertAmongToolbars(LYRCmdAccess* child, LYRCmdAccess* copy, LYRCmdContainer* holder);

  LYRCmdContainer* ActionBar() const;  // "AfrActionBarCtn" in the target, which holds all sections of the action bar; or null
  void ShareState(LYRCmdAccess* child, LYRCmdAccess* shown) const;
  bool IsForActionBar(LYRCmdAccess* child) const;

  LYRCmdContainer& _target;
  const int _flag;
  // IsActionBarProtoOneRootCtnActivated, LYRAfrIsGlobalWksSignatureOn and LYRAfrIsInsertingToolbars, asked once
  const bool _oneRoot, _signature, _inserting;
  const LYRCmdAccess* _previous = nullptr;  // the last child that Insert or MeetUsers got, for BelongsIntoNamesake
  // InsertAmongToolbars remembers its last copies here, to put the next ones behind them. _lastAppended stands beside
  // "AfrActionBarCtn", _lastClone elsewhere.
  LYRWeak<LYRCmdAccess> _lastClone, _lastAppended;
};
