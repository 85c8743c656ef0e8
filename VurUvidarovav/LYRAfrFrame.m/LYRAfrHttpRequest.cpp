#include "LYRAfrHttpRequest.h"

#include <cstdlib>
#include <cstring>

#include "LYRHttpClient.h"

HRESULT LYRAfrHttpRequest(const char* server, const char* path, const char* body, unsigned bodyLength, char** answer,
                          size_t* answerLength) {
  if (!server || !path) return E_INVALIDARG;
  LYRHttpClient client;
  client.AddHeader("Content-Type: text/plain");
  LYRBinary received;
  if (FAILED(client.Send(LYRUnicodeString(server) + path, received, LYRBinary(body, bodyLength))) || !answer || !answerLength)
    return E_FAIL;
  *answerLength = received.GetSize();
  *answer = static_cast<char*>(calloc(received.GetSize() + 1, 1));
  memcpy(*answer, received.GetData(), received.GetSize());
  return S_OK;
}
