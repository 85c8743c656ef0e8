/*
 * Changes the favourites on behalf of the compass panel and publishes two display flags as
 * properties. The event handlers reduce a list event to its first item and pass it to the static
 * methods, which other code can call directly. Adding accepts an app or a role and selects the
 * role before the favourites change; removing accepts an app only and leaves the selection of
 * roles alone.
 */
#include "LYRCAfrPanelApps.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrRole.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCAfrPanelApps, LYRAfrModelRoot)
LYR_MEMBERS(LYRCAfrPanelApps, LYRAfrModelRoot) {
  Creator();
  Property("HasEnoughApps", &LYRCAfrPanelApps::GetHasEnoughApps);
  Property("LoadingVisibleFlag", &LYRCAfrPanelApps::GetLoadingVisibleFlag);
  Handler("OnAddToFavoriteCB", &LYRCAfrPanelApps::OnAddToFavoriteCB);
  Handler("OnRemoveToFavoriteCB", &LYRCAfrPanelApps::OnRemoveToFavoriteCB);
}

void LYRCAfrPanelApps::SetHasEnoughApps(const unsigned char& many) {
  LYRSYP::Change(this, _hasEnoughApps, many, "HasEnoughApps");
}
void LYRCAfrPanelApps::SetLoadingVisibleFlag(const unsigned char& loading) {
  LYRSYP::Change(this, _loading, loading, "LoadingVisibleFlag");
}

// The first item that the event of a list concerns; empty: none.
static LYRBaseUnknown_var ItemOf(LYRNotification* notification) {
  const auto* arguments = LYRSysDynamicCast<LYRCAfrListSYPEventArgs>(notification);
  if (!LYR_CHECK(arguments, "pArgs") || !LYR_CHECK(arguments->GetControllerArg(), "pControllerArg")) return nullptr;
  const LYRListValLYRBaseUnknown_var& items = arguments->GetControllerArg()->GetItems();
  // Positions in these lists start at 1. An empty list gives null, which AddToFavorites and
  // RemoveFromFavorites ignore.
  return items.Size() ? items[1] : nullptr;
}

// Selects the role that a new favourite belongs to, and starts the role's command, which stores that.
static void Select(LYRAfrRole* role) {
  LYRCAfrList* roles = LYRAfrRole::GetAllGrantedRoles();
  if (!role || !LYR_CHECK(roles, "pList")) return;
  LYRListValLYRBaseUnknown_var selected = roles->GetSelectedElements();
  // A role that is selected already needs nothing more, and its command is not started a second
  // time.
  if (selected.Locate(role)) return;
  // The role is added to the current selection, so the roles selected before stay selected.
  selected.Append(role);
  roles->SetSelectedElements(selected);
  role->StartCommand();
}

void LYRCAfrPanelApps::OnAddToFavoriteCB(LYRCallbackEvent, void*, LYRNotification* arguments, void*, LYRCallback) {
  AddToFavorites(ItemOf(arguments));
}
void LYRCAfrPanelApps::OnRemoveToFavoriteCB(LYRCallbackEvent, void*, LYRNotification* arguments, void*, LYRCallback) {
  RemoveFromFavorites(ItemOf(arguments));
}

void LYRCAfrPanelApps::AddToFavorites(const LYRBaseUnknown_var& item) {
  if (!item) return;
  // The handle stays empty if the item is of another type, and so tells an app from a role. An app
  // may have no role; Select then does nothing and the app is still added.
  if (const LYRHandle<l_LYRAfrApp> app = item) {
    Select(app->GetRole());
    l_LYRAfrApp::AddToFavorite(app->GetApp());
  } else if (const LYRHandle<LYRAfrRole> role = item; LYR_CHECK(role, "pRole")) {
    Select(role.Get());
    for (const LYRString& name : role->GetListApps()) l_LYRAfrApp::AddToFavorite(LYRAfrApp::GetApp(name));
  }
}

void LYRCAfrPanelApps::RemoveFromFavorites(const LYRBaseUnknown_var& item) {
  if (!item) return;
  if (const LYRHandle<l_LYRAfrApp> app = item; LYR_CHECK(app, "pApps")) l_LYRAfrApp::RemoveToFavorite(app->GetApp());
}
