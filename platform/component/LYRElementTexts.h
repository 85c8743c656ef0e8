// What an element shows. For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRAfrModelBase;

LYRUnicodeString LYRTextOf(LYRAfrModelBase* element, const LYRString& property);  // of a row also what its data has
// These two go by several names.
LYRUnicodeString LYRCaptionOf(LYRAfrModelBase* element);
LYRString LYRIconOf(LYRAfrModelBase* element);
