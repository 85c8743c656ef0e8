#pragma once

#include <memory>
#include <vector>

#include "LYRBase.h"

class LYRDlgMenu;
class LYRFrmWindowCommand;
class LYRViewer;

// Lets the user choose an ambience and a style for a viewer. The ambience colours the background, the style says how faces are
// painted. Each ambience and each style has a menu entry, which is checked while the viewer has it.
struct LYRFrmAmbianceManager {
  // Called by the frame
  static void CreateCommandHeaders();
  // Adds to `commands` the entries of the View menu that choose an ambience or a style.
  static void CreateCommands(std::vector<std::unique_ptr<LYRFrmWindowCommand>>& commands, LYRViewer* viewer);
  static int ExecuteCommandHeader(const LYRString& name, LYRViewer* viewer);  // 1: the command chooses an ambience or a style
  static void UpdateCommandHeaders(LYRViewer* viewer);                        // checks the ambience and style that the viewer has

  // For add-ons that make the contextual menu of a viewer
  static void CreateContextualMenu(LYRDlgMenu* menu, LYRViewer* viewer);  // adds the choices to this menu
  // Call it in LYRIAfrCtxBar::FillContextMenu: it adds the choices to the menu that is being filled.
  static void CreateNewContextualMenu(LYRViewer* viewer);
};
