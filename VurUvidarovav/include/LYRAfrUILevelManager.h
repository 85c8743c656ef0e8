#pragma once

// In which application, and in which generation of the user interface, the frame runs.
struct LYRAfrUILevelManager {
  static int IsPhase2UILevelOn();  // 1: the newer interface, as in each ordinary session; 0: old records and tests
  static int GetUIClass();         // of the application (LYRInteractiveApplication); 0 without one
  static unsigned char Is3DRAZNavOn();
  static unsigned char IsLivoraPlayerOn();
  static unsigned char IsDARUVOrudazOn();
  static int IsRAZDebugToolsOn();
};
