#pragma once

#include "LYRBase.h"

// The log of what test programs use: started headers, workshops, workbenches. It is kept in the file that the variable
// LYRAfrFunctionUse names, while SUBPWV_PROGNAME is the path of the program.
bool LYRAfrLogsFunctionUse();                                                        // ask before you put a text together
HRESULT LYRAfrFunctionUse(const LYRString& category, const LYRUnicodeString& text);  // three letters. E_FAIL: nothing was written
