// The magnifier: a panel that shows what lies under the pointer in a part's window, three times as large.
#include <algorithm>
#include <cmath>

#include "LYR3DViewer.h"
#include "LYR3DViewpoint.h"
#include "LYRDlgDialog.h"
#include "LYRPartWindow.h"
#include "LYRVisManager.h"
#include "LYRVizBaseCodeExtension.h"
#include "LYRVizViewer.h"

namespace {

// Builds a panel with a second viewer on the same part and keeps it aimed at the pointer.
// BuildPanel attaches the part's path to the inner viewer and subscribes to pointer moves and
// updates of the outer one. Each of these runs Follow, which copies view mode and background and
// lets Aim derive the enlarged viewpoint. Both viewers are held weakly, so Follow does nothing
// once either is gone.
class PartMagnifier : public LYRVizBaseCodeExtension {
  LYR_CLASS(PartMagnifier)
 public:
  LYRDlgDialog* BuildPanel(LYRDialog* parentOrNull, LYRViewer* viewer) override {
    const auto* window = viewer ? LYRSysDynamicCast<LYRPartWindow>(viewer->GetFatherWindow()) : nullptr;
    if (!window || !viewer->GetMain3DViewpoint()) return nullptr;
    auto* panel = new LYRDlgDialog(parentOrNull ? parentOrNull : viewer->GetFatherWindow(), "Magnifier");
    auto* inside = new LYR3DViewer(panel, "MagnifierViewer", 0, kSize, kSize);
    panel->Attach4Sides(inside);
    inside->SetReferenceAxis(0);
    LYRVisManager::GetVisManager()->AttachTo(window->GetPath(), inside->GetMain3DViewpoint(), {IID_LYRI3DGeoVisu}, panel);
    _viewer = viewer;
    _inside = inside;
    Follow();
    for (const LYRCallbackEvent event : {LYRVizViewer::VIEWER_POINTER_MOVED(), LYRVizViewer::VIEWER_UPDATE()})
      AddCallback(this, viewer->GetVizViewer(), event, &PartMagnifier::ViewerCB);
    return panel;
  }
  LYRViewer* GetPanelViewer() override { return _inside.Get(); }

 private:
  static constexpr int kSize = 260;
  static constexpr double kTimes = 3;

  void ViewerCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Follow(); }

  void Follow() {
    LYRViewer* viewer = _viewer.Get();
    LYRViewer* inside = _inside.Get();
    if (!viewer || !inside) return;
    // Set only when it differs, so that a mere pointer move does not set the mode again.
    if (const int mode = viewer->ViewMode(-1); mode != inside->ViewMode(-1)) {
      inside->SetViewMode(-1, 0);
      inside->SetViewMode(mode, 1);
    }
    float red, green, blue;
    viewer->GetBackgroundColor(red, green, blue);
    inside->SetBackgroundColor(red, green, blue);
    Aim(*viewer, *inside->GetMain3DViewpoint());
  }

  static void Aim(LYRViewer& viewer, LYR3DViewpoint& enlarged) {
    const LYR3DViewpoint& main = *viewer.GetMain3DViewpoint();
    float width, height;
    int x, y;
    viewer.GetGraphicSize(width, height);
    viewer.GetMousePosition(x, y);
    const LYRMathPointf point = main.GetPointUnderPixel(float(x), float(y));
    // Starts from a copy, so whatever is not set below stays as in the main view. In the second
    // branch origin and target shift by the same distance, which keeps the sight direction.
    LYR3DViewpoint aimed = main;
    if (main.GetProjectionType() == 1)
      aimed.SetTarget(point);  // the eye stays where it is
    else
      aimed.SetOrigin(main.GetOrigin() + point - main.GetTarget());
    // The part of the window's shorter side that the panel shows. For 1040 by 780 pixels it is 260
    // / 780 / 3, or 1/9. The lower limit of 1 prevents a division by zero in an empty window.
    const double share = kSize / std::max(std::min(width, height), 1.f) / kTimes;
    // The visible extent grows with the tangent, not with the angle. An angle of 30 degrees and a
    // share of 1/9 give about 3.67 degrees, not 3.33.
    const double tangent = std::tan(main.GetAngle() * LYRDegreeToRadian) * share;
    aimed.SetAngle(float(std::atan(tangent) * LYRRadianToDegree));
    enlarged = aimed;
  }

  LYRWeak<LYRViewer> _viewer, _inside;
};
LYR_DEFINE_EXTENSION(PartMagnifier, LYRBaseUnknown, "LYRMagnifierPanel")
LYR_ADAPTER(LYRVizBaseCodeExtension, PartMagnifier)

}  // namespace
