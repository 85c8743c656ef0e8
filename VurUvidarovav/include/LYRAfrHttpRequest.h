#pragma once

#include "LYRBase.h"

// Sends one request to the address server + path ("https://host:port" + "/page"): GET without a body, else POST. Blocks for up to
// 10 seconds. The caller releases the answer with free(). E_FAIL, also for an HTTP error: there is no answer to release.
HRESULT LYRAfrHttpRequest(const char* server, const char* path, const char* body, unsigned bodyLength, char** answer,
                          size_t* answerLength);
