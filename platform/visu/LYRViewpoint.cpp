/*
 * Holds the numbers that say from where a viewer looks, and passes changes of them on to that
 * viewer. Change stores new numbers, asks for a repaint and announces another projection;
 * BeginChange and EndChange bracket a series of changes. A copy has no viewer, so its changes stay
 * silent, and it reaches the drawing area through its original.
 */
#include "LYRViewpoint.h"

#include <algorithm>

#include "LYRViewerInside.h"
#include "LYRVisuState.h"
#include "LYRVizTree.h"

LYR_DEFINE_CLASS(LYRTimeStampedEvent, LYRNotification)
LYR_DEFINE_CLASS(LYRViewpoint, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRViewpoint, VIEWPOINT_ACTION_ENDED)
LYR_ADAPTER(LYRIRepView, LYRViewpoint)

void LYRViewNumbers::Enlarge(double factor) {
  // A wheel that spins freely soon reaches the limits of a float, and from zero there is no way back.
  constexpr double kSmallest = 1e-12, kLargest = 1e12;
  if (flat) {
    zoom = float(std::clamp(zoom * factor, kSmallest, kLargest));
    return;
  }
  // The target, origin + sight * focus, stays put: with focus 100 and factor 2 the distance
  // becomes 50 and the eye moves 50 forward.
  const float distance = float(std::clamp(focus / factor, kSmallest, kLargest));
  origin = origin + sight * (focus - distance);
  focus = distance;
}

LYRViewpoint::LYRViewpoint(const LYRViewNumbers& numbers) : _numbers(numbers) {}

// A copy of a copy refers to the first original, not to the copy between them. Viewer and open
// changes are not taken over.
LYRViewpoint::LYRViewpoint(const LYRViewpoint& other)
    : LYRIRepView(other),
      _numbers(other._numbers),
      _projectionLocked(other._projectionLocked),
      _reps(other._reps),
      _original(const_cast<LYRViewpoint*>(&other.GetOriginal())) {}

LYRViewpoint& LYRViewpoint::operator=(const LYRViewpoint& other) {
  // Numbers of the other dimension are ignored.
  if (other._numbers.flat == _numbers.flat) Change(other._numbers);
  return *this;
}

LYRViewpoint::~LYRViewpoint() {
  _reps.RemoveAll();
  LYRVisuState::Get().manager.ViewGone();
}

LYRViewer* LYRViewpoint::GetViewer() const { return _viewer.Get(); }

void LYRViewpoint::Draw() {
  if (LYRViewer* viewer = GetViewer()) viewer->Draw();
}

int LYRViewpoint::IsEmpty() const { return LYRVizTree(*this).HasFaces() ? 0 : 1; }

void LYRViewpoint::BeginChange() {
  if (_changes++ == 0 && GetViewer()) LYRViewerInside::Of(GetViewer()).ChangeBegins(*this);
}

void LYRViewpoint::EndChange(int notify) {
  // Pairs may nest, and the outermost EndChange alone decides: after two BeginChange, EndChange(1)
  // and then EndChange(0) report false. An EndChange without a beginning is ignored.
  if (_changes == 0 || --_changes || !GetViewer()) return;
  LYRViewerInside::Of(GetViewer()).ChangeEnds(*this, notify != 0);
}

void LYRViewpoint::Change(LYRViewNumbers numbers) {
  // Comes before the comparison, so that a change of nothing but a locked projection ends there.
  if (_projectionLocked) numbers.conic = _numbers.conic;
  if (numbers == _numbers) return;
  const bool otherProjection = numbers.conic != _numbers.conic;
  _numbers = numbers;
  if (LYRViewer* viewer = GetViewer()) LYRViewerInside::Of(viewer).DrawFromElsewhere();
  if (otherProjection) TransformationsChanged();
}

void LYRViewpoint::TransformationsChanged() {
  if (LYRViewer* viewer = GetViewer())
    viewer->GetVizViewer()->Announce(LYRVizViewer::VIEWER_TRANSFO_MODE_CHANGED(),
                                     LYRVizViewer::GetSharedVIEWER_TRANSFO_MODE_CHANGEDEvt());
}

const LYRViewpoint& LYRViewpoint::GetOriginal() const {
  const LYRViewpoint* original = _original.Get();
  return original ? *original : *this;
}

// Both stay 0 when the original has no viewer, or when it is gone and the copy stands in for it.
void LYRViewpoint::GetArea(float& width, float& height) const {
  width = height = 0;
  if (const LYRViewer* viewer = GetOriginal().GetViewer()) viewer->GetGraphicSize(width, height);
}
