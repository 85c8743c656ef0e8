#pragma once

#include "LYRUnicodeString.h"

// A text or a resource by name of its catalog and key. Empty when either is missing; a trace tells which.
LYRUnicodeString GetNLSMessage(const LYRString& catalog, const LYRString& key);
LYRString GetRSCMessage(const LYRString& catalog, const LYRString& key);
