#pragma once

// The frame's own commands, menus and toolbars, made once while the frame is built: the headers first, then what shows them.
void LYRAfrCreateGlobalWorkshopHeaders();
void LYRAfrCreateGlobalWorkshopAccesses();
