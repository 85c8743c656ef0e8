#include <gtest/gtest.h>

#include "AccessTree.h"
#include "LYRAfrFlags.h"
#include "LYRCmdWorkbench.h"
#include "LYRMarshalling.h"

namespace {

TEST(AccessExtraction, WhatIsLocalLeaves) {
  struct Case {
    LYRCmdAccess::LocalMode mode;
    const char *target, *menus, *toolbars;
  };
  const auto workbench = LYRNew<LYRCmdWorkbench>("BoxWorkbench", LYRCmdAccess::Code);
  for (const Case& c : {
           Case{LYRCmdAccess::Config, "a{b/b c d/b e/b} f{g/s}", "a{c} f{g}", "a{c} f{g}"},
           Case{LYRCmdAccess::Workshop, "a{b/b c d/b e/b} f{g/s}", "a{b c d e} f{}", "a{b c d e} f{}"},
           Case{LYRCmdAccess::Config, "a{b{c/b d} e{f{g/b}}}", "a{b{d} e{f{}}}", "a{b{d} e{f{}}}"},
           Case{LYRCmdAccess::Config, "a/b{b/b c} d/b{} e", "a{c} d{} e", "e"},  // ExtractMenus removes no menu of the bar itself
       }) {
    const auto menus = AccessTree::Read(c.target), toolbars = AccessTree::Read(c.target);
    workbench->ExtractMenus(menus.Get(), c.mode);
    workbench->ExtractToolbars(toolbars.Get(), c.mode);
    EXPECT_EQ(menus->GetDump(), AccessTree::Read(c.menus)->GetDump()) << c.target;
    EXPECT_EQ(toolbars->GetDump(), AccessTree::Read(c.toolbars)->GetDump()) << c.target;
  }
  EXPECT_EQ(_extractingToolbars, 0);
}

TEST(AccessExtraction, AGhostLeavesItsStarterBehind) {
  const auto toolbars = AccessTree::Read("t{a g{b ~c/b d/b}}");
  auto* ghost = static_cast<LYRCmdGhostStarter*>(toolbars->GetChild()->GetChild()->GetNext()->GetChild()->GetNext());
  ghost->SetStarterCommandHeaderName("CutHdr");
  ghost->SetStarterLocalMode(LYRCmdAccess::Workshop);
  LYRNew<LYRCmdWorkbench>("BoxWorkbench", LYRCmdAccess::Code)->ExtractToolbars(toolbars.Get(), LYRCmdAccess::Config);
  EXPECT_EQ(toolbars->GetDump(), AccessTree::Read("t{a g{b c}}")->GetDump());
  auto* starter = static_cast<LYRCmdStarter*>(toolbars->GetChild()->GetChild()->GetNext()->GetChild()->GetNext());
  EXPECT_EQ(starter->GetCommand(), "CutHdr");
  EXPECT_EQ(starter->IsLocal(LYRCmdAccess::Workshop), 1);
}

TEST(AccessExtraction, StoredTreesKeepMnemonicsAndWhereGhostsBelong) {
  const auto menu = AccessTree::Read("m{~a ~b}");
  LYRCmdAccess* stored = menu->GetChild();
  stored->SetMnemonic('X');
  const auto ghosts = [](LYRCmdAccess* below) {
    auto* first = static_cast<LYRCmdGhostStarter*>(below->GetChild());
    return std::pair(first, static_cast<LYRCmdGhostStarter*>(first->GetNext()));
  };
  ghosts(stored).first->SetStarterLocalMode(LYRCmdAccess::Workshop);
  ghosts(stored).second->SetStarterLocalMode(LYRCmdAccess::Config);
  LYRArchive out;
  ASSERT_TRUE(out.WriteReference(stored));
  LYRArchive in(out.GetContent());
  LYRBaseUnknown_var object;
  ASSERT_EQ(in.ReadReference("LYRCmdAccess", object), S_OK);
  auto* read = LYRSysDynamicCast<LYRCmdAccess>(object.Get());
  ASSERT_TRUE(read);
  EXPECT_EQ(read->GetMnemonic(), 'X');
  EXPECT_TRUE(ghosts(read).first->IsStarterLocalToWorkshop());
  EXPECT_TRUE(ghosts(read).second->IsStarterLocalToWorkbench());
}

}  // namespace
