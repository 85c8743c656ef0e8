#pragma once

#include "LYRString.h"

void LYRForgetInActionPad(const LYRString& id);  // takes a command out of the action pad, the user's box of chosen commands
