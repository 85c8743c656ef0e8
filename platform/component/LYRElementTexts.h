// The texts that an element shows. For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRAfrModelBase;

// A property as text; empty when there is none of that name. For an LYRAfrListItem, its GetData is searched, too.
LYRUnicodeString LYRTextOf(LYRAfrModelBase* element, const LYRString& property);
// The first text among the properties that may hold the caption ("Display", "Title", "Name" ...), or the name of the icon.
LYRUnicodeString LYRCaptionOf(LYRAfrModelBase* element);
LYRString LYRIconOf(LYRAfrModelBase* element);
