// Workshops and workbenches for code that does not know the classes of the frame.
#pragma once
#include "LYRBase.h"

class LYRCmdWorkbench;

HRESULT LYRAfrStartWorkbench(const LYRString& workbench);  // E_FAIL: unknown, or refused
// Loads the headers of a workbench of the current workshop, and its menus and toolbars unless they are there already.
HRESULT LYRAfrLoadWorkbench(const LYRString& workbench);
HRESULT LYRAfrGetWorkbenchIdentifierFromNLSName(const LYRUnicodeString& title, LYRString& workbench);
// Adds a workbench to a workshop and to the menus. workshop empty: the current one. Nothing happens where the workshop is unknown
// or the name taken.
void LYRAfrRegisterDynamicWorkbench(const LYRString& workbench, const LYRString& workshop, const LYRString& framework);
void GetSelectedWorkshopAndWorkbench(LYRString& workshop, LYRString& workbench);  // what a transition under way asks for
LYRListPtrLYRBaseUnknown CurrentToolbarList();  // toolbars of the frame, the current workshop and its workbench; no references

// Make a workbench that users put together, and answer the container for its menus and toolbars. workshop empty: the current one.
// Null: the workshop is unknown, or the name taken. A user workbench is there again at the next start, with all that it holds, so
// its name is taken then. The container of a deployed workbench is the caller's.
LYRCmdWorkbench* CreateUserWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                     const LYRString& factory);
LYRCmdWorkbench* CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                         const LYRString& factory);
HRESULT LYRDwbRemoveDeployedWorkbench(const LYRString& name);
void LYRDwbUpdateDeployedWorkbenches();  // looks for all workbenches anew; the favourites stay

// Name of the workshop, workbench or add-in whose code is running or ran last, for add-ons that want to know.
LYRString GetCommandEnvironment();
void SetCommandEnvironment(const LYRString& name);

// Name of the workshop whose workbench was loaded last from code; for the code of workbenches.
struct LYRAfrLoaderUtils {
  static int SetContextFromLoader(const LYRString& workshop);
  static int GetContextFromLoader(LYRString& workshop);
};

struct LYRWorkbenchServices {
  static void DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                           const LYRString& toWorkbench);
  static int GetWorkbenchTitleAndIconName(const LYRString& workbench, LYRUnicodeString& title, LYRString& icon);  // 0: unknown
  static void GetWorkbenches(LYRListValLYRUnicodeString& titles, LYRListValLYRUnicodeString& names);
  static void GetWorkshopPreferredWorkbench(const LYRString& workshop, LYRString& workbench);
  static void SetWorkshopPreferredWorkbench(const LYRString& workshop, const LYRString& workbench);
  static unsigned char IsAWorkshop(const LYRString& name);
  static unsigned char IsWorkshopSupportedByWorkbenchMultiWs(const LYRString& workbench, const LYRString& workshop);
  // Markets of the start menu, as LYRWorkbench lists them.
  static const LYRListValLYRString& GetMarketList();
  static const LYRListValLYRUnicodeString& GetMarketTitleList();
  static const LYRListValLYRString& GetMarketIconList();
  static const LYRList<LYRListValLYRString>& GetMarketAndWorkbenches();
  static void GetWorkbenchesForSubmarket(const LYRString& subcategory, LYRListValLYRString& names,
                                         LYRListValLYRUnicodeString& titles, LYRListValLYRString& icons);
  static int LYRAfrGetSelectionModeForFilter() { return 0; }
};
