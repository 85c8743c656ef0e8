/*
 * Fills the logo's menu from a table of rows. Fill goes through kRows in order, skips rows that
 * the navigation state or a global access gate rules out, and adds an entry, or one for each
 * preferred workbench. With the new signature it finally reverses the finished list.
 */
#include "LYRAfrLogoCtxMenu.h"

#include "LYRAfrBottomToolbar.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrUILevelManager.h"
#include "LYRWorkbenchListHeaders.h"

LYR_DEFINE_CLASS(LYRAfrLogoCtxMenu, LYRDlgContextualMenu)

LYRAfrLogoCtxMenu::LYRAfrLogoCtxMenu(LYRDialog* parent) : LYRAccessCtxMenu(parent, "AfrLogoContextualMenu") {}

// Level 0 or less names this menu's own file; level 1 asks the base class for its level 0, and so
// on.
const char* LYRAfrLogoCtxMenu::GetResourceFilename(int level) {
  return level <= 0 ? "LYRAfrLogoCtxMenu" : LYRAccessCtxMenu::GetResourceFilename(level - 1);
}

namespace {

struct Row {
  const char* gate;            // for LYRAfrIsGlobalAccessAuthorized, or null
  const char *name, *header;   // header null: one entry for each preferred workbench
  bool withNavigation = true;  // also while LYRAfrUILevelManager::Is3DRAZNavOn answers 1
  bool endsGroup = false;
};
// Exit must stay first, since the reversal in Fill puts the first entry last.
constexpr Row kRows[] = {
    {nullptr, "AfrLogoCtxMenuExit", "FileExit"},
    {"StartWindowList", "AfrLogoCtxMenuWinList", "WindowList", false, true},
    {"StartMarketSolutions", "AfrLogoCtxMenuSol", "MarketSolutions", false, true},
    {"StartUserCategories", "AfrLogoCtxMenuUserCat", "UserCategories", false},
    {"StartFavoriteWorkbenches", "AfrLogoCtxMenuFav", "Workbenches"},
    {"StartPreferredWorkbench", "AfrLogoCtxMenuPref", nullptr},
    {"StartQuickStartPage", "AfrLogoCtxMenuQuickStart", "LYRAfrQuickStartHdr"},
};

}  // namespace

void LYRAfrLogoCtxMenu::Fill(LYRCmdContainer& entries) {
  for (const Row& row : kRows) {
    if (!row.withNavigation && LYRAfrUILevelManager::Is3DRAZNavOn()) continue;
    if (row.gate && !LYRAfrIsGlobalAccessAuthorized(row.gate)) continue;
    if (!row.header) {
      for (const LYRString& workbench : LYRAfrGetPreferredWorkbenches())
        Add(entries, row.name + workbench, "LYRAfrPreferredWorkbench" + workbench + "Hdr");
      continue;
    }
    Add(entries, row.name, row.header);
    if (row.endsGroup) AddSeparator(entries, "AfrLogoCtxMenuWinListSep");
  }
  // The loop below holds on to the first entry and moves its successor to the front until none is
  // left: A B C becomes B A C, then C B A.
  if (!LYRAfrBottomToolbar::IsNewSignatureActive()) return;
  // From the top bar the menu opens downwards: the way out stands last.
  for (LYRCmdAccess* first = entries.GetChild(); LYRCmdAccess* next = first->GetNext();) entries.MoveBehind(next, nullptr);
}
