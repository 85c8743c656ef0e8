/*
 * Copies the state of a viewpoint into a camera object, and sets a viewpoint from such a camera.
 * On the way back, ApplyCameraToViewer finds the main viewpoint, lets Show decide between a jump
 * and an animated move, and leaves the numbers to ApplyCameraToViewpoint, which passes them to the
 * Apply overload for 2D or 3D. Both functions first replace a camera with damaged numbers.
 * ApplyStandardCamera builds on both directions: it reads the current camera, turns it and applies
 * it again. The functions with HRESULT at the end only check pointers and pass ownership on.
 */
#include "LYRFrmCameraServices.h"

#include <algorithm>

#include "LYR2DViewpoint.h"
#include "LYR3DViewer.h"
#include "LYR3DViewpoint.h"
#include "LYRApplicationFrame.h"
#include "LYRViewHeaders.h"
#include "LYRVisReframe.h"
#include "LYRVisualizationRepository.h"

namespace {

// One NaN or infinity among the values is enough for false.
bool IsFinite(std::initializer_list<double> values) {
  return std::all_of(values.begin(), values.end(), [](double value) { return std::isfinite(value); });
}
bool IsFinite(const LYRMathPoint& point) { return IsFinite({point.x, point.y, point.z}); }

// Checks just the numbers that Apply will later hand to the viewpoint. A camera that offers
// neither the 2D nor the 3D interface has none to check and counts as usable.
bool IsUsable(LYRICamera* camera) {
  if (const LYRI2DCamera_var flat = camera) {
    return IsFinite({flat->GetOrigin().x, flat->GetOrigin().y, flat->GetScale()});
  }
  const LYRI3DCamera_var deep = camera;
  return !deep || (IsFinite(deep->GetOrigin()) && IsFinite(deep->GetTarget()) && IsFinite(deep->GetDirection()) &&
                   IsFinite(deep->GetZenith()) && IsFinite({deep->GetZoom(), deep->GetViewAngle()}));
}

// A camera with damaged numbers gives way to the default one of its type.
LYRICamera_var UsableOne(LYRICamera* camera) {
  return IsUsable(camera) ? LYRICamera_var(camera) : CreateDefaultCamera(camera->GetType());
}

// Only the value 1 asks for a reframe. A camera without the reframe interface never does.
bool WantsReframe(const LYRICamera_var& camera) {
  const LYRIReframeCamera_var data = camera;
  return data && data->GetReframe() == 1;
}

void Reframe(LYR3DViewpoint& viewpoint, const LYRViewer& viewer) {
  float width = 0, height = 0;
  viewer.GetGraphicSize(width, height);
  // No set of objects is given here, in contrast to ReframeOnCommands, which passes one to fit.
  LYRFitInto(viewpoint, nullptr, width, height);
}

// Fills the viewer with the part of the picture that the camera's box cuts out.
void Reframe(LYR2DViewpoint& viewpoint, const LYRViewer& viewer, const LYRICamera_var& camera) {
  float xFrom = 0, xTo = 0, yFrom = 0, yTo = 0, a = 0, b = 0, c = 0, d = 0, width = 0, height = 0;
  viewpoint.GetBoundingBox(xFrom, xTo, yFrom, yTo);
  LYRIReframeCamera_var(camera)->Get2DBoundingBox(a, b, c, d);
  viewer.GetGraphicSize(width, height);
  // The box holds fractions: a and c give the start within the whole picture, b and d the share of
  // what remains after that start. With a picture from 0 to 200, a = 0.25 and b = 0.5, x becomes
  // 50 and the right edge 50 + 150 * 0.5 = 125, not 150.
  const float x = xFrom + (xTo - xFrom) * a, y = yFrom + (yTo - yFrom) * c;
  viewpoint.ReframeOn(x, x + (xTo - x) * b, y, y + (yTo - y) * d, width, height);
}

// False: the camera is of another kind, so nothing was changed.
bool Apply(LYR2DViewpoint& viewpoint, const LYRICamera_var& camera) {
  const LYRI2DCamera_var flat = camera;
  if (!flat) return false;
  viewpoint.SetOrigin({float(flat->GetOrigin().x), float(flat->GetOrigin().y)});
  viewpoint.SetZoom(float(flat->GetScale()));
  return true;
}

// Like the 2D overload, this returns false before it touches the viewpoint when the camera is of
// another kind.
bool Apply(LYR3DViewpoint& viewpoint, const LYRICamera_var& camera) {
  const LYRI3DCamera_var deep = camera;
  if (!deep) return false;
  viewpoint.ResetProjectionDirection();
  viewpoint.SetOrigin(LYRMathPointf(deep->GetOrigin()));
  viewpoint.SetTarget(LYRMathPointf(deep->GetTarget()));
  viewpoint.SetSightDirection(LYRMathDirectionf(deep->GetDirection()));
  viewpoint.SetUpDirection(LYRMathDirectionf(deep->GetZenith()));
  // The viewpoint wants a distance besides the target. If origin and target coincide the distance
  // is 0, and 1 is used so that the focus stays positive.
  const float focus = float(Distance(deep->GetOrigin(), deep->GetTarget()));
  viewpoint.SetFocus(focus > 0 ? focus : 1);

  const LYRCameraType type = deep->GetType();
  // LYRCameraKeepsProjection leaves the choice to the viewpoint, so its present projection is read
  // before it is set again. Of the other types, only LYRCameraConic gives a perspective.
  const bool conic = type == LYRCameraKeepsProjection ? viewpoint.GetProjectionType() == 1 : type == LYRCameraConic;
  viewpoint.SetProjectionType(conic);
  const float zoom = float(deep->GetZoom());
  // A cylindric view takes its size from the zoom, a conic one from the view angle. A cylindric
  // camera whose zoom is 0 or less falls back to the angle, which is held between 1 and 85
  // degrees: 120 becomes 85, and 0 becomes 1.
  if (!conic && zoom > 0) {
    viewpoint.SetZoom(zoom);
  } else {
    viewpoint.SetAngle(std::clamp(float(deep->GetViewAngle()), 1.f, 85.f));
  }
  return true;
}

}  // namespace

// Every type except LYRCamera2D yields a 3D camera that carries the type asked for.
LYRICamera_var CreateDefaultCamera(LYRCameraType type) {
  if (type == LYRCamera2D) return LYRNew<LYRFrm2DCamera>("camera");
  const auto camera = LYRNew<LYRFrm3DCamera>("camera");
  camera->SetType(type);
  return camera;
}

// Returns null for a viewpoint that is neither 2D nor 3D, so callers must check the result.
LYRICamera_var CreateCameraFromViewpoint(LYRViewpoint& viewpoint) {
  if (const auto* flat = LYRSysDynamicCast<LYR2DViewpoint>(&viewpoint)) {
    return LYRNew<LYRFrm2DCamera>("camera", LYRMathPoint2D{flat->GetOrigin().x, flat->GetOrigin().y}, flat->GetZoom());
  }
  const auto* deep = LYRSysDynamicCast<LYR3DViewpoint>(&viewpoint);
  if (!deep) return nullptr;
  const LYRMathPoint origin(deep->GetOrigin());
  const LYRMathDirection direction = Normalized(LYRMathDirection(deep->GetSightDirection()));
  const auto camera = LYRNew<LYRFrm3DCamera>("camera", origin, direction, Normalized(LYRMathDirection(deep->GetUpDirection())));
  // The target is not read from the viewpoint but laid out along the sight. The direction has been
  // normalized, so the focus distance keeps its true length: origin (0,0,0), direction (1,0,0) and
  // distance 50 give the target (50,0,0). Apply gets the same 50 back from the two points.
  camera->SetTarget(origin + direction * double(deep->GetFocusDistance()));
  camera->SetType(deep->GetProjectionType() == 1 ? LYRCameraConic : LYRCameraCylindric);
  camera->SetViewAngle(deep->GetAngle());
  camera->SetZoom(deep->GetZoom());
  return camera;
}

LYRICamera_var CreateCameraFromViewer(LYRViewer* viewer) {
  if (!viewer) return nullptr;
  // A 2D viewer is asked for its 2D viewpoint explicitly; other viewers give their main one.
  // Without a viewpoint the result is null.
  LYRViewpoint* viewpoint = viewer->IsAKindOf("LYR2DViewer") ? viewer->GetMain2DViewpoint() : viewer->GetMainViewpoint();
  return viewpoint ? CreateCameraFromViewpoint(*viewpoint) : nullptr;
}

// The caller brackets this with BeginChange and EndChange if the viewpoint needs it; nothing here
// does so. A nonzero `reframe` merely permits a reframe: the camera must ask for it as well, and
// the viewpoint must have a viewer, whose size is needed.
void ApplyCameraToViewpoint(LYRViewpoint& viewpoint, LYRICamera* camera, int reframe) {
  if (!camera) return;
  const LYRICamera_var used = UsableOne(camera);
  auto* flat = LYRSysDynamicCast<LYR2DViewpoint>(&viewpoint);
  auto* deep = LYRSysDynamicCast<LYR3DViewpoint>(&viewpoint);
  if (used->GetType() == LYRCamera2D) {
    if (flat && !Apply(*flat, used)) return;
  } else if (deep) {
    if (!Apply(*deep, used)) return;
    if (reframe && deep->GetViewer() && WantsReframe(used)) Reframe(*deep, *deep->GetViewer());
    if (deep->GetViewer() && LYRApplicationFrame::GetFrame()) LYRViewHeaders::ShowProjection(deep);
  }
  // Tells subscribers that the view is final. LYRFrmMenuManager listens to this event on the
  // current viewpoint and then refreshes the history commands.
  const auto ended = LYRNew<LYRTimeStampedEvent>();
  viewpoint.Announce(LYRViewpoint::VIEWPOINT_ACTION_ENDED(), ended.Get());
}

// During replay and capture views change at once, whatever the animation setting says.
bool LYRFrmMovesToViews(const LYRViewer& viewer) {
  return LYRGetViewpointAnimationMode() && !viewer.IsReplay() && !viewer.IsCapture();
}

// Changes the main viewpoint at once, or a copy to which the viewer then moves.
template <class Viewpoint, class F>
static void Show(LYRViewer& viewer, Viewpoint& viewpoint, F change) {
  // `change` runs exactly once on either path. When animated, it sees a copy, so it must work on
  // its argument and not on the viewer's main viewpoint, which still holds the old view.
  if (LYRFrmMovesToViews(viewer)) {
    Viewpoint copy = viewpoint;
    change(copy);
    viewer.AnimateViewpoint(copy, kLYRFrmAnimationTime);
  } else {
    viewpoint.BeginChange();
    change(viewpoint);
    viewpoint.EndChange(1);
  }
}

void ApplyCameraToViewer(LYRViewer* viewer, LYRICamera* camera) {
  if (!viewer || !camera) return;
  const LYRICamera_var used = UsableOne(camera);
  if (used->GetType() == LYRCamera2D) {
    auto* viewpoint = LYRSysDynamicCast<LYR2DViewpoint>(viewer->GetMainViewpoint());
    if (!viewpoint || !LYRI2DCamera_var(used)) return;
    return Show(*viewer, *viewpoint, [&](LYR2DViewpoint& changed) {
      // Passes 0 for reframe because the next line does it with the viewer at hand.
      ApplyCameraToViewpoint(changed, used.Get(), 0);
      if (WantsReframe(used)) Reframe(changed, *viewer, used);
    });
  }
  auto* viewpoint = LYRSysDynamicCast<LYR3DViewpoint>(viewer->GetMainViewpoint());
  if (!viewpoint) return;
  const LYRI3DAsymmetricalCamera_var oblique = used;
  // An oblique camera sets up the viewer by itself. A symmetrical one that has this interface
  // takes the same path if the viewpoint still has a projection direction from before.
  if (oblique && (oblique->IsAsymmetrical() || viewpoint->IsProjectionDirection())) {
    oblique->ApplyTo(viewer);
    return;
  }
  if (!LYRI3DCamera_var(used)) return;
  // The mode is on only around Show and must be switched off again below, so no return may be
  // placed between the two calls.
  LYRVisu3DViewpointAnimation::SetAnimationMode(1);
  Show(*viewer, *viewpoint, [&](LYR3DViewpoint& changed) {
    ApplyCameraToViewpoint(changed, used.Get(), 0);
    if (WantsReframe(used)) Reframe(changed, *viewer);
  });
  LYRVisu3DViewpointAnimation::SetAnimationMode(0);
}

// Returns 1 once a camera of that name was found and handed on, 0 if the list has none. The first
// match ends the search.
int ApplyStandardCamera(LYRViewer* viewer, const LYRUnicodeString& cameraName) {
  for (const LYRICamera_var& camera : CreateStandardCameraList(viewer)) {
    if (camera->GetName() != cameraName) continue;
    const LYRI3DCamera_var standard = camera, current = CreateCameraFromViewer(viewer);
    if (standard && current) {
      const LYRMathPoint target = current->GetTarget();
      const double distance = Distance(current->GetOrigin(), target);
      current->SetZenith(standard->GetZenith());
      // Takes only the directions from the standard camera, and keeps the target and the distance,
      // so the user goes on looking at the same spot. With target (0,0,0), distance 100 and
      // direction (0,0,-1), the origin becomes (0,0,100).
      current->SetOrigin(target - standard->GetDirection() * distance);
      current->SetDirection(standard->GetDirection());
      // Keeps a perspective a perspective, whatever projection the standard camera names.
      current->SetType(LYRCameraKeepsProjection);
      ApplyCameraToViewer(viewer, current.Get());
    } else {
      ApplyCameraToViewer(viewer, camera.Get());
    }
    return 1;
  }
  return 0;
}

// The same functions with HRESULT

static HRESULT HandOut(LYRICamera_var made, LYRICamera*& camera) {
  // Detach gives the reference to the caller, who must release it. On failure the caller's pointer
  // is overwritten with null.
  camera = made.Detach();
  return camera ? S_OK : E_FAIL;
}

// S_OK means that both pointers were there, not that the view has changed: a camera of another
// kind than the viewpoint is ignored without an error.
HRESULT LYRApplyCameraToViewer(LYRViewer* viewer, LYRICamera* camera) {
  if (!viewer || !camera) return E_FAIL;
  ApplyCameraToViewer(viewer, camera);
  return S_OK;
}
HRESULT LYRApplyCameraToViewpoint(LYRViewpoint* viewpoint, LYRICamera* camera, unsigned char reframe) {
  if (!viewpoint || !camera) return E_FAIL;
  ApplyCameraToViewpoint(*viewpoint, camera, reframe);
  return S_OK;
}
HRESULT LYRCreateCameraFromViewer(LYRViewer* viewer, LYRICamera*& camera) {
  return HandOut(CreateCameraFromViewer(viewer), camera);
}
HRESULT LYRCreateCameraFromViewpoint(LYRViewpoint* viewpoint, LYRICamera*& camera) {
  // A null viewpoint ends as a null camera, which HandOut turns into E_FAIL.
  return HandOut(viewpoint ? CreateCameraFromViewpoint(*viewpoint) : nullptr, camera);
}
HRESULT LYRCreateDefaultCamera(LYRCameraType type, LYRICamera*& camera) { return HandOut(CreateDefaultCamera(type), camera); }
