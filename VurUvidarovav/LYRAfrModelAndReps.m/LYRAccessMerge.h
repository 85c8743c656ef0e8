#pragma once
#include "LYRCmdContainer.h"

// Lays the children of one container over those of another, matching them by name. LYRCmdContainer::Merge calls it, and explains
// the flag.
class LYRAccessMerge {
 public:
  LYRAccessMerge(LYRCmdContainer& target, int flag);
  void Run(LYRCmdContainer& other);

 private:
  // `child`, from the other tree, meets an entry of the same name. MeetUsers: the user has made or changed `child`. MeetOthers:
  // he has not. BelongsIntoNamesake: the children of `child` go into the user's copy, `namesake`; if not, only into
  // namesake->GetUnchanged().
  void MeetContainer(LYRCmdContainer* child, LYRCmdAccess* namesake);
  void MeetUsers(LYRCmdContainer* child, LYRCmdAccess* namesake);
  void MeetOthers(LYRCmdContainer* child, LYRCmdAccess* namesake);
  bool BelongsIntoNamesake(const LYRCmdAccess* child, const LYRCmdAccess* namesake) const;
  void Insert(LYRCmdAccess* child, LYRCmdContainer* searched);  // searched: this container has no namesake
  void InsertAmongToolbars(LYRCmdAccess* child, LYRCmdAccess* copy, LYRCmdContainer* holder);

  LYRCmdContainer* ActionBar() const;  // the container that holds all sections of the action bar; null in looks without it
  void ShareState(LYRCmdAccess* child, LYRCmdAccess* shown) const;
  bool IsForActionBar(LYRCmdAccess* child) const;

  LYRCmdContainer& _target;
  const int _flag;
  // IsActionBarProtoOneRootCtnActivated, LYRAfrIsGlobalWksSignatureOn and LYRAfrIsInsertingToolbars, asked once
  const bool _oneRoot, _signature, _inserting;
  const LYRCmdAccess* _previous = nullptr;          // last child that was new, or the user's
  LYRWeak<LYRCmdAccess> _lastClone, _lastAppended;  // last copies inserted; _lastAppended: not in the action bar
};
