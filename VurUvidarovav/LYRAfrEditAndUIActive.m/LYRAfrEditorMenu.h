#pragma once

#include "LYRBase.h"

class LYRCmdContainer;

// Makes the contextual menu "EditorMenu" of an editor; ofEditor false: that of an object which can be entered.
LYRHandle<LYRCmdContainer> LYRAfrBuildEditorMenu(bool ofEditor);
