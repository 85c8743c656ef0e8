/*
 * Sets up a starter and a container that differ from their base classes by the representation type
 * given at construction; the container can also be given a default selection.
 */
#include "LYRAfrBalloons.h"

#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrBalloonItem, LYRCmdStarter)
LYR_CREATOR(LYRAfrBalloonItem)
LYR_MEMBERS(LYRAfrBalloonItem, LYRCmdStarter) { Creator(); }
LYRAfrBalloonItem::LYRAfrBalloonItem() : LYRCmdStarter(Code) { SetRepresentationType("AfrBalloonQ3"); }

LYR_DEFINE_CLASS(LYRAfrBalloonSubFamily, LYRCmdContainer)
LYR_CREATOR(LYRAfrBalloonSubFamily)
LYR_MEMBERS(LYRAfrBalloonSubFamily, LYRCmdContainer) {
  Creator();
  Property("DefaultSelectedItem", &LYRAfrBalloonSubFamily::GetDefaultSelectedItem,
           &LYRAfrBalloonSubFamily::SetDefaultSelectedItem);
}
LYRAfrBalloonSubFamily::LYRAfrBalloonSubFamily() : LYRCmdContainer(Code) { SetRepresentationType("AfrSubBalloonQ3"); }
void LYRAfrBalloonSubFamily::SetDefaultSelectedItem(int position) {
  // An unchanged position ends here, so setting it again does not bring back a selection that has
  // since moved.
  if (position == _defaultSelectedItem) return;
  _defaultSelectedItem = position;
  SetSelect(position, 1);
}
