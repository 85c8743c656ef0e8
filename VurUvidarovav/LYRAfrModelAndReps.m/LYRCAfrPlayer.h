#pragma once

#include "LYRCmdContainer.h"

// The section "AfrPlayerContainer" of the action bar. The frame makes it, empty and hidden; an add-on fills and shows it. Without
// the level "LYRSYPProject_PLAYER_AB" it is a plain LYRCmdContainer.
class LYRCAfrPlayer : public LYRCmdContainer {
  LYR_CLASS(LYRCAfrPlayer)
 public:
  LYRCAfrPlayer() : LYRCmdContainer(Code) {}
  using LYRCmdContainer::SetVisibility;
  // Also opens and closes other sections. The program remembers which ones the user has open while the player is visible, and
  // which ones while it is hidden.
  void SetVisibility(const unsigned char& visible) override;
  // Makes the view as LYRAfrModelBase does.
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override { LYRAfrModelBase::GenericRepDeletion(); }
};
