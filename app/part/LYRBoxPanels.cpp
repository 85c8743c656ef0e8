// The commands of the box workshop that ask for values in a panel.
#include <algorithm>

#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCSO.h"
#include "LYRDlgEditor.h"
#include "LYRDlgPlainControls.h"
#include "LYRFrmEditor.h"
#include "LYRPanelCommand.h"
#include "LYRPartSelection.h"
#include "LYRPartTree.h"
#include "LYRPicked.h"
#include "LYRUndoStep.h"

namespace {

// Asks in a panel for values of the selected boxes. The panel follows the selection, and closes when CanChange refuses it.
// Each OK and each Apply is a step of its own. The panel takes its texts from the catalog "LYRBoxPanels".
class LYRBoxPanelCmd : public LYRPanelCommand {
  LYR_CLASS(LYRBoxPanelCmd)
 public:
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override {
    // The first filling waits until here: Follow calls Show and other virtual methods, which the
    // base constructor could not yet reach in the derived class. A later activation finds _shown
    // filled and leaves typed text alone.
    if (GetPanel() && _shown.empty()) Follow();
    // Still nothing in _shown means that no box was selected at the start or that CanChange
    // refused the boxes.
    if (!GetPanel() || _shown.empty()) RequestDelayedDestruction();
    if (!GetPanel() || _shown.empty()) return 0;
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Prompt,
                                                LYRMsgCatalog::BuildMessage("LYRBoxPanels", GetName() + ".Prompt"));
    LYRPanelCommand::Activate(from, n);
    _fields[0].Get()->Edit();
    return 0;
  }

  // Clicks in the view select, as they do without a panel.
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override {
    if (!_editor || !LYRSysDynamicCast<LYRActivate>(n)) return 0;
    const LYRPicked picked(from, n);
    if (!picked.path) return 1;
    LYRSO clicked;
    clicked.AddElement(picked.path.Get());
    // The & binds tighter than the &&, so this tests one bit of the modifiers. With it a click
    // toggles the object in the selection; without it the object replaces the selection.
    const bool adds = picked.event && picked.event->GetModifiers() & kControl;
    _editor.Get()->GetCSO()->AddSO(&clicked, adds ? LYRCSO::Toggle : LYRCSO::Replace);
    GoOn();
    return 1;
  }

 protected:
  typedef LYRPartSelection::Boxes Boxes;

  LYRBoxPanelCmd(const char* name, std::initializer_list<const char*> fields)
      : LYRPanelCommand(name), _editor(LYRFrmEditor::GetCurrentEditor()), _part(LYRPartSelection::GetPart()) {
    // Without a panel there are no fields and no callbacks either, so methods that can run in this
    // state test GetPanel() first.
    if (LYRPartSelection::GetBoxes().Size() == 0) return;
    MakePanel("LYRBoxPanels", LYRDlgOK | LYRDlgApply | LYRDlgCancel)->SetGridColumnResizable(1, 1);
    for (const char* field : fields) AddField(field);
    // Both the selection and the part are watched, as either can make the shown values out of date
    // while the panel is open.
    AddCallback(this, _editor.Get()->GetCSO(), LYRCSOChangeNotification::ClassName(), &LYRBoxPanelCmd::OnChanged);
    AddCallback(this, _part.Get(), LYRPartNotification::ClassName(), &LYRBoxPanelCmd::OnChanged);
    AddCallback(this, _editor.Get(), LYRPartTree::Clicked(), &LYRBoxPanelCmd::OnClickedInTree);
  }

  virtual Boxes GetBoxes(LYRFrmEditor* editor) const { return LYRPartSelection::GetEachBox(editor); }
  virtual bool CanChange(const Boxes& boxes) const { return boxes.Size() > 0; }
  virtual void Show(const Boxes& boxes) = 0;  // in the fields; a field without a common value stays empty
  virtual bool IsUsable(int field) const = 0;
  virtual void Change(LYRPartBoxValues& values) const = 0;  // by what was typed: the rest stays as it is

  // A derived constructor may call this after the base found nothing selected, hence the test for
  // a panel.
  void SetTitle(const LYRString& key) {
    if (GetPanel()) GetPanel()->SetTitle(LYRMsgCatalog::BuildMessage("LYRBoxPanels", key + ".Title"));
  }
  LYRDlgEditor& GetField(int field) const { return *_fields[field].Get(); }
  // Compares texts, not numbers: an untouched field never changes a box, even if it shows fewer
  // digits than the value has. Typing the old text again counts as not typed.
  bool IsTyped(int field) const { return !(GetField(field).GetText() == _shown[field]); }
  // Both limits are allowed. For a size, with least at 0.001, 0.001 and 1000000 pass and 0 fails.
  bool IsNumber(int field, double least) const {
    constexpr double kMost = 1e6;
    double number = 0;
    return GetField(field).ReadFloatValue(number) && number >= least && number <= kMost;
  }

 private:
  static constexpr int kControl = 0x1;  // see LYRDeviceEvent::GetModifiers

  void AddField(const char* name) {
    // The row equals the index in _fields, which is the number that GetField, IsTyped and IsUsable
    // take. The order of the names given to the constructor therefore decides which axis a field
    // stands for.
    const int row = int(_fields.size());
    (new LYRDlgLabel(GetPanel(), name))->SetGridConstraints(row, 0, 1, 1, LYRDlgNaturalSize);
    auto* field = new LYRDlgEditor(GetPanel(), LYRString(name) + "Field");
    field->SetVisibleTextWidth(16);
    field->SetGridConstraints(row, 1, 1, 1, 0);
    AddAnalyseNotificationCB(field, LYRDlgEditor::GetEditModifyExtNotification(), &LYRBoxPanelCmd::OnTyped);
    _fields.push_back(field);
  }

  // Follow runs once for all changes of a step.
  void OnChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { LYRWhenIdle<&LYRBoxPanelCmd::Follow>(this); }
  // Reads the boxes anew, shows their values and keeps the resulting texts as the base for
  // IsTyped. Text that was typed but not applied is lost here, since Show writes the fields again.
  void Follow() {
    if (!GetPanel() || !_editor) return;
    _boxes = GetBoxes(_editor.Get());
    if (!CanChange(_boxes)) return RequestDelayedDestruction();
    Show(_boxes);
    _shown.clear();
    // Read back from the fields after Show, so that the base has exactly the form in which the
    // field gives its text.
    for (const auto& field : _fields) _shown.push_back(field.Get()->GetText());
    // Each text now equals its entry in _shown, so this takes away old marks and makes OK and
    // Apply available.
    Check();
  }

  // The next keys are for the box that was clicked just now.
  void OnClickedInTree(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    if (GetPanel()) GoOn();
  }
  // Follows at once instead of waiting for the idle run, so the first field already has the new
  // values when it gets the keys.
  void GoOn() {
    Follow();
    _fields[0].Get()->Edit();
  }

  void OnTyped(LYRCommand*, LYRNotification*, void*) { Check(); }
  void Check() {
    // IsTyped reads _shown by the index of the field, so there must be an entry for each field
    // before the loop.
    if (_shown.size() < _fields.size()) return;  // they are being filled
    bool valid = true;
    for (int i = 0; i < int(_fields.size()); ++i) {
      // An untouched field is never wrong. This lets a size stay empty where the boxes differ.
      const bool wrong = IsTyped(i) && !IsUsable(i);
      GetField(i).SetMark(wrong);
      valid = valid && !wrong;
    }
    GetPanel()->SetOKSensitivity(valid ? LYRDlgSensitive : LYRDlgInsensitive);
    GetPanel()->SetApplySensitivity(valid ? LYRDlgSensitive : LYRDlgInsensitive);
  }
  bool Apply() override {
    if (!_part) return true;
    // Collected before the step is opened, so that an Apply without any real change opens no step.
    std::vector<std::pair<LYRPartBox*, LYRPartBoxValues>> changes;
    for (const LYRHandle<LYRPartBox>& box : _boxes) {
      LYRPartBoxValues values = box->GetValues();
      Change(values);
      // A box without a father is left as it is, and so is one whose values come out the same.
      // Typing "Lid " over "Lid" strips to the old name and changes nothing.
      if (box->GetFather() && !(values == box->GetValues())) changes.emplace_back(box.Get(), values);
    }
    if (changes.empty()) return true;
    const LYRUndoStep step(LYRGetPartStepTitle(GetName()));
    for (const auto& [box, values] : changes) _part.Get()->SetValues(box, values);
    return true;
  }

  const LYRWeak<LYRFrmEditor> _editor;
  const LYRWeak<LYRPart> _part;
  std::vector<LYRWeak<LYRDlgEditor>> _fields;
  // The boxes whose values the fields show, as of the last Follow. Apply changes these and does
  // not ask for the selection again, so the typed values and the boxes belong together.
  Boxes _boxes;
  std::vector<LYRUnicodeString> _shown;  // texts of the fields before the user typed
};
LYR_DEFINE_CLASS(LYRBoxPanelCmd, LYRPanelCommand)

// Shows the common corner of all boxes, and moves them together.
class LYRMoveBoxesCmd : public LYRBoxPanelCmd {
  LYR_CLASS(LYRMoveBoxesCmd)
 public:
  LYRMoveBoxesCmd() : LYRBoxPanelCmd("MoveBoxes", {"X", "Y", "Z"}) {}

 private:
  Boxes GetBoxes(LYRFrmEditor* editor) const override { return LYRPartSelection::GetBoxes(editor); }
  // Takes the smallest position on each axis by itself, so the corner need not belong to a single
  // box. The list counts from 1, and CanChange has made sure that there is a first box.
  void Show(const Boxes& boxes) override {
    for (int axis = 0; axis < 3; ++axis) {
      _corner[axis] = boxes[1]->GetValues().position[axis];
      for (const LYRHandle<LYRPartBox>& box : boxes) _corner[axis] = std::min(_corner[axis], box->GetValues().position[axis]);
      GetField(axis).SetFloatValue(_corner[axis]);
    }
  }
  bool IsUsable(int field) const override { return IsNumber(field, -1e6); }
  // Adds the distance from the shown corner, so the boxes keep their places relative to each
  // other. With boxes at X 10 and 40 the field shows 10; typing 25 adds 15 to both and gives 25
  // and 55.
  void Change(LYRPartBoxValues& values) const override {
    for (int axis = 0; axis < 3; ++axis)
      if (IsTyped(axis)) values.position[axis] += GetField(axis).GetFloatValue() - _corner[axis];
  }

  double _corner[3] = {0, 0, 0};
};
LYR_DEFINE_CLASS(LYRMoveBoxesCmd, LYRBoxPanelCmd)
LYR_CREATOR(LYRMoveBoxesCmd)

class LYRResizeBoxesCmd : public LYRBoxPanelCmd {
  LYR_CLASS(LYRResizeBoxesCmd)
 public:
  // Edit > Properties and the definition of a box open this panel, too, and give it their own title.
  explicit LYRResizeBoxesCmd(LYRString* title) : LYRBoxPanelCmd("ResizeBoxes", {"Length", "Width", "Height"}) {
    if (title && !title->IsEmpty()) SetTitle(*title);
  }

 private:
  // A size appears only if all boxes share it exactly. Lengths of 20 and 30 leave the field empty,
  // and each box then keeps its own length unless a number is typed.
  void Show(const Boxes& boxes) override {
    for (int axis = 0; axis < 3; ++axis) {
      const double size = boxes[1]->GetValues().size[axis];
      const auto isAlike = [&](const LYRHandle<LYRPartBox>& box) { return box->GetValues().size[axis] == size; };
      if (std::ranges::all_of(boxes, isAlike))
        GetField(axis).SetFloatValue(size);
      else
        GetField(axis).SetText("");
    }
  }
  bool IsUsable(int field) const override { return IsNumber(field, 1e-3); }
  // Unlike a move, this sets the typed value itself: 50 makes every box 50 long, whatever its
  // length was.
  void Change(LYRPartBoxValues& values) const override {
    for (int axis = 0; axis < 3; ++axis)
      if (IsTyped(axis)) values.size[axis] = GetField(axis).GetFloatValue();
  }
};
LYR_DEFINE_CLASS(LYRResizeBoxesCmd, LYRBoxPanelCmd)
LYR_CREATOR(LYRResizeBoxesCmd, LYRString*)

class LYRRenameBoxCmd : public LYRBoxPanelCmd {
  LYR_CLASS(LYRRenameBoxCmd)
 public:
  LYRRenameBoxCmd() : LYRBoxPanelCmd("RenameBox", {"Name"}) {}

 private:
  // Show and Change deal with one name, so selecting a second box while the panel is open closes
  // it.
  bool CanChange(const Boxes& boxes) const override { return boxes.Size() == 1; }
  void Show(const Boxes& boxes) override { GetField(0).SetText(boxes[1]->GetValues().name); }
  // A name of nothing but blanks is refused; blanks around a name are allowed here and taken off
  // in Change.
  bool IsUsable(int field) const override { return !GetField(field).GetText().Strip().IsEmpty(); }
  void Change(LYRPartBoxValues& values) const override {
    if (IsTyped(0)) values.name = GetField(0).GetText().Strip();
  }
};
LYR_DEFINE_CLASS(LYRRenameBoxCmd, LYRBoxPanelCmd)
LYR_CREATOR(LYRRenameBoxCmd)

}  // namespace
