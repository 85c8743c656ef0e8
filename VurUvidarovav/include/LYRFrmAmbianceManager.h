#pragma once

#include <memory>
#include <vector>

#include "LYRBase.h"

class LYRDlgMenu;
class LYRFrmWindowCommand;
class LYRViewer;

// The user's choice of ambience and style for a viewer: the one colours its background, the other says how faces are painted.
// Each name that the visualization offers is a command, and an entry that is checked while the viewer has it.
struct LYRFrmAmbianceManager {
  // Called by the frame
  static void CreateCommandHeaders();
  // Adds the entries of the View menu to `commands`.
  static void CreateCommands(std::vector<std::unique_ptr<LYRFrmWindowCommand>>& commands, LYRViewer* viewer);
  static int ExecuteCommandHeader(const LYRString& name, LYRViewer* viewer);  // 1: the command chooses an ambience or a style
  static void UpdateCommandHeaders(LYRViewer* viewer);                        // checks the ambience and style that the viewer has

  // For add-ons that make the contextual menu of a viewer
  static void CreateContextualMenu(LYRDlgMenu* menu, LYRViewer* viewer);  // adds the choices to this menu
  // Call it in LYRIAfrCtxBar::FillContextMenu: it adds the choices to the menu that is being filled.
  static void CreateNewContextualMenu(LYRViewer* viewer);
};
