#pragma once

#include "LYRCommandHeader.h"

// Shows the entry AfrGraphViewpoint of the action bar only while the current window has LYRIAfrGraphViewpoint. Give it
// the className LYRAfrGraphViewpointCmd: that command switches the window to its tree alone, without the model, and back.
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
