#pragma once

#include "LYRCmdContainer.h"

// The section "AfrPlayerContainer" of the action bar. The frame makes it, empty and hidden; an add-on fills and shows it. Without
// the level "LYRSYPProject_PLAYER_AB" it is a plain LYRCmdContainer.
class LYRCAfrPlayer : public LYRCmdContainer {
  LYR_CLASS(LYRCAfrPlayer)
 public:
  LYRCAfrPlayer() : LYRCmdContainer(Code) {}
  using LYRCmdContainer::SetVisibility;
  // Also opens and closes other sections, as the user last had them with a visible player (`visible` 1) or a hidden one (0).
  void SetVisibility(const unsigned char& visible) override;
  // Makes the view as LYRAfrModelBase does.
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override { LYRAfrModelBase::GenericRepDeletion(); }
};
