#pragma once

#include "LYRText.h"

class LYRUnicodeString;

// LYRString holds bytes: a name, a key, an identifier, or a text in UTF-8. Positions count bytes. Only ASCII letters have an
// upper and a lower case.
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
