#include <gtest/gtest.h>

#include "AccessTree.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRCmdWorkbench.h"
#include "LYRScopedValue.h"
#include "RunningFrame.h"

namespace {

enum Situation { Classic, Replacing, InsertingToolbars };  // InsertingToolbars: with the action bar, one root for all toolbars

struct Case {
  const char* what;
  Situation situation;
  const char *target, *other, *expected;
};

TEST(AccessMerge, EveryRule) {
  const RunningFrame frame;  // Merge asks its configuration whether an entry is wanted
  for (const Case& c : {
           Case{"new ones go to the end", Classic, "a b", "c d", "a b c d"},
           Case{"in front of their anchor", Classic, "a b", "c>b d", "a c b d"},
           Case{"of EXIT", Classic, "a EXIT b", "c d{e}", "a c d{e} EXIT b"},
           Case{"to the end when the anchor is missing", Classic, "a EXIT b", "c>x", "a EXIT b c"},
           Case{"a starter never replaces its namesake", Classic, "a +b", "*a b", "a +b"},
           Case{"a ghost does", Classic, "a b c", "~b", "a ~b c"},
           Case{"but no container", Classic, "b{c}", "~b", "b{c}"},
           Case{"containers take each other's children", Classic, "m{a n{b}} k", "m{n{c} d} k{e}", "m{a n{b c} d} k"},
           Case{"the user's stands in front of the original", Classic, "a m{b} c", "+m{d}", "a +m{d} m{b} c"},
           Case{"or takes its place", Replacing, "a m{b} c", "+m{d}", "a +m{d} c"},
           Case{"the original's children go to the first namesake", Classic, "+m{a} m{b}", "m{c}", "+m{a c} m{b}"},
           Case{"", InsertingToolbars, "a m{b}", "+m{c}", "a +m{c} m{b}"},
           Case{"two of the user become one", InsertingToolbars, "+m{a}", "+m{b}", "+m{a b}"},
           Case{"both namesakes receive", InsertingToolbars, "+m/s{a} m/s{b}", "m/b{c}", "+m/s{a c} m/s{b c}"},
           Case{"only the original", InsertingToolbars, "+m/s{a} m/s{b}", "m/s{c}", "+m/s{a} m/s{b c}"},
           Case{"only the original", InsertingToolbars, "+m{a} m{b}", "m{c}", "+m{a} m{b c}"},
           Case{"local ones into both the first time", InsertingToolbars, "+m{a} m{b}", "m/s{c}", "+m{a c} m{b c}"},
           Case{"the user's local one takes what is not", InsertingToolbars, "+m/s{a} m/s{b}", "m{c}", "+m/s{a c} m/s{b c}"},
       }) {
    LYRAfrSetLevel("Look", c.situation == InsertingToolbars);
    const LYRScopedValue inserting(_insertingWorkbenchToolbars, c.situation == InsertingToolbars);
    const auto target = AccessTree::Read(c.target), other = AccessTree::Read(c.other);
    const LYRString otherBefore = other->GetDump();
    target->Merge(other.Get(), c.situation == Replacing);
    EXPECT_EQ(target->GetDump(), AccessTree::Read(c.expected)->GetDump()) << c.what << ": " << c.target << " + " << c.other;
    EXPECT_EQ(other->GetDump(), otherBefore);
  }
  LYRResetFrameitf();
}

TEST(AccessMerge, ToolbarsOfAWorkbenchKeepTheirOrder) {
  const RunningFrame frame;
  LYRAfrSetLevel("Look", 1);
  const LYRScopedValue inserting(_insertingWorkbenchToolbars, true);
  const auto workbench = LYRNew<LYRCmdWorkbench>("Checklist", LYRCmdAccess::Default);
  workbench->SetChild(AccessTree::ReadChain("x ~x Lines{a} Order{b} Third{c}"));  // ~x replaces x
  const auto target = AccessTree::Read("AfrActionBarCtn{View{d}}");
  target->Merge(workbench.Get(), 0);
  std::string names;
  for (const LYRCmdAccess* section = target->GetChild()->GetChild(); section; section = section->GetNext())
    names += section->GetName().CastToCharPtr() + std::string(" ");
  EXPECT_EQ(names, "Lines Order Third x View ");
  LYRResetFrameitf();
}

}  // namespace
