// Boxes that change the view of the current document.
#include <algorithm>
#include <cmath>

#include "LYR3DViewpoint.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeader.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgEditor.h"
#include "LYRDlgPlainControls.h"
#include "LYRViewer.h"

namespace {

// Gives the boxes below their texts, their way of closing and the viewpoint. The viewpoint is
// asked for at each use and not kept, since another viewer may become current while a box is open.
class ViewBox : public LYRDlgDialog {  // texts: catalog "LYRViewBoxes"
 protected:
  explicit ViewBox(const LYRString& name) : LYRDlgDialog(LYRApplicationFrame::GetFrame()->GetMainWindow(), name, LYRDlgClose) {
    for (LYRNotification* end : {GetDiaCLOSENotification(), GetDiaCANCELNotification(), GetWindCloseNotification()})
      AddAnalyseNotificationCB(this, end, &ViewBox::OnClose);
  }
  // Level 0 is the catalog of these boxes. Higher levels go on to the base class, whose count
  // starts one later: level 1 here is its level 0.
  const char* GetResourceFilename(int level) override {
    return level <= 0 ? "LYRViewBoxes" : LYRDlgDialog::GetResourceFilename(level - 1);
  }
  // Null without a viewer; callers have to test it.
  static LYR3DViewpoint* GetViewpoint() {
    LYRViewer* viewer = LYRViewer::GetCurrentViewer();
    return viewer ? viewer->GetMain3DViewpoint() : nullptr;
  }

 private:
  // Delayed, because the notification being handled comes from this box itself.
  void OnClose(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }
};

// The wider the angle, the nearer the eye: what one looks at keeps its size.
class LYRFsCmdViewAngleManip : public ViewBox {
  LYR_CLASS(LYRFsCmdViewAngleManip)
 public:
  LYRFsCmdViewAngleManip() : ViewBox("ViewAngleBox") {
    SetDefaultOrientation(LYRDlgBesideEachOther);
    new LYRDlgLabel(this, "AngleLabel");
    _angle = new LYRDlgEditor(this, "Angle");
    // The viewpoint holds half the angle, while the box shows the whole, rounded to a tenth: 15.26
    // gives 305.2, rounded 305, shown as 30.5. Without a viewpoint the field is left as it is.
    if (const LYR3DViewpoint* viewpoint = GetViewpoint()) _angle->SetFloatValue(std::round(20 * viewpoint->GetAngle()) / 10);
    AddAnalyseNotificationCB(_angle, LYRDlgEditor::GetEditModifyExtNotification(), &LYRFsCmdViewAngleManip::OnAngle);
    SetVisibility(LYRDlgShown);
  }

 private:
  void OnAngle(LYRCommand*, LYRNotification*, void*) {
    // Half of these, 0.5 to 60 degrees, keeps the tangent below positive and finite. A number
    // outside, as may stand there while the user types, is ignored and not corrected.
    constexpr double kNarrowest = 1, kWidest = 120;  // from border to border
    const double angle = _angle->GetFloatValue();
    LYR3DViewpoint* viewpoint = GetViewpoint();
    if (!viewpoint || angle < kNarrowest || angle > kWidest) return;
    const auto tangent = [](double degrees) { return std::tan(degrees * M_PI / 180); };
    const LYRMathPointf target = viewpoint->GetTarget();
    // What is seen at the target is as wide as distance times tangent of the half angle, so that
    // product has to stay the same. From a half angle of 15 at distance 100 to a whole angle of
    // 60: 100 * 0.268 / 0.577, about 46.4. The old angle and target must be read before the
    // setters below replace them.
    const float distance = float(viewpoint->GetFocusDistance() * tangent(viewpoint->GetAngle()) / tangent(angle / 2));
    // The eye goes back from the target along the line of sight, so the direction of the view does
    // not change.
    viewpoint->SetOrigin(target - viewpoint->GetSightDirection() * distance);
    viewpoint->SetFocus(distance);
    viewpoint->SetAngle(float(angle / 2));
    LYRViewer::GetCurrentViewer()->Draw();
  }

  LYRDlgEditor* _angle;
};
// ViewBox has no LYR_CLASS of its own, so LYRDlgDialog is named as the parent.
LYR_DEFINE_CLASS(LYRFsCmdViewAngleManip, LYRDlgDialog)
LYR_BOX_CREATOR(LYRFsCmdViewAngleManip)

// Buttons for the standard views, placed like the sides of an unfolded cube.
class LYRCafCmdViewSelector : public ViewBox {
  LYR_CLASS(LYRCafCmdViewSelector)
 public:
  LYRCafCmdViewSelector() : ViewBox("ViewSelectorBox") {
    // The name of a view serves as the ID of its header and as the name of its button. Row 1 holds
    // the four sides around the cube, with top and bottom above and below the front; IsoView fills
    // a free corner.
    constexpr struct {
      const char* view;
      int row, column;
    } kSides[] = {{"TopView", 0, 1},  {"LeftView", 1, 0},   {"FrontView", 1, 1}, {"RightView", 1, 2},
                  {"BackView", 1, 3}, {"BottomView", 2, 1}, {"IsoView", 2, 3}};
    for (const auto& side : kSides) {
      LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(side.view, 1);
      // A view without a header leaves its cell empty.
      if (!header) continue;
      auto* button = new LYRDlgPushButton(this, side.view);
      button->SetTitle(header->GetTitle());
      button->SetGridConstraints(side.row, side.column, 1, 1, 0);
      AddAnalyseNotificationCB(button, LYRDlgPushButton::GetPushBActivateNotification(), &LYRCafCmdViewSelector::OnSide);
    }
    SetVisibility(LYRDlgShown);
  }

 private:
  // One handler for all buttons: the button's name says which header to start. It is looked up
  // anew, and if it is gone the click does nothing.
  void OnSide(LYRCommand* button, LYRNotification*, void*) {
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(button->GetName(), 1)) header->StartCommand();
  }
};
LYR_DEFINE_CLASS(LYRCafCmdViewSelector, LYRDlgDialog)
LYR_BOX_CREATOR(LYRCafCmdViewSelector)

}  // namespace
