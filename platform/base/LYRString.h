#pragma once

#include "LYRText.h"

class LYRUnicodeString;

// Bytes: names, keys, identifiers; UTF-8 when it is text. Positions count bytes, upper and lower case are those of ASCII.
// It never turns into const char* by itself, since comparisons would be ambiguous.
class LYRString : public LYRText<LYRString, char> {
 public:
  LYRString(const char* text = "");  // null is empty
  LYRString(const char* bytes, size_t count);
  explicit LYRString(const LYRUnicodeString& text);  // UTF-8
  const char* CastToCharPtr() const { return _text.c_str(); }
};

template <>
struct std::hash<LYRString> {
  size_t operator()(const LYRString& text) const noexcept { return std::hash<std::string_view>()(text.GetView()); }
};
