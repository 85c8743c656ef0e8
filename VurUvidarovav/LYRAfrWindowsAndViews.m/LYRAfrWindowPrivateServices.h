#pragma once

// Numbers for document windows and what belongs to them.
struct LYRAfrWindowPrivateServices {
  static unsigned GenerateNewUniqueWindowID();                           // from 1
  static unsigned BuildWindowActivationCount();                          // larger: activated later
  static int GetDistinctionActivationCreationWindowCounterVersioning();  // 0: IDs and activations are counted in one sequence
};
