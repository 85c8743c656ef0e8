#pragma once

#include "LYRCommandHeader.h"

// A header that is available only while LYRAfrRAZHeaderManager lists an environment. alwaysAvailable 1: also without one.
class LYRPLMConnectedHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRPLMConnectedHeader, LYRCommandHeader)
 public:
  LYRPLMConnectedHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, int state,
                        int alwaysAvailable);
  void UpdateHeader();  // the header itself calls it whenever the environments change

 protected:
  LYRPLMConnectedHeader(const LYRPLMConnectedHeader& source);

 private:
  void Follow();
  void OnSettingsChange(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  int _alwaysAvailable = 0;
};
