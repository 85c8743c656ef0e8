// Workshops and workbenches for code that does not know the classes of the frame.
#pragma once
#include "LYRBase.h"

class LYRCmdWorkbench;

HRESULT LYRAfrStartWorkbench(const LYRString& workbench);  // answers as LYRWorkbench::DoTransition
// Loads the headers of a workbench of the current workshop, and its menus and toolbars unless they are there already.
HRESULT LYRAfrLoadWorkbench(const LYRString& workbench);
HRESULT LYRAfrGetWorkbenchIdentifierFromNLSName(const LYRUnicodeString& title, LYRString& workbench);
// Adds a workbench that has a class or file of this name to a workshop and to the menus. workshop empty: the current one.
// framework: LYR_FRAMEWORK of the add-on. Nothing happens where the workshop is unknown, or the name taken or empty.
void LYRAfrRegisterDynamicWorkbench(const LYRString& workbench, const LYRString& workshop, const LYRString& framework);
void GetSelectedWorkshopAndWorkbench(LYRString& workshop, LYRString& workbench);  // as set by LYRWorkbench::SetNextWorkbench
LYRListPtrLYRBaseUnknown CurrentToolbarList();  // each LYRDlgToolBar of frame, workshop and workbench; no references

// Make a workbench while the program runs, and answer the container for its menus and toolbars. workshop empty: the current one.
// factory: what fills the workbench (LYR_FACTORY), such as "CraneFactory"; empty: the user. Null: the workshop is unknown, or the
// name taken or empty.
// A user workbench is there again at the next start, with all that it holds, so its name is taken then. A deployed workbench
// ends with the program. CreateUserWorkbench puts the container into the workshop. After CreateDeployedWorkbench, do that
// yourself, by LYRCmdWorkshop::AppendWorkbench.
LYRCmdWorkbench* CreateUserWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                     const LYRString& factory);
LYRCmdWorkbench* CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                         const LYRString& factory);
// Removes a deployed workbench, but not its container in the workshop. E_FAIL: its factory is not "LYRIKwdGenericWkBenchFactory".
HRESULT LYRDwbRemoveDeployedWorkbench(const LYRString& name);
// Call it when LYRIDeployedWorkbenchesManager changes its answer. Deployed workbenches that are not in the answer leave the
// menus. LYRAfrApp::ReloadAllApps removes them, too.
void LYRDwbUpdateDeployedWorkbenches();

// Name of the workshop, workbench or add-in whose code is running or ran last, for add-ons that want to know.
LYRString GetCommandEnvironment();
void SetCommandEnvironment(const LYRString& name);

// The workshop for which a workbench is being loaded: the frame sets it, the workbench's code asks. Both answer 0.
struct LYRAfrLoaderUtils {
  static int SetContextFromLoader(const LYRString& workshop);
  static int GetContextFromLoader(LYRString& workshop);
};

struct LYRWorkbenchServices {
  // Makes fromWorkshop the current workshop, then switches to toWorkbench as if the user came from fromWorkbench. To switch from
  // the current workbench, call LYRAfrStartWorkbench. fromWorkshop and fromWorkbench empty: toWorkbench may open a new
  // document. toWorkshop empty: the one that lists toWorkbench.
  static void DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                           const LYRString& toWorkbench);
  static int GetWorkbenchTitleAndIconName(const LYRString& workbench, LYRUnicodeString& title, LYRString& icon);  // 0: unknown
  static void GetWorkbenches(LYRListValLYRUnicodeString& titles, LYRListValLYRUnicodeString& names);
  // The workbench in which a workshop opens when nothing asks for another. `workbench` stays as it is when none is stored: then
  // the workshop opens in LYRCmdWorkshop::GetFirstChoice.
  static void GetWorkshopPreferredWorkbench(const LYRString& workshop, LYRString& workbench);
  static void SetWorkshopPreferredWorkbench(const LYRString& workshop, const LYRString& workbench);
  static unsigned char IsAWorkshop(const LYRString& name);
  static unsigned char IsWorkshopSupportedByWorkbenchMultiWs(const LYRString& workbench, const LYRString& workshop);
  // The categories of the start menu ("markets"): see LYRWorkbench::GetMarketList.
  static const LYRListValLYRString& GetMarketList();
  static const LYRListValLYRUnicodeString& GetMarketTitleList();
  static const LYRListValLYRString& GetMarketIconList();
  static const LYRList<LYRListValLYRString>& GetMarketAndWorkbenches();
  static void GetWorkbenchesForSubmarket(const LYRString& subcategory, LYRListValLYRString& names,
                                         LYRListValLYRUnicodeString& titles, LYRListValLYRString& icons);
  static int LYRAfrGetSelectionModeForFilter() { return 0; }
};
