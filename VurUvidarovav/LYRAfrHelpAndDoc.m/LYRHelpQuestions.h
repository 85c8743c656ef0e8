#pragma once

#include "LYRUnicodeString.h"

// Yes or no questions within this module. For other modules they are in LYRAfrHelpServices.h, where 0 means yes.
bool LYRIsHelpLocal();
bool LYRIsHelpInCloud();
bool LYRIsHelpOfQTZ();  // the program or the current workbench is one of QTZ, which has help of its own
bool LYRHasHelpMap(const LYRUnicodeString& language, const LYRUnicodeString& home);  // `home` has pages in this language
