#pragma once

#include "LYRAfrModelRoot.h"

class LYRAfrRole;

// The panel of the compass: the lists of apps, roles and services.
class LYRCAfrPanelApps : public LYRAfrModelRoot {
  LYR_CLASS(LYRCAfrPanelApps)
 public:
  const unsigned char& GetHasEnoughApps() const { return _hasEnoughApps; }  // many: worth a search field
  void SetHasEnoughApps(const unsigned char& many);
  const unsigned char& GetLoadingVisibleFlag() const { return _loading; }
  void SetLoadingVisibleFlag(const unsigned char& loading);
  // AddToFavorites and RemoveFromFavorites take an app as an l_LYRAfrApp, which LYRAfrApp::GetLetter answers.
  // The platform hears of changed favourites when the compass closes, or at once if you call
  // l_LYRAfrApp::SynchronizeFavoriteApps(1, 0).
  static void AddToFavorites(const LYRBaseUnknown_var& appOrRole);  // a role: all its apps. Selects the role, or the app's role
  static void RemoveFromFavorites(const LYRBaseUnknown_var& app);

 private:
  friend struct LYRCAfrPanelAppsSYPMembers;
  // Templates can connect these to events of a list. They add the first item in `arguments` to the favourites, or remove it.
  void OnAddToFavoriteCB(LYRCallbackEvent event, void* list, LYRNotification* arguments, void* clientData, LYRCallback id);
  void OnRemoveToFavoriteCB(LYRCallbackEvent event, void* list, LYRNotification* arguments, void* clientData, LYRCallback id);

  unsigned char _hasEnoughApps = 1, _loading = 0;
};
