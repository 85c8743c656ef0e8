#pragma once

#include "LYRMath.h"
#include "LYRVisManager.h"

class LYRViewer;

struct LYRBoundingSphere {
  LYRMathPointf centre;
  float radius = 0;  // 0: empty
};

// From where one looks, in one set of numbers for both dimensions: so the history and the animations of a viewer need not
// know which kind of viewpoint they move.
struct LYRViewNumbers {
  bool flat = false;                               // 2D
  LYRMathPointf origin;                            // 3D: the eye; 2D: what lies in the middle, z is 0
  float zoom = 1;                                  // 2D: pixels for one unit
  LYRMathDirectionf sight{0, 0, -1}, up{0, 1, 0};  // 3D, of length 1 and perpendicular to each other
  float focus = 100, tangent = 0.24007876f;        // 3D: distance to the target, and tangent of LYR3DViewpoint::GetAngle
  bool conic = true;                               // 3D: with perspective
  bool operator==(const LYRViewNumbers& other) const = default;
  void Enlarge(double factor);  // above 1: zooms in. In 3D the eye moves, not the target
};

class LYRTimeStampedEvent : public LYRNotification {
  LYR_CLASS(LYRTimeStampedEvent)
};

// From where a viewer shows the model, and the representations that it shows. Callers copy a viewpoint, change the copy and give
// it to LYRViewer::AnimateViewpoint. A copy shows the same representations and belongs to no viewer; assignment takes over the
// numbers alone.
class LYRViewpoint : public LYRIRepView {
  LYR_CLASS(LYRViewpoint)
 public:
  // A change with the mouse has ended, or a camera was applied without animation. Comes with a LYRTimeStampedEvent.
  LYR_EVENT(VIEWPOINT_ACTION_ENDED)

  LYRViewpoint& operator=(const LYRViewpoint& other);
  ~LYRViewpoint() override;

  LYRViewer* GetViewer() const;  // null for a copy
  LYRRepList& GetRepList() override { return _reps; }
  void Draw() override;
  int IsEmpty() const;         // nothing shows in it
  void BeginChange();          // no repaint until the matching EndChange
  void EndChange(int notify);  // notify not 0: LYRViewer::DisplayPreviousViewpoint takes the change back

 protected:
  explicit LYRViewpoint(const LYRViewNumbers& numbers);
  LYRViewpoint(const LYRViewpoint& other);
  void Change(LYRViewNumbers numbers);              // repaints when the numbers differ
  void TransformationsChanged();                    // sends LYRVizViewer::VIEWER_TRANSFO_MODE_CHANGED
  void GetArea(float& width, float& height) const;  // of the viewer, for a copy too

  LYRViewNumbers _numbers;
  bool _projectionLocked = false;

 private:
  friend class LYRVizTree;
  friend struct LYRViewerInside;

  const LYRViewpoint& GetOriginal() const;

  LYRRepList _reps;
  LYRWeak<LYRViewer> _viewer;
  LYRWeak<LYRViewpoint> _original;  // of a copy: the viewpoint that objects are attached to
  int _changes = 0;                 // BeginChange without its EndChange yet
};
