#pragma once

#include <functional>
#include <vector>

#include "LYRBase.h"

// Sends requests to web servers, by http or https, and follows redirections. A request fails when there is no connection after
// 3 seconds, no whole answer after 10, or more than 64 MB to read. It also fails when the server's certificate is not valid.
class LYRHttpClient {
 public:
  void AddHeader(const LYRString& line);  // "Accept: application/json"; what follows a line break is dropped
  // POST with a body, else GET. For a body in JSON, call AddHeader("Content-Type: application/json") first: servers take it for
  // form data otherwise. S_OK only for a complete answer with a status from 200 to 299; else E_FAIL and an empty answer.
  HRESULT Send(const LYRUnicodeString& address, LYRBinary& answer, const LYRBinary& body = LYRBinary());
  // Sends a GET and does not wait. The event loop calls `then` with the answer, even after this object has gone. If the program
  // has no HTTP library, Ask calls `then` at once, with E_FAIL.
  void Ask(const LYRUnicodeString& address, const std::function<void(HRESULT, const LYRBinary& answer)>& then);

 private:
  std::vector<LYRString> _headers;
};
