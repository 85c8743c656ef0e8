/*
 * Decodes UTF-8 into code points when a text is made, and encodes it again when ConvertToChar is
 * called. Neither direction fails on bad data: what is no valid character becomes U+FFFD.
 * LYRGetMembers splits by code points, so a separator may be any character, not just ASCII.
 */
#include "LYRUnicodeString.h"

#include <cstring>

namespace {

constexpr char32_t kBroken = 0xFFFD;

// Leaves out the surrogates, D800 to DFFF, which UTF-8 must not contain.
bool IsCharacter(char32_t c) { return c < 0xD800 || (c > 0xDFFF && c <= 0x10FFFF); }

// Reads one character and moves `next` behind it. A broken sequence ends before the first byte that cannot continue it.
char32_t NextCharacter(const char*& next, const char* end) {
  const auto first = static_cast<unsigned char>(*next++);
  if (first < 0x80) return first;
  // C0 and C1 could only begin forms that are too long, and F5 and above only values behind
  // 10FFFF. They count as broken, as does a continuation byte in first place.
  const int following = first >= 0xC2 && first < 0xE0   ? 1
                        : first >= 0xE0 && first < 0xF0 ? 2
                        : first >= 0xF0 && first < 0xF5 ? 3
                                                        : 0;
  if (!following) return kBroken;
  // Keeps the payload bits of the first byte. For E2 82 AC two bytes follow, the mask is 0F and c
  // starts as 2; the loop makes it 82 and then 20AC.
  char32_t c = first & (0x3F >> following);
  for (int i = 0; i < following; ++i) {
    if (next == end || (*next & 0xC0) != 0x80) return kBroken;
    c = c << 6 | (*next++ & 0x3F);
  }
  // Refuses a character written with more bytes than it needs: E0 80 80 gives 0, below the 800
  // that three bytes must reach.
  constexpr char32_t kLeast[] = {0, 0x80, 0x800, 0x10000};
  return c >= kLeast[following] && IsCharacter(c) ? c : kBroken;
}

void AppendUtf8(std::string& bytes, char32_t c) {
  if (!IsCharacter(c)) c = kBroken;
  if (c < 0x80) {
    bytes += char(c);
    return;
  }
  const int following = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
  // The shift builds the length mark of the first byte: for 20AC two bytes follow, the mark is E0,
  // and with the top bits, 2, the byte is E2.
  bytes += char((0xFF00 >> (following + 1) & 0xFF) | c >> 6 * following);
  for (int i = following - 1; i >= 0; --i) bytes += char(0x80 | (c >> 6 * i & 0x3F));
}

}  // namespace

LYRUnicodeString::LYRUnicodeString(const char* utf8) : LYRUnicodeString(utf8, utf8 ? strlen(utf8) : 0) {}

LYRUnicodeString::LYRUnicodeString(const char* utf8, size_t count) {
  // Enough in any case, since each character takes at least one byte.
  _text.reserve(count);
  for (const char *next = utf8, *end = utf8 + count; next != end;) _text += NextCharacter(next, end);
}

LYRUnicodeString::LYRUnicodeString(const LYRString& utf8) : LYRUnicodeString(utf8.GetView().data(), utf8.GetView().size()) {}

LYRUnicodeString::LYRUnicodeString(LYRUnicodeChar character) {
  if (character) _text = character;
}

// Each call writes the bytes anew. While the text does not change they stay in the same place, so earlier answers remain good.
const char* LYRUnicodeString::ConvertToChar() const {
  _utf8.bytes.clear();
  for (char32_t c : _text) AppendUtf8(_utf8.bytes, c);
  return _utf8.bytes.c_str();
}

LYRListValLYRUnicodeString LYRGetMembers(const LYRUnicodeString& text, const char* separators) {
  const LYRUnicodeString marks(separators);
  const std::u32string_view all = text.GetView();
  LYRListValLYRUnicodeString members;
  for (size_t from = 0, end; (from = all.find_first_not_of(marks.GetView(), from)) != all.npos; from = end) {
    // Without a further separator the member reaches to the end of the text. With "," as
    // separator, "a,,b" gives "a" and "b".
    end = std::min(all.find_first_of(marks.GetView(), from), all.size());
    members.Append(text.SubString(int(from), int(end - from)));
  }
  return members;
}
