// The commands of the box workshop that ask for values in a panel.
#include <algorithm>

#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommand.h"
#include "LYRDlgDecorator.h"
#include "LYRDlgDialog.h"
#include "LYRDlgEditor.h"
#include "LYRDlgPlainControls.h"
#include "LYRFrmEditor.h"
#include "LYRPartSelection.h"
#include "LYRUndoStep.h"

namespace {

// Changes the boxes that were selected when it was started. Each OK and each Apply is a step of its own. The panel takes its
// texts from the catalog "LYRBoxPanels".
class LYRBoxPanelCmd : public LYRCommand {
  LYR_CLASS(LYRBoxPanelCmd)
 public:
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    if (!_panel) RequestDelayedDestruction();
    if (!_panel) return 0;
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Prompt,
                                                LYRMsgCatalog::BuildMessage("LYRBoxPanels", GetName() + ".Prompt"));
    _panel.Get()->SetVisibility(LYRDlgShown);
    _fields[0].Get()->SelectAll();
    return 0;
  }
  int LogicalDeath() override {
    if (_panel) _panel.Get()->RequestDelayedDestruction();
    return LYRCommand::LogicalDeath();
  }

 protected:
  typedef std::vector<LYRWeak<LYRDlgEditor>> Fields;

  LYRBoxPanelCmd(const char* name, std::initializer_list<const char*> fields)
      : LYRCommand(nullptr, name, LYRCommandExclusive), _boxes(LYRPartSelection::GetBoxes()), _part(LYRPartSelection::GetPart()) {
    if (_boxes.Size() == 0) return;
    auto* panel = new LYRDlgDialog(LYRFrmEditor::GetCurrentEditor()->GetDecorator(), name, LYRDlgOK | LYRDlgApply | LYRDlgCancel);
    panel->AddResourcePath("LYRBoxPanels", name);
    _panel = panel;
    for (const char* field : fields) AddField(field);
    panel->SetGridColumnResizable(1, 1);
    AddAnalyseNotificationCB(panel, LYRDlgDialog::GetDiaOKNotification(), &LYRBoxPanelCmd::OnOK);
    AddAnalyseNotificationCB(panel, LYRDlgDialog::GetDiaAPPLYNotification(), &LYRBoxPanelCmd::OnApply);
    AddAnalyseNotificationCB(panel, LYRDlgDialog::GetDiaCANCELNotification(), &LYRBoxPanelCmd::OnCancel);
    AddAnalyseNotificationCB(panel, LYRDlgWindow::GetWindCloseNotification(), &LYRBoxPanelCmd::OnCancel);
  }

  const LYRPartBoxValues& GetFirst() const { return _boxes[1]->GetValues(); }
  const Fields& GetFields() const { return _fields; }
  const LYRPartSelection::Boxes& GetBoxes() const { return _boxes; }
  virtual bool IsValid(int field) const = 0;
  virtual void Change(LYRPartBoxValues& values) const = 0;
  virtual void Applied() {}

  bool IsNumber(int field, double least) const {
    constexpr double kMost = 1e6;
    double number = 0;
    return _fields[field].Get()->ReadFloatValue(number) && number >= least && number <= kMost;
  }

 private:
  void AddField(const char* name) {
    const int row = int(_fields.size());
    (new LYRDlgLabel(_panel.Get(), name))->SetGridConstraints(row, 0, 1, 1, 2);
    auto* field = new LYRDlgEditor(_panel.Get(), LYRString(name) + "Field");
    field->SetVisibleTextWidth(16);
    field->SetGridConstraints(row, 1, 1, 1, 0);
    AddAnalyseNotificationCB(field, LYRDlgEditor::GetEditModifyExtNotification(), &LYRBoxPanelCmd::OnTyped);
    _fields.push_back(field);
  }

  void OnTyped(LYRCommand*, LYRNotification*, void*) {
    bool valid = true;
    for (int i = 0; i < int(_fields.size()); ++i) {
      const bool wrong = !IsValid(i);
      _fields[i].Get()->SetMark(wrong);
      valid = valid && !wrong;
    }
    _panel.Get()->SetOKSensitivity(valid ? LYRDlgSensitive : LYRDlgInsensitive);
    _panel.Get()->SetApplySensitivity(valid ? LYRDlgSensitive : LYRDlgInsensitive);
  }
  void OnApply(LYRCommand*, LYRNotification*, void*) {
    if (!_part) return;
    std::vector<std::pair<LYRPartBox*, LYRPartBoxValues>> changes;
    for (const LYRHandle<LYRPartBox>& box : _boxes) {
      LYRPartBoxValues values = box->GetValues();
      Change(values);
      if (box->GetFather() && !(values == box->GetValues())) changes.emplace_back(box.Get(), values);
    }
    Applied();
    if (changes.empty()) return;
    const LYRUndoStep step(LYRGetPartStepTitle(GetName()));
    for (const auto& [box, values] : changes) _part.Get()->SetValues(box, values);
  }
  void OnOK(LYRCommand* from, LYRNotification* n, void* data) {
    OnApply(from, n, data);
    RequestDelayedDestruction();
  }
  void OnCancel(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  const LYRPartSelection::Boxes _boxes;
  LYRWeak<LYRPart> _part;
  LYRWeak<LYRDlgDialog> _panel;
  Fields _fields;
};
LYR_DEFINE_CLASS(LYRBoxPanelCmd, LYRCommand)

class LYRMoveBoxesCmd : public LYRBoxPanelCmd {  // by a distance along each axis
  LYR_CLASS(LYRMoveBoxesCmd)
 public:
  LYRMoveBoxesCmd() : LYRBoxPanelCmd("MoveBoxes", {"X", "Y", "Z"}) {
    for (const auto& field : GetFields()) field.Get()->SetFloatValue(0);
  }

 private:
  bool IsValid(int field) const override { return IsNumber(field, -1e6); }
  void Change(LYRPartBoxValues& values) const override {
    for (int axis = 0; axis < 3; ++axis) values.position[axis] += GetFields()[axis].Get()->GetFloatValue();
  }
};
LYR_DEFINE_CLASS(LYRMoveBoxesCmd, LYRBoxPanelCmd)
LYR_CREATOR(LYRMoveBoxesCmd)

class LYRResizeBoxesCmd : public LYRBoxPanelCmd {
  LYR_CLASS(LYRResizeBoxesCmd)
 public:
  LYRResizeBoxesCmd() : LYRBoxPanelCmd("ResizeBoxes", {"Length", "Width", "Height"}) {
    for (int axis = 0; axis < int(GetFields().size()); ++axis) {
      const double size = GetFirst().size[axis];
      const auto isAlike = [&](const LYRHandle<LYRPartBox>& box) { return box->GetValues().size[axis] == size; };
      if (std::ranges::all_of(GetBoxes(), isAlike)) GetFields()[axis].Get()->SetFloatValue(size);
    }
    Applied();
  }

 private:
  // A field in which the boxes differ begins empty, and what was not typed stays as it is.
  bool IsTyped(int field) const { return !(GetFields()[field].Get()->GetText() == _shown[field]); }
  bool IsValid(int field) const override { return !IsTyped(field) || IsNumber(field, 1e-3); }
  void Change(LYRPartBoxValues& values) const override {
    for (int axis = 0; axis < 3; ++axis)
      if (IsTyped(axis)) values.size[axis] = GetFields()[axis].Get()->GetFloatValue();
  }
  void Applied() override {
    for (size_t axis = 0; axis < GetFields().size(); ++axis) _shown[axis] = GetFields()[axis].Get()->GetText();
  }

  LYRUnicodeString _shown[3];
};
LYR_DEFINE_CLASS(LYRResizeBoxesCmd, LYRBoxPanelCmd)
LYR_CREATOR(LYRResizeBoxesCmd)

class LYRRenameBoxCmd : public LYRBoxPanelCmd {
  LYR_CLASS(LYRRenameBoxCmd)
 public:
  LYRRenameBoxCmd() : LYRBoxPanelCmd("RenameBox", {"Name"}) {
    for (const auto& field : GetFields()) field.Get()->SetText(GetFirst().name);
  }

 private:
  bool IsValid(int field) const override { return !GetFields()[field].Get()->GetText().Strip().IsEmpty(); }
  void Change(LYRPartBoxValues& values) const override { values.name = GetFields()[0].Get()->GetText().Strip(); }
};
LYR_DEFINE_CLASS(LYRRenameBoxCmd, LYRBoxPanelCmd)
LYR_CREATOR(LYRRenameBoxCmd)

}  // namespace
