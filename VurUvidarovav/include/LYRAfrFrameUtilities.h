#pragma once

#include "LYRUnicodeString.h"

// Shortens a long title for a menu: puts "..." in place of its middle. With LYRAfrWindowMenuLength=20 in the environment, the
// title keeps its first 20 characters instead.
LYRUnicodeString LYRAfrShortenMenuTitle(const LYRUnicodeString& title);

// Replaces $NAME at the beginning of a path by the environment variable NAME, or by nothing when that is not set.
LYRUnicodeString ExpandDirectory(const LYRUnicodeString& path);
