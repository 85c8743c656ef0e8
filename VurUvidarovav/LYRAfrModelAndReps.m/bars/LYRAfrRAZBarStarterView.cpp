/*
 * Joins a bottom toolbar header, found by its ID, with a control that holds a combo and a button.
 * The widgets come in one of two ways: MakeWidget makes a grid as the place for them, while
 * SetXAfrView takes ready wrappers from an add-on's view. Both end in MakeControl, which sets up
 * the header, builds the control and makes this view its father. Control and grid are held by weak
 * references, so either may be gone when a method runs.
 */
#include "LYRAfrRAZBarStarterView.h"

#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrRAZBarStarterView, LYRAfrStarterView)
LYR_MEMBERS(LYRAfrRAZBarStarterView, LYRBaseUnknown) {
  // Can be set but not usefully read: the getter answers null whatever was set.
  Property(
      "XAfrView", [](LYRAfrRAZBarStarterView&) -> LYRAfrModelView* { return nullptr; }, &LYRAfrRAZBarStarterView::SetXAfrView);
  Handler("HandleEditorCB", &LYRAfrRAZBarStarterView::TextEnteredCB);
}

LYRAfrRAZBarStarterView::LYRAfrRAZBarStarterView(LYRCommand* father, const LYRString& name, const LYRString& headerId,
                                                 unsigned char editable, unsigned char icons)
    : LYRAfrStarterView(father, name), _headerId(headerId), _editable(editable), _icons(icons) {}

LYRDialog* LYRAfrRAZBarStarterView::MakeWidget(LYRDialog* parent, const LYRString&) {
  auto* grid = new LYRAfrGridWrapper(parent, "LYRAfrBottomGrid");
  _grid = grid;
  MakeControl((*grid)->GetOriginalGrid(), nullptr, nullptr);
  // MakeControl may have returned without a control. Then both getters answer null, and the grid
  // is returned without constraints.
  if (const LYRAfrComboWrapper* combo = GetRAZBarCombo()) (*grid)->SetConstraints((*combo)->GetWrappedCombo());
  if (const LYRAfrButtonWrapper* button = GetRAZBarButton()) (*grid)->SetConstraints((*button)->GetWrappedButton());
  return (*grid)->GetOriginalGrid();
}

LYRDialog* LYRAfrRAZBarStarterView::GetFace() const {
  const LYRAfrButtonWrapper* button = GetRAZBarButton();
  return button ? LYRSysDynamicCast<LYRDialog>((*button)->GetWrappedButton()) : nullptr;
}

LYRAfrRAZBarStarterView::~LYRAfrRAZBarStarterView() {
  // The control goes before the grid, because MakeWidget gives it the grid as its place.
  LYRCommandDeletion(_control.Get());
  LYRCommandDeletion(_grid.Get());
}

void LYRAfrRAZBarStarterView::MakeControl(LYRDialog* placeOrNull, const LYRIAfrComboWrapper_var& combo,
                                          const LYRIAfrButtonWrapper_var& button) {
  auto* header = LYRSysDynamicCast<LYRAfrBottomToolbarHeader>(LYRCommandHeader::GetHeaderFromList(_headerId, 1));
  if (!LYR_CHECK(header, "bottomHeader")) return;
  // Both values are set before the control is made, since the control is built from this header.
  header->SetComboEditable(_editable);
  header->SetComboIcon(_icons);
  auto* control = new LYRAfrBottomToolbarRep(placeOrNull, header);
  // EndOther needs this link: it goes from the header to the control, and from its father to the
  // view.
  control->SetFather(this);
  _control = control;
  if (SUCCEEDED(control->BuildRep(combo, button))) header->ShowControl();
}

void LYRAfrRAZBarStarterView::SetXAfrView(LYRAfrModelView* viewOrNull) {
  // Comes before the tests, so a view that lacks one of the two elements also leaves this one
  // without a control.
  LYRCommandDeletion(_control.Get());
  if (!viewOrNull) return;
  const LYRIAfrComboWrapper_var combo = viewOrNull->RetrieveSYPElementByName("RAZBarCombo");
  const LYRIAfrButtonWrapper_var button = viewOrNull->RetrieveSYPElementByName("RAZBarButton");
  if (!LYR_CHECK(combo, "pCombo") || !LYR_CHECK(button, "pButton")) return;
  // Only after the checks, so that a bar with missing elements does not end the view that is in
  // use. It must precede MakeControl, while the header still leads to the former control.
  EndOther();
  MakeControl(viewOrNull->GetWidget(), combo, button);
}

// A header has only one view: a bar that is made anew brings a new one.
void LYRAfrRAZBarStarterView::EndOther() const {
  const auto* header = LYRSysDynamicCast<LYRAfrBottomToolbarHeader>(LYRCommandHeader::GetHeaderFromList(_headerId, 1));
  const LYRAfrBottomToolbarRep* control = header ? header->GetUniqueRep() : nullptr;
  auto* other = control ? LYRSysDynamicCast<LYRAfrRAZBarStarterView>(control->GetFather()) : nullptr;
  if (!other || other == this) return;
  LYRCommandDeletion(other->_control.Get());  // at once: the new one may take the same widgets
  other->RequestDelayedDestruction();
}

// For declared views whose event "Action" only says that the user has entered a text.
void LYRAfrRAZBarStarterView::TextEnteredCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (_control) Control()->Commit();
}

void LYRAfrRAZBarStarterView::SetIconName(const LYRString& normal, const LYRString& pressed, const LYRString& focused,
                                          const LYRString& inactive) {
  if (const LYRAfrButtonWrapper* button = GetRAZBarButton()) (*button)->SetIconName(normal, pressed, focused, inactive);
}

class LYREAfrRAZBarStarterViewFactory : public LYRIAfrRAZBarStarterFactory {
  LYR_CLASS(LYREAfrRAZBarStarterViewFactory)
 public:
  // The new view has no father and no control yet; SetXAfrView gives it the widgets.
  LYRAfrRAZBarStarterView* CreateInstanceRAZBarStarterView(const LYRString& headerId, unsigned char editable,
                                                           unsigned char icon) override {
    return new LYRAfrRAZBarStarterView(nullptr, "", headerId, editable, icon);
  }
};
LYR_DEFINE_EXTENSION(LYREAfrRAZBarStarterViewFactory, LYRIAfrRAZBarStarterFactory, "LYRAfrRAZBarVidView")
LYR_ADAPTER(LYRIAfrRAZBarStarterFactory, LYREAfrRAZBarStarterViewFactory)
