#pragma once

#include "LYRList.h"
#include "LYRString.h"

typedef char32_t LYRUnicodeChar;  // 0: none

// Characters: lengths, positions and order go by code point. A parameter const LYRUnicodeString& takes an LYRString, too.
class LYRUnicodeString : public LYRText<LYRUnicodeString, LYRUnicodeChar> {
 public:
  LYRUnicodeString(const char* utf8 = "");           // null is empty; a broken sequence becomes U+FFFD
  LYRUnicodeString(const char* utf8, size_t count);  // count: bytes
  LYRUnicodeString(const LYRString& utf8);
  explicit LYRUnicodeString(LYRUnicodeChar character);
  const char* ConvertToChar() const;  // UTF-8, valid until the text changes

 private:
  // The bytes that ConvertToChar answers. A copy of the text does not copy them.
  struct Utf8 {
    Utf8() = default;
    Utf8(const Utf8&) {}
    Utf8& operator=(const Utf8&) { return *this; }
    std::string bytes;
  };
  mutable Utf8 _utf8;
};

template <>
struct std::hash<LYRUnicodeString> {
  size_t operator()(const LYRUnicodeString& text) const noexcept { return std::hash<std::u32string_view>()(text.GetView()); }
};

// Splits the text at each character that is in `separators`. Empty parts are left out.
LYRListValLYRUnicodeString LYRGetMembers(const LYRUnicodeString& text, const char* separators);
