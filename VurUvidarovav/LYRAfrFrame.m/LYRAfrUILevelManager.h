#pragma once

// Generations of the user interface.
struct LYRAfrUILevelManager {
  static int IsPhase2UILevelOn();
};
