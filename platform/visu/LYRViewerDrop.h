#pragma once

#include "LYRBase.h"

class LYRDlgDragNotification;
class LYRVizViewer;

// Hands what is dragged over a viewer to the drop target of its LYRFrmEditor.
struct LYRViewerDrop {
  static bool Handle(LYRVizViewer& viz, LYRDlgDragNotification& drag);  // false: there is no target
  static bool CanDragSelection(const LYRVizViewer& viz);                // the drop target decides; false without one
  static void DragSelection(LYRVizViewer& viz);                         // returns when the drag is over
};
