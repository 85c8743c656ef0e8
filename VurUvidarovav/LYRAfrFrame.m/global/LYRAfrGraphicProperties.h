#pragma once

class LYRCmdContainer;

// The controls for how the selected objects look.
void LYRAfrCreateGraphicPropertiesHeaders();
LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar();  // the caller's; hidden until the user wants it
