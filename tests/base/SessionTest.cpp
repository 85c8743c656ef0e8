/*
 * Covers what a session knows: its arguments, the product and policies from setting files, and the
 * log of statistics. The session tests change variables or files first and then call LYRResetBase,
 * since the library reads them again only after that.
 */
#include <gtest/gtest.h>

#include "LYREnvironment.h"
#include "LYRReset.h"
#include "LYRStatistics.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

namespace {

TEST(Session, AnAbsentArgumentIsNotAnEmptyOne) {
  LYRResetBase();
  LYRUnicodeString value = "before";
  // A failed call is told by a negative result, which keeps it apart from an argument that exists
  // and is empty.
  EXPECT_LT(ZNYSysTSGetArg("AppName", value), 0);
  EXPECT_LT(ZNYSysPushRAZIdInSession(), 0);
  EXPECT_EQ(ZNYSysTSAddArg("AppName", ""), S_OK);
  EXPECT_EQ(ZNYSysTSGetArg("AppName", value), S_OK);
  EXPECT_EQ(value, "");
  ZNYSysTSAddArg("object", "id-1");
  EXPECT_EQ(ZNYSysPushRAZIdInSession(), S_OK);
}

TEST(Session, ALoginIsAVariable) {
  const auto get = [](const char* name) {
    // A failed ZNYSysTSGetArg leaves the value alone, so "none" means that the argument is absent.
    LYRUnicodeString value = "none";
    ZNYSysTSGetArg(name, value);
    return value;
  };
  // Only the first '=' of an entry separates, so the address keeps its own. LoginWithUI is not in
  // the list: it appears as 1 along with User and is missing when there is no User.
  setenv("LYRSessionArguments", "Url=http://server:80/?a=b;User=me;=x;y", 1);
  LYRResetBase();
  EXPECT_EQ(get("Url"), "http://server:80/?a=b");
  EXPECT_EQ(get("User"), "me");
  EXPECT_EQ(get("LoginWithUI"), "1");
  setenv("LYRSessionArguments", "Url=http://server:80", 1);
  LYRResetBase();
  EXPECT_EQ(get("LoginWithUI"), "none");
  unsetenv("LYRSessionArguments");
  LYRResetBase();
}

TEST(Session, ProductAndPoliciesComeFromSettings) {
  TestFolder reference;
  setenv("LYRReferenceSettingPath", reference.path.c_str(), 1);
  reference.Write("Product.json", R"({"line": "Dravo", "version": "Dravo 1é", "level": 3})");
  reference.Write("Policies.json", R"({"32": 1})");
  LYRResetBase();
  EXPECT_EQ(LYRGetProductInfo().version, "Dravo 1é");
  EXPECT_EQ(LYRGetProductInfo().documentation, "");
  EXPECT_EQ(LYRGetProductInfo().level, 3);
  int status = -1;
  LYRGroupPolicy::Get(32, status);
  EXPECT_EQ(status, 1);
  // The status still holds 1 from policy 32, so the 0 shows that an unknown policy overwrites it.
  LYRGroupPolicy::Get(33, status);
  EXPECT_EQ(status, 0);
  unsetenv("LYRReferenceSettingPath");
  LYRResetBase();
}

TEST(Statistics, EachEventIsALineOnceTheyAreSwitchedOn) {
  EXPECT_EQ(LYRStatisticsCategory::Get("COMMAND"), nullptr);
  TestFolder folder;
  // No reset follows, so the failed lookup above must not be remembered.
  setenv("LYRStatistics", (folder / "log").ConvertToChar(), 1);
  LYRStatisticsCategory* category = LYRStatisticsCategory::Get("COMMAND");
  ASSERT_TRUE(category);
  const int outer = category->StartEvent("Start", "Rotate");
  const int inner = category->StartEvent("Start", "\"Pan\"");
  category->AddAttribute(inner, "editor", "Part");
  category->Suspend(outer);
  category->EndEvent(inner);
  // Ending an event twice or naming an unknown one must add no line, hence two lines in all.
  category->EndEvent(inner);
  category->AddAttribute(99, "x", "y");
  category->EndEvent(outer);
  const std::string log = folder.Read("log");
  EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 2);
  // An event is written when it ends, so the inner one comes before the outer one that started
  // first.
  EXPECT_LT(log.find(R"("editor":"Part")"), log.find(R"("value":"Rotate")"));
  EXPECT_NE(log.find(R"("value":"\"Pan\"")"), std::string::npos);
  unsetenv("LYRStatistics");
}

}  // namespace
