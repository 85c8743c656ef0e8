#pragma once

#include "LYRBase.h"

class LYRDialog;
class LYRDlgDialog;
class LYRViewer;

constexpr int LYRVisProtocolUIPanels = 1;

// An add-on derives from this class to supply the panel of a view command. The add-on extends one of the names
// "LYRFrmViewModePanel", "LYRMagnifierPanel", "LYRRotateVisuPanel" and "LYRVisuProfilerPanel" (LYR_DEFINE_EXTENSION),
// and has an LYR_ADAPTER for LYRVizBaseCodeExtension.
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
