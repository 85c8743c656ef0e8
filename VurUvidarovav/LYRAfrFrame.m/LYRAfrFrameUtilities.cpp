#include "LYRAfrFrameUtilities.h"

#include "LYREnvironment.h"

LYRUnicodeString LYRAfrShortenMenuTitle(const LYRUnicodeString& title) {
  constexpr int kLongest = 30;
  const int length = title.GetLengthInChar();
  const LYRUnicodeString limit = LYRGetEnv("LYRAfrWindowMenuLength");
  if (limit.IsEmpty()) {
    if (length <= kLongest) return title;
    return title.SubString(0, kLongest / 2) + "..." + title.SubString(length - kLongest / 2);
  }
  int longest;
  if (!limit.ConvertToNum(longest) || longest < 0) longest = kLongest;
  return title.SubString(0, longest);
}

LYRUnicodeString ExpandDirectory(const LYRUnicodeString& path) {
  if (path[0] != '$') return path;
  int end = 1;
  while (path[end] && path[end] != '/' && path[end] != '\\') ++end;
  const LYRString name(path.SubString(1, end - 1));
  return LYRUnicodeString(LYRGetEnv(name.CastToCharPtr())) + path.SubString(end);
}
