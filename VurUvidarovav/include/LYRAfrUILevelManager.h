#pragma once

// In which application, and in which generation of the user interface, the frame runs.
struct LYRAfrUILevelManager {
  static int IsPhase2UILevelOn();  // the newer interface: an ordinary session has it
  static int GetUIClass();         // of the application (LYRInteractiveApplication); 0 without one
  static unsigned char Is3DRAZNavOn();
  static unsigned char IsLivoraPlayerOn();
  static unsigned char IsDARUVOrudazOn();
  static int IsRAZDebugToolsOn();
};
