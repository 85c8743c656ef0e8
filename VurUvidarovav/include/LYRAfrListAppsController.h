#pragma once

#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"

class LYRAfrApp;
class LYRWorkbench;
class l_LYRAfrApp;

bool IsAppsManagementV2On();  // the platform says which apps there are; else each workbench with a quadrant is one

// The compass, from which the user picks an app: makes its lists, and hears what happens in them.
class LYRAfrListAppsController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRAfrListAppsController)
 public:
  LYRAfrListAppsController();
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;

  static void InitializeCompass();  // the apps are read once the program has nothing else to do
  static void LoadApps();           // now, unless that has happened
  static void EndCompass();         // tells the platform what the user has chosen
  // Shows them there. No parent: where they show already, else in a box of their own.
  static HRESULT CreateAppsList(const LYRBaseUnknown_var& parentView);
  static void HideAppsList();
  static void ShowFilledLists();  // of the chosen quadrant; the others have nothing to offer
  static HRESULT ReLoadDevelopmentApps();
  static HRESULT UpdateFavoriteList(const LYRListValLYRUnicodeString& titles);  // in place of those that were there
  static HRESULT UpdatePreferenceFavourite();                                   // keeps which lists are open
  static LYRAfrApp* GetOrCreateWorkbenchApp(LYRWorkbench* workbench);           // null for null

  // The compass as a web page; see LYRAfrWebCompass. The script gives it the apps that the server named last; empty: it needs
  // none, or there are none.
  static HRESULT GetAppListFromServer(LYRUnicodeString& script);
  static void LaunchSelectedApp();  // the one that the page has just chosen
  static void RefreshQuadrant();    // loads the page again, at the chosen quadrant
  // Of an app as the page writes it. Empty: it has none.
  static void GetAppID(const LYRUnicodeString& message, LYRString& id);
  static void GetCommandID(const LYRUnicodeString& message, LYRString& command);
  // Tells whoever hears LYRAfrAppLaunchNotification of this controller; it starts the app itself.
  void LaunchApp(const LYRListValLYRBaseUnknown_var& arguments);
  static void CreateAllApps();  // the workbenches, where the platform names none

 private:
  static void ChangeMode();
  static void OnChangeModeTimeout(void*);
  static void StartApp(l_LYRAfrApp* app);
  void Launch(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void FavouritesCB(LYRCallbackEvent event, void* workbench, LYRNotification* n, void* clientData, LYRCallback id);
  void OnOnlineOfflineSwitch(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};
