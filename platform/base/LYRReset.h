#pragma once

// For tests: forgets what the library reads once (environment, catalogs, repositories, failed libraries, traces).
// The class dictionary stays.
void LYRResetBase();

// A source that keeps what it has read has one static LYRResetHook. LYRResetBase calls its `forget`.
struct LYRResetHook {
  explicit LYRResetHook(void (*forget)());
};
