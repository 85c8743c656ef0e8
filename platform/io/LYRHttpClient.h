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
  // A GET without waiting: the event loop hands the answer to `then`, also when this object has gone. Never, when the program
  // ends before; at once, with E_FAIL, when the program has no HTTP library.
  void Ask(const LYRUnicodeString& address, const std::function<void(HRESULT, const LYRBinary& answer)>& then);

 private:
  std::vector<LYRString> _headers;
};
