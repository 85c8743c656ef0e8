#pragma once

#include <functional>
#include <vector>

#include "LYRBase.h"

// One request to a web server: 3 seconds to connect, 10 in all, 64 MB at most. Only http and https,
// redirections too; certificates are checked.
class LYRHttpClient {
 public:
  void AddHeader(const LYRString& line);  // "Accept: application/json"; ends at the first line end
  // POST with a body, else GET. S_OK only for a complete answer with a status from 200 to 299; else E_FAIL and an empty answer.
  HRESULT Send(const LYRUnicodeString& address, LYRBinary& answer, const LYRBinary& body = LYRBinary());
  // Sends a GET and does not wait. The event loop calls `then` with the answer, even after this object has gone. If the program
  // has no HTTP library, Ask calls `then` at once, with E_FAIL.
  void Ask(const LYRUnicodeString& address, const std::function<void(HRESULT, const LYRBinary& answer)>& then);

 private:
  std::vector<LYRString> _headers;
};
