#pragma once

#include "LYRBase.h"

class LYRDialog;
class LYRDlgDialog;
class LYRViewer;

constexpr int LYRVisProtocolUIPanels = 1;

// An add-on derives a class from this one to supply the panel of a view command. The class needs an LYR_ADAPTER for
// LYRVizBaseCodeExtension, and LYR_DEFINE_EXTENSION with the name of the panel: "LYRFrmViewModePanel", "LYRMagnifierPanel",
// "LYRRotateVisuPanel" or "LYRVisuProfilerPanel".
class LYRVizBaseCodeExtension : public LYRBaseUnknown {
 public:
  // protocolId is LYRVisProtocolUIPanels. Null: no add-on supplies that panel.
  static LYRHandle<LYRVizBaseCodeExtension> GetExt(const char* name, int protocolId);
  // Makes the panel when the user opens it, or answers null to open none; the frame shows it. parent null: make it a child of the
  // viewer's window. The frame destroys the magnifier's panel. Any other panel must destroy itself when the user closes it.
  // After this call, the frame releases this LYRVizBaseCodeExtension; it keeps only the magnifier's.
  virtual LYRDlgDialog* BuildPanel(LYRDialog* parent, LYRViewer* viewer) = 0;
  virtual LYRViewer* GetPanelViewer() = 0;  // the magnifier's own viewer; null for the others
};
LYR_INTERFACE(LYRVizBaseCodeExtension)
