#pragma once

#include <string>
#include <vector>

#include "LYRBase.h"

// One exchange with a web server; see LYRHttpClient, which makes it by name from the library "LYRHttp".
class LYRHttpTransfer : public LYRBaseUnknown {
 public:
  // Sends a GET, or a POST when there is a body, to an address that the caller has percent-encoded. Returns the HTTP status, or
  // 0 when no complete answer came. Waits for the answer: LYRHttpClient::Ask calls it in a thread of its own.
  virtual long Request(const LYRString& address, const std::vector<LYRString>& headers, const LYRBinary& body,
                       std::string& answer) = 0;
};
