#pragma once

#include <memory>
#include <vector>

#include "LYRDlgDialog.h"
#include "LYRFrmLayout.h"

class LYR3DViewer;
class LYRFrmAuxWindow;
class LYRFrmWindowCommand;
class LYRIAfrVIDCompass;
class LYRICamera;
class LYRViewer;
class LYRVizBaseCodeExtension;
class VORNAWindow;

// A document window: it shows the document of its editor. A new window is not the current one yet: LYRFrmLayout::ShowNewWindow
// makes window and editor current. The frame calls that for the first window of a document.
//
// Its events are announced on the layout. DeleteWindow hides the window and takes it out of the layout at once. The object is
// destroyed later, when the program is idle.
class LYRFrmWindow : public LYRDlgDialog {
  LYR_CLASS(LYRFrmWindow)
 public:
  // name: that of the document, or its path. WINDOW_CREATED is announced in here, before the constructor of a derived class runs.
  LYRFrmWindow(const LYRString& name, LYRFrmEditor* editorOrNull);

  LYR_EVENT(WINDOW_CREATED)
  LYR_EVENT(WINDOW_DELETED)
  LYR_EVENT(WINDOW_ACTIVATED)
  LYR_EVENT(WINDOW_DEACTIVATED)
  // Each of WINDOW_MAXIMIZED to WINDOW_RESIZED is sent only while it has a single subscriber, and that is an LYRIcoLayoutService
  // or LYRAfrHtmlView.
  LYR_EVENT(WINDOW_MAXIMIZED)
  LYR_EVENT(WINDOW_MINIMIZED)
  LYR_EVENT(WINDOW_RESTORED)
  LYR_EVENT(WINDOW_MOVED)
  LYR_EVENT(WINDOW_RESIZED)
  // A window with a viewer became current, or the current window got another viewer or none. Sender: the viewer, or null
  LYR_EVENT(VIEWER_ACTIVATED)
  LYR_EVENT(VIEWER_SELECTED)    // the user clicked in the viewer, which is the sender
  LYR_EVENT(VIEWPOINT_CHANGED)  // the viewer has another main viewpoint. The sender is the window
  LYR_EVENT(VIEWER_SHOW)        // not sent by the frame, nor is VIEWER_NO_SHOW
  LYR_EVENT(VIEWER_NO_SHOW)
  LYRCallbackManager* GetCallbackManager(bool create = true) override;  // the layout's

  virtual LYRFrmWindow* DuplicateWindow();  // another window on the same document. Override it to make one of your own class
  virtual void DeleteWindow();  // the last window of a document first closes the document, and stays when the user refuses that
  bool IsChanged() const { return _isChanged; }  // its document differs from what is stored
  virtual LYRFrmEditor* GetEditor() const;
  const LYRUnicodeString& GetBaseName() const { return _baseName; }  // of the document; the layout makes the title of it
  virtual void SetBaseName(const LYRUnicodeString& name);
  LYRFrmWindowState GetWindowMDIState() const { return _state; }
  virtual void* PrintWindow() { return nullptr; }  // image for an add-on that prints; the frame does not call it
  virtual int IsLowlightModeOn() { return 0; }     // 1: what is around the UI-active object shows in the background
  // Kept for add-ons: the frame does not use it.
  int IsImmersiveUIGranted() const { return _immersiveUIGranted; }
  void SetImmersiveUIGranted(int granted) { _immersiveUIGranted = granted != 0; }
  // 1: the action bar stands in the window's viewer. 0: below the viewer. In the immersive frame it always stands in the viewer.
  unsigned char GetImmersiveLayoutFlag() const { return _immersiveLayout; }
  void SetImmersiveLayoutFlag(const unsigned char& flag) { _immersiveLayout = flag; }
  bool IsExtracted() const { return false; }
  LYRIAfrVIDCompass* GetCompassPtrItf() const { return _compass; }  // null, unless a derived window has set one
  const char* GetResourceFilename(int level) override;
  using LYRDlgDialog::Activate;

  // Its viewer. A derived window that makes one calls SetViewer, SetViewerSelectable and JoinInteractiveSets; then ReadSettings,
  // and InitViewCommand, without which the window has no view commands.
  virtual LYRViewer* GetViewer() const;
  // The viewer of the LYRDMUWindow in front. If none is in front: that of GetActiveAuxWindow, or else GetViewer.
  LYRViewer* GetActiveViewer() const;
  virtual void SetViewer(LYRViewer* viewerOrNull);
  // From now on a click in this viewer makes the window current, and GetViewer answers this viewer.
  virtual void SetViewerSelectable(LYRViewer* viewer);
  virtual void UnsetViewerSelectable(LYRViewer* viewer);
  virtual LYRDlgFrame* GetViewerFrame();  // fills the window; made when asked for
  virtual void SetViewerFrame(LYRDlgFrame* frame);
  virtual LYRHandle<LYRICamera> GetCurrentCamera();  // a new one; empty without a viewer
  virtual void SetCurrentCamera(LYRICamera* camera);
  virtual void SetBackgroundColor(float red, float green, float blue);  // 0 to 1
  virtual void ReadSettings();   // background, projection and view mode as the user wants them
  virtual void WriteSettings();  // called as the document closes, on the current window

  // Its view commands. The frame calls AddCommand when the window becomes current: it puts them into menus and bars.
  // RemoveCommand takes them out.
  virtual void InitViewCommand();  // makes them anew, for its viewer
  virtual void AddCommand();
  virtual void RemoveCommand();
  virtual void ExecuteCommand(const LYRString& name);  // runs a view command, such as "Magnifier", in GetActiveViewer

  // Further viewers on the same document, each in a window of its own
  LYRFrmAuxWindow* GetActiveAuxWindow() const;
  const LYRList<LYRFrmAuxWindow*>& GetAuxWindowList() const { return _auxWindows; }

 protected:
  ~LYRFrmWindow() override;
  virtual void InitDuplicatedWindow(LYRFrmWindow* copy);  // for DuplicateWindow: copies name, shadows and ambience
  // The view mode (LYRViewer.h) that ReadSettings and WriteSettings keep for new windows
  virtual void ReadViewMode(int& mode);
  virtual void WriteViewMode(int mode);
  void InitViewer();  // called by InitViewCommand. It only matters for replays of old records (LYRRecord)
  // From now on, the viewer also shows what commands of the editor show for a while (LYRISO).
  void JoinInteractiveSets(LYR3DViewer* viewer);
  void SetWindowMDIState(LYRFrmWindowState state) { _state = state; }
  int GetWindowOrder() const { return _order; }  // 0: never activated; larger: later
  void SetCompassPtrItf(LYRIAfrVIDCompass* compass) { _compass = compass; }

 private:
  friend class LYRFrmLayout;
  friend class LYRFrmAuxWindow;

  // Called by the layout
  void Activate();
  void Deactivate();
  int CloseWindow();  // 0 closed, -1 being closed already, 1 left to the closing of its document

  // Coming and going
  void ChooseState();
  void ChooseTitle();
  void LeaveMenus();
  void LeaveContexts();

  // What the user does with the window
  struct Arrangement;
  static const Arrangement kArrangements[];
  void Subscribe();
  void Unsubscribe();
  void ShowWhetherChanged();
  void ChangedCB(LYRCallbackEvent event, void* publisher, LYRNotification* document, void* clientData, LYRCallback id);
  void CloseCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ActivateCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ArrangeCB(LYRCommand* from, LYRNotification* notification, void* arrangement);
  LYRHandle<VORNAWindow> GetJournal();
  bool IsHeardByLayoutServiceAlone(LYRCallbackEvent event);

  // Viewer
  struct Followed;
  static const Followed kFollowed[], kSelectable[];
  void Follow(LYRViewer* viewer, const Followed* events);
  void Leave(LYRViewer* viewer, const Followed* events);
  void ReplaceViewer(LYRViewer* viewerOrNull);
  void ShowNavigationSwitch();
  void ShowNavigationStyle();
  void SetCurWindowCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* viewer, LYRCallback id);
  void ChangeMainViewpointCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* vizViewer, LYRCallback id);
  void ViewerBackgroundColorChangedCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* viewer, LYRCallback id);
  void UpdateSynchroViewGroup();
  void ToggleMagnifier(LYRViewer* viewer);
  void CloseMagnifier();
  void MagnifierPanelDestroyed(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ReadQuality(LYRViewer& viewer);

  HRESULT AddAuxWindow(LYRFrmAuxWindow* window);
  HRESULT RemoveAuxWindow(LYRFrmAuxWindow* window);
  HRESULT SetActiveAuxWindow(LYRFrmAuxWindow* windowOrNull);

  LYRWeak<LYRFrmLayout> _layout;
  LYRWeak<LYRFrmEditor> _editor;
  LYRWeak<LYRViewer> _viewer;
  LYRWeak<LYRDlgFrame> _viewerFrame;
  LYRUnicodeString _baseName;
  LYRUnicodeString _titleOfLayout;  // what the layout has set last. The layout does not change a title that somebody else has set
  LYRFrmWindowState _state = LYRFrmWindowNormal;
  int _order = 0;
  bool _isChanged = false;
  int _viewModeAtFirst = 0;  // the view mode after ReadSettings. WriteSettings stores the mode only if it has changed since
  std::vector<std::unique_ptr<LYRFrmWindowCommand>> _viewCommands, _fullScreenCommands;
  LYRIAfrVIDCompass* _compass = nullptr;
  LYRHandle<LYRVizBaseCodeExtension> _magnifier;
  LYRWeak<LYRDlgDialog> _magnifierPanel;
  LYRList<LYRFrmAuxWindow*> _auxWindows;
  LYRWeak<LYRFrmAuxWindow> _activeAuxWindow;
  bool _active = false, _closing = false, _deleted = false, _viewerSuspended = false;
  bool _immersiveUIGranted = true;
  unsigned char _immersiveLayout = 1;
};
