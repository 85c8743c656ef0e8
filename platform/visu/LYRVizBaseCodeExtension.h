#pragma once

#include "LYRBase.h"

class LYRDialog;
class LYRDlgDialog;
class LYRViewer;

constexpr int LYRVisProtocolUIPanels = 1;

// A panel that an add-on supplies for a view command. The add-on extends one of the names "LYRFrmViewModePanel",
// "LYRMagnifierPanel", "LYRRotateVisuPanel" and "LYRVisuProfilerPanel" (LYR_DEFINE_EXTENSION), for which the frame calls GetExt.
class LYRVizBaseCodeExtension : public LYRBaseUnknown {
 public:
  // protocolId is LYRVisProtocolUIPanels. Null: no add-on supplies that panel.
  static LYRHandle<LYRVizBaseCodeExtension> GetExt(const char* name, int protocolId);
  // Called when the user opens the panel: makes it, and the frame shows it. parent null: make it a child of the viewer's window.
  // Answer null: nothing opens.
  virtual LYRDlgDialog* BuildPanel(LYRDialog* parent, LYRViewer* viewer) = 0;
  virtual LYRViewer* GetPanelViewer() = 0;  // the magnifier's own viewer; null for the others
};
LYR_INTERFACE(LYRVizBaseCodeExtension)
