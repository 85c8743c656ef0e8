#pragma once

class LYRCmdContainer;

// The commands for how the selected objects look. The frame makes them, unless the application leaves them out.
void LYRAfrCreateGraphicPropertiesHeaders();

// The toolbar with the controls of these commands. It belongs to the caller, and is hidden at first in the classic look.
LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar();
