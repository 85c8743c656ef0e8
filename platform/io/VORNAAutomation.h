// Automation. While the execution log is active, the frame acts through these interfaces, so that add-ons can log each action.
// LYRIExecLogEnv::SetLogActive(1) switches the log on. An add-on implements the interfaces on windows, viewers, cameras and
// documents: each function logs the action and then does it. Where an interface is missing, the frame acts directly. The caller
// releases each interface he gets.
#pragma once

#include "LYREmbedding.h"
#include "LYREnvironment.h"

// The interface through which to act on the object, so that it is logged. Empty: act directly.
template <class Interface>
LYRHandle<Interface> LYRGetJournal(LYRBaseUnknown* object) {
  return LYRIExecLogEnv::IsLogActive() ? LYRHandle<Interface>(object) : nullptr;
}

class IDispatch : public IUnknown {};
LYR_INTERFACE(IDispatch)

class VORNAApplication : public IDispatch {};  // LYRApplicationFrame answers it
LYR_INTERFACE(VORNAApplication)

class VORNAApp : public IDispatch {  // both functions return the frame
 public:
  virtual HRESULT get_VORNA(VORNAApplication** out) = 0;
  virtual HRESULT get_ZIZ(VORNAApplication** out) = 0;
};
LYR_INTERFACE(VORNAApp)

// The numbers are not those of LYRFrmWindowState.
enum VORNAWindowState { VORNAWindowMaximized, VORNAWindowMinimized, VORNAWindowNormal };
class VORNAWindow : public IDispatch {
 public:
  virtual HRESULT Activate() = 0;
  virtual HRESULT ActivateNext() = 0;
  virtual HRESULT Close() = 0;
  virtual HRESULT NewWindow(VORNAWindow*& created) = 0;
  virtual HRESULT PutWindowState(int state) = 0;  // VORNAWindowState
};
LYR_INTERFACE(VORNAWindow)

class VORNAWindows : public IDispatch {};
LYR_INTERFACE(VORNAWindows)

class VORNAViewpoint2D : public IDispatch {
 public:
  virtual HRESULT PutOrigin(const double* xy) = 0;
  virtual HRESULT PutScale(double scale) = 0;
};
LYR_INTERFACE(VORNAViewpoint2D)

class VORNAViewpoint3D : public IDispatch {
 public:
  virtual HRESULT PutProjectionMode(int mode) = 0;  // 0 conic, 1 cylindric; in LYR3DViewpoint, 1 is conic and 0 cylindric
  virtual HRESULT PutOrigin(const double* xyz) = 0;
  virtual HRESULT PutSightDirection(const double* xyz) = 0;
  virtual HRESULT PutUpDirection(const double* xyz) = 0;
  virtual HRESULT PutFocusDistance(double distance) = 0;
  virtual HRESULT PutFieldOfView(double degrees) = 0;  // from the middle to the border
  virtual HRESULT PutZoom(double zoom) = 0;
};
LYR_INTERFACE(VORNAViewpoint3D)

class VORNACamera : public IDispatch {
 public:
  virtual HRESULT PutName(const LYRUnicodeString& name) = 0;
};
LYR_INTERFACE(VORNACamera)

class VORNACamera2D : public VORNACamera {
 public:
  virtual HRESULT GetViewpoint2D(VORNAViewpoint2D*& viewpoint) = 0;
};
LYR_INTERFACE(VORNACamera2D)

class VORNACamera3D : public VORNACamera {
 public:
  virtual HRESULT GetViewpoint3D(VORNAViewpoint3D*& viewpoint) = 0;
};
LYR_INTERFACE(VORNACamera3D)

class VORNACameras : public IDispatch {  // add-ons implement it on documents
 public:
  virtual HRESULT Remove(const LYRUnicodeString& name) = 0;
};
LYR_INTERFACE(VORNACameras)

class VORNAViewer : public IDispatch {
 public:
  virtual HRESULT PutFullScreen(bool on) = 0;
  virtual HRESULT Reframe() = 0;
  virtual HRESULT ZoomIn() = 0;
  virtual HRESULT ZoomOut() = 0;
  virtual HRESULT CreateCamera(VORNACamera*& created) = 0;
};
LYR_INTERFACE(VORNAViewer)

class VORNAViewer2D : public VORNAViewer {
 public:
  virtual HRESULT GetViewpoint2D(VORNAViewpoint2D*& viewpoint) = 0;
  virtual HRESULT PutViewpoint2D(VORNAViewpoint2D* viewpoint) = 0;
};
LYR_INTERFACE(VORNAViewer2D)

class VORNAViewer3D : public VORNAViewer {
 public:
  // mode: the number that LYRRenderingStyle.cpp calls `inJournal`, not the bits of LYRViewer::SetViewMode.
  virtual HRESULT PutRenderingMode(int mode) = 0;
  virtual HRESULT GetViewpoint3D(VORNAViewpoint3D*& viewpoint) = 0;
  virtual HRESULT PutViewpoint3D(VORNAViewpoint3D* viewpoint) = 0;
};
LYR_INTERFACE(VORNAViewer3D)

struct LYRScriptUtilities {
  static int IsMacroPlayerOn() { return 0; }
};
struct VBAScriptInfra {
  static int Is_QV_VBAIntegration_OutProcess() { return 0; }
};
