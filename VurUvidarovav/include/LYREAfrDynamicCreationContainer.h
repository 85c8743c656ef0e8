#pragma once
#include "LYRAfrBarInterfaces.h"

// Base of extensions that make the children of a container when it is first opened in a bar of the new look. Their late type is
// the container's representation type (LYRAfrModelBase::GetRepresentationType). Override CreateNewChilds or, for children from a
// file, CreateNewChildsByDeclarative.
class LYREAfrDynamicCreationContainer : public LYRIAfrDynamicCreationContainer {
  LYR_CLASS(LYREAfrDynamicCreationContainer)
};
