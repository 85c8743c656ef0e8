#pragma once

#include "LYRCommandHeader.h"

// Switches the current window to its tree alone, without the model, and back. The button is in the action bar only while the
// window has LYRIAfrGraphViewpoint.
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
