// Turns the view straight to the face that the user picks, its sides along those of the window.
#include "LYR3DViewer.h"
#include "LYR3DViewpoint.h"
#include "LYRCatalogs.h"
#include "LYRCommand.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmEditor.h"
#include "LYRPicked.h"

namespace {

// Waits for a click on a face and swings the view round to look at it squarely. While the pointer
// moves, the command preselects what lies below; a click hands the corners of the face to LookAt,
// which builds the new viewpoint from GetNormal and GetUp. The viewer then moves there by
// animation and the command ends. The editor is held weakly, so the prompt and the preselection
// are skipped once it is gone.
typedef std::vector<LYRMathPoint> Corners;

LYRMathDirection GetNormal(const Corners& face) {
  LYRMathVector normal;
  // Adds up the triangles that fan out from the first corner. In a face with a notch, triangles
  // that turn the other way subtract, so the sum still points along the normal.
  for (size_t i = 2; i < face.size(); ++i) normal = normal + Cross(face[i - 1] - face[0], face[i] - face[0]);
  return Normalized(normal);
}

// The side of the face that points up most.
LYRMathDirection GetUp(const Corners& face, const LYRMathDirection& formerUp) {
  LYRMathDirection up = formerUp;
  // Starting at 0 admits only directions that point up at least a little. If no side does, the
  // former up direction stays.
  double best = 0;
  for (size_t i = 0; i < face.size(); ++i) {
    const LYRMathDirection side = Normalized(face[(i + 1) % face.size()] - face[i]);
    // Tries each side both ways, as the order of the corners may run down it.
    for (const LYRMathDirection& direction : {side, -side}) {
      if (Dot(direction, formerUp) <= best) continue;
      best = Dot(direction, formerUp);
      up = direction;
    }
  }
  return up;
}

LYR3DViewpoint LookAt(const Corners& face, const LYR3DViewpoint& from) {
  LYRMathDirection sight = GetNormal(face);
  // The sign of the normal depends on the order of the corners, so it is turned to agree with the
  // present sight direction.
  if (Dot(sight, LYRMathDirection(from.GetSightDirection())) < 0) sight = -sight;  // from the side that shows
  LYRMathPoint middle;
  for (const LYRMathPoint& corner : face) middle = middle + corner / double(face.size());
  LYR3DViewpoint to = from;
  to.SetSightDirection(LYRMathDirectionf(sight));
  to.SetUpDirection(LYRMathDirectionf(GetUp(face, LYRMathDirection(from.GetUpDirection()))));
  // Steps back from the middle by the former focus distance, so the eye is as far from the face as
  // it was from its former target.
  to.SetOrigin(LYRMathPointf(middle) - to.GetSightDirection() * from.GetFocusDistance());
  return to;
}

class LYRNormalViewCmd : public LYRCommand {
  LYR_CLASS(LYRNormalViewCmd)
 public:
  LYRNormalViewCmd() : LYRCommand(nullptr, ClassName(), LYRCommandExclusive), _editor(LYRFrmEditor::GetCurrentEditor()) {}

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    ShowPrompt(LYRMsgCatalog::BuildMessage("BoxWorkshop", "NormalView.Prompt"));
    return 0;
  }
  LYRStatusChangeRC Desactivate(LYRCommand*, LYRNotification*) override {
    Preselect(nullptr);
    ShowPrompt("");
    return 0;
  }
  // Clears the preselection here too, so that none stays behind when the command ends.
  int LogicalDeath() override {
    Preselect(nullptr);
    return LYRCommand::LogicalDeath();
  }

  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override {
    if (!LYRSysDynamicCast<LYRSelectionNotification>(n)) return 0;
    const LYRPicked picked(from, n);
    auto* viewer = LYRSysDynamicCast<LYR3DViewer>(from);
    // Beside the objects the path is null, which just empties the preselection.
    if (LYRSysDynamicCast<LYRPreactivate>(n)) Preselect(picked.path.Get());
    if (LYRSysDynamicCast<LYRActivate>(n) && viewer && picked.event) Pick(*viewer, *picked.event.Get());
    return 1;
  }

 private:
  void Pick(LYR3DViewer& viewer, const LYRMouseEvent& event) {
    int x = 0, y = 0;
    event.GetPosition(x, y);
    const Corners face = viewer.GetFaceUnder(x, y);
    if (face.empty()) return;  // beside the objects: the user tries again
    RequestDelayedDestruction();
    viewer.AnimateViewpoint(LookAt(face, *viewer.GetMain3DViewpoint()), kLYRFrmAnimationTime);
  }

  void Preselect(LYRPathElement* pathOrNull) {
    LYRPSO* preselected = _editor ? _editor.Get()->GetPSO() : nullptr;
    if (!preselected) return;
    preselected->Empty();
    if (pathOrNull) preselected->AddElement(pathOrNull);
  }

  void ShowPrompt(const LYRUnicodeString& text) {
    if (!_editor) return;
    _editor.Get()->SetPrompt(text);
    // Displayed only for the current editor; otherwise the text would appear while the user works
    // in another one.
    if (_editor.Get() == LYRFrmEditor::GetCurrentEditor()) _editor.Get()->DisplayPrompt();
  }

  const LYRWeak<LYRFrmEditor> _editor;
};
LYR_DEFINE_CLASS(LYRNormalViewCmd, LYRCommand)
LYR_CREATOR(LYRNormalViewCmd)

}  // namespace
