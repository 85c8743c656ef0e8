#pragma once

#include "LYRFrmCamera.h"

class LYRViewer;
class LYRViewpoint;

// True: the viewer moves smoothly to a new view. False: it jumps, for the user has switched that off, or a session is recorded or
// replayed.
bool LYRFrmMovesToViews(const LYRViewer& viewer);
constexpr int kLYRFrmAnimationTime = 800;  // length of such a move in milliseconds

// From a viewer to a camera and back. New cameras are named "camera".
LYRICamera_var CreateCameraFromViewer(LYRViewer* viewer);           // of what the viewer shows now; empty: no viewer
LYRICamera_var CreateCameraFromViewpoint(LYRViewpoint& viewpoint);  // of what the viewpoint shows now
LYRICamera_var CreateDefaultCamera(LYRCameraType type);
void ApplyCameraToViewer(LYRViewer* viewer, LYRICamera* camera);  // moves or jumps, as LYRFrmMovesToViews says
// reframe 1: also moves the viewpoint so that everything it shows fits into the viewer. This happens only with a 3D camera whose
// LYRIReframeCamera::GetReframe answers 1.
void ApplyCameraToViewpoint(LYRViewpoint& viewpoint, LYRICamera* camera, int reframe);

// The standard views: seven for a 3D viewer; for a 2D viewer five, the whole picture and its quarters. worldOrientation: an
// LYRVisWorldOrientation.
LYRFrmCameraList CreateStandardCameraList(LYRViewer* viewer);
// The views are aligned with the local axes of the current window's editor, unless the settings give other axes.
LYRFrmCameraList CreateStandardCameraList3DViewer(int worldOrientation);
LYRFrmCameraList CreateStandardCameraListFromSetting(int worldOrientation);  // always in absolute axes
LYRFrmCameraList CreateStandardCameraList2DViewer();
LYRFrmCameraList CreateStandardCameraListGraphViewer();  // for a viewer that shows a tree alone: the whole picture
// The name that ApplyStandardCamera takes, in the user's language: "Front View" for the header "FrontView". "" for a header
// without a standard view.
LYRUnicodeString LYRFrmGetStandardViewName(const LYRString& headerId);
// Applies the standard view of this name; 0: there is none. In 3D, target, distance and projection stay as they are.
int ApplyStandardCamera(LYRViewer* viewer, const LYRUnicodeString& cameraName);

// Some of the functions above, for libraries that expect codes. E_FAIL: something is null, or there is no camera. Cameras come
// with one reference.
HRESULT LYRApplyCameraToViewer(LYRViewer* viewer, LYRICamera* camera);
HRESULT LYRApplyCameraToViewpoint(LYRViewpoint* viewpoint, LYRICamera* camera, unsigned char reframe);
HRESULT LYRCreateCameraFromViewer(LYRViewer* viewer, LYRICamera*& camera);
HRESULT LYRCreateCameraFromViewpoint(LYRViewpoint* viewpoint, LYRICamera*& camera);
HRESULT LYRCreateDefaultCamera(LYRCameraType type, LYRICamera*& camera);
