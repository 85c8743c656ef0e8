#pragma once

#include "LYRUnicodeString.h"

// GetNLSMessage answers the value of `key` in catalog.msg, GetRSCMessage the one in catalog.rsc. Empty when file or key is
// missing; a trace tells which.
LYRUnicodeString GetNLSMessage(const LYRString& catalog, const LYRString& key);
LYRString GetRSCMessage(const LYRString& catalog, const LYRString& key);
