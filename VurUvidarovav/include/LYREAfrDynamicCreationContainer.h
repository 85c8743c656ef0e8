#pragma once
#include "LYRAfrBarInterfaces.h"

// Base of extensions that make the children of a container when it is first opened. The name that they extend is the container's
// representation type (LYRAfrModelBase::GetRepresentationType). Override CreateNewChilds or, for children from a file,
// CreateNewChildsByDeclarative.
class LYREAfrDynamicCreationContainer : public LYRIAfrDynamicCreationContainer {
  LYR_CLASS(LYREAfrDynamicCreationContainer)
};
