#pragma once

#include "LYRBase.h"

class LYRDialog;
class LYRDlgDialog;
class LYRViewer;

constexpr int LYRVisProtocolUIPanels = 1;

// A panel that an add-on supplies: an extension of the late type `name`. The frame asks for "LYRFrmViewModePanel",
// "LYRMagnifierPanel", "LYRRotateVisuPanel" and "LYRVisuProfilerPanel".
class LYRVizBaseCodeExtension : public LYRBaseUnknown {
 public:
  // Empty when there is none: the command then does nothing.
  static LYRHandle<LYRVizBaseCodeExtension> GetExt(const char* name, int protocolId);
  virtual LYRDlgDialog* BuildPanel(LYRDialog* parent, LYRViewer* viewer) = 0;  // parent null: the viewer's window
  virtual LYRViewer* GetPanelViewer() = 0;                                     // the magnifier's own viewer; null for the others
};
LYR_INTERFACE(LYRVizBaseCodeExtension)
