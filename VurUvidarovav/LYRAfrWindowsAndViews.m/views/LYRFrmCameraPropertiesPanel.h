#pragma once

#include <array>

#include "LYRDlgDialog.h"
#include "LYRICamera.h"

class LYRDlgCombo;
class LYRDlgEditor;

// Edits the numbers of the view that is selected in the panel of named views (LYRFrmViewManager). Only 3D views that the
// user has stored can be edited: when he selects another kind, this panel hides and does not come back by itself.
//
// OK and Apply change the stored view; Apply also shows it in the current window. Cancel gives the view the numbers back that it
// had when this panel began to edit it.
class LYRFrmCameraPropertiesPanel : public LYRDlgDialog {
  LYR_CLASS(LYRFrmCameraPropertiesPanel)
 public:
  LYRFrmCameraPropertiesPanel();
  void SetVisibility(int visibility) override;
  const char* GetResourceFilename(int level) override;

 private:
  enum Value { OriginX, OriginY, OriginZ, TargetX, TargetY, TargetZ, Angle, Zoom, ValueCount };
  typedef std::array<double, ValueCount> Values;

  // Building
  void MakeFields();
  void AddLabel(const char* name, int row);
  void AddValue(Value value, const char* name, int row, int column);
  void Subscribe();

  // Buttons and fields
  void OkCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ApplyCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void CancelCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void HideCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void TypeCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void TypedCB(LYRCommand* from, LYRNotification* notification, void* clientData);

  // Events of windows and of named views
  void WindowCB(LYRCallbackEvent event, void* sender, LYRNotification* n, void* clientData, LYRCallback id);
  void CameraCB(LYRCallbackEvent event, void* sender, LYRNotification* n, void* clientData, LYRCallback id);

  bool TakeCamera();  // false: the selected view can't be edited here
  void StartEditing();
  void ShowCamera();
  void ShowSize(LYRI3DCamera& camera);                             // view angle and zoom; only the one in use can be edited
  void ShowValue(Value value, double number, double nothing = 0);  // shows 0 when |number| < nothing
  bool ReadValues(Values& values) const;                           // false: something that counts is no usable number
  void ChangeCamera();
  LYRCameraType GetChosenType() const;

  LYRDlgEditor* _name;
  LYRDlgCombo* _type;
  std::array<LYRDlgEditor*, ValueCount> _values;
  struct {
    double number = 0;
    LYRUnicodeString text;
  } _shown[ValueCount];      // a field that the user leaves alone keeps all its digits
  LYRI3DCamera_var _camera;  // null while hidden
  LYRI3DCamera_var _before;  // a copy of it, made by StartEditing
};
