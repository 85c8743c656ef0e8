#pragma once
#include "LYRCmdContainer.h"

// Lays the children of one container over those of another, matching them by name: LYRCmdContainer::Merge.
class LYRAccessMerge {
 public:
  LYRAccessMerge(LYRCmdContainer& target, int flag);
  void Run(LYRCmdContainer& other);

 private:
  // What the user made and what a description says stand side by side: the rules decide who of two namesakes receives a child.
  void MeetContainer(LYRCmdContainer* child, LYRCmdAccess* namesake);
  void MeetUsers(LYRCmdContainer* child, LYRCmdAccess* namesake);
  void MeetOthers(LYRCmdContainer* child, LYRCmdAccess* namesake);
  bool BelongsIntoNamesake(const LYRCmdAccess* child, const LYRCmdAccess* namesake) const;
  void Insert(LYRCmdAccess* child, LYRCmdContainer* searched);
  void InsertAmongToolbars(LYRCmdAccess* child, LYRCmdAccess* copy, LYRCmdContainer* holder);

  LYRCmdContainer* ActionBar() const;  // the container of all its sections, when there is one
  void ShareState(LYRCmdAccess* child, LYRCmdAccess* shown) const;
  bool IsForActionBar(LYRCmdAccess* child) const;

  LYRCmdContainer& _target;
  const int _flag;
  const bool _oneRoot, _signature, _inserting;
  const LYRCmdAccess* _previous = nullptr;          // child that was dealt with last
  LYRWeak<LYRCmdAccess> _lastClone, _lastAppended;  // a later child may take their place
};
