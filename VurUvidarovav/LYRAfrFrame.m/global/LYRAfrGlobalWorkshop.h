#pragma once

class LYRAfrConditionList;
class LYRCmdWorkshop;

// The frame's own commands, menus and toolbars, made once while the frame is built: the headers first, then what shows them.
void LYRAfrCreateGlobalWorkshopHeaders();
void LYRAfrCreateGlobalWorkshopAccesses();

// Parts of LYRAfrCreateGlobalWorkshopAccesses
void LYRAfrCreateLegacyGlobalWorkshopAccesses();  // all menus and toolbars, if LYRAfrUILevelManager::IsPhase2UILevelOn is 0
// The toolbars if IsPhase2UILevelOn is 1. In the new look, the action bar is made in place of the classic ones.
void LYRAfrCreateGlobalToolbars(LYRCmdWorkshop* global, LYRAfrConditionList& conditions);
void LYRAfrAddPaletteToolbar(LYRCmdWorkshop* global);  // does nothing unless an add-on brings LYRIAfrPaletteSingleton
