/*
 * Holds the data of 2D and 3D cameras, fills them from a stored record or from another camera, and
 * keeps their values consistent. In a 3D camera the setters for direction, zenith and target keep
 * direction and zenith perpendicular, the one just set winning over the other, and a change of
 * type converts between view angle and zoom. Whether a camera reframes is kept apart, in an
 * extension reached through LYRIReframeCamera.
 */
#include "LYRFrmCamera.h"

#include <cstring>

#include "LYRFrmStream.h"

LYR_DEFINE_CLASS(LYRFrmCamera, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRFrm2DCamera, LYRFrmCamera)
LYR_DEFINE_CLASS(LYRFrm3DCamera, LYRFrmCamera)
LYR_ADAPTER(LYRICamera, LYRFrm2DCamera)
LYR_ADAPTER(LYRI2DCamera, LYRFrm2DCamera)
LYR_ADAPTER(LYRICamera, LYRFrm3DCamera)
LYR_ADAPTER(LYRI3DCamera, LYRFrm3DCamera)
LYR_DEFINE_EVENT(LYRFrmCameraEvents, CAMERA_ACTIVATED)
LYR_DEFINE_EVENT(LYRFrmCameraEvents, CAMERA_CREATED)
LYR_DEFINE_EVENT(LYRFrmCameraEvents, CAMERA_DELETED)
LYR_DEFINE_EVENT(LYRFrmCameraEvents, CAMERA_MODIFIED)
LYR_DEFINE_EVENT(LYRFrmCameraEvents, CAMERA_RENAMED)
LYR_DEFINE_EVENT(LYRFrmCameraEvents, CAMERA_SELECTED)

namespace {

// Keeps whether a camera also reframes when it is applied. 1: on all that there is; in 2D, on the part of it inside the box.
class LYRFrmReframeCamera : public LYRIReframeCamera {
  LYR_CLASS(LYRFrmReframeCamera)
 public:
  void SetReframe(int reframe) override { _reframe = reframe; }
  int GetReframe() override { return _reframe; }
  void Set2DBoundingBox(float xFrom, float xTo, float yFrom, float yTo) override {
    const float box[] = {xFrom, xTo, yFrom, yTo};
    std::memcpy(_box, box, sizeof box);
  }
  void Get2DBoundingBox(float& xFrom, float& xTo, float& yFrom, float& yTo) override {
    xFrom = _box[0];
    xTo = _box[1];
    yFrom = _box[2];
    yTo = _box[3];
  }

 private:
  int _reframe = 0;
  float _box[4] = {0, 1, 0, 1};
};
LYR_DEFINE_EXTENSION(LYRFrmReframeCamera, LYRIReframeCamera, "LYRFrm2DCamera", "LYRFrm3DCamera", "LYRCameraFeat")
LYR_ADAPTER(LYRIReframeCamera, LYRFrmReframeCamera)

LYRMathPoint ReadPoint(LYRFrmStream& record) {
  // The reads have to happen in the order x, y, z. Declarators and braced lists are evaluated from
  // left to right, which is not guaranteed for arguments in parentheses.
  const double x = record.ReadDouble(), y = record.ReadDouble();
  return {x, y, record.ReadDouble()};
}

// The direction perpendicular to a that is nearest to b. When both are parallel: nearest to the vertical axis, or else x.
LYRMathDirection Perpendicular(const LYRMathDirection& a, const LYRMathDirection& b) {
  for (const LYRMathDirection& wished : {b, LYRMathDirection(0, 0, 1)}) {
    // This is wished without its part along a, scaled by the squared length of a. For a = (0, 0,
    // 1) and wished = (1, 0, 1) it gives (1, 0, 0).
    const LYRMathVector across = Cross(Cross(a, wished), a);
    if (Dot(across, across) > 1e-18) return Normalized(across);
  }
  // Only a vertical a gets here, and x is perpendicular to it.
  return {1, 0, 0};
}

}  // namespace

void LYRFrmCamera::SetReframe(int reframe) {
  if (const LYRIReframeCamera_var data = this) data->SetReframe(reframe);
}

// 2D

void LYRFrm2DCamera::CopyFrom(LYRICamera* source) {
  const LYRI2DCamera_var other = source;
  if (!other) return;
  SetName(other->GetName());
  SetOrigin(other->GetOrigin());
  SetScale(other->GetScale());
}

void LYRFrm2DCamera::ReadFromStream(const void* buffer, unsigned size) {
  LYRFrmStream record(buffer, size);
  _origin.x = record.ReadDouble();
  _origin.y = record.ReadDouble();
  _scale = record.ReadDouble();
  const int reframe = record.ReadLong();
  SetReframe(reframe);
  // The box follows in the record only when reframe is nonzero; otherwise the camera keeps the box
  // it had.
  if (!reframe) return;
  float box[4];
  for (float& side : box) side = float(record.ReadDouble());
  if (const LYRIReframeCamera_var data = this) data->Set2DBoundingBox(box[0], box[1], box[2], box[3]);
}

// 3D

LYRFrm3DCamera::LYRFrm3DCamera(const LYRUnicodeString& name, const LYRMathPoint& origin, const LYRMathDirection& direction,
                               const LYRMathDirection& zenith)
    : LYRFrmCamera(name, LYRCameraKeepsProjection),
      _origin(origin),
      _direction(direction),
      _zenith(Perpendicular(direction, zenith)) {}

void LYRFrm3DCamera::SetDirection(const LYRMathDirection& direction) {
  _direction = direction;
  _zenith = Perpendicular(direction, _zenith);
}

void LYRFrm3DCamera::SetZenith(const LYRMathDirection& zenith) {
  _zenith = zenith;
  _direction = Perpendicular(zenith, _direction);
}

void LYRFrm3DCamera::SetTarget(const LYRMathPoint& target) {
  // Measured from the present origin, so the origin has to be set before the target, and the two
  // must differ to give a direction.
  _focus = Distance(_origin, target);
  SetDirection(Normalized(target - _origin));
}

void LYRFrm3DCamera::SetType(LYRCameraType type) {
  if (type == std::exchange(_type, type)) return;
  if (type == LYRCameraConic) {
    // Both branches keep tan(angle) * focus * zoom = 1, so one undoes the other. With a focus of
    // 100, a zoom of 0.01 gives 45 degrees, and 45 degrees give 0.01 back. A size of 0 or below
    // takes the fixed default instead.
    const float size = float(_zoom * _focus);
    _viewAngle = size > 0 ? std::atan(1.0 / size) * LYRRadianToDegree : 13.5;
  } else if (type == LYRCameraCylindric) {
    const float size = float(std::tan(_viewAngle * LYRDegreeToRadian) * _focus);
    _zoom = size > 0 ? 1.0 / size : 1;
  }
}

void LYRFrm3DCamera::CopyFrom(LYRICamera* source) {
  const LYRI3DCamera_var other = source;
  if (!other) return;
  SetName(other->GetName());
  // The type goes first because SetType may recompute the angle or zoom, which the last two calls
  // then replace with the source's own values.
  SetType(other->GetType());
  SetOrigin(other->GetOrigin());
  SetDirection(other->GetDirection());
  SetZenith(other->GetZenith());
  SetTarget(other->GetTarget());
  SetViewAngle(other->GetViewAngle());
  SetZoom(other->GetZoom());
}

void LYRFrm3DCamera::ReadFromStream(const void* buffer, unsigned size) {
  LYRFrmStream record(buffer, size);
  // The fields are filled directly, because the setters would adjust direction and zenith to each
  // other halfway through.
  _origin = ReadPoint(record);
  _direction = Normalized(ReadPoint(record));
  _zenith = Normalized(ReadPoint(record));
  _focus = record.ReadDouble();
  _viewAngle = record.ReadDouble();
  _zoom = record.ReadDouble();
  SetReframe(record.ReadLong());
}
