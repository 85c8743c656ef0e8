#pragma once

class LYRCmdContainer;

// The controls for how the selected objects look. The toolbar is the caller's, and hidden until the user wants it.
LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar();
