#pragma once

#include "LYRCmdContainer.h"

// The player, one of the sections of the action bar. While it shows, most others remember a second state, open or closed.
class LYRCAfrPlayer : public LYRCmdContainer {
  LYR_CLASS(LYRCAfrPlayer)
 public:
  LYRCAfrPlayer() : LYRCmdContainer(Code) {}
  using LYRCmdContainer::SetVisibility;
  void SetVisibility(const unsigned char& visible) override;
  // Its view is that of any component.
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override { LYRAfrModelBase::GenericRepDeletion(); }
};
