#pragma once

#include "LYRICamera.h"

// A named point of view. It has the interfaces LYRICamera and LYRIReframeCamera, and LYRI2DCamera or LYRI3DCamera.
// LYRIReframeCamera says whether applying the camera also reframes the viewer.
class LYRFrmCamera : public LYRBaseUnknown {
  LYR_CLASS(LYRFrmCamera)
 public:
  const LYRUnicodeString& GetName() const { return _name; }
  void SetName(const LYRUnicodeString& name) { _name = name; }
  LYRCameraType GetType() const { return _type; }
  // The frame stores no cameras: WriteToStream writes nothing, and ReadFromStream is for add-ons that have records of cameras.
  void WriteToStream(void*& /*buffer*/, unsigned& size) const { size = 0; }

 protected:
  LYRFrmCamera(const LYRUnicodeString& name, LYRCameraType type) : _name(name), _type(type) {}
  void SetReframe(int reframe);

  LYRUnicodeString _name;
  LYRCameraType _type;
};

class LYRFrm2DCamera : public LYRFrmCamera {  // origin and scale are the origin and zoom of an LYR2DViewpoint
  LYR_CLASS(LYRFrm2DCamera)
 public:
  explicit LYRFrm2DCamera(const LYRUnicodeString& name, const LYRMathPoint2D& origin = {}, double scale = 1)
      : LYRFrmCamera(name, LYRCamera2D), _origin(origin), _scale(scale) {}

  const LYRMathPoint2D& GetOrigin() const { return _origin; }
  void SetOrigin(const LYRMathPoint2D& origin) { _origin = origin; }
  double GetScale() const { return _scale; }
  void SetScale(double scale) { _scale = scale; }
  void CopyFrom(LYRICamera* source);  // also the name; nothing when the source is no 2D camera
  void ReadFromStream(const void* buffer, unsigned size);

 private:
  LYRMathPoint2D _origin;
  double _scale;
};

// The eye stands at the origin and looks in the direction; the zenith says what is up, and is perpendicular to the direction. The
// target is the point on the line of sight at the focus distance. The view angle counts for a conic camera, the zoom for a
// cylindric one.
class LYRFrm3DCamera : public LYRFrmCamera {
  LYR_CLASS(LYRFrm3DCamera)
 public:
  explicit LYRFrm3DCamera(const LYRUnicodeString& name) : LYRFrmCamera(name, LYRCameraKeepsProjection) {}
  LYRFrm3DCamera(const LYRUnicodeString& name, const LYRMathPoint& origin, const LYRMathDirection& direction,
                 const LYRMathDirection& zenith);

  // A new conic type computes the view angle from the zoom, a new cylindric one the zoom from the view angle: what shows at the
  // target keeps its size. So set the view angle and the zoom after the type.
  void SetType(LYRCameraType type);
  const LYRMathPoint& GetOrigin() const { return _origin; }
  const LYRMathDirection& GetDirection() const { return _direction; }
  const LYRMathDirection& GetZenith() const { return _zenith; }
  LYRMathPoint GetTarget() const { return _origin + _direction * _focus; }
  void SetOrigin(const LYRMathPoint& origin) { _origin = origin; }  // the target moves along
  void SetDirection(const LYRMathDirection& direction);             // turns the zenith
  void SetZenith(const LYRMathDirection& zenith);                   // turns the direction
  void SetTarget(const LYRMathPoint& target);                       // the eye stays, and turns there
  double GetViewAngle() const { return _viewAngle; }
  void SetViewAngle(double degrees) { _viewAngle = degrees; }  // from the middle to the border: half of what is seen
  double GetZoom() const { return _zoom; }
  void SetZoom(double zoom) { _zoom = zoom; }
  void CopyFrom(LYRICamera* source);  // also the name; nothing when the source is no 3D camera
  void ReadFromStream(const void* buffer, unsigned size);

 private:
  LYRMathPoint _origin;
  LYRMathDirection _direction{1, 0, 0}, _zenith{0, 0, 1};
  double _focus = 4.2, _viewAngle = 13.5, _zoom = 1;
};

// What happens to the cameras of a document. Announced on the layout; the callback's `publisher` is an LYRICamera, no
// LYRFrmCamera. Code that changes a camera calls LYRFrmLayout::AnnounceOnLayout with the LYRICamera.
struct LYRFrmCameraEvents {
  LYR_EVENT(CAMERA_ACTIVATED)  // the LYRFrmViewManager has applied this camera; ApplyCameraToViewer does not send the event
  LYR_EVENT(CAMERA_CREATED)    // `publisher` is null when undo or redo has brought a camera back
  LYR_EVENT(CAMERA_DELETED)    // `publisher` is null
  LYR_EVENT(CAMERA_MODIFIED)
  LYR_EVENT(CAMERA_RENAMED)
  LYR_EVENT(CAMERA_SELECTED)  // in the list of the LYRFrmViewManager
};

typedef LYRList<LYRICamera_var> LYRFrmCameraList;

class LYRIPersistentCamera : public LYRBaseUnknown {  // stores the named views of an LYRPart
 public:
  virtual LYRICamera_var GetDefaultCamera() = 0;  // or null. Only called to replay an old recording
  virtual LYRFrmCameraList GetCameras() = 0;
  virtual LYRICamera_var AddCamera(LYRICamera* camera, int zero) = 0;  // answers the camera that is stored, perhaps a copy
  virtual void RemoveCamera(LYRICamera* camera) = 0;
};
LYR_INTERFACE(LYRIPersistentCamera)

// Named views of an LYRPart that are lost when it closes. Those that the user makes are here only if the part has no
// LYRIPersistentCamera.
class LYRITemporaryCamera : public LYRBaseUnknown {
 public:
  virtual const LYRFrmCameraList& GetCameras() = 0;
  virtual void AddCamera(LYRICamera* camera) = 0;
  virtual void RemoveCamera(LYRICamera* camera) = 0;
};
LYR_INTERFACE(LYRITemporaryCamera)
