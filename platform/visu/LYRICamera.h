#pragma once

#include <vector>

#include "LYRBase.h"
#include "LYRMath.h"

class LYRViewer;
class LYRViewpoint;

// A camera is a view that the user has named and can come back to. The frame's own cameras are LYRFrm2DCamera and
// LYRFrm3DCamera. A class of an add-on that has LYRI2DCamera or LYRI3DCamera needs an LYR_ADAPTER for LYRICamera, too.

// LYRCameraKeepsProjection: a 3D camera that leaves the projection of the viewer as it is.
enum LYRCameraType { LYRCameraConic = 0, LYRCameraCylindric = 1, LYRCameraKeepsProjection = 2, LYRCamera2D = 3 };

class LYRICamera : public LYRBaseUnknown {
 public:
  virtual const LYRUnicodeString& GetName() = 0;
  virtual void SetName(const LYRUnicodeString& name) = 0;
  virtual LYRCameraType GetType() = 0;
  // The frame calls neither WriteToStream nor ReadFromStream.
  virtual void WriteToStream(void*& buffer, unsigned& size) = 0;
  virtual void ReadFromStream(const void* buffer, unsigned size) = 0;
  virtual void CopyFrom(LYRICamera* source) = 0;  // copies the name, too. Does nothing between 2D and 3D
};
typedef LYRList<LYRICamera*> LYRListPtrLYRICamera;  // counts no references

class LYRI2DCamera : public LYRICamera {  // has the values of an LYR2DViewpoint; the scale is its zoom
 public:
  virtual LYRMathPoint2D GetOrigin() = 0;
  virtual void SetOrigin(const LYRMathPoint2D& origin) = 0;
  virtual double GetScale() = 0;
  virtual void SetScale(double scale) = 0;
};

// Has the values of an LYR3DViewpoint. The zenith is its up direction, perpendicular to the direction: setting one turns
// the other. Set the origin first, then the zenith, and the target last. The view angle counts with a conic projection, the zoom
// with a cylindric one.
class LYRI3DCamera : public LYRICamera {
 public:
  virtual LYRMathPoint GetOrigin() = 0;
  virtual LYRMathDirection GetDirection() = 0;
  virtual LYRMathDirection GetZenith() = 0;
  virtual LYRMathPoint GetTarget() = 0;
  virtual void SetOrigin(const LYRMathPoint& origin) = 0;  // the target moves along
  virtual void SetDirection(const LYRMathDirection& direction) = 0;
  virtual void SetZenith(const LYRMathDirection& zenith) = 0;
  virtual void SetTarget(const LYRMathPoint& target) = 0;
  virtual double GetViewAngle() = 0;
  virtual void SetViewAngle(double degrees) = 0;
  virtual double GetZoom() = 0;
  virtual void SetZoom(double zoom) = 0;
  virtual void SetType(LYRCameraType type) = 0;  // set view angle and zoom after it
};

// False: no viewer can show what a camera with these values sees. Do not take them from the user, and do not store them.
bool LYRIsUsableView(const LYRMathPoint& origin, const LYRMathPoint& target, const LYRMathDirection& zenith, double viewAngle,
                     double zoom);

// Reframe 1: applying the camera also fits all that shows into the viewer. A 2D camera fits only the part of it that
// Set2DBoundingBox gives. xFrom 0.5 leaves out the left half. xTo 0.5 then takes the left half of the rest, and xTo 1 all of the
// rest. yFrom and yTo do the same from the bottom up.
class LYRIReframeCamera : public LYRBaseUnknown {
 public:
  virtual void SetReframe(int reframe) = 0;
  virtual int GetReframe() = 0;
  virtual void Set2DBoundingBox(float xFrom, float xTo, float yFrom, float yTo) = 0;
  virtual void Get2DBoundingBox(float& xFrom, float& xTo, float& yFrom, float& yTo) = 0;
};

// A camera of an add-on. While IsAsymmetrical answers 1, the frame shows its view by ApplyTo.
class LYRI3DAsymmetricalCamera : public LYRBaseUnknown {
 public:
  virtual int IsAsymmetrical() = 0;
  virtual HRESULT ApplyTo(LYRViewer* viewer) = 0;  // the answer is not read
};

struct LYRViewpointRecord {
  LYRViewpoint* viewpoint;
  int translationForbidden, rotationForbidden;
};
// A viewer of an add-on with several viewpoints. The frame asks whether the main one may be moved and turned.
class LYRI3DMultiViewpointViewer : public LYRBaseUnknown {
 public:
  virtual int IsMultiViewpointOn() = 0;
  virtual std::vector<LYRViewpointRecord> GetViewpoints() = 0;
};

LYR_INTERFACE(LYRICamera)
LYR_INTERFACE(LYRI2DCamera)
LYR_INTERFACE(LYRI3DCamera)
LYR_INTERFACE(LYRIReframeCamera)
LYR_INTERFACE(LYRI3DAsymmetricalCamera)
LYR_INTERFACE(LYRI3DMultiViewpointViewer)

template <class I, class T>
struct LYRCameraTie : LYRTieTo<I, T> {
  const LYRUnicodeString& GetName() override { return this->Impl()->GetName(); }
  void SetName(const LYRUnicodeString& name) override { this->Impl()->SetName(name); }
  LYRCameraType GetType() override { return this->Impl()->GetType(); }
  void WriteToStream(void*& buffer, unsigned& size) override { this->Impl()->WriteToStream(buffer, size); }
  void ReadFromStream(const void* buffer, unsigned size) override { this->Impl()->ReadFromStream(buffer, size); }
  void CopyFrom(LYRICamera* source) override { this->Impl()->CopyFrom(source); }
};
template <class T>
struct LYRTie<LYRICamera, T> : LYRCameraTie<LYRICamera, T> {};

template <class T>
struct LYRTie<LYRI2DCamera, T> : LYRCameraTie<LYRI2DCamera, T> {
  LYRMathPoint2D GetOrigin() override { return this->Impl()->GetOrigin(); }
  void SetOrigin(const LYRMathPoint2D& origin) override { this->Impl()->SetOrigin(origin); }
  double GetScale() override { return this->Impl()->GetScale(); }
  void SetScale(double scale) override { this->Impl()->SetScale(scale); }
};

template <class T>
struct LYRTie<LYRI3DCamera, T> : LYRCameraTie<LYRI3DCamera, T> {
  LYRMathPoint GetOrigin() override { return this->Impl()->GetOrigin(); }
  LYRMathDirection GetDirection() override { return this->Impl()->GetDirection(); }
  LYRMathDirection GetZenith() override { return this->Impl()->GetZenith(); }
  LYRMathPoint GetTarget() override { return this->Impl()->GetTarget(); }
  void SetOrigin(const LYRMathPoint& origin) override { this->Impl()->SetOrigin(origin); }
  void SetDirection(const LYRMathDirection& direction) override { this->Impl()->SetDirection(direction); }
  void SetZenith(const LYRMathDirection& zenith) override { this->Impl()->SetZenith(zenith); }
  void SetTarget(const LYRMathPoint& target) override { this->Impl()->SetTarget(target); }
  double GetViewAngle() override { return this->Impl()->GetViewAngle(); }
  void SetViewAngle(double degrees) override { this->Impl()->SetViewAngle(degrees); }
  double GetZoom() override { return this->Impl()->GetZoom(); }
  void SetZoom(double zoom) override { this->Impl()->SetZoom(zoom); }
  void SetType(LYRCameraType type) override { this->Impl()->SetType(type); }
};

template <class T>
struct LYRTie<LYRIReframeCamera, T> : LYRTieTo<LYRIReframeCamera, T> {
  void SetReframe(int reframe) override { this->Impl()->SetReframe(reframe); }
  int GetReframe() override { return this->Impl()->GetReframe(); }
  void Set2DBoundingBox(float xFrom, float xTo, float yFrom, float yTo) override {
    this->Impl()->Set2DBoundingBox(xFrom, xTo, yFrom, yTo);
  }
  void Get2DBoundingBox(float& xFrom, float& xTo, float& yFrom, float& yTo) override {
    this->Impl()->Get2DBoundingBox(xFrom, xTo, yFrom, yTo);
  }
};

template <class T>
struct LYRTie<LYRI3DAsymmetricalCamera, T> : LYRTieTo<LYRI3DAsymmetricalCamera, T> {
  int IsAsymmetrical() override { return this->Impl()->IsAsymmetrical(); }
  HRESULT ApplyTo(LYRViewer* viewer) override { return this->Impl()->ApplyTo(viewer); }
};

template <class T>
struct LYRTie<LYRI3DMultiViewpointViewer, T> : LYRTieTo<LYRI3DMultiViewpointViewer, T> {
  int IsMultiViewpointOn() override { return this->Impl()->IsMultiViewpointOn(); }
  std::vector<LYRViewpointRecord> GetViewpoints() override { return this->Impl()->GetViewpoints(); }
};
