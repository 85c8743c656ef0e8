#pragma once

#include "LYRUnicodeString.h"

class LYRPathElement;

// Writes the title and the elements of the path on the dump trace while the undo trace is active.
void LYRAfrDumpPath(const LYRUnicodeString& title, LYRPathElement* pathOrNull);
