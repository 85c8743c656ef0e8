#pragma once

#include "LYRUnicodeString.h"

class LYRPathElement;

// Writes the title and the elements of the path, if the traces LYRAfrUndoTrace and LYRAfrDumpTrace are both active.
void LYRAfrDumpPath(const LYRUnicodeString& title, LYRPathElement* pathOrNull);
