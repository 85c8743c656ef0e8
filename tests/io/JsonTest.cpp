/*
 * Checks that JSON can be read without testing each step first: a missing key, a wrong type or an
 * index outside the list gives an empty value, which can itself be read further. It also fixes
 * which texts count as valid and that quoted text reads back unchanged.
 */
#include <gtest/gtest.h>

#include "LYRJson.h"
#include "PrintTexts.h"

namespace {

TEST(Json, ReadingNeverFails) {
  const LYRJson menu = LYRJson::Parse(R"({"title": "é", "on": true, "size": 2.5, "children": [{"title": "a"}, 7]})");
  EXPECT_EQ(menu["title"].GetText(), "é");
  EXPECT_TRUE(menu["on"].GetFlag());
  EXPECT_EQ(menu["size"].GetNumber(), 2.5);
  EXPECT_EQ(menu["children"].Size(), 2);
  EXPECT_EQ(menu["children"][1]["title"].GetText(), "a");

  EXPECT_FALSE(menu.Has("none"));
  EXPECT_EQ(menu["none"]["below"][3]["title"].GetText(), "");
  EXPECT_EQ(menu["size"].GetText(), "");
  // Indices start at 1, so 0 is as far outside this list of two as 3 is.
  EXPECT_EQ(menu["children"][0].GetNumber(), 0);
  EXPECT_EQ(menu["children"][3].GetNumber(), 0);
  for (const char* text : {"", "{\"a\": ", "[1]", "x"}) EXPECT_FALSE(LYRJson::Parse(text).Has("a")) << text;
}

TEST(Json, ValidAtTheTop) {
  EXPECT_TRUE(LYRIsValidJson("[1]"));
  EXPECT_TRUE(LYRIsValidJson("{}"));
  EXPECT_FALSE(LYRIsValidJson("{\"a\": "));
  EXPECT_FALSE(LYRIsValidJson("1"));
}

TEST(Json, QuotedTextIsSafeInAPage) {
  const LYRUnicodeString text = "\"</script>\\\n é\u2028";
  const LYRUnicodeString quoted = LYRQuoteJson(text);
  // Escaping the angle brackets keeps a quoted text from closing the script element around it.
  EXPECT_EQ(quoted, "\"\\u0022\\u003c/script\\u003e\\u005c\\u000a é\\u2028\"");
  EXPECT_EQ(LYRJson::Parse("{\"a\": " + quoted + "}")["a"].GetText(), text);
}

}  // namespace
