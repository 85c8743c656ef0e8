#pragma once

class LYRBaseUnknown;

// Parts of the main window that the user shows and hides: its status bar, and toolbars, which stand for their containers.
struct LYRAfrDisplay {
  static bool IsShown(LYRBaseUnknown* part);
  static void Show(LYRBaseUnknown* part, bool show);  // also in the next session
};
