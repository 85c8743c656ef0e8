#pragma once

#include <vector>

#include "LYRAfrAbstractApps.h"
#include "LYRAfrBasicAppsData.h"

class LYRAfrApp;
class LYRAfrAppsSAXParser;
class LYRAfrRole;
class LYRCAfrList;
class LYROzoVozeInfosCB;

// What an app is made of, and what the process knows of all apps. Each LYRAfrApp makes one (GetLetter). The lists of the compass
// hold it, or copies of it.
class l_LYRAfrApp : public LYRAfrAbstractApps {
  LYR_CLASS(l_LYRAfrApp)
 public:
  explicit l_LYRAfrApp(LYRAfrApp& app);
  l_LYRAfrApp(const l_LYRAfrApp& other);  // a copy for another list, without the platforms and workbenches

  // The app
  LYRAfrApp* GetApp() const;  // null: it is gone
  LYRString GetRecordName() const { return GetName(); }
  const LYRAfrAppEnum::Quadrant& GetQuadrant() const { return _quadrant; }
  void SetQuadrant(const LYRAfrAppEnum::Quadrant& quadrant);
  static LYRString GetQuadrantName(const LYRAfrAppEnum::Quadrant& quadrant);
  const LYRAfrAppEnum::TypeSection& GetSection() const { return _section; }
  void SetSection(const LYRAfrAppEnum::TypeSection& section);
  const LYRString& GetBrand();  // a native app without a brand has that of its workbench
  void SetBrand(const LYRString& brand);
  const LYRUnicodeString& GetLonghelp() const { return _longHelp; }
  void SetLonghelp(const LYRUnicodeString& text);
  const LYRUnicodeString& GetLaunchInfos();  // address of a web app; when none was set, that of its first platform
  void SetLaunchInfos(const LYRUnicodeString& infos);
  LYRAfrRole* GetRole() const;  // the role in whose list the app stands, or null
  void SetRole(LYRAfrRole* role);
  unsigned char GetWidgetFlag() const { return GetType() == LYRAfrAppEnum::Widget; }
  LYRBaseUnknown* GetItem() { return this; }
  LYRUnicodeString GetDisplayedTitle() const;  // says what kind of app it is: "Planner(Web)"
  static LYRUnicodeString GetAppTitleSuffixFromType(const LYRAfrAppEnum::Type& type);
  LYRUnicodeString ToString();

  const LYRString& GetStartWorkbenchId() const { return _startWorkbench; }
  void SetStartWorkbenchId(const LYRString& workbench);
  LYRString GetWorkbenchToStart();  // GetStartWorkbenchId, else the selected one of the app's workbenches
  LYRListValLYRString GetListOfWorkbench() const;

  // The platforms (LYRAfrAppPlatform) that offer the app, and the workbenches (LYRAfrListItem) that it can start. Where there are
  // several, a view may let the user choose.
  void AppendPlatform(const LYRBaseUnknown_var& platform) override;
  void AppendWorkbench(const LYRBaseUnknown_var& workbench) { _workbenches.push_back(workbench); }
  virtual const std::vector<LYRBaseUnknown_var>& GetPlatforms() { return _platforms; }
  virtual const std::vector<LYRBaseUnknown_var>& GetWorkbenches() { return _workbenches; }
  virtual unsigned char GetOptionVisibleFlag() { return _platforms.size() > 1 || _workbenches.size() > 1; }
  virtual HRESULT OnItemOptionSelected(const LYRBaseUnknown_var& platform);  // a view calls it: sets the address, starts nothing

  // Switches to its workbench, starts its command or opens its page, and makes it the current app. E_FAIL: that was not possible;
  // it can be the current app even so.
  HRESULT StartApps();
  static LYRAfrApp* GetCurrentApps();
  static void SetCurrentApp(LYRAfrApp* app);
  // The frame calls this with the workbench that the user has entered: its app becomes the current one. Empty: no app is current.
  static void FollowWorkbench(const LYRString& nameOrEmpty);
  static LYRAfrApp* GetLaunchingApp();                // the app that started a workbench most recently, or null
  static unsigned char GetIsAppStartedFromCompass();  // 1 while an app is being started

  // All apps, by name. The first call that asks for apps reads them.
  static void PutInMap(LYRAfrApp* app);  // no effect if the name is taken. Does not show the app in the compass
  static LYRAfrApp* GetApps(const LYRString& name);
  static int GetCountApps();
  static void CleanAllApps();  // forgets all apps; ReLoadDevelopmentApps forgets them and reads them again
  static LYRAfrApp* GetAppFromWorkbenchId(const LYRString& workbench);
  static LYRAfrApp* GetAppFromTitle(const LYRUnicodeString& title);      // title: one of RetrieveAllAppsTitle
  static void RetrieveAllAppsTitle(LYRListValLYRUnicodeString& titles);  // from Z to A
  // Asks the platform. The callback gets the documents, and has to call ParseListApps for each and then AppsHaveArrived.
  static HRESULT LoadAvailableApps(LYROzoVozeInfosCB* callback);
  static HRESULT ReLoadDevelopmentApps(LYROzoVozeInfosCB* callback);  // forgets all apps, then calls LoadAvailableApps
  static HRESULT ParseListApps(const LYRBinary& document, const LYRAfrAppEnum::Origin& origin);
  static void AppsHaveArrived();                                      // restores the user's favourites and chosen roles
  static LYRAfrBasicAppsData GetAvailableAppsLightData();             // asks the platform, and does not change the compass
  static void GetUpdatedRolesList();                                  // LoadAvailableApps with a callback of the frame's own
  static HRESULT DumpCompassDataToXML(const LYRUnicodeString* file);  // the documents that were received
  static const LYRUnicodeString& GetPanelioUrl();                     // of the dashboard; empty: none
  static void SetPanelioUrl(const LYRUnicodeString& address);

  static void AddToServices(LYRAfrApp* app);  // puts a copy into the compass's list of services
  static void AddToEnterpriseServices(LYRAfrApp* app);
  // Fills the empty "more about" lists of the quadrants, with up to four pages each from the resource catalog AfrKorvanesApps:
  // "West.Community.1" is the title of a page, "<title>.Address" its address.
  static HRESULT InsertLMApps();

  // The user's favourites. Those with a workbench are the favourite workbenches, too.
  static void AddToFavorite(LYRAfrApp* app);
  static void AddToFavorite(const LYRString& name);  // adds a favourite that the platform names, unless the user has removed it
  static void RemoveToFavorite(LYRAfrApp* app);
  static unsigned char ExistFavoriteList();  // 1 also when there is one for each quadrant
  static LYRCAfrList* GetFavoriteList();     // the one for all quadrants, or null
  static void ReplaceFavorites(const LYRList<LYRAfrApp*>& apps);
  static void RestoreFavorites();           // the list becomes that of the stored favourites
  static void FollowFavoriteWorkbenches();  // called when the user has changed the favourite workbenches: the list follows
  // When the compass is a page, the user chooses his favourites there, and the platform sends their names.
  static void GetFavoriteAppList(LYRListValLYRUnicodeString& names);    // asks the platform for the names
  static void SetFavoriteAppList(const std::vector<LYRString>& names);  // the frame calls it when the names have come
  // Sends the favourites to the platform. Before that, when the compass is a page, new names from SetFavoriteAppList become the
  // favourites.
  // push 0: does not send them, but remembers that the platform has them. force 1: sends them even if there are as many as last
  // time. S_OK: done, even if the platform refuses them. Else E_FAIL.
  static HRESULT SynchronizeFavoriteApps(const unsigned char& push, const unsigned char& force);

 private:
  HRESULT StartWorkbench();
  HRESULT StartHeader();
  LYRUnicodeString GetAddress();
  HRESULT OpenPage();

  LYRWeak<LYRAfrApp> _app;
  LYRWeak<LYRAfrRole> _role;
  LYRAfrAppEnum::Quadrant _quadrant = LYRAfrAppEnum::West;
  LYRAfrAppEnum::TypeSection _section = LYRAfrAppEnum::MYA;
  LYRString _brand, _startWorkbench;
  LYRUnicodeString _longHelp, _launchInfos;
  std::vector<LYRBaseUnknown_var> _platforms, _workbenches;
};
