#pragma once

#include "LYRBase.h"

// Sends one request: GET without a body, else POST. Blocks for up to 10 seconds. The caller releases the answer with free().
HRESULT LYRAfrHttpRequest(const char* server, const char* path, const char* body, unsigned bodyLength, char** answer,
                          size_t* answerLength);
