#pragma once

#include "LYRCommandHeader.h"

// A header that needs an environment of product data: available only while there is one, unless it is made to be always so.
class LYRPLMConnectedHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRPLMConnectedHeader, LYRCommandHeader)
 public:
  LYRPLMConnectedHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, int state,
                        int alwaysAvailable);
  void UpdateHeader();

 protected:
  LYRPLMConnectedHeader(const LYRPLMConnectedHeader& source);

 private:
  void Follow();
  void OnSettingsChange(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  int _alwaysAvailable = 0;
};
