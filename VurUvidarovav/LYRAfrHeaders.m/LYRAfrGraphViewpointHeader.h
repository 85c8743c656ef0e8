#pragma once

#include "LYRCommandHeader.h"

// Lets the user move the tree in place of the model. Its button in the action bar shows while the current window can do that.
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
