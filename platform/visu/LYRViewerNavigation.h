#pragma once

#include "LYRVizLens.h"

struct LYRViewerInside;

// What the mouse does to the viewpoint. The middle button and the wheel always work. Ask says what the next drag with the left
// button does. Fly and Walk last until the next Ask or End, but move only while that button is held.
class LYRViewerNavigation {
 public:
  enum Action { None, Rotate, LookAt, Recenter, Translate, Zoom, TurnHead, ZoomArea, Fly, Walk };

  explicit LYRViewerNavigation(LYRViewerInside& inside) : _inside(inside) {}

  void Ask(Action action);  // for commands; None: ends the action that was asked for
  Action GetAsked() const { return _asked; }
  void End();  // ends what the user is doing, and the action that was asked for

  void Drag(int x, int y);                              // begins with the left button what the middle one does
  bool Press(int x, int y, int button, int modifiers);  // true: used here, and not for the selection
  bool Move(int x, int y);                              // true: used here
  bool Release(int button);                             // true: used here
  void Wheel(int x, int y, double notches);
  bool GetArea(int& x1, int& y1, int& x2, int& y2) const;  // the rectangle that the user draws for ZoomArea; false: none

  int style = 0;  // for LYRNavigation3DViewer; no effect here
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
  int _button = 0;  // the button that is held for _running; 0: the wheel
  int _startX = 0, _startY = 0, _x = 0, _y = 0;
  int _timeOut = 0;  // ends a zoom by the wheel, or makes the next step of Fly and Walk; 0: none
  double _speed = 1;
};
