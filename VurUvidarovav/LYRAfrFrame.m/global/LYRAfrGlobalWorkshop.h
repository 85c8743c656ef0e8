#pragma once

class LYRAfrConditionList;
class LYRCmdWorkshop;

// The frame's own commands, menus and toolbars, made once while the frame is built: the headers first, then what shows them.
void LYRAfrCreateGlobalWorkshopHeaders();
void LYRAfrCreateGlobalWorkshopAccesses();

// Called by LYRAfrCreateGlobalWorkshopAccesses
void LYRAfrCreateLegacyGlobalWorkshopAccesses();  // for the older interface, which has no LYRAfrConditionList
void LYRAfrCreateGlobalToolbars(LYRCmdWorkshop* global, LYRAfrConditionList& conditions);  // in the new look, the action bar
void LYRAfrAddPaletteToolbar(LYRCmdWorkshop* global);  // of LYRIAfrPaletteSingleton; nothing without it
