#pragma once
#include "LYRAfrBarInterfaces.h"

// Base of extensions, on the name of a representation type, that make the children of a container when it is first shown.
class LYREAfrDynamicCreationContainer : public LYRIAfrDynamicCreationContainer {
  LYR_CLASS(LYREAfrDynamicCreationContainer)
};
