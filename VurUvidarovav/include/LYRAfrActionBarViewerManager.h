#pragma once

#include "LYRBase.h"

class LYRFrmWindow;
class LYRViewer;
class LYRVizViewer;

// Chooses the viewer in which an add-on draws its action bar. As a rule that is the viewer of the current document window; a
// small one at the foot of the window when LYRFrmWindow::GetImmersiveLayoutFlag is 0; none in full screen.
class LYRAfrActionBarViewerManager : public LYREventSubscriber {
  LYR_CLASS(LYRAfrActionBarViewerManager)
 public:
  static LYRAfrActionBarViewerManager* Get();  // one for a layout, made on first use; null without a layout

  LYR_EVENT(ActionBarViewerChanged)             // after each choice, also when it is the same viewer again
  LYRVizViewer* GetActionBarVizViewer() const;  // null: there is none
  static int GetActionBarHeight();              // of the small viewer, in pixels

  // After a change of these settings call InternalUpdateViewer.
  bool GetFullscreenForDesignMode() const { return _staysInFullScreen; }  // true: there is a viewer in full screen, too
  void SetFullscreenForDesignMode(bool stays) { _staysInFullScreen = stays; }
  bool GetSynchroFullscreen() const { return _isSwitchedOff; }  // true: there is no viewer at all
  void SetSynchroFullscreen(bool none) { _isSwitchedOff = none; }

  void InternalUpdateViewer();  // chooses the viewer anew
  // These set the viewer until InternalUpdateViewer runs again, as it does when another window becomes active.
  void InternalExtractActionBar();  // the small viewer at the foot
  void InternalInsertActionBar();   // the viewer of the window
  void InternalHideActionBar();     // no viewer

 private:
  LYRAfrActionBarViewerManager();
  static LYRFrmWindow* InternalGetActiveWindow();
  static LYRViewer* InternalCreateOrGetActionBarExtractedViewer();
  void InternalSetActionBarViewer(LYRViewer* viewerOrNull);
  void Follow(LYRVizViewer* viewer);
  void OnViewerActivated(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
  void OnViewerUpdated(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
  void OnWindowDeleted(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);

  const LYRWeak<LYRBaseUnknown> _layout;
  LYRWeak<LYRViewer> _viewer;
  LYRWeak<LYRVizViewer> _followed;  // the last viewer, also while full screen leaves the bar without one
  bool _fullScreen = false, _staysInFullScreen = false, _isSwitchedOff = false;
};
