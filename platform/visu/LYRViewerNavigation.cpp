/*
 * Turns mouse, wheel and timer input into changes of the main viewpoint. _asked is what a command
 * wants of the next drag with the left button, _running is what goes on now. Begin and Finish
 * enclose an action and note the view before and after it, so a whole drag or a series of wheel
 * notches becomes one stop in the history. In between, each step works on a copy of the numbers
 * and hands it back with SetNumbers, which notes nothing.
 */
#include "LYRViewerNavigation.h"

#include <cmath>

#include "LYRApplication.h"
#include "LYRNavigation2DViewer.h"
#include "LYRNavigation3DViewer.h"
#include "LYRViewerInside.h"

namespace {

constexpr int kWheelPause = 300;  // milliseconds without a notch: the zoom has ended
constexpr int kStepTime = 20;     // between two steps of a walk or flight

LYRMathVector Rotated(const LYRMathVector& v, const LYRMathDirection& axis, double angle) {
  // Rodrigues' formula; the axis must have length 1. A quarter turn about (0, 0, 1) takes (1, 0,
  // 0) to (0, 1, 0).
  return v * std::cos(angle) + Cross(axis, v) * std::sin(angle) + axis * (Dot(axis, v) * (1 - std::cos(angle)));
}

// Turns the view about `centre`: the target, or the eye itself.
void Turn(LYRViewNumbers& numbers, const LYRMathPoint& centre, const LYRMathDirection& axis, double angle) {
  numbers.origin = LYRMathPointf(centre + Rotated(LYRMathPoint(numbers.origin) - centre, axis, angle));
  const LYRMathDirection sight = Normalized(Rotated(LYRMathDirection(numbers.sight), axis, angle));
  const LYRMathDirection up = Rotated(LYRMathDirection(numbers.up), axis, angle);
  numbers.sight = LYRMathDirectionf(sight);
  // Takes out the part of `up` that lies along the sight. Rounding to float over many small steps
  // would otherwise let the two drift from a right angle.
  numbers.up = LYRMathDirectionf(Normalized(up - sight * Dot(up, sight)));
}

}  // namespace

// ---- What commands ask for

void LYRViewerNavigation::Ask(Action action) {
  // Cleared before anything is called: otherwise Finish would ask again, and the end would be
  // announced twice.
  const Action before = std::exchange(_asked, None);
  if (before != None) {
    if (_running == before && _button == 1) Finish();
    LYRViewer& viewer = _inside.viewer;
    const LYRHandle<LYRViewer> alive = &viewer;
    if (LYRSysDynamicCast<LYRNavigation3DViewer>(&viewer))
      viewer.Announce(LYRNavigation3DViewer::NAVIGATION_VIEWPOINT_ACTION_ENDED(),
                      LYRNavigation3DViewer::GetSharedNAVIGATION_VIEWPOINT_ACTION_ENDEDEvt());
    else
      viewer.Announce(LYRNavigation2DViewer::NAVIGATION_VIEWPOINT_ACTION_ENDED(),
                      LYRNavigation2DViewer::GetSharedNAVIGATION_VIEWPOINT_ACTION_ENDEDEvt());
    if (_inside.ended) return;
  }
  // A subscriber of that event may have asked for an action meanwhile. That one counts then, and `action` is dropped.
  if (_asked == None) _asked = action;
}

void LYRViewerNavigation::End() {
  Finish();
  Ask(None);
}

void LYRViewerNavigation::ChangeSpeed(int step) { _speed *= std::pow(1.5, step); }

// ---- What the user does

LYRViewerNavigation::Action LYRViewerNavigation::GetPlainAction() const {
  return _inside.GetNumbers(_inside.GetMain()).flat ? Translate : Rotate;
}

void LYRViewerNavigation::Drag(int x, int y) { Begin(GetPlainAction(), 1, x, y); }

bool LYRViewerNavigation::Press(int x, int y, int button, int modifiers) {
  if (button == 1 && _asked != None) {
    Begin(_asked, button, x, y);
  } else if (button == 2) {
    Begin(modifiers & LYRDlgShift ? Translate : GetPlainAction(), button, x, y);
  } else {
    return false;
  }
  return true;
}

bool LYRViewerNavigation::Move(int x, int y) {
  if (_running == None || _button == 0) return false;
  const int dx = x - _x, dy = y - _y;
  _x = x;
  _y = y;
  Step(dx, dy);
  return true;
}

bool LYRViewerNavigation::Release(int button) {
  if (_running == None || _button != button) return false;
  if (_running == ZoomArea) ZoomToArea();
  Finish();
  return true;
}

void LYRViewerNavigation::Wheel(int x, int y, double notches) {
  // Further notches within the pause find the zoom running and add to the same stop. During a drag
  // the wheel zooms inside that action, and the release of the button ends it.
  if (_running == None) Begin(Zoom, 0, x, y);
  ZoomOn(x, y, std::pow(1.15, notches));
  if (_button == 0) Wait(kWheelPause);
}

bool LYRViewerNavigation::GetArea(int& x1, int& y1, int& x2, int& y2) const {
  x1 = _startX;
  y1 = _startY;
  x2 = _x;
  y2 = _y;
  return _running == ZoomArea;
}

void LYRViewerNavigation::Begin(Action action, int button, int x, int y) {
  Finish();
  _inside.EndAnimation();
  if (_inside.ended) return;
  _running = action;
  _button = button;
  _startX = _x = x;
  _startY = _y = y;
  LYRViewpoint& main = _inside.GetMain();
  LYRViewNumbers numbers = _inside.GetNumbers(main);
  _inside.NoteStart(main, numbers);
  // The press itself does these two; moving the mouse afterwards changes nothing. In a flat view
  // LookAt shifts the picture just as Recenter does.
  if (action == LookAt || action == Recenter) {
    const LYRVizLens lens = GetLens();
    const LYRMathPoint target = lens.ToWorld(lens.FromScreen(x, y));
    if (action == Recenter || numbers.flat) {
      const LYRMathPoint middle = lens.ToWorld(lens.FromScreen(_inside.GetWidth() / 2.0, _inside.GetHeight() / 2.0));
      numbers.origin = numbers.origin + LYRMathPointf(target - middle);
      _inside.SetNumbers(main, numbers);
    } else {
      _inside.space->SetTarget(LYRMathPointf(target));
    }
  } else if (action == Fly || action == Walk) {
    Wait(kStepTime);
  }
}

void LYRViewerNavigation::Finish() {
  const Action ended = std::exchange(_running, None);
  if (ended == None) return;
  // Fly and Walk stay asked for, so the next press goes on with them; other actions are over after
  // one drag.
  const bool asked = _button == 1 && ended == _asked && ended != Fly && ended != Walk;
  Wait(0);
  LYRViewpoint& main = _inside.GetMain();
  const LYRHandle<LYRViewer> alive = &_inside.viewer;
  _inside.NoteEnd(main);
  _inside.PaintAgain();
  main.Announce(LYRViewpoint::VIEWPOINT_ACTION_ENDED(), LYRNew<LYRTimeStampedEvent>().Get());
  if (asked && !_inside.ended) Ask(None);
}

// After `milliseconds` a zoom by the wheel ends, or Fly and Walk make the next step. 0: stops waiting.
void LYRViewerNavigation::Wait(int milliseconds) {
  LYRApplication* const application = LYRApplication::MainApplication();
  if (!application) return;
  if (_timeOut) application->RemoveTimeOut(std::exchange(_timeOut, 0));
  if (!milliseconds) return;
  const auto passed = [](LYRBaseUnknown*, void* data) {
    auto* const navigation = static_cast<LYRViewerNavigation*>(data);
    // This timer has run out, so its number must not reach RemoveTimeOut any more.
    navigation->_timeOut = 0;
    if (navigation->_running == Fly || navigation->_running == Walk)
      navigation->GoForward();
    else
      navigation->Finish();
  };
  _timeOut = application->AddTimeOut(milliseconds, &_inside.viewer, passed, this);
}

LYRVizLens LYRViewerNavigation::GetLens() const {
  return {_inside.GetNumbers(_inside.GetMain()), double(_inside.GetWidth()), double(_inside.GetHeight())};
}

void LYRViewerNavigation::Step(int dx, int dy) {
  LYRViewpoint& main = _inside.GetMain();
  LYRViewNumbers numbers = _inside.GetNumbers(main);
  const LYRMathDirection up(numbers.up), right = Cross(LYRMathDirection(numbers.sight), up);
  // In a viewer 800 wide, a drag of 400 gives a quarter turn.
  const double angle = 3.141592653589793 / std::max(_inside.GetWidth(), 1);  // half a turn across the viewer
  const LYRMathPoint eye(numbers.origin), target = eye + LYRMathDirection(numbers.sight) * numbers.focus;
  switch (_running) {
    case Rotate:
      Turn(numbers, target, up, -dx * angle);
      Turn(numbers, target, right, -dy * angle);
      break;
    case TurnHead:
      Turn(numbers, eye, up, -dx * angle);
      Turn(numbers, eye, right, -dy * angle);
      break;
    case Translate:
      // Screen y grows downwards: a drag down lifts the eye, and the picture goes down with the
      // pointer. 50 pixels at 10 pixels per unit move the eye by 5.
      numbers.origin = LYRMathPointf(eye + (up * double(dy) - right * double(dx)) / GetLens().GetPixelsPerUnit());
      break;
    case Zoom:
      // Dragging up by 100 enlarges about 2.72 times, and dragging back undoes it.
      numbers.Enlarge(std::exp(-dy * 0.01));
      break;
    default:
      break;
  }
  _inside.SetNumbers(main, numbers);
  _inside.PaintAgain();  // for the rectangle of ZoomArea
}

// One step of Fly or Walk, towards the pointer. Walk stays on its level.
void LYRViewerNavigation::GoForward() {
  LYRViewpoint& main = _inside.GetMain();
  LYRViewNumbers numbers = _inside.GetNumbers(main);
  const double width = std::max(_inside.GetWidth(), 1), height = std::max(_inside.GetHeight(), 1);
  const LYRMathPoint eye(numbers.origin);
  const LYRMathDirection upright(0, 0, 1);
  // With the pointer in the middle there is no turn, at either edge 0.03 radians a step. The axis
  // is the z of the world and not `up`, so that turning sideways does not tilt the horizon.
  Turn(numbers, eye, upright, -(_x / width - 0.5) * 0.06);
  if (_running == Fly)
    Turn(numbers, eye, Cross(LYRMathDirection(numbers.sight), LYRMathDirection(numbers.up)), -(_y / height - 0.5) * 0.06);
  LYRMathVector way(numbers.sight);
  if (_running == Walk) way.z = 0;
  // A hundredth of the focus at speed 1: with focus 200, a step of 2. In Walk the steps get
  // shorter the more the sight is tilted up or down.
  numbers.origin = LYRMathPointf(eye + way * (0.01 * _speed * numbers.focus));
  _inside.SetNumbers(main, numbers);
  Wait(kStepTime);
}

void LYRViewerNavigation::ZoomOn(int x, int y, double factor) {
  LYRViewpoint& main = _inside.GetMain();
  const LYRVizLens before = GetLens();
  LYRViewNumbers numbers = _inside.GetNumbers(main);
  numbers.Enlarge(factor);
  const LYRVizLens after(numbers, _inside.GetWidth(), _inside.GetHeight());
  // Enlarging alone would move the point under the pointer; this shift brings it back. If 10
  // pixels per unit become 20, the pixel 100 from the middle was 10 units away and is now 5, so
  // the eye moves by 5.
  numbers.origin =
      numbers.origin + LYRMathPointf(before.ToWorld(before.FromScreen(x, y)) - after.ToWorld(after.FromScreen(x, y)));
  _inside.SetNumbers(main, numbers);
}

void LYRViewerNavigation::ZoomToArea() {
  const double width = std::abs(_x - _startX), height = std::abs(_y - _startY);
  // A rectangle this small changes nothing, and the limit keeps the divisors below from being 0.
  if (width < 4 || height < 4) return;
  const int middleX = (_x + _startX) / 2, middleY = (_y + _startY) / 2;
  LYRViewpoint& main = _inside.GetMain();
  const LYRVizLens lens = GetLens();
  LYRViewNumbers numbers = _inside.GetNumbers(main);
  numbers.origin =
      numbers.origin + LYRMathPointf(lens.ToWorld(lens.FromScreen(middleX, middleY)) -
                                     lens.ToWorld(lens.FromScreen(_inside.GetWidth() / 2.0, _inside.GetHeight() / 2.0)));
  // The smaller ratio keeps the whole rectangle in view: 200 by 100 in a viewer of 800 by 600
  // gives min(4, 6) = 4.
  numbers.Enlarge(std::min(_inside.GetWidth() / width, _inside.GetHeight() / height));
  _inside.SetNumbers(main, numbers);
}
