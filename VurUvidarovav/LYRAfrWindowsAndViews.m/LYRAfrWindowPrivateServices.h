#pragma once

// Numbers for document windows and what belongs to them.
struct LYRAfrWindowPrivateServices {
  static unsigned GenerateNewUniqueWindowID();                           // from 1
  static unsigned BuildWindowActivationCount();                          // larger: activated later
  static int GetDistinctionActivationCreationWindowCounterVersioning();  // 0: both come from one sequence
};
