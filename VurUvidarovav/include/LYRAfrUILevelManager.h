#pragma once

// In which application, and in which generation of the user interface, the frame runs.
struct LYRAfrUILevelManager {
  static int IsPhase2UILevelOn();  // 0: the older interface, in test runs and replays of old records; else 1
  static int GetUIClass();         // 1 to 3, see LYRInteractiveApplication::GetUIClass; 0: no application
  // Whether the named application runs. Is3DRAZNavOn: any for looking at models, with fewer menus and toolbars.
  static unsigned char Is3DRAZNavOn();
  static unsigned char IsLivoraPlayerOn();
  static unsigned char IsDARUVOrudazOn();
  static int IsRAZDebugToolsOn();  // 1: the menu bar has the menu of debug tools
};
