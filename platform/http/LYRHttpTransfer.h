#pragma once

#include <string>
#include <vector>

#include "LYRBase.h"

// One exchange with a web server; see LYRHttpClient, which makes it by name from the library "LYRHttp".
class LYRHttpTransfer : public LYRBaseUnknown {
 public:
  // Status of a complete answer; 0 when there was none. The address is percent-encoded.
  virtual long Request(const LYRString& address, const std::vector<LYRString>& headers, const LYRBinary& body,
                       std::string& answer) = 0;
};
