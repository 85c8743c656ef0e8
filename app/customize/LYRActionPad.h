#pragma once

#include "LYRString.h"

void LYRForgetInActionPad(const LYRString& id);  // takes a command out of the user's action pad
