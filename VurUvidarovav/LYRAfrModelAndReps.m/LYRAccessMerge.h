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
  // Asked when the user has changed `namesake`. True: `child` is merged into it. False: only into namesake->GetUnchanged().
  bool BelongsIntoNamesake(const LYRCmdAccess* child, const LYRCmdAccess* namesake) const;
  // For a `child` without a namesake. Its copy goes into `searched` or, if it has an anchor, in front of the anchor.
  void Insert(LYRCmdAccess* child, LYRCmdContainer* searched);
  void InsertAmongToolbars(LYRCmdAccess* child, LYRCmdAccess* copy, LYRCmdContainer* holder);

  LYRCmdContainer* ActionBar() const;  // "AfrActionBarCtn" in the target, which holds all sections of the action bar; or null
  void ShareState(LYRCmdAccess* child, LYRCmdAccess* shown) const;
  bool IsForActionBar(LYRCmdAccess* child) const;

  LYRCmdContainer& _target;
  const int _flag;
  // IsActionBarProtoOneRootCtnActivated, LYRAfrIsGlobalWksSignatureOn and LYRAfrIsInsertingToolbars, asked once
  const bool _oneRoot, _signature, _inserting;
  const LYRCmdAccess* _previous = nullptr;  // for BelongsIntoNamesake: the last child that had no namesake or was the user's
  // The next copy of a toolbar goes behind _lastClone. If it belongs beside the action bar, it goes behind _lastAppended.
  LYRWeak<LYRCmdAccess> _lastClone, _lastAppended;
};
