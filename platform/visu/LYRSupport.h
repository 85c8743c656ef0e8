#pragma once

#include "LYRBase.h"
#include "LYRMath.h"

class LYRViewer;

struct LYRClippingPlane {  // keeps the side of the normal
  LYRMathPointf point;
  LYRMathDirectionf normal;
};

class LYRSupport : public LYRBaseUnknown {  // how a viewer paints: LYRViewer::GetSupport
  LYR_CLASS(LYRSupport)
 public:
  LYRViewer* GetViewer() const;                        // null once it has gone
  int IsEnvironmentActivated(const char* name) const;  // "DefaultLights" 1, "PushEnv" 0, any other name 0
  void SetBackground3DViewMode(int on);                // 1: representations in the 3D background are painted pale
  void SetJitteringSampleCount(int samples);           // 2 and more: smooth lines
  void SetAAOnSSAO(int on);                            // has no effect
  void CopyShadows(const LYRSupport& from);            // does nothing: no shadows are painted
  int GetClippingPlaneCount() const;                   // always 0
  const LYRClippingPlane* GetClippingPlanes() const;

 private:
  friend struct LYRViewerInside;
  friend struct LYRVisInfiniteEnvironment;
  friend struct LYRVisRenderingQualityManager;
  explicit LYRSupport(LYRViewer* viewer);

  LYRWeak<LYRViewer> _viewer;
  LYRString _ambience, _style;  // empty: none
  bool _paleBackground = false, _smoothLines = false, _aaOnSSAO = false;
};
