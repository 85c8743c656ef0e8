#pragma once

#include "LYRHeaderFamilies.h"

class LYRISO;

// Offers the command "OtherSelections" in the contextual menu of an object, while something is selected. It starts nothing
// itself.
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
