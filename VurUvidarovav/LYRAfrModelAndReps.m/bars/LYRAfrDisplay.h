#pragma once

#include "LYRBase.h"

// Parts of the main window that the user shows and hides. A `part` is the status bar, the LYRCmdContainer of a toolbar, the box
// of a panel, or any other widget. Components are given by their names.
struct LYRAfrDisplay {
  static bool IsShown(LYRBaseUnknown* part);
  static void Show(LYRBaseUnknown* part, bool show);  // stores the choice for the status bar, toolbars and panels

  static bool HasElements(const LYRString& component);
  static bool IsComponentShown(const LYRString& component);
  static void ShowComponent(const LYRString& component, bool show);  // without elements it is not shown
};
