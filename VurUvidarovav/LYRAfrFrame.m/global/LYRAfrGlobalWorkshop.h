#pragma once

class LYRAfrConditionList;
class LYRCmdWorkshop;

// The frame's own commands, menus and toolbars, made once while the frame is built: the headers first, then what shows them.
void LYRAfrCreateGlobalWorkshopHeaders();
void LYRAfrCreateGlobalWorkshopAccesses();
void LYRAfrCreateLegacyGlobalWorkshopAccesses();  // of the older interface: the application leaves nothing out
void LYRAfrCreateGlobalToolbars(LYRCmdWorkshop* global, LYRAfrConditionList& conditions);  // or the action bar, as the look is
void LYRAfrAddPaletteToolbar(LYRCmdWorkshop* global);  // of tools that commands offer, where the frame gives one
