#pragma once

#include "LYRCmdContainer.h"

// The section "AfrPlayerContainer" of the action bar. The frame makes it, empty and hidden; an add-on fills and shows it. While
// it shows, most other sections are open or closed by separate settings.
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
