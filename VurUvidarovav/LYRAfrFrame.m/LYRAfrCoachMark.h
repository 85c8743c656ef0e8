#pragma once

#include "LYRBase.h"

// Shows the page of the platform that introduces the application: only where the session knows its address and the program can show
// pages. The user may have asked not to see it again; force 1 shows it all the same. E_FAIL: there is no page, or it is new and
// stands in front of the home window, which is wanted as well.
HRESULT LYRAfrDisplayCoachMark(const unsigned char& force);
void LYRAfrBringCoachMarkToFront();  // when it shows

// One request, GET without a body, else POST. The answer is the caller's, who frees it.
HRESULT LYRAfrHttpRequest(const char* server, const char* path, const char* body, unsigned bodyLength, char** answer,
                          size_t* answerLength);
