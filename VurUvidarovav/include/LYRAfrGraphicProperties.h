#pragma once

class LYRCmdContainer;

// Makes the commands for how the selected objects look, in case the application has left out those of the frame.
void LYRAfrCreateGraphicPropertiesHeaders();

// The toolbar with the controls of these commands. It belongs to the caller, and is hidden at first in the classic look.
LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar();
