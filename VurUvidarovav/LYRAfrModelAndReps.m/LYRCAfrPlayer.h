#pragma once

#include "LYRCmdContainer.h"

// The player in the action bar. Most sections remember for themselves how the user left them while it shows.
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
