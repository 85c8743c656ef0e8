// Where the user's temporary folder is; for the sources of this library. Allocates nothing, so it can be asked while the
// process is failing.
#pragma once

#include <climits>
#include <cstdio>
#include <cstdlib>

inline bool LYRGetTempPath(char (&path)[PATH_MAX]) {
  const char* cache = getenv("XDG_CACHE_HOME");
  const char* home = getenv("HOME");
  int length = 0;
  if (cache && *cache == '/') {
    length = snprintf(path, sizeof path, "%s/Dravo", cache);
  } else if (home && *home == '/') {
    length = snprintf(path, sizeof path, "%s/.cache/Dravo", home);
  }
  return length > 0 && length < int(sizeof path);
}
