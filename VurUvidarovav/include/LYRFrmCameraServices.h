#pragma once

#include "LYRFrmCamera.h"

class LYRViewer;
class LYRViewpoint;

// Whether a viewer moves to a new view. It jumps where the user or a record wants that.
bool LYRFrmMovesToViews(const LYRViewer& viewer);
constexpr int kLYRFrmAnimationTime = 800;  // of the way there, in milliseconds

// From a viewer to a camera and back.
LYRICamera_var CreateCameraFromViewer(LYRViewer* viewer);           // of what it shows now; empty: no viewer
LYRICamera_var CreateCameraFromViewpoint(LYRViewpoint& viewpoint);  //
LYRICamera_var CreateDefaultCamera(LYRCameraType type);             // named "camera"
void ApplyCameraToViewer(LYRViewer* viewer, LYRICamera* camera);    // animated, unless the user or a record wants none
// reframe: on what it shows, if the camera asks.
void ApplyCameraToViewpoint(LYRViewpoint& viewpoint, LYRICamera* camera, int reframe);

// The views that every viewer offers: seven in 3D, in the axes that the settings choose; five parts of the picture in 2D.
LYRFrmCameraList CreateStandardCameraList(LYRViewer* viewer);
LYRFrmCameraList CreateStandardCameraList3DViewer(int worldOrientation);     // an LYRVisWorldOrientation
LYRFrmCameraList CreateStandardCameraListFromSetting(int worldOrientation);  // in absolute axes
LYRFrmCameraList CreateStandardCameraList2DViewer();
LYRFrmCameraList CreateStandardCameraListGraphViewer();
LYRUnicodeString LYRFrmGetStandardViewName(const LYRString& headerId);  // "FrontView": how its camera is called; "" for others
// 1: there is one of that name. Target, distance and projection stay.
int ApplyStandardCamera(LYRViewer* viewer, const LYRUnicodeString& cameraName);

// The same for libraries that expect codes. E_FAIL: something is null, or there is no camera. Cameras come with one reference.
HRESULT LYRApplyCameraToViewer(LYRViewer* viewer, LYRICamera* camera);
HRESULT LYRApplyCameraToViewpoint(LYRViewpoint* viewpoint, LYRICamera* camera, unsigned char reframe);
HRESULT LYRCreateCameraFromViewer(LYRViewer* viewer, LYRICamera*& camera);
HRESULT LYRCreateCameraFromViewpoint(LYRViewpoint* viewpoint, LYRICamera*& camera);
HRESULT LYRCreateDefaultCamera(LYRCameraType type, LYRICamera*& camera);
