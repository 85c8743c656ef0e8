/*
 * Keeps the painting switches of one viewer and holds that viewer weakly, so a setter called after
 * the viewer has gone still stores its flag and merely asks for no repaint.
 */
#include "LYRSupport.h"

#include <cstring>

#include "LYRViewer.h"

LYR_DEFINE_CLASS(LYRSupport, LYRBaseUnknown)

LYRSupport::LYRSupport(LYRViewer* viewer) : _viewer(viewer) {}

LYRViewer* LYRSupport::GetViewer() const { return _viewer.Get(); }

// The null test comes first because strcmp must not get a null pointer.
int LYRSupport::IsEnvironmentActivated(const char* name) const { return name && std::strcmp(name, "DefaultLights") == 0; }

void LYRSupport::SetBackground3DViewMode(int on) {
  _paleBackground = on != 0;
  if (LYRViewer* viewer = GetViewer()) viewer->Draw();
}

void LYRSupport::SetJitteringSampleCount(int samples) {
  _smoothLines = samples >= 2;
  if (LYRViewer* viewer = GetViewer()) viewer->Draw();
}

void LYRSupport::SetAAOnSSAO(int on) { _aaOnSSAO = on != 0; }

void LYRSupport::CopyShadows(const LYRSupport&) {}

int LYRSupport::GetClippingPlaneCount() const { return 0; }

const LYRClippingPlane* LYRSupport::GetClippingPlanes() const { return nullptr; }
