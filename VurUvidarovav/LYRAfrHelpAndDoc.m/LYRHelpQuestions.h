#pragma once

#include "LYRUnicodeString.h"

// Questions for yes or no of this module. LYRAfrHelpServices.h answers them to others, with 0 for yes.
bool LYRIsHelpLocal();
bool LYRIsHelpInCloud();
bool LYRIsHelpOfQTZ();
bool LYRHasHelpMap(const LYRUnicodeString& language, const LYRUnicodeString& home);  // else there are no pages
