/*
 * Edits the projection, origin, target and size of the named 3D view that is currently selected.
 * SetVisibility takes the camera, StartEditing keeps a copy of it in _before, and ShowCamera fills
 * the fields. Typing only checks the input; OK and Apply write it to the camera through
 * ChangeCamera, and Cancel copies _before back. _camera is null when no view is being edited, and
 * the callbacks rely on that. Events from windows and cameras close the panel or refresh it.
 */
#include "LYRFrmCameraPropertiesPanel.h"

#include <cmath>

#include "LYRCatalogs.h"
#include "LYRDlgCombo.h"
#include "LYRDlgEditor.h"
#include "LYRDlgPlainControls.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmEditor.h"
#include "LYRFrmViewManager.h"
#include "LYRFrmWindow.h"
#include "LYRVisualizationRepository.h"

LYR_DEFINE_CLASS(LYRFrmCameraPropertiesPanel, LYRDlgDialog)

namespace {

constexpr char kCatalog[] = "LYRFrmCameraProperties";

LYRUnicodeString Text(const char* key, const char* otherwise) {
  return LYRMsgCatalog::BuildMessage(kCatalog, key, nullptr, 0, otherwise);
}

LYRFrmViewManager* NamedViews() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  return layout ? layout->GetViewManager() : nullptr;
}

// Switches viewpoint animation off for the lifetime of the object and puts the former mode back on
// every way out of the scope.
class WithoutAnimation {
 public:
  WithoutAnimation() : _mode(LYRGetViewpointAnimationMode()) { LYRSetViewpointAnimationMode(0); }
  ~WithoutAnimation() { LYRSetViewpointAnimationMode(_mode); }

 private:
  const int _mode;
};

}  // namespace

// Building

LYRFrmCameraPropertiesPanel::LYRFrmCameraPropertiesPanel()
    : LYRDlgDialog(LYRFrmLayout::applicationWindow, "CameraPropertiesPanel", LYRDlgOK | LYRDlgApply | LYRDlgCancel) {
  MakeFields();
  SetCancelTitle(Text("CancelButton.Title", "Cancel"));
  Subscribe();
}

void LYRFrmCameraPropertiesPanel::MakeFields() {
  AddLabel("nameLabel", 0);
  _name = new LYRDlgEditor(this, "nameEdit");
  _name->SetSensitivity(LYRDlgInsensitive);  // it is changed in the list of views
  _name->SetVisibleTextWidth(12);
  _name->SetGridConstraints(0, 1, 3, 1, 0);
  AddLabel("typeLabel", 1);
  _type = new LYRDlgCombo(this, "typeCombo");
  // The order of the two lines matters: ShowCamera and GetChosenType take index 0 as conic and 1
  // as cylindric.
  _type->SetLine(Text("ConicView", "Conic"));
  _type->SetLine(Text("CylindricView", "Cylindric"));
  _type->SetGridConstraints(1, 1, 3, 1, 0);
  AddAnalyseNotificationCB(_type, _type->GetComboSelectNotification(), &LYRFrmCameraPropertiesPanel::TypeCB);
  AddLabel("originLabel", 2);
  AddLabel("targetLabel", 3);
  AddLabel("angleLabel", 4);
  AddLabel("zoomLabel", 5);
  // Row i belongs to Value(i), so the rows have to keep the order of that enumeration.
  constexpr struct {
    const char* name;
    int row, column;
  } kFields[ValueCount] = {{"oXEdit", 2, 1}, {"oYEdit", 2, 2}, {"oZEdit", 2, 3},    {"tXEdit", 3, 1},
                           {"tYEdit", 3, 2}, {"tZEdit", 3, 3}, {"angleEdit", 4, 1}, {"zoomEdit", 5, 1}};
  for (int i = 0; i < ValueCount; ++i) AddValue(Value(i), kFields[i].name, kFields[i].row, kFields[i].column);
  for (int column = 1; column <= 3; ++column) SetGridColumnResizable(column, 1);
}

void LYRFrmCameraPropertiesPanel::AddLabel(const char* name, int row) {
  (new LYRDlgLabel(this, name))->SetGridConstraints(row, 0, 1, 1, LYRDlgNaturalSize);
}

void LYRFrmCameraPropertiesPanel::AddValue(Value value, const char* name, int row, int column) {
  _values[value] = new LYRDlgEditor(this, name);
  _values[value]->SetVisibleTextWidth(11);
  _values[value]->SetGridConstraints(row, column, 1, 1, 0);
  AddAnalyseNotificationCB(_values[value], LYRDlgEditor::GetEditModifyExtNotification(), &LYRFrmCameraPropertiesPanel::TypedCB);
}

void LYRFrmCameraPropertiesPanel::Subscribe() {
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRFrmCameraPropertiesPanel::OkCB);
  AddAnalyseNotificationCB(this, GetDiaAPPLYNotification(), &LYRFrmCameraPropertiesPanel::ApplyCB);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRFrmCameraPropertiesPanel::CancelCB);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRFrmCameraPropertiesPanel::HideCB);
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  for (const LYRCallbackEvent event : {LYRFrmWindow::VIEWER_ACTIVATED(), LYRFrmEditor::UIACTIVEOBJECT_CHANGED()}) {
    AddCallback(this, layout, event, &LYRFrmCameraPropertiesPanel::WindowCB);
  }
  for (const LYRCallbackEvent event :
       {LYRFrmCameraEvents::CAMERA_SELECTED(), LYRFrmCameraEvents::CAMERA_ACTIVATED(), LYRFrmCameraEvents::CAMERA_MODIFIED(),
        LYRFrmCameraEvents::CAMERA_RENAMED(), LYRFrmCameraEvents::CAMERA_DELETED()}) {
    AddCallback(this, layout, event, &LYRFrmCameraPropertiesPanel::CameraCB);
  }
}

const char* LYRFrmCameraPropertiesPanel::GetResourceFilename(int level) {
  // The base class counts its own levels from 0, so level 1 here is level 0 there.
  return level <= 0 ? kCatalog : LYRDlgDialog::GetResourceFilename(level - 1);
}

void LYRFrmCameraPropertiesPanel::SetVisibility(int visibility) {
  // Showing works only if a suitable view is selected. Otherwise the call falls through and hides
  // the panel, which also lets go of the camera and its copy.
  if (visibility == LYRDlgShown && TakeCamera()) {
    StartEditing();
    return LYRDlgDialog::SetVisibility(LYRDlgShown);
  }
  _camera = _before = nullptr;
  LYRDlgDialog::SetVisibility(LYRDlgHidden);
}

// The camera

bool LYRFrmCameraPropertiesPanel::TakeCamera() {
  const LYRFrmViewManager* views = NamedViews();
  const LYRICamera_var selected = views ? views->GetCurrentCamera() : nullptr;
  // Without views, selected is null as well, so views is not dereferenced then. Standard views are
  // refused, and a camera that is not 3D leaves _camera null.
  _camera = selected && !views->IsStdCamera(selected.Get()) ? LYRI3DCamera_var(selected) : nullptr;
  return bool(_camera);
}

void LYRFrmCameraPropertiesPanel::StartEditing() {
  _before = CreateDefaultCamera(_camera->GetType());
  _before->CopyFrom(_camera.Get());
  ShowCamera();
}

void LYRFrmCameraPropertiesPanel::ShowCamera() {
  _name->SetText(_camera->GetName());
  _type->SetSelect(_camera->GetType() == LYRCameraCylindric);
  const LYRMathPoint origin = _camera->GetOrigin(), target = _camera->GetTarget();
  const double shown[] = {origin.x, origin.y, origin.z, target.x, target.y, target.z};
  // With 1000 between origin and target, coordinates smaller than 0.001 are shown as 0.
  const double nothing = Distance(origin, target) * 1e-6;  // what remains of a 0 in a viewpoint
  for (int i = OriginX; i <= TargetZ; ++i) ShowValue(Value(i), shown[i], nothing);
  ShowSize(*_camera.Get());
}

void LYRFrmCameraPropertiesPanel::ShowSize(LYRI3DCamera& camera) {
  ShowValue(Angle, camera.GetViewAngle());
  ShowValue(Zoom, camera.GetZoom());
  const bool parallel = camera.GetType() == LYRCameraCylindric;
  _values[Angle]->SetSensitivity(parallel ? LYRDlgInsensitive : LYRDlgSensitive);
  _values[Zoom]->SetSensitivity(parallel ? LYRDlgSensitive : LYRDlgInsensitive);
}

// Shows six digits. Viewpoints have one more, which holds only what rounding has left.
void LYRFrmCameraPropertiesPanel::ShowValue(Value value, double number, double nothing) {
  double rounded = 0;
  LYRUnicodeString::BuildFromNum(std::abs(number) < nothing ? 0 : number, "%.6g").ConvertToNum(rounded);
  _values[value]->SetFloatValue(rounded);
  // The exact number is kept beside the text that stands for it, so the text has to be fetched
  // after the field is set. For 123.456789 the number stays whole while the field gets 123.457.
  _shown[value] = {number, _values[value]->GetText()};
}

LYRCameraType LYRFrmCameraPropertiesPanel::GetChosenType() const {
  return _type->GetSelect() == 1 ? LYRCameraCylindric : LYRCameraConic;
}

bool LYRFrmCameraPropertiesPanel::ReadValues(Values& values) const {
  if (!_camera) return false;
  const Value size = GetChosenType() == LYRCameraCylindric ? Zoom : Angle;
  for (int i = 0; i < ValueCount; ++i) {
    const LYRDlgEditor& field = *_values[size_t(i)];
    double& value = values[size_t(i)];
    const bool isNumber = field.ReadFloatValue(value) && std::isfinite(value);
    // An untouched field yields the exact number and not the six digits shown, so Apply without
    // typing does not shift the view by rounding.
    if (field.GetText() == _shown[i].text) value = _shown[i].number;
    // The size that does not fit the chosen projection is insensitive and may hold no number; the
    // camera's own value is checked in its place below.
    if (!isNumber && (i < Angle || i == size)) return false;
  }
  return LYRIsUsableView({values[OriginX], values[OriginY], values[OriginZ]}, {values[TargetX], values[TargetY], values[TargetZ]},
                         _camera->GetZenith(), size == Angle ? values[Angle] : _camera->GetViewAngle(),
                         size == Zoom ? values[Zoom] : _camera->GetZoom());
}

void LYRFrmCameraPropertiesPanel::ChangeCamera() {
  Values values;
  if (!ReadValues(values)) return;
  // Announcing the change can lead to CameraCB and so to a reset of _camera; this handle goes on
  // naming the same camera.
  const LYRI3DCamera_var camera = _camera;
  // The type is set before the size because changing it computes a new angle or zoom, which the
  // typed one then replaces. The origin precedes the target, whose distance is measured from it.
  camera->SetType(GetChosenType());
  camera->SetOrigin({values[OriginX], values[OriginY], values[OriginZ]});
  camera->SetTarget({values[TargetX], values[TargetY], values[TargetZ]});
  if (camera->GetType() == LYRCameraConic) {
    camera->SetViewAngle(values[Angle]);
  } else {
    camera->SetZoom(values[Zoom]);
  }
  // With reframing left on, applying the camera would fit the view anew and override the position
  // just typed.
  if (const LYRIReframeCamera_var data = camera) data->SetReframe(0);
  LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_MODIFIED(), camera.Get());
}

// Buttons and fields

void LYRFrmCameraPropertiesPanel::OkCB(LYRCommand*, LYRNotification*, void*) {
  // Unlike Apply, this does not apply the camera to the window. If the input is unusable, the
  // camera stays unchanged and the panel still closes.
  ChangeCamera();
  SetVisibility(LYRDlgHidden);
}

void LYRFrmCameraPropertiesPanel::ApplyCB(LYRCommand*, LYRNotification*, void*) {
  // The object needs a name: a temporary would bring animation back before the camera is applied.
  const WithoutAnimation atOnce;
  ChangeCamera();
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  // _camera is tested again because the announcement in ChangeCamera can have closed the panel.
  if (window && _camera) ApplyCameraToViewer(window->GetViewer(), _camera.Get());
}

void LYRFrmCameraPropertiesPanel::CancelCB(LYRCommand*, LYRNotification*, void*) {
  if (const LYRI3DCamera_var camera = _camera) {
    // CopyFrom copies the name too, so without this line Cancel would undo a renaming.
    _before->SetName(camera->GetName());  // the name is changed elsewhere
    camera->CopyFrom(_before.Get());
    LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_MODIFIED(), camera.Get());
  }
  SetVisibility(LYRDlgHidden);
}

void LYRFrmCameraPropertiesPanel::HideCB(LYRCommand*, LYRNotification*, void*) { SetVisibility(LYRDlgHidden); }

// Shows the angle and zoom that the chosen projection would have. The camera itself is changed by OK and Apply.
void LYRFrmCameraPropertiesPanel::TypeCB(LYRCommand*, LYRNotification*, void*) {
  if (!_camera) return;
  // SetType converts the angle or zoom in place, so it is tried on a copy. With a focus of 100, 45
  // degrees become a zoom of 0.01.
  const LYRI3DCamera_var trial = CreateDefaultCamera(_camera->GetType());
  trial->CopyFrom(_camera.Get());
  trial->SetType(GetChosenType());
  ShowSize(*trial.Get());
}

void LYRFrmCameraPropertiesPanel::TypedCB(LYRCommand*, LYRNotification*, void*) {
  Values values;
  // The full check runs on each change of a field, so OK and Apply are sensitive only if
  // ReadValues accepted the latest input.
  const int sensitivity = ReadValues(values) ? LYRDlgSensitive : LYRDlgInsensitive;
  SetOKSensitivity(sensitivity);
  SetApplySensitivity(sensitivity);
}

// Events of windows and of named views

void LYRFrmCameraPropertiesPanel::WindowCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (_camera) SetVisibility(LYRDlgHidden);
}

void LYRFrmCameraPropertiesPanel::CameraCB(LYRCallbackEvent event, void* sender, LYRNotification*, void*, LYRCallback) {
  if (!_camera) return;
  auto* camera = static_cast<LYRICamera*>(sender);
  const bool isStored = camera && event != LYRFrmCameraEvents::CAMERA_DELETED() && !NamedViews()->IsStdCamera(camera);
  // The camera edited next is the selected one, which TakeCamera looks up, and not necessarily the
  // sender.
  if (!isStored || !TakeCamera()) return SetVisibility(LYRDlgHidden);
  // A newly selected or activated view starts over with a fresh _before. Modifying and renaming
  // only refresh the fields and leave _before alone, so Cancel can still return to the state in
  // which editing started.
  const bool isAnother = event == LYRFrmCameraEvents::CAMERA_SELECTED() || event == LYRFrmCameraEvents::CAMERA_ACTIVATED();
  if (isAnother) {
    StartEditing();
  } else {
    ShowCamera();
  }
}
