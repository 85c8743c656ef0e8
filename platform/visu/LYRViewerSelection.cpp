#include "LYRViewerSelection.h"

#include <algorithm>
#include <cmath>
#include <QGuiApplication>
#include <QStyleHints>

#include "LYRDlgMenus.h"
#include "LYRSelectionNotification.h"
#include "LYRViewerDrop.h"
#include "LYRViewerInside.h"
#include "LYRVisuState.h"

static bool IsHighlighted(const LYRPathElement& path) {
  for (const LYRXSO* set : LYRVisuState::Get().highlighted)
    for (int i = 0; i < set->GetSize(); ++i) {
      const auto* element = LYRSysDynamicCast<LYRPathElement>((*set)[i]);
      if ((element ? element->GetLeaf() : (*set)[i]->GetImpl(0)) == path.GetLeaf()) return true;
    }
  return false;
}

LYRViewerSelection::LYRViewerSelection(LYRViewerInside& inside) : indicator(LYRNew<LYRBackgroundIndicator>()), _inside(inside) {}

LYRViewerSelection::~LYRViewerSelection() = default;

static LYRViewerSelection::Pick MakePick(const LYRViewerInside::Layer& layer, int node) {
  const LYRVizTree& tree = layer.scene->GetTree();
  return {tree.GetPath(node), tree.tops[tree.nodes[node].top].command, layer.viewpoint};
}

LYRViewerSelection::Pick LYRViewerSelection::GetUnder(int x, int y) const {
  const double density = _inside.viz->GetDensity();
  const std::vector<LYRViewerInside::Layer>& layers = _inside.GetLayers();
  for (size_t i = layers.size(); i-- > 0;) {
    const int node = layers[i].scene->Pick(int(x * density), int(y * density));
    if (node < 0) continue;
    const Pick pick = MakePick(layers[i], node);
    if (pick.path->GetSize()) return pick;
  }
  return {nullptr, nullptr, &_inside.GetMain()};
}

std::vector<LYRMathPoint> LYRViewerSelection::GetFaceUnder(int x, int y) const {
  const double density = _inside.viz->GetDensity();
  const std::vector<LYRViewerInside::Layer>& layers = _inside.GetLayers();
  std::vector<LYRMathPoint> corners;
  for (size_t i = layers.size(); i-- > 0 && corners.empty();)
    corners = layers[i].scene->PickFace(int(x * density), int(y * density));
  return corners;
}

// Makes the LYRMouseEvent of what the user does, which is the last device event from now on. Answers what lies under the pointer.
LYRViewerSelection::Pick LYRViewerSelection::Note(int x, int y, int button, int clickCount, int modifiers) {
  const Pick pick = picks || preselects ? GetUnder(x, y) : Pick{nullptr, nullptr, &_inside.GetMain()};
  _x = x;
  _y = y;
  _last = LYRNew<LYRMouseEvent>(x, y, button, clickCount, modifiers, pick.path.Get(), pick.viewpoint.Get());
  return pick;
}

// A new notification each time: while one is being answered, a box may open and the user click again.
template <class N>
LYRHandle<N> LYRViewerSelection::Send(const Pick& pick) {
  const LYRHandle<N> notification = LYRNew<N>();
  notification->SetDeviceEvent(_last.Get());
  notification->SetDataNotification(_last.Get());
  LYRCommand* const command = pick.command.Get();
  _inside.viewer.SendNotification(command ? command : _inside.viewer.GetFather(), notification.Get());
  return notification;
}

// Drops an unfinished polygon when another trap style has been chosen meanwhile.
void LYRViewerSelection::AbandonOldPolygon() {
  if (!_button && indicator->GetTrapStyle() != 2) Abandon();
}

void LYRViewerSelection::Press(int x, int y, int button, int clickCount, int modifiers) {
  AbandonOldPolygon();
  LYRVisuState::Get().contextualSelection = nullptr;
  _pressed = Note(x, y, button, clickCount, modifiers);
  _button = button;
  _clickCount = clickCount;
  _startX = x;
  _startY = y;
  // A polygon gets its corners by clicks; a double click ends it.
  if (button != 1 || _trap.empty()) return;
  if (clickCount < 2) {
    _trap.push_back({double(x), double(y)});
  } else {
    _button = 0;  // its release is no click
    Catch(true);
  }
}

void LYRViewerSelection::Move(int x, int y, int modifiers) {
  AbandonOldPolygon();
  const Pick pick = Note(x, y, _button, _button ? _clickCount : 0, modifiers);
  if (_button == 0 && !_trap.empty()) {
    _trap.back() = {double(x), double(y)};
    _inside.PaintAgain();
  } else if (_button == 0) {
    if (active && preselects) Preselect(pick);
  } else if (_button == 1 && active && picks) {
    if (CanBeginTrap() && (IsDrag() || !_trap.empty())) {
      PreselectNothing();
      // Above objects a trap begins only when a command has asked for it. That command waits until the trap is drawn.
      indicator->TurnsView() && !indicator->BeginsAboveObjects() ? TurnView(x, y) : Draw(x, y);
    } else if (_pressed.path && IsDrag() && IsHighlighted(*_pressed.path.Get()) &&
               LYRViewerDrop::CanDragSelection(*_inside.viz.Get())) {
      _button = 0;  // Qt keeps the release
      LYRViewerDrop::DragSelection(*_inside.viz.Get());
    } else if (IsDrag() && preselects) {
      Preselect(pick);
    }
  }
}

// By the distance from which the desktop takes a press and a move for a drag.
bool LYRViewerSelection::IsDrag() const {
  return std::hypot(_x - _startX, _y - _startY) >= QGuiApplication::styleHints()->startDragDistance();
}

void LYRViewerSelection::Release(int button) {
  if (button != _button) return;
  _button = 0;
  const bool polygon = indicator->GetTrapStyle() == 2;
  if (!_trap.empty()) {
    if (!polygon) Catch(true);
  } else if (button == 1 && polygon && active && picks && CanBeginTrap()) {
    PreselectNothing();
    _trap = {{double(_startX), double(_startY)}, {double(_x), double(_y)}};
  } else if (button == 1 || button == 3) {
    Click(button == 3);
  }
}

bool LYRViewerSelection::CanBeginTrap() const { return !_pressed.path || indicator->BeginsAboveObjects(); }

void LYRViewerSelection::Leave() {
  if (!_under || !active) return;
  _last = LYRNew<LYRMouseEvent>(_x, _y, 0, 0, 0, nullptr, &_inside.GetMain());
  Preselect({nullptr, nullptr, &_inside.GetMain()});
}

// For the time in which a trap is drawn. Keeps the last event: the trap is sent with it.
void LYRViewerSelection::PreselectNothing() {
  const LYRHandle<LYRDeviceEvent> last = _last;
  Leave();
  _last = last;
}

void LYRViewerSelection::Key(int modifiers) { _last = LYRNew<LYRDeviceEvent>(modifiers); }

// The first object that is highlighted. The contextual menu will open in the middle of it, if that shows (_startX, _startY).
LYRViewerSelection::Pick LYRViewerSelection::FindSelected() {
  for (const LYRViewerInside::Layer& layer : _inside.GetLayers())
    for (const LYRXSO* set : LYRVisuState::Get().highlighted) {
      const std::vector<char> marks = layer.scene->GetTree().Mark(*set);
      const auto first = std::ranges::find(marks, true);
      if (first == marks.end()) continue;
      const LYRVizLens& lens = layer.scene->GetLens();
      const LYRVizLens::Pixel middle = lens.ToScreen(lens.ToView(layer.scene->GetTree().GetBounds(&marks).GetMiddle()));
      const LYRVizLens::Pixel place = {middle.x / _inside.viz->GetDensity(), middle.y / _inside.viz->GetDensity(), 0};
      if (place.x >= 0 && place.x < _inside.GetWidth() && place.y >= 0 && place.y < _inside.GetHeight()) {
        _startX = int(place.x);
        _startY = int(place.y);
      }
      return MakePick(layer, int(first - marks.begin()));
    }
  return {nullptr, nullptr, &_inside.GetMain()};
}

void LYRViewerSelection::OpenMenuByKey() {
  if (_button || !_trap.empty()) return;
  _startX = _inside.GetWidth() / 2;
  _startY = _inside.GetHeight() / 2;
  _pressed = picks || preselects ? FindSelected() : Pick{nullptr, nullptr, &_inside.GetMain()};
  _last = LYRNew<LYRMouseEvent>(_startX, _startY, 3, 1, 0, _pressed.path.Get(), _pressed.viewpoint.Get());
  Click(true);
}

bool LYRViewerSelection::Abandon() {
  if (_trap.empty()) return false;
  _trap.clear();
  _button = 0;  // its release is no click
  _inside.PaintAgain();
  return true;
}

void LYRViewerSelection::Preselect(const Pick& pick) {
  if (pick.path && _under ? *pick.path.Get() == *_under.Get() : !pick.path && !_under) return;
  _under = pick.path;
  Send<LYRPreactivate>(pick);
}

void LYRViewerSelection::Click(bool right) {
  const Pick pick = std::exchange(_pressed, {});
  LYRViewer& viewer = _inside.viewer;
  // Hearing this, the frame makes the viewer's window the current one. That sets `active`, so the same click selects.
  viewer.Announce(LYRViewer::VIEWER_SELECTED(), LYRViewer::GetSharedVIEWER_SELECTEDEvt());
  if (_inside.ended || !active) return;
  if (!right) {
    if (picks && !IsDrag()) Send<LYRActivate>(pick);
    return;
  }
  const int x = _startX, y = _startY;
  LYRVisuState::Get().contextualSelection = pick.path;
  const LYRHandle<LYRContext> context = Send<LYRContext>(pick);
  if (_inside.ended) return;
  viewer.Announce(context.Get());
  if (!_inside.ended) LYRDlgOpenContextualMenu(viewer.GetContextualMenu(), x, y);
}

void LYRViewerSelection::TurnView(int x, int y) {
  _button = 0;  // the release is for the navigation
  _inside.navigation.Drag(_startX, _startY);
  _inside.navigation.Move(x, y);
}

void LYRViewerSelection::Draw(int x, int y) {
  const Spot start{double(_startX), double(_startY)}, end{double(x), double(y)};
  if (indicator->GetTrapStyle() == 3)
    _trap.push_back(_trap.empty() ? start : end);
  else if (indicator->GetTrapStyle() != 2)
    _trap = {start, {end.x, start.y}, end, {start.x, end.y}};
  else if (_trap.empty())
    _trap = {start, end};
  else
    _trap.back() = end;  // the user moves the mouse a little while he clicks
  _inside.PaintAgain();
  if (indicator->GetMultiSelBehavior() == 6) Catch(false);
}

void LYRViewerSelection::Catch(bool last) {
  std::vector<Spot> trap = _trap;
  if (last) _trap.clear();
  _inside.PaintAgain();
  int pickingStyle = indicator->GetMultiSelBehavior();
  if (pickingStyle == 9) pickingStyle = _x >= _startX ? 1 : 2;
  for (Spot& spot : trap) spot = {spot.x * _inside.viz->GetDensity(), spot.y * _inside.viz->GetDensity()};
  _caught = LYRNew<LYRSO>();
  for (const LYRViewerInside::Layer& layer : _inside.GetLayers())
    for (int node : LYRCatchNodes(*layer.scene, trap, pickingStyle)) {
      const LYRHandle<LYRPathElement> path = layer.scene->GetTree().GetPath(node);
      if (path->GetSize()) _caught->AddElement(path.Get());
    }
  Send<LYRMultiSel>({});
  if (last) indicator->Announce(LYRBackgroundIndicator::TRAP_ENDED(), LYRBackgroundIndicator::GetSharedTRAP_ENDEDEvt());
}
