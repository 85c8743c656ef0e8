#pragma once

#include "LYRBase.h"

// Parts of the main window that the user shows and hides: its status bar, toolbars, which stand for their containers, the boxes
// of panels, and components.
struct LYRAfrDisplay {
  static bool IsShown(LYRBaseUnknown* part);
  static void Show(LYRBaseUnknown* part, bool show);  // also in the next session

  static bool HasElements(const LYRString& component);
  static bool IsComponentShown(const LYRString& component);
  static void ShowComponent(const LYRString& component, bool show);  // only one that has elements
};
