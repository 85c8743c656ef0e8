#pragma once

#include "LYRBase.h"

// One request, GET without a body, else POST. The user waits for it, up to 10 seconds. The answer is the caller's, who frees it.
HRESULT LYRAfrHttpRequest(const char* server, const char* path, const char* body, unsigned bodyLength, char** answer,
                          size_t* answerLength);
