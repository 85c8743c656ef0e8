// The folder of LYRGetTempDirectory, made without allocating memory: that works in a failing process, too.
#pragma once

#include <sys/stat.h>

#include <cerrno>
#include <climits>
#include <cstdio>
#include <cstdlib>
#include <cstring>

inline bool LYRMakeTempFolder(char (&path)[PATH_MAX]) {  // false: it cannot be made
  const char* cache = getenv("XDG_CACHE_HOME");
  const char* home = getenv("HOME");
  int length = 0;
  if (cache && *cache == '/') {
    length = snprintf(path, sizeof path, "%s/Dravo", cache);
  } else if (home && *home == '/') {
    length = snprintf(path, sizeof path, "%s/.cache/Dravo", home);
  }
  if (length <= 0 || length >= int(sizeof path)) return false;
  for (char* slash = path + 1; (slash = strchr(slash, '/')); ++slash) {
    *slash = 0;
    mkdir(path, 0700);
    *slash = '/';
  }
  return mkdir(path, 0700) == 0 || errno == EEXIST;
}
