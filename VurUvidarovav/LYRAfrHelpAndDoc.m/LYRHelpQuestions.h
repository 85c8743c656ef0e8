#pragma once

#include "LYRUnicodeString.h"

// Yes or no questions within this module. For other modules they are in LYRAfrHelpServices.h, where 0 means yes.
bool LYRIsHelpLocal();    // the pages on this machine are shown, not those online
bool LYRIsHelpInCloud();  // the environment variable "Cloud" is 1
bool LYRIsHelpOfQTZ();    // true in the application FormWright, and in three workbenches, such as QTZMechanicalWorkbench
// True: the help below `home`, a folder or web address, has the file CommonId2url for the language, such as "German". That file
// says which page belongs to a help topic.
bool LYRHasHelpMap(const LYRUnicodeString& language, const LYRUnicodeString& home);
