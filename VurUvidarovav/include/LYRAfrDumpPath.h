#pragma once

#include "LYRUnicodeString.h"

class LYRPathElement;

// Writes the title and the elements of the path to LYRAfrDumpTrace, if LYRAfrUndoTrace is active, too.
void LYRAfrDumpPath(const LYRUnicodeString& title, LYRPathElement* pathOrNull);
