#pragma once

#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"

class LYRAfrApp;
class LYRWorkbench;
class l_LYRAfrApp;

bool IsAppsManagementV2On();  // true: the platform says which apps there are; false: each workbench with a quadrant is an app

// The compass, from which the user picks an app: makes its lists, and hears what happens in them.
class LYRAfrListAppsController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRAfrListAppsController)
 public:
  LYRAfrListAppsController();
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;

  static void InitializeCompass();  // at the frame's start. With IsAppsManagementV2On, calls LoadApps when the program is idle
  static void LoadApps();           // reads the apps now, unless that has happened
  static void EndCompass();         // at the frame's end: stores favourites, role and open lists, and ends the lists of apps
  // Shows the lists of apps in that viewer or dialog. Null: brings the window to the front that shows them, or opens a box.
  static HRESULT CreateAppsList(const LYRBaseUnknown_var& parentView);
  static void HideAppsList();
  static void ShowFilledLists();           // hides lists that are empty or belong to another quadrant than the chosen one
  static HRESULT ReLoadDevelopmentApps();  // reads all apps again. E_FAIL: they do not come from the platform
  static HRESULT UpdateFavoriteList(const LYRListValLYRUnicodeString& titles);  // replaces all. E_FAIL: one is unknown, no change
  static HRESULT UpdatePreferenceFavourite();                                   // stores which lists are open
  static LYRAfrApp* GetOrCreateWorkbenchApp(LYRWorkbench* workbench);           // null for null

  // The compass as a web page: see LYRAfrWebCompass. GetAppListFromServer asks no server: it makes a script that gives the page
  // apps which are stored on this machine. Empty: there are none to give.
  static HRESULT GetAppListFromServer(LYRUnicodeString& script);
  static void LaunchSelectedApp();  // starts the app that the user has just chosen on the page
  static void RefreshQuadrant();    // loads the page again, at the chosen quadrant
  // The app, or the command, that a JSON message of the page names; empty: none.
  static void GetAppID(const LYRUnicodeString& message, LYRString& id);
  static void GetCommandID(const LYRUnicodeString& message, LYRString& command);
  // Starts the app that a message of the page names. arguments: name and JSON text of the message.
  void LaunchApp(const LYRListValLYRBaseUnknown_var& arguments);
  static void CreateAllApps();  // makes an app of each workbench with a quadrant; for when the platform names none

 private:
  static void ChangeMode();
  static void OnChangeModeTimeout(void*);
  static void StartApp(l_LYRAfrApp* app);
  void Launch(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void FavouritesCB(LYRCallbackEvent event, void* workbench, LYRNotification* n, void* clientData, LYRCallback id);
  void OnOnlineOfflineSwitch(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
};
