/*
 * Pins down how LYRString and LYRUnicodeString count, search, compare and convert. The tests work
 * on plain values and share nothing, except that the last one switches the locale of the whole
 * process and has to switch it back.
 */
#include <gtest/gtest.h>

#include <clocale>

#include "LYRUnicodeString.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

namespace {

TEST(Texts, PositionsAndLengthsGoByCharacter) {
  // Seven bytes in UTF-8 but three characters. Indexes outside the text give the character 0, and
  // SubString cuts its range to what exists.
  LYRUnicodeString text("é😀a");
  EXPECT_EQ(text.GetLengthInChar(), 3);
  EXPECT_EQ(text[1], U'😀');
  EXPECT_EQ(text[3], LYRUnicodeChar(0));
  EXPECT_EQ(text[-1], LYRUnicodeChar(0));
  EXPECT_EQ(text.SearchSubString("a"), 2);
  EXPECT_EQ(text.SubString(1, 1), "😀");
  EXPECT_EQ(text.SubString(1, 99), "😀a");
  EXPECT_EQ(text.SubString(7), "");
  text.Insert(2, "ß").Remove(0, 1);
  EXPECT_STREQ(text.ConvertToChar(), "😀ßa");
}

TEST(Texts, BrokenUtf8BecomesReplacementCharacters) {
  // C0 can never begin a character, so it and the stray AF are replaced one by one. A three- or
  // four-byte sequence of the right shape but with a forbidden value gives a single replacement.
  const struct {
    const char *bytes, *expected;
  } cases[] = {
      {"a\xC3", "a\uFFFD"},              // ends inside a character
      {"\x80z", "\uFFFDz"},              // begins inside a character
      {"\xC0\xAF", "\uFFFD\uFFFD"},      // '/' in two bytes
      {"\xE0\x80\xAF", "\uFFFD"},        // '/' in three bytes
      {"\xED\xA0\x80", "\uFFFD"},        // half of a surrogate pair
      {"\xF4\x90\x80\x80.", "\uFFFD."},  // beyond the last character
      {"\xE2\x82x", "\uFFFDx"},
      {"\u07FF\uFFFF\U0010FFFF", "\u07FF\uFFFF\U0010FFFF"},
  };
  for (const auto& [bytes, expected] : cases) EXPECT_STREQ(LYRUnicodeString(bytes).ConvertToChar(), expected);
}

TEST(Texts, SearchAndReplace) {
  LYRString text = "a.b.c";
  EXPECT_EQ(text.SearchSubString(""), 0);
  EXPECT_EQ(text.SearchSubString(".", 2), 3);
  EXPECT_EQ(text.SearchSubString("x"), -1);
  EXPECT_EQ(text.SearchLastSubString("."), 3);
  // The last argument limits how many are replaced. The inserted dots are not searched again, so
  // the next call finds three.
  EXPECT_EQ(text.ReplaceSubString(".", "..", 1), 1);
  EXPECT_EQ(text, "a..b.c");
  EXPECT_EQ(text.ReplaceSubString(".", ""), 3);
  EXPECT_EQ(text, "abc");
  // An empty text is found at 0 but never replaced.
  EXPECT_EQ(text.ReplaceSubString("", "x"), 0);
  EXPECT_EQ(LYRString(" \t a b\n").Strip(), "a b");
  EXPECT_EQ(LYRString("  ").Strip(), "");
}

TEST(Texts, CompareTellsCaseFromContent) {
  // 2 means equal, 1 equal but for case, and 0 different; accents count as content.
  EXPECT_EQ(LYRUnicodeString("Éclair").Compare("Éclair"), 2);
  EXPECT_EQ(LYRUnicodeString("Éclair").Compare("éCLAIR"), 1);
  EXPECT_EQ(LYRUnicodeString("Éclair").Compare("Eclair"), 0);
  EXPECT_EQ(LYRString("ab").Compare("AB"), 1);
  EXPECT_EQ(LYRString("ab").Compare("ABC"), 0);
  EXPECT_LT(LYRUnicodeString("z"), "é");
  EXPECT_LT(LYRUnicodeString("\uFFFF"), "😀");  // by code point, not by 16-bit units
}

TEST(Texts, MembersOfAList) {
  // Each character of the second text separates. Empty members are dropped, but spaces are kept.
  EXPECT_EQ(LYRGetMembers(";a;;bé, c", ";,"), (LYRListValLYRUnicodeString{"a", "bé", " c"}));
  EXPECT_EQ(LYRGetMembers("", ";").Size(), 0);
}

template <class N>
std::pair<bool, N> Read(const char* text) {
  // Starting at 7 shows that a failed conversion sets the value to 0.
  N value = 7;
  const bool read = LYRString(text).ConvertToNum(value);
  return {read, value};
}

TEST(Texts, OnlyWholeNumbersThatFitAreRead) {
  EXPECT_EQ(Read<int>("-12"), std::pair(true, -12));
  EXPECT_EQ(Read<int>("+12"), std::pair(true, 12));
  // 2147483648 is one more than the largest int, and the last text is a full-width digit.
  for (const char* text : {"12x", "", " 12", "1.5", "2147483648", "+-1", "１"})
    EXPECT_EQ(Read<int>(text), std::pair(false, 0)) << text;
  EXPECT_EQ(Read<unsigned>("4294967295"), std::pair(true, 4294967295u));
  EXPECT_EQ(Read<unsigned>("-1"), std::pair(false, 0u));
  EXPECT_EQ(Read<double>("-1.5e3"), std::pair(true, -1500.0));
  for (const char* text : {"1,5", "nan", "inf", "1e999"}) EXPECT_EQ(Read<double>(text), std::pair(false, 0.0)) << text;
}

TEST(Texts, TheLocaleNeverCounts) {
  TestFolder locales;
  ASSERT_EQ(system(("localedef -i de_DE -f UTF-8 " + locales / "de_DE.UTF-8").ConvertToChar()), 0);
  setenv("LOCPATH", locales.path.c_str(), 1);
  ASSERT_TRUE(setlocale(LC_ALL, "de_DE.UTF-8"));
  char comma[8];
  snprintf(comma, sizeof comma, "%.1f", 1.5);
  // Proves that the German locale is active; otherwise the next checks would pass without testing
  // anything.
  EXPECT_STREQ(comma, "1,5");
  EXPECT_EQ(LYRString::BuildFromNum(1.5, "%4.2f"), "1.50");
  EXPECT_EQ(Read<double>("1.5"), std::pair(true, 1.5));
  setlocale(LC_ALL, "C");
  unsetenv("LOCPATH");
}

}  // namespace
