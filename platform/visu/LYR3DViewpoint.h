#pragma once

#include <vector>

#include "LYRViewpoint.h"

// The eye (origin) looks along the sight direction at the target. SetAngle and SetZoom both change the angle. SetProjectionType
// keeps the size of what stands at the target. A new viewpoint looks at (0, 0, 0) along (-1, -1, -1) from a distance of 100, with
// z up, angle 13.5 and a conic projection.
class LYR3DViewpoint : public LYRViewpoint {
  LYR_CLASS(LYR3DViewpoint)
 public:
  LYR3DViewpoint();
  LYR3DViewpoint(const LYR3DViewpoint& other) = default;
  LYR3DViewpoint& operator=(const LYR3DViewpoint& other) = default;

  LYRMathPointf GetOrigin() const;              // the eye
  void SetOrigin(const LYRMathPointf& origin);  // the target moves along
  LYRMathPointf GetTarget() const;              // origin + focus distance * sight
  // Turns the sight to the target and sets the focus distance. A target at the eye changes nothing.
  void SetTarget(const LYRMathPointf& target);
  LYRMathDirectionf GetSightDirection() const;
  void SetSightDirection(const LYRMathDirectionf& sight);  // also turns the up direction, to keep it perpendicular to the sight
  LYRMathDirectionf GetUpDirection() const;
  void SetUpDirection(const LYRMathDirectionf& up);  // made perpendicular to the sight, which stays
  float GetFocusDistance() const;
  void SetFocus(float distance);
  float GetAngle() const;  // degrees, from the middle to the nearer border
  void SetAngle(float degrees);
  float GetZoom() const;     // 1 / (focus distance * tan(angle))
  void SetZoom(float zoom);  // changes the angle so that GetZoom answers `zoom`

  int GetProjectionType() const;     // 1 conic, 0 cylindric
  void SetProjectionType(int type);  // does nothing while SetProjectionLocked is on
  int IsProjectionLocked() const;
  void SetProjectionLocked(int locked);
  int IsProjectionDirection() const;                 // always 0: there is no oblique projection
  LYRMathDirectionf GetProjectionDirection() const;  // the sight direction
  void ResetProjectionDirection();                   // does nothing

  void GetViewportSize(float& width, float& height) const;  // always 0, 0: the whole viewer
  // The sphere around all objects that LYRVisManager::AttachTo has attached to this viewpoint, except those with furtive 1.
  LYRBoundingSphere GetBoundingSphere() const;
  // Looks at the centre of the sphere from a distance of radius / sin(angle). An empty sphere changes nothing.
  // Width and height have no effect.
  void Reframe(float width, float height, const LYRBoundingSphere& sphere);
  // Moves the eye so that the points fill a viewer of that size, with a small margin. The sight direction stays. A single point
  // changes nothing.
  void ReframeOn(const std::vector<LYRMathPoint>& points, float width, float height);
  void SetNearFar();                                         // does nothing
  LYRMathPointf GetPointUnderPixel(float x, float y) const;  // on the plane through the target
};
