#pragma once

#include "LYRAfrZoVozeInfos.h"
#include "LYRCmdContainer.h"

class LYR3DViewer;
class LYRAfrContainerView;
class LYRDlgFrame;
class LYRDlgLabel;
class LYRDlgToolBar;
class LYRVizViewer;

enum LYRPLMCompassMode { LYRCompassNone, LYRCompassNorth, LYRCompassSouth, LYRCompassEast, LYRCompassWest };

// The top bar of the new look, made from "AfrRAZBar.xml": the compass, what the user works in, and menus. In the classic look a
// toolbar at the bottom, for what add-ins put beside the status bar.
class LYRAfrBottomToolbar : public LYRCmdContainer {
  LYR_CLASS(LYRAfrBottomToolbar)
 public:
  LYRAfrBottomToolbar();
  LYRAfrBottomToolbar(LYRAfrBottomToolbar& source);

  LYR_EVENT(WindowActivated)

  static bool IsNewSignatureActive();             // there is a top bar
  static LYRAfrBottomToolbar* GetSignatureBar();  // that one; null in the classic look

  void Init();           // once, before it shows: what its menus hold
  void DeleteViewers();  // with all that it shows
  int FillViews(LYRDialog* parent) override;
  void ClearViews(int full) override;
  LYRCmdAccess* Clone(int onlyThis) override;

  void ShowSignature(const LYRUnicodeString& text);  // beside the compass: what the user works in
  void ShowCompass(bool shown);                      // the others move into its place; it comes back with the next window

  // The quadrant of the compass that the user has chosen; none without a top bar.
  static LYRPLMCompassMode GetCompassModeApps();
  static void SetCompassModeApps(LYRPLMCompassMode mode);

  // For menus: a list of a component becomes a submenu; an app, and any other row, an entry that chooses it. One reference; null:
  // it can't be chosen.
  static LYRCmdAccess* CreateAccessFromModelBase(LYRAfrModelBase* element);
  // The header that the menu of apps gives a workbench, also before that menu was open: a toolbar of the user may hold it.
  static LYRCommandHeader* FindHeaderOfWorkbench(const LYRString& id);  // null: it is none

  LYRDialog* GetMenuRow() const;  // in which its menus stand; null before it shows
  static LYR3DViewer* GetTopBarViewer();
  LYRVizViewer* GetCurrentViewer() const;  // of the current document window, or null
  LYRBaseUnknown* GetCurrentWindow() const;
  static bool isFullScreenMode();
  int GetBandAppsHeight() const;  // room below the compass, down to the foot of the main window
  const LYRAfrZoVozeInfos& GetCurrentZoVozeInfos() const { return _selected; }  // for the addresses of web apps
  void SetCurrentZoVozeInfos(const LYRAfrZoVozeInfos& selected);

  static void UpdateSignatureZoneSize();
  static void UpdateTouchAwareHeader();  // its title says what a click will do; the mode is kept in the settings

 private:
  void CreateSignatureDialogZone(LYRDialog* mainWindow);
  void MakeMenuRow(LYRDialog* place);
  void insertDefaultElementsInMenus();
  void MigrationToInfraMenu__toRemove();

  void FollowWindows();
  void FollowViewer(LYRVizViewer* viewerOrNull);
  void OnWindowActivated(LYRCallbackEvent event, void* layout, LYRNotification* n, void* clientData, LYRCallback id);
  void OnViewerUpdated(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
  void OnViewerDestroyed(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
  void OnWindowModified(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  void PlaceCompass();

  LYRWeak<LYR3DViewer> _viewer;
  LYRWeak<LYRVizViewer> _activeViewer;
  LYRWeak<LYRDlgToolBar> _compassBar;
  LYRWeak<LYRAfrContainerView> _compass;
  LYRWeak<LYRDlgLabel> _signature;
  LYRWeak<LYRDlgFrame> _menus;
  LYRUnicodeString _signatureText;
  LYRAfrZoVozeInfos _selected;
  LYRPLMCompassMode _compassMode = LYRCompassNone;
  bool _compassShown = true, _followsWindows = false, _migrated = false;
};
