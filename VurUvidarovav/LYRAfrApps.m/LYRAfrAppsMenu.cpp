#include "LYRAfrAppsMenu.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrRole.h"
#include "LYRApplicationFrame.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrPanelApps.h"
#include "LYRCatalogs.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"

// Roles and apps can be favourites. Communities cannot: they have no LYRAfrApp.
static bool CanBeFavourite(const LYRBaseUnknown_var& row) {
  const LYRHandle<l_LYRAfrApp> app = row;
  return app ? app->GetApp() != nullptr : bool(LYRHandle<LYRAfrRole>(row));
}

static void SetFavourite(const LYRBaseUnknown_var& row, bool on) {
  if (on) {
    LYRCAfrPanelApps::AddToFavorites(row);
  } else {
    LYRCAfrPanelApps::RemoveFromFavorites(row);
  }
  l_LYRAfrApp::SynchronizeFavoriteApps(1, 0);
}

namespace {

class AppsMenu : public LYRDlgContextualMenu {
 public:
  AppsMenu(LYRDialog* parent, const LYRBaseUnknown_var& row) : LYRDlgContextualMenu(parent, "AppsMenu"), _row(row) {
    const LYRHandle<l_LYRAfrApp> app = row;
    const LYRCAfrList* favourites = l_LYRAfrApp::GetFavoriteList();
    const bool isFavourite = app && favourites && favourites->GetChildElement(app->GetName());
    if (isFavourite) {
      Add("RemoveFromFavorites", &AppsMenu::OnRemove);
    } else {
      Add("AddToFavorites", &AppsMenu::OnAdd);
    }
    if (const LYRHandle<LYRAfrRole> role = row; role && !role->GetListApps().empty()) Add("ShowApps", &AppsMenu::OnShow);
    AddAnalyseNotificationCB(this, GetVisibilityNotification(), &AppsMenu::OnVisibility);
  }

 private:
  typedef void (AppsMenu::*Deed)(LYRCommand*, LYRNotification*, void*);
  void Add(const LYRString& name, Deed deed) {
    auto* item = new LYRDlgPushItem(this, name);
    item->SetTitle(LYRMsgCatalog::BuildMessage("AfrKorvanesApps", "l_LYRAfrApp." + name));
    AddAnalyseNotificationCB(item, LYRDlgPushItem::GetMenuIActivateNotification(), deed);
  }
  void OnVisibility(LYRCommand*, LYRNotification*, void*) {
    if (GetVisibility() == LYRDlgShown) return;
    const LYRHandle<l_LYRAfrApp> app = _row;  // its row was selected while the menu was open; only roles stay selected
    if (const LYRHandle<LYRCAfrList> list = app ? app->GetParentElement() : nullptr) list->SetSelectedElements({});
    RequestDelayedDestruction();
  }
  void OnAdd(LYRCommand*, LYRNotification*, void*) { SetFavourite(_row, true); }
  void OnRemove(LYRCommand*, LYRNotification*, void*) { SetFavourite(_row, false); }
  void OnShow(LYRCommand*, LYRNotification*, void*) { LYRHandle<LYRAfrRole>(_row)->Expand(nullptr); }

  const LYRBaseUnknown_var _row;
};

}  // namespace

void LYRAfrOpenAppsMenu(const LYRBaseUnknown_var& row) {
  LYRDialog* window = LYRApplicationFrame::FindMainWindow();
  if (!CanBeFavourite(row) || !window) return;
  LYRDlgContextualMenu* own = window->GetContextualMenu();
  auto* menu = new AppsMenu(window, row);
  window->SetContextualMenu(own);
  menu->SetVisibility(LYRDlgShown);
}

void LYRAfrDropApp(LYRBaseUnknown* list, const LYRListValLYRBaseUnknown_var& path) {
  const LYRBaseUnknown* favourites = l_LYRAfrApp::GetFavoriteList();
  if (path.Size() < 2 || !favourites || !CanBeFavourite(path[path.Size()])) return;
  if (list == favourites || path[path.Size() - 1].Get() == favourites) SetFavourite(path[path.Size()], list == favourites);
}
