#pragma once

#include "LYRBase.h"

class LYRCmdContainer;

// Makes the contextual menu of an editor, with Cut, Copy and so on; ofEditor false: that of an object.
LYRHandle<LYRCmdContainer> LYRAfrBuildEditorMenu(bool ofEditor);
