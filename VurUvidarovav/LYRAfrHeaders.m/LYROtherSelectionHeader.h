#pragma once

#include "LYRHeaderFamilies.h"

class LYRISO;

// Adds an item to the contextual menu of an object in a 3D view, while something is selected. The item starts the command
// "OtherSelections", which offers other objects to select instead. The header itself starts nothing.
class LYROtherSelectionHeader : public LYRFrameHeader {
  LYR_HEADER_KIND(LYROtherSelectionHeader, LYRFrameHeader)
 public:
  LYROtherSelectionHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument);
  LYRCommand* StartCommand() override { return nullptr; }
  using LYRCommandHeader::StartCommand;

 protected:
  LYROtherSelectionHeader(const LYROtherSelectionHeader& source);

 private:
  void FollowViewers();
  void ViewerCB(LYRCallbackEvent event, void* set, LYRNotification* n, void* clientData, LYRCallback id);
  void ContextCB(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
};
