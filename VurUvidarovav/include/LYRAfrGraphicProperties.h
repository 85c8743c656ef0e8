#pragma once

class LYRCmdContainer;

// The commands for how the selected objects look. The frame makes them, unless the application leaves them out.
void LYRAfrCreateGraphicPropertiesHeaders();

// The controls for them. The toolbar is the caller's, and hidden until the user wants it.
LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar();
