#pragma once

#include "LYRBase.h"

// Writes a page that sends the browser on to the address.
HRESULT LYRWriteHelpRedirection(const LYRUnicodeString& file, const char* title, const LYRUnicodeString& address);

// Answers a path for such a page, in the user's folder for temporary files. The name of the file holds the process id and `kind`.
// Answers "" when there is no such folder.
LYRUnicodeString LYRGetHelpRedirectionFile(const char* kind);

bool LYRIsRemoteHelp(const LYRUnicodeString& folder);  // on a web server

struct LYRHelpProxy {
  LYRUnicodeString file, address;  // path of the page, and the address that it leads to
};
const LYRHelpProxy& LYRGetLastHelpProxy();  // of the page that LYRHelpIdToURL::GenerateHelpProxyFiles wrote last
