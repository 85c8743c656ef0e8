// The texts that an element shows. For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRAfrModelBase;

// A property as text; empty when there is none of that name. For an LYRAfrListItem, its GetData is searched, too.
LYRUnicodeString LYRTextOf(LYRAfrModelBase* element, const LYRString& property);
LYRUnicodeString LYRCaptionOf(LYRAfrModelBase* element);  // the first text of "Display", "DisplayName", "Title", "Name"
LYRString LYRIconOf(LYRAfrModelBase* element);            // the first of "Icon", "IconName", "IconDisplayName"
