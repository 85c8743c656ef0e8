#pragma once

// In which application, and in which generation of the user interface, the frame runs.
struct LYRAfrUILevelManager {
  // 0: the older interface, because the session that is replayed (LYRRecord) was recorded with it, or because the environment
  // variable KMR_PWV_UUID is set. Else 1.
  static int IsPhase2UILevelOn();
  static int GetUIClass();                  // 1 to 3, see LYRInteractiveApplication::GetUIClass; 0: no application
  static unsigned char Is3DRAZNavOn();      // 1: the application is one for looking at models, with fewer menus and toolbars
  static unsigned char IsLivoraPlayerOn();  // 1: the application is LivoraPlayer
  static unsigned char IsDARUVOrudazOn();   // 1: the application is DARUVOrudaz
  static int IsRAZDebugToolsOn();           // 1: the menu bar has the menu of debug tools
};
