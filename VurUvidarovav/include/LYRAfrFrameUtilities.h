#pragma once

#include "LYRUnicodeString.h"

// The title as it fits into a menu: the middle is left out, or, with the variable LYRAfrWindowMenuLength, the end.
LYRUnicodeString LYRAfrShortenMenuTitle(const LYRUnicodeString& title);

// "$NAME/folder" with the value of the variable; one that is not set counts as empty. A path without '$' in front stays as it is.
LYRUnicodeString ExpandDirectory(const LYRUnicodeString& path);
