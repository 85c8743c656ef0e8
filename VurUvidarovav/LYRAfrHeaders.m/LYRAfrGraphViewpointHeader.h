#pragma once

#include "LYRCommandHeader.h"

// Shows the tree of the current window alone, without the model. Its button is in the action bar only while the window has
// LYRIAfrGraphViewpoint.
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
