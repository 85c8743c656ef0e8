#pragma once

// Numbers for the names of windows and viewer frames, and for the order in which windows became active.
struct LYRAfrWindowPrivateServices {
  static unsigned GenerateNewUniqueWindowID();                           // from 1
  static unsigned BuildWindowActivationCount();                          // larger: activated later
  static int GetDistinctionActivationCreationWindowCounterVersioning();  // 0: IDs and activations are counted in one sequence
};
