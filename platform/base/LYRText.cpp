/*
 * Implements once, for bytes and for code points, what the two text classes share. The overloads
 * of Upper, Lower and Folded choose the case rules by the character type: ASCII for bytes, Qt's
 * Unicode tables for code points. Numbers are written and read without regard to the locale of the
 * process. The templates are defined here and not in the header, so the two instantiations at the
 * end supply them to all other code.
 */
#include "LYRText.h"

#include <locale.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <QChar>

#include "LYRString.h"
#include "LYRUnicodeString.h"

namespace {

char Upper(char c) { return c >= 'a' && c <= 'z' ? char(c - 'a' + 'A') : c; }
char Lower(char c) { return c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c; }
char Folded(char c) { return Lower(c); }
char32_t Upper(char32_t c) { return QChar::toUpper(c); }
char32_t Lower(char32_t c) { return QChar::toLower(c); }
char32_t Folded(char32_t c) { return QChar::toCaseFolded(c); }

// Formats numbers as in C, whatever locale the process has.
class PlainLocale {
 public:
  // uselocale changes the locale of the calling thread alone and answers the one before, which the
  // destructor puts back.
  PlainLocale() : _before(uselocale(Plain())) {}
  ~PlainLocale() { uselocale(_before); }

 private:
  static locale_t Plain() {
    static const locale_t plain = newlocale(LC_ALL_MASK, "C", nullptr);
    return plain;
  }
  locale_t _before;
};

// snprintf answers the length that the whole text needs, even if it had to cut it. So 64 or more
// means a second pass into a string of the right size: "%f" with 1e100 needs 108 characters. A
// negative answer, an error, gives an empty text.
template <class N>
std::string Format(const char* format, N number) {
  PlainLocale plain;
  char text[64];
  const int length = snprintf(text, sizeof text, format, number);
  if (length < int(sizeof text)) return std::string(text, size_t(std::max(length, 0)));
  std::string longText(size_t(length), '\0');
  snprintf(longText.data(), longText.size() + 1, format, number);
  return longText;
}

// False when the text as a whole is no number. A sign may stand in front.
template <class C, class N>
bool ReadNumber(std::basic_string_view<C> text, N& value) {
  // from_chars takes a minus but no plus, so the plus is removed here. Without the second test
  // "+-5" would then pass as -5.
  if (!text.empty() && text[0] == C('+')) {
    text.remove_prefix(1);
    if (!text.empty() && text[0] == C('-')) return false;
  }
  std::string plain;
  for (C c : text) {
    // Has to come before the cast to char, which would turn U+0131 into 0x31, the digit 1.
    if (c <= C(0) || c >= C(0x7f)) return false;
    plain += char(c);
  }
  const auto [end, error] = std::from_chars(plain.data(), plain.data() + plain.size(), value);
  // The end is compared because from_chars is content with a number at the front: it reads 12 from
  // "12a". A number too large for N sets `error`.
  return error == std::errc() && end == plain.data() + plain.size() && !plain.empty();
}

}  // namespace

template <class T, class C>
int LYRText<T, C>::Compare(const T& other) const {
  // Texts of different length are never equal here, since std::equal gets both ends: "Ab" and "ab"
  // give 1, "ab" and "abc" give 0.
  if (_text == other._text) return 2;
  return std::equal(_text.begin(), _text.end(), other._text.begin(), other._text.end(),
                    [](C a, C b) { return Folded(a) == Folded(b); });
}

template <class T, class C>
int LYRText<T, C>::SearchSubString(const T& text, int from) const {
  return int(_text.find(text._text, size_t(std::max(from, 0))));  // "not found" is -1 as an int
}

template <class T, class C>
int LYRText<T, C>::SearchLastSubString(const T& text) const {
  return int(_text.rfind(text._text));
}

template <class T, class C>
T LYRText<T, C>::SubString(int start, int length) const {
  T part;
  part._text = _text.substr(Place(start), Count(length));
  return part;
}

template <class T, class C>
T LYRText<T, C>::Strip() const {
  const C blanks[] = {' ', '\t', '\r', '\n', 0};
  const size_t first = _text.find_first_not_of(blanks);
  T stripped;
  // A text of nothing but blanks has no first character to keep and gives an empty text.
  if (first != _text.npos) stripped._text = _text.substr(first, _text.find_last_not_of(blanks) + 1 - first);
  return stripped;
}

template <class T, class C>
T& LYRText<T, C>::Append(const T& text) {
  _text += text._text;
  return static_cast<T&>(*this);
}

template <class T, class C>
T& LYRText<T, C>::Append(int number) {
  return Append(BuildFromNum(number));
}

template <class T, class C>
T& LYRText<T, C>::Insert(int position, const T& text) {
  _text.insert(Place(position), text._text);
  return static_cast<T&>(*this);
}

template <class T, class C>
T& LYRText<T, C>::Remove(int position, int length) {
  _text.erase(Place(position), Count(length));
  return static_cast<T&>(*this);
}

template <class T, class C>
int LYRText<T, C>::ReplaceSubString(const T& what, const T& by, int times) {
  // An empty text is found at every position, and the loop below would not move on.
  if (what.IsEmpty()) return 0;
  std::basic_string<C> result;
  int replaced = 0;
  size_t from = 0;
  // With times -1 the count never matches, so the loop ends when nothing more is found. The search
  // goes on behind the match in the old text, so what `by` brings in is not searched: replacing
  // "aa" by "a" in "aaa" gives "aa" and answers 1.
  for (size_t found; replaced != times && (found = _text.find(what._text, from)) != _text.npos; ++replaced) {
    result.append(_text, from, found - from) += by._text;
    from = found + what._text.size();
  }
  if (replaced) _text = result.append(_text, from);
  return replaced;
}

template <class T, class C>
void LYRText<T, C>::ToUpper() {
  for (C& c : _text) c = Upper(c);
}

template <class T, class C>
void LYRText<T, C>::ToLower() {
  for (C& c : _text) c = Lower(c);
}

template <class T, class C>
T LYRText<T, C>::BuildFromNum(double number, const char* format) {
  return T(Format(format, number).c_str());
}

template <class T, class C>
T LYRText<T, C>::BuildFromNum(int number, const char* format) {
  return T(Format(format, number).c_str());
}

template <class T, class C>
bool LYRText<T, C>::ReadWhole(long long& value) const {
  return ReadNumber(GetView(), value);
}

template <class T, class C>
bool LYRText<T, C>::ReadReal(double& value) const {
  // from_chars also accepts "inf" and "nan", which do not count as numbers here.
  return ReadNumber(GetView(), value) && std::isfinite(value);
}

template <class T, class C>
size_t LYRText<T, C>::Place(int position) const {
  // substr, insert and erase throw for a position behind the end. In a text of length 3, -2
  // becomes 0 and 7 becomes 3.
  return std::min(size_t(std::max(position, 0)), _text.size());
}

template class LYRText<LYRString, char>;
template class LYRText<LYRUnicodeString, LYRUnicodeChar>;
