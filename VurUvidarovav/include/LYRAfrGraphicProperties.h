#pragma once

class LYRCmdContainer;

// Makes the commands that change how the selected objects look. The frame makes them itself, unless the application's catalog
// leaves them out: call this only then.
void LYRAfrCreateGraphicPropertiesHeaders();

// The toolbar with the controls of these commands. It belongs to the caller, and is hidden at first in the classic look.
LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar();
