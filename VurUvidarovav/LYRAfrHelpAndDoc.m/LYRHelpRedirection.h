#pragma once

#include "LYRBase.h"

// A page that sends the browser on to an address.
HRESULT LYRWriteHelpRedirection(const LYRUnicodeString& file, const char* title, const LYRUnicodeString& address);

// In the user's own folder for temporary files, one a process and kind. Empty: there is no such folder.
LYRUnicodeString LYRGetHelpRedirectionFile(const char* kind);

bool LYRIsRemoteHelp(const LYRUnicodeString& folder);  // on a web server

struct LYRHelpProxy {
  LYRUnicodeString file, address;  // where it stands, and where it leads to
};
const LYRHelpProxy& LYRGetLastHelpProxy();  // that LYRHelpIdToURL has generated
