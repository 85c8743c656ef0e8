#pragma once

#include "LYRVizLens.h"

struct LYRViewerInside;

// What the mouse does to the viewpoint. The middle button and the wheel always work; a manipulation that a command has asked
// for waits for the next drag of the left button and ends with it, fly and walk when they are stopped.
class LYRViewerNavigation {
 public:
  enum Action { None, Rotate, LookAt, Recenter, Translate, Zoom, TurnHead, ZoomArea, Fly, Walk };

  explicit LYRViewerNavigation(LYRViewerInside& inside) : _inside(inside) {}

  void Ask(Action action);  // by a command; None: stops what was asked for
  Action GetAsked() const { return _asked; }
  void End();  // the user's action, and what was asked for

  void Drag(int x, int y);  // the left button, which is held, does from now on what the middle one does
  bool Press(int x, int y, int button, int modifiers);  // answers whether it is its business; so do the next two
  bool Move(int x, int y);
  bool Release(int button);
  void Wheel(int x, int y, double notches);
  bool GetArea(int& x1, int& y1, int& x2, int& y2) const;  // that the user is drawing for a zoom

  int style = 0;  // 0 examine, 1 walk, 2 fly
  void ChangeSpeed(int step);

 private:
  Action GetPlainAction() const;
  void Begin(Action action, int button, int x, int y);
  void Finish();
  void Wait(int milliseconds);
  LYRVizLens GetLens() const;
  void Step(int dx, int dy);
  void GoForward();
  void ZoomOn(int x, int y, double factor);
  void ZoomToArea();

  LYRViewerInside& _inside;
  Action _asked = None, _running = None;
  int _button = 0;  // that drags; 0: the wheel
  int _startX = 0, _startY = 0, _x = 0, _y = 0;
  int _timeOut = 0;  // of the wheel, which has no release, or of the next step of a walk
  double _speed = 1;
};
