#pragma once

#include "LYRBase.h"

class LYRCmdContainer;

// The contextual menu "EditorMenu": that of an editor, or that with which every object begins that can be entered.
LYRHandle<LYRCmdContainer> LYRAfrBuildEditorMenu(bool ofEditor);
