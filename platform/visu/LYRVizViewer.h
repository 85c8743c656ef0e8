#pragma once

#include "LYRDlgPlainControls.h"

class LYRSupport;
class LYRViewer;

// How the user draws a trap: the outline around objects that selects them. Each time a document's window is activated, the frame
// calls SetMultiSelBehavior and SetTrapStyle with what the user has chosen. So set yours when a command starts, not when you make
// the window.
class LYRBackgroundIndicator : public LYRBaseUnknown {
  LYR_CLASS(LYRBackgroundIndicator)
 public:
  LYR_EVENT(TRAP_ENDED)  // a trap is complete, and its last LYRMultiSel has been sent

  // Which objects the trap catches: 1 inside, 2 touched, 3 outside, 4 not wholly inside, 6 inside, again and again while the user
  // draws, 9 inside when he draws to the right, touched when to the left.
  int GetMultiSelBehavior() const { return _pickingStyle; }
  void SetMultiSelBehavior(int pickingStyle) { _pickingStyle = pickingStyle; }
  int GetTrapStyle() const { return _trapStyle; }  // 1 and 4 rectangle, 2 polygon, 3 free hand
  void SetTrapStyle(int trapStyle) { _trapStyle = trapStyle; }
  bool BeginsAboveObjects() const { return _aboveObjects; }  // false: a trap begins on an empty place only
  void SetBeginsAboveObjects(bool on) { _aboveObjects = on; }
  // True: a drag on an empty place turns the view, unless BeginsAboveObjects is true, too. Otherwise the drag draws a trap.
  bool TurnsView() const { return _turnsView; }
  void SetTurnsView(bool on) { _turnsView = on; }

 private:
  int _pickingStyle = 1, _trapStyle = 1;
  bool _aboveObjects = false, _turnsView = false;
};

class LYRViewpointEditor : public LYRBaseUnknown {
 public:
  virtual int GetTransformationsEventsLocks() const = 0;  // 0x1 zoom, 0x4 rotation, 0x10 translation locked
};

// The painted area of a viewer, and the parent of component views that lie on it.
class LYRVizViewer : public LYRDlgBlackBox {
  LYR_CLASS(LYRVizViewer)
 public:
  LYR_EVENT(VIEWER_UPDATE)                // after each paint, and after entering or leaving full screen
  LYR_EVENT(VIEWER_VIEWMODE_CHANGED)      // the mode differs from the one announced last
  LYR_EVENT(VIEWER_BACKGROUND_CHANGED)    // colour, mode, ambience or lights
  LYR_EVENT(VIEWER_TRANSFO_MODE_CHANGED)  // projection, its lock or the navigation style
  LYR_EVENT(VIEWER_MAINVIEWPOINT_CHANGED)
  LYR_EVENT(VIEWER_POINTER_MOVED)  // over it, also while a button is held

  LYRViewer* GetViewer() const;  // null once the viewer has gone
  float GetDensity() const;      // Qt's devicePixelRatio, such as 1.5 or 2 on a scaled screen
  int GetGraphicHeight() const;
  void GetUsableArea(int& x, int& y, int& width, int& height) const;  // without the panels that cover a whole side
  // 1 while a walk lasts that StartViewpointManipulation has begun, 2 while a flight does, else 0.
  int GetWalkFlyActivated() const;
  LYRBackgroundIndicator* GetBackgroundIndicator() const;   // never null
  LYRViewpointEditor* GetViewpointEditor(int which) const;  // always null: nothing is locked
  void CloneInfiniteEnvironment(LYRSupport* target) const;  // gives target the ambience of this viewer
  // How the objects in this viewer reflect light, and whether ambient light falls on them.
  void SetDefaultMaterialProperties(float diffuseAmbient, float specular, float shininess);
  void SetAmbientActivation(int on);

  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* notification) override;  // of drags over it

 private:
  friend class LYRViewer;
  explicit LYRVizViewer(LYRViewer* viewer);

  LYRWeak<LYRViewer> _viewer;  // its parent, which ends it
};
