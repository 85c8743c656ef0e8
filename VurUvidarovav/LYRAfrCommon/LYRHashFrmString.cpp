/*
 * Folds a text into 32 bits. Different texts can share a key, as "abcdWXYZ" and "WXYZabcd" do, so
 * compare the names too.
 */
#include "LYRHashFrmString.h"

#include <cstdint>
#include <cstring>

unsigned LYRHashFrmString(const char* text) {
  uint32_t hash = 0;
  for (size_t left = strlen(text); left;) {
    const size_t count = left < sizeof(hash) ? left : sizeof(hash);
    // Starts at zero so that a last piece of one to three characters has defined bytes behind it.
    uint32_t word = 0;
    memcpy(&word, text, count);
    hash ^= word;
    text += count;
    left -= count;
  }
  return hash;
}
