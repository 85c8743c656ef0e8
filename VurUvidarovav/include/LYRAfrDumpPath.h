#pragma once

#include "LYRUnicodeString.h"

class LYRPathElement;

// While LYRAfrUndoTrace is active, writes the title and the elements of the path to LYRAfrDumpTrace.
void LYRAfrDumpPath(const LYRUnicodeString& title, LYRPathElement* pathOrNull);
