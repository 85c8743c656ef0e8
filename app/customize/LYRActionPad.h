#pragma once

#include "LYRString.h"

void LYRForgetInActionPad(const LYRString& id);  // a command that the user has deleted
