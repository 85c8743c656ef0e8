#pragma once

// For tests: forgets what the library reads once (environment, catalogs, repositories, failed libraries, check reports).
// The class dictionary stays.
void LYRResetBase();

// A source that keeps such things has one static object of this kind.
struct LYRResetHook {
  explicit LYRResetHook(void (*forget)());
};
