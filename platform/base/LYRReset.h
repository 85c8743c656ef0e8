#pragma once

// For tests: forgets what the library reads once (environment, catalogs, repositories, failed libraries, traces).
// The class dictionary stays.
void LYRResetBase();

// Define a static one in each source file that keeps what it has read. LYRResetBase calls `forget`.
struct LYRResetHook {
  explicit LYRResetHook(void (*forget)());
};
