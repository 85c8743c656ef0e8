#pragma once

#include "LYRUnicodeString.h"

// The value of `key` in catalog.msg, or in catalog.rsc. Empty when file or key is missing; a trace tells which.
LYRUnicodeString GetNLSMessage(const LYRString& catalog, const LYRString& key);
LYRString GetRSCMessage(const LYRString& catalog, const LYRString& key);
