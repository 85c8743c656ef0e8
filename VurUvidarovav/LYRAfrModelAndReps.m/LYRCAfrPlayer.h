#pragma once

#include "LYRCmdContainer.h"

// The section "AfrPlayerContainer" of the action bar. The frame makes it, empty and hidden; an add-on fills and shows it. Without
// the level "LYRSYPProject_PLAYER_AB" it is a plain LYRCmdContainer outside of the action bar.
class LYRCAfrPlayer : public LYRCmdContainer {
  LYR_CLASS(LYRCAfrPlayer)
 public:
  LYRCAfrPlayer() : LYRCmdContainer(Code) {}
  using LYRCmdContainer::SetVisibility;
  // Also opens and closes the other sections: what the user had open is remembered once for a visible player, and once for a
  // hidden one.
  void SetVisibility(const unsigned char& visible) override;
  // Makes the view as LYRAfrModelBase does.
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override { LYRAfrModelBase::GenericRepDeletion(); }
};
