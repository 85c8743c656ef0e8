#pragma once

#include "LYRCommandHeader.h"

// Lets the user move the tree of the current window in place of its model. The button in the action bar shows while the window
// has LYRIAfrGraphViewpoint.
class LYRAfrGraphViewpointHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRAfrGraphViewpointHeader, LYRCommandHeader)
 public:
  LYRAfrGraphViewpointHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument);

 protected:
  LYRAfrGraphViewpointHeader(const LYRAfrGraphViewpointHeader& source);

 private:
  void FollowWindows();
  void WindowActivatedCB(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
};
