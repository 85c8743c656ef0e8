// An add-on that only some tests have: the variable TestAddon names its file.
#include <dlfcn.h>

#include <cstdio>
#include <cstdlib>

[[maybe_unused]] static const bool isLoaded = [] {
  const char* file = getenv("TestAddon");
  const bool done = !file || dlopen(file, RTLD_NOW);
  if (!done) std::fprintf(stderr, "%s\n", dlerror());
  return done;
}();
