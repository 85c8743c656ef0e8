#pragma once

#include "LYRBase.h"

class LYRFrmWindow;
class LYRViewer;
class LYRVizViewer;

// Which viewer an add-on is to draw its action bar in. As a rule that of the current document window; where the window keeps its
// viewer free of bars, a small one at its foot; none while the window shows the scene alone.
class LYRAfrActionBarViewerManager : public LYREventSubscriber {
  LYR_CLASS(LYRAfrActionBarViewerManager)
 public:
  static LYRAfrActionBarViewerManager* Get();  // one for a layout, made on first use; null without a layout

  LYR_EVENT(ActionBarViewerChanged)             // after each choice, also when it is the same viewer again
  LYRVizViewer* GetActionBarVizViewer() const;  // null: there is none
  static int GetActionBarHeight();

  bool GetFullscreenForDesignMode() const { return _staysInFullScreen; }
  void SetFullscreenForDesignMode(bool stays) { _staysInFullScreen = stays; }  // these two count from the next choice on
  bool GetSynchroFullscreen() const { return _isSwitchedOff; }
  void SetSynchroFullscreen(bool none) { _isSwitchedOff = none; }

  void InternalUpdateViewer();      // chooses anew
  void InternalExtractActionBar();  // these three: until the next choice
  void InternalInsertActionBar();
  void InternalHideActionBar();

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
