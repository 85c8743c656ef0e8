#pragma once

#include "LYRBase.h"

// A page that sends the browser on to an address.
HRESULT LYRWriteHelpRedirection(const LYRUnicodeString& file, const char* title, const LYRUnicodeString& address);

// In the user's own folder for temporary files, one a process and kind. Empty: there is no such folder.
LYRUnicodeString LYRGetHelpRedirectionFile(const char* kind);
