#pragma once

#include "LYRBase.h"

class LYRCmdAccess;

// A step of dragging entries between menus and toolbars. Reps send it to their fathers.
class LYRFrameDnDNotification : public LYRNotification {
  LYR_CLASS(LYRFrameDnDNotification)
 public:
  enum Type {
    DragStarted = 1,
    DropEnded = 2,
    Repeated = 4,              // a button was double-clicked while customising
    DragStartedInIconBox = 7,  // an icon box has got DragStarted from one of its buttons
    DropEndedInIconBox = 8     // an icon box has got DropEnded
  };
  explicit LYRFrameDnDNotification(int type = 0, int dropState = 2) : _dropState(dropState), _type(type) {}

  int GetType() const { return _type; }
  void SetType(int type) { _type = type; }
  int GetDropState() const { return _dropState; }  // what a drop did: LYRDropMove (2), LYRDropCopy or LYRDropNone
  // The entry that is dragged or clicked. DragStartedInIconBox and DropEndedInIconBox: the icon box. DropEnded: null.
  LYRCmdAccess* GetAccess() const { return _access; }
  void SetAccess(LYRCmdAccess* access) { _access = access; }

 private:
  int _dropState, _type;
  LYRCmdAccess* _access = nullptr;
};
