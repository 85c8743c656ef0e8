#pragma once

// In which application, and in which generation of the user interface, the frame runs.
struct LYRAfrUILevelManager {
  static int IsPhase2UILevelOn();  // 1 in every ordinary session, whatever its look; 0 in old records and tests
  static int GetUIClass();         // 1 to 3, see LYRInteractiveApplication::GetUIClass; 0: no application
  // By the name of the application. Is3DRAZNavOn: one for looking at models, with fewer menus and toolbars.
  static unsigned char Is3DRAZNavOn();
  static unsigned char IsLivoraPlayerOn();
  static unsigned char IsDARUVOrudazOn();
  static int IsRAZDebugToolsOn();  // 1: the menu bar has the menu of debug tools
};
