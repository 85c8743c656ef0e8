// The panel in which the user puts a view mode of his own together.
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRRenderingStyle.h"
#include "LYRViewer.h"
#include "LYRVizBaseCodeExtension.h"
#include "LYRVizViewer.h"

namespace {

// Bits of a view mode (LYRViewer). The panel has a check box for each of the first four; GetParts puts the others down to these.
constexpr int kFaces = 0x1, kEdges = 0x2, kHiddenEdges = 0x40, kNoSmoothEdges = 0x2000;
constexpr int kMaterial = 0x8, kVisibleEdges = 0x10, kDashedEdges = 0x20;

// Drops the bits that the panel does not know. Mode 0x28, material with dashed edges, has none of
// the first four bits: kMaterial gives 0x1, kDashedEdges gives 0x42, and the result is 0x43.
int GetParts(int mode) {
  int parts = mode & (kFaces | kEdges | kHiddenEdges | kNoSmoothEdges);
  if (mode & kMaterial) parts |= kFaces;
  if (mode & kVisibleEdges) parts |= kEdges;
  if (mode & kDashedEdges) parts |= kEdges | kHiddenEdges;
  return parts;
}

// The mode of the viewer is what counts, and the check boxes only mirror it. A click turns them
// into a mode and sets it; Show then reads the viewer again, as it does when the mode changes
// elsewhere.
class ViewModePanel : public LYRDlgDialog {
  LYR_CLASS(ViewModePanel)
 public:
  ViewModePanel(LYRDialog* parent, LYRViewer* viewer) : LYRDlgDialog(parent, "ViewModePanel", LYRDlgClose), _viewer(viewer) {
    AddResourcePath("LYRViewModePanel", "ViewModePanel");
    for (Part& part : _parts) {
      part.button = new LYRDlgCheckButton(this, part.name);
      AddAnalyseNotificationCB(part.button, LYRDlgCheckButton::GetChkBModifyNotification(), &ViewModePanel::ClickedCB);
    }
    AddAnalyseNotificationCB(this, GetDiaCLOSENotification(), &ViewModePanel::CloseCB);
    AddAnalyseNotificationCB(this, GetWindCloseNotification(), &ViewModePanel::CloseCB);
    AddCallback(this, viewer->GetVizViewer(), LYRVizViewer::VIEWER_VIEWMODE_CHANGED(), &ViewModePanel::ModeChangedCB);
    // Needs the buttons made above, since Show goes through all parts.
    Show();
  }
  LYRViewer* GetViewer() const { return _viewer.Get(); }

 private:
  struct Part {
    const char* name;
    int bit;
    LYRDlgCheckButton* button = nullptr;
  };

  void Show() {
    // Once the viewer is gone nothing counts as shown, so all boxes are off and insensitive.
    const int shown = _viewer ? GetParts(_viewer.Get()->ViewMode(-1)) : 0;
    for (const Part& part : _parts) {
      part.button->SetState(shown & part.bit ? LYRDlgCheckOn : LYRDlgCheckOff);
      // Without faces and edges nothing would show; without edges there is nothing to say about them.
      const int others = part.bit == kFaces ? kEdges : part.bit == kEdges ? kFaces : kEdges;
      // With faces alone, Faces is insensitive and cannot be switched off, Edges is sensitive, and
      // the two boxes that refine edges are insensitive.
      part.button->SetSensitivity(shown & others ? LYRDlgSensitive : LYRDlgInsensitive);
    }
  }
  void ModeChangedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Show(); }

  void ClickedCB(LYRCommand*, LYRNotification*, void*) {
    int mode = 0;
    for (const Part& part : _parts)
      if (part.button->GetState() == LYRDlgCheckOn) mode |= part.bit;
    // Switching Edges off takes its refinements along: from 0x43 the boxes leave 0x41, and this
    // makes it 0x1.
    if (!(mode & kEdges)) mode &= ~(kHiddenEdges | kNoSmoothEdges);
    // An empty mode is not set; Show puts the clicked box back to what the viewer has.
    if (!_viewer || !mode) return Show();
    // The mode is made of the four boxes only, so a viewer that had kMaterial goes on with kFaces.
    LYRFrmSetViewMode(*_viewer.Get(), mode);
    WriteViewModeToSettings(mode);
    Show();
  }
  // Delayed, because this runs inside a notification of the panel that is to go.
  void CloseCB(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  // Weak, as the viewer can go while the panel is open.
  LYRWeak<LYRViewer> _viewer;
  Part _parts[4] = {{"Faces", kFaces}, {"Edges", kEdges}, {"HiddenEdges", kHiddenEdges}, {"NoSmoothEdges", kNoSmoothEdges}};
};
LYR_DEFINE_CLASS(ViewModePanel, LYRDlgDialog)

class ViewModePanelMaker : public LYRVizBaseCodeExtension {
  LYR_CLASS(ViewModePanelMaker)
 public:
  LYRDlgDialog* BuildPanel(LYRDialog* parentOrNull, LYRViewer* viewer) override {
    // Weak, so it becomes empty when the panel is destroyed, and the next call makes a new one.
    static LYRWeak<ViewModePanel> open;
    if (open && open.Get()->GetViewer() == viewer) return open.Get();
    // There is one panel at a time: a request for another viewer closes the panel of the former
    // one.
    if (open) open.Get()->RequestDelayedDestruction();
    auto* panel = new ViewModePanel(parentOrNull ? parentOrNull : viewer->GetFatherWindow(), viewer);
    open = panel;
    return panel;
  }
  LYRViewer* GetPanelViewer() override { return nullptr; }
};
LYR_DEFINE_EXTENSION(ViewModePanelMaker, LYRBaseUnknown, "LYRFrmViewModePanel")
LYR_ADAPTER(LYRVizBaseCodeExtension, ViewModePanelMaker)

}  // namespace
