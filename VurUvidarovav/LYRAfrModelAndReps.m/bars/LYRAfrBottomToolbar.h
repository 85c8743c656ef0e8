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

  LYR_EVENT(WindowActivated)  // another document window is current

  static bool IsNewSignatureActive();             // there is a top bar
  static LYRAfrBottomToolbar* GetSignatureBar();  // the top bar; null in the classic look

  void Init();           // loads the command headers for the menus; called once, before the bar shows
  void DeleteViewers();  // deletes all that the bar shows; called when the frame ends
  int FillViews(LYRDialog* parent) override;
  void ClearViews(int full) override;
  LYRCmdAccess* Clone(int onlyThis) override;

  // Shows beside the compass what the user works in. If `text` is empty, shows the program's release.
  void ShowSignature(const LYRUnicodeString& text);
  void ShowCompass(bool shown);  // false: hides it until a document window is activated

  // The quadrant of the compass that the user has chosen; none without a top bar. SetCompassModeApps only stores it;
  // ChooseQuadrant (LYRAfrCompassLists.h) shows it, too.
  static LYRPLMCompassMode GetCompassModeApps();
  static void SetCompassModeApps(LYRPLMCompassMode mode);

  // Makes a menu entry for an app (l_LYRAfrApp), for a row of a list (LYRAfrListItem), or for an element whose name is the ID of
  // a command. Makes a submenu for an LYRAfrModelRoot, with an entry for each of its elements. Null: the element is none of
  // these. The caller gets the reference.
  static LYRCmdAccess* CreateAccessFromModelBase(LYRAfrModelBase* element);
  // The header that enters a workbench; made when it is missing. id: the name of the workbench and "Hdr". Null: there is no such
  // workbench.
  static LYRCommandHeader* FindHeaderOfWorkbench(const LYRString& id);

  LYRDialog* GetMenuRow() const;             // the widget that holds the menus; null before the bar shows
  static LYR3DViewer* GetTopBarViewer();     // shows the empty part of the bar; or null
  LYRVizViewer* GetCurrentViewer() const;    // of the current document window, or null
  LYRBaseUnknown* GetCurrentWindow() const;  // an LYRFrmWindow, or null
  static bool isFullScreenMode();
  int GetBandAppsHeight() const;  // room below the compass, down to the foot of the main window
  // The selected object, as an add-on has set it. Web apps get it with their address.
  const LYRAfrZoVozeInfos& GetCurrentZoVozeInfos() const { return _selected; }
  void SetCurrentZoVozeInfos(const LYRAfrZoVozeInfos& selected);

  static void UpdateSignatureZoneSize();  // makes room for the compass, unless ShowCompass hides it
  // Saves LYRXAfrServices::GetTouchFlag in the settings, and updates the title of the command that switches the flag.
  static void UpdateTouchAwareHeader();

 private:
  void CreateSignatureDialogZone(LYRDialog* mainWindow);
  void MakeMenuRow(LYRDialog* place);
  void insertDefaultElementsInMenus();
  void MigrationToInfraMenu__toRemove();  // for older add-ons, which bring one file for all menus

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
