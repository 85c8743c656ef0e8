#pragma once

#include "LYRBase.h"

// Writes a page that sends the browser on to the address.
HRESULT LYRWriteHelpRedirection(const LYRUnicodeString& file, const char* title, const LYRUnicodeString& address);

// The path for such a page, in the user's own folder for temporary files: one for each process and kind. Empty: no such folder.
LYRUnicodeString LYRGetHelpRedirectionFile(const char* kind);

bool LYRIsRemoteHelp(const LYRUnicodeString& folder);  // on a web server

struct LYRHelpProxy {
  LYRUnicodeString file, address;  // path of the page, and the address that it leads to
};
const LYRHelpProxy& LYRGetLastHelpProxy();  // written by LYRHelpIdToURL::GenerateHelpProxyFiles
