#pragma once

#include "LYRUnicodeString.h"

// Shortens a title for a menu: leaves out the middle or, with the environment variable LYRAfrWindowMenuLength, the end.
LYRUnicodeString LYRAfrShortenMenuTitle(const LYRUnicodeString& title);

// Replaces $NAME at the beginning of a path by the environment variable NAME, or by nothing when that is not set.
LYRUnicodeString ExpandDirectory(const LYRUnicodeString& path);
