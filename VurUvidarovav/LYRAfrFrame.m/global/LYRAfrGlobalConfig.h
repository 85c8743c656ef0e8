#pragma once
#include "LYRString.h"

// What an application wants of the frame's own commands, menus and toolbars: the catalog named after its resource file +
// "_GlobalConfig". All of them answer no while there is no frame.
bool LYRAfrIsGlobalHeaderGroupAuthorized(const LYRString& group);
bool LYRAfrIsGlobalAccessAuthorized(const LYRString& access);
bool LYRAfrReadGlobalHeaderStandardConfig();  // whether headers are wanted that the catalog does not name
bool LYRAfrReadGlobalAccessStandardConfig();  // likewise menus and toolbars
