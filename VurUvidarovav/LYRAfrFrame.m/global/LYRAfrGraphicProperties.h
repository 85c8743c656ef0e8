#pragma once

class LYRCmdContainer;

// The controls for how the selected objects look.
void LYRAfrCreateGraphicPropertiesHeaders();
void LYRAfrSwitchOffGraphicProperties();  // in their place, when the application does not want them
LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar();  // the caller's; hidden until the user wants it
