/*
 * Lets the bars use buttons, combos and grids without knowing which library draws them. A wrapper
 * command holds an interface, either given by the caller or found by its late type, and its
 * constructor has the widget made through it. The two extension classes below implement button and
 * combo with the dialog library. They hold the widget by a weak reference and pass calls on while
 * it lives.
 */
#include "LYRAfrWidgetWrappers.h"

#include "LYRAfrBottomToolbar.h"
#include "LYRDlgButtons.h"
#include "LYRDlgCombo.h"

LYR_DEFINE_CLASS(LYRAfrButtonWrapper, LYRCommand)
LYR_DEFINE_CLASS(LYRAfrComboWrapper, LYRCommand)
LYR_DEFINE_CLASS(LYRAfrGridWrapper, LYRCommand)

constexpr char kDialogWidgets[] = "LYRAfrRAZBarDlgLateType";

// An add-on may bring the buttons of the new look.
static LYRIAfrButtonWrapper_var MakeButton() {
  // An add-on is asked only in the new look. If it brings nothing, or in the old look, the button
  // of the dialog library is taken.
  const auto brought = LYRAfrBottomToolbar::IsNewSignatureActive()
                           ? LYRExtensionOf<LYRIAfrButtonWrapper>("LYRAfrRAZBarVIDLateType")
                           : LYRIAfrButtonWrapper_var();
  return brought ? brought : LYRExtensionOf<LYRIAfrButtonWrapper>(kDialogWidgets);
}

// A given implementation takes precedence over MakeButton. The wrapper "Search" is itself named
// "SearchWrapper", while its widget gets the plain name.
LYRAfrButtonWrapper::LYRAfrButtonWrapper(LYRBaseUnknown* parent, const LYRString& name, const LYRIAfrButtonWrapper_var& given)
    : LYRCommand(nullptr, name + "Wrapper"), _widget(given ? given : MakeButton()) {
  // Runs for a given implementation as well, so CreateWidget must bear being called when the
  // widget is already there, as those below do.
  _widget->CreateWidget(parent, name, 0);
}

// Unlike the button, the combo has no add-on lookup for the new look: it is the given one or that
// of the dialog library.
LYRAfrComboWrapper::LYRAfrComboWrapper(LYRBaseUnknown* parent, const LYRString& name, bool editable, bool icons,
                                       const LYRIAfrComboWrapper_var& given)
    : LYRCommand(nullptr, name + "Wrapper"), _widget(given ? given : LYRExtensionOf<LYRIAfrComboWrapper>(kDialogWidgets)) {
  _widget->CreateWidget(parent, name, editable, icons, 0);
}

// The father serves both as father of this command and as parent of the widget. The implementation
// is looked up by the class name, and the name gets no ending.
LYRAfrGridWrapper::LYRAfrGridWrapper(LYRCommand* father, const LYRString& name)
    : LYRCommand(father, name), _widget(LYRExtensionOf<LYRIAfrGridWrapper>(ClassName())) {
  _widget->CreateWidget(father, name, 0);
}

// Wrappers of widgets of the dialog library. A widget may end before its wrapper: then calls do nothing, and numbers are -999.

static constexpr int kGone = -999;

// The wrapper can exist without a button: before CreateWidget, after DeleteWidget, or when the
// dialog library has ended the button.
class LYREAfrDlgButtonWrapper : public LYRIAfrButtonWrapper {
  LYR_CLASS(LYREAfrDlgButtonWrapper)
 public:
  void CreateWidget(LYRBaseUnknown* parent, const LYRString& name, LYRDlgStyle) override {
    LYRDialog* place = LYRSysDynamicCast<LYRDialog>(parent);
    // A parent that is no dialog gives no button, and a button that is present is kept, so a
    // second call changes nothing.
    if (place && !_button) _button = new LYRDlgPushButton(place, name, LYRDlgDraggable);
  }
  void DeleteWidget() override {
    // The button itself may end later, but the reference is cleared at once. From then on calls do
    // nothing, and CreateWidget can make a new button.
    if (_button) _button.Get()->RequestDelayedDestruction();
    _button = nullptr;
  }
  // Asked of the class and not of the button, so it can be called before the button exists.
  LYRNotification* GetPushBActivateNotification() override { return LYRDlgPushButton::GetPushBActivateNotification(); }
  // The last name, for the inactive state, is not used here.
  void SetIconName(const LYRString& normal, const LYRString& pressed, const LYRString& focused, const LYRString&) override {
    if (_button) _button.Get()->SetIconName(normal, pressed, focused);
  }
  void SetHelp(const LYRUnicodeString& text) override { Tell(&LYRDialog::SetHelp, text); }
  void SetShortHelp(const LYRUnicodeString& text) override {
    Tell(&LYRDialog::SetTitle, text);  // an icon hides the title, but screen readers need it
    Tell(&LYRDialog::SetShortHelp, text);
  }
  void SetLongHelp(const LYRUnicodeString& text) override { Tell(&LYRDialog::SetLongHelp, text); }
  void SetLongHelpId(const LYRUnicodeString& id) override { Tell(&LYRDialog::SetLongHelpId, id); }
  void SetSensitivity(unsigned long sensitivity) override { Tell(&LYRDialog::SetSensitivity, sensitivity); }
  void SetAcceleratorString(const LYRUnicodeString& keys) override { Tell(&LYRDialog::SetAcceleratorString, keys); }
  void SetButtonFather(LYRCommand* father) override {
    if (_button) _button.Get()->SetFather(father);
  }
  LYRCommand* GetWrappedButton() override { return _button.Get(); }

 private:
  // T and V are deduced apart, because a setter may take a const reference while the value is
  // deduced as the plain type. One common parameter would not fit both.
  template <class T, class V>
  void Tell(void (LYRDialog::*set)(T), const V& value) {
    if (_button) (_button.Get()->*set)(value);
  }
  LYRWeak<LYRDlgPushButton> _button;
};
// This name must equal kDialogWidgets, by which the wrappers look for the implementation.
LYR_DEFINE_EXTENSION(LYREAfrDlgButtonWrapper, LYRIAfrButtonWrapper, "LYRAfrRAZBarDlgLateType")
LYR_ADAPTER(LYRIAfrButtonWrapper, LYREAfrDlgButtonWrapper)

class LYREAfrDlgComboWrapper : public LYRIAfrComboWrapper {
  LYR_CLASS(LYREAfrDlgComboWrapper)
 public:
  // The icon flag and the style are ignored. As with the button, an unsuitable parent or a combo
  // already present ends the call.
  void CreateWidget(LYRBaseUnknown* parent, const LYRString& name, unsigned char editable, unsigned char, LYRDlgStyle) override {
    LYRDialog* place = LYRSysDynamicCast<LYRDialog>(parent);
    if (!place || _combo) return;
    constexpr int kVisible = 15;
    _combo = new LYRDlgCombo(place, name, editable ? LYRDlgEditable : 0);
    // Start values, in both directions; SetVisibleTextWidth and SetVisibleTextHeight can change
    // them later.
    _combo.Get()->SetVisibleTextWidth(kVisible);
    _combo.Get()->SetVisibleTextHeight(kVisible);
  }
  void DeleteWidget() override {
    if (_combo) _combo.Get()->RequestDelayedDestruction();
    _combo = nullptr;
  }
  // The answer for a missing combo is negative, so a loop that counts from 0 up to it does not
  // run.
  int GetLineCount() override { return _combo ? _combo.Get()->GetLineCount() : kGone; }
  int SetLine(const LYRUnicodeString& text, int position, const LYRString& icon) override {
    return _combo ? _combo.Get()->SetLine(text, position, icon) : kGone;
  }
  // Without a combo the text stays as the caller passed it, and only the result tells.
  int GetLine(LYRUnicodeString& text, int position) override { return _combo ? _combo.Get()->GetLine(text, position) : kGone; }
  void ClearField() override {
    if (_combo) _combo.Get()->ClearField();
  }
  void ClearLine(int position) override {
    if (_combo) _combo.Get()->ClearLine(position);
  }
  void ClearLine() override {
    if (_combo) _combo.Get()->ClearLine();
  }
  void SetDropDownTextWidth(int width) override {
    if (_combo) _combo.Get()->SetDropDownTextWidth(width);
  }
  int SetSelect(const LYRUnicodeString& text, int notify) override {
    return _combo ? _combo.Get()->SetSelect(text, notify) : kGone;
  }
  int SetSelect(int position, int notify) override { return _combo ? _combo.Get()->SetSelect(position, notify) : kGone; }
  int GetSelect() override { return _combo ? _combo.Get()->GetSelect() : kGone; }
  void ClearSelect() override {
    if (_combo) _combo.Get()->ClearSelect();
  }
  // Nothing is returned here, so a caller that must notice a missing combo should pass an empty
  // text or ask one of the methods that answer -999.
  void GetField(LYRUnicodeString& text) override {
    if (_combo) _combo.Get()->GetField(text);
  }
  void SetField(const LYRUnicodeString& text) override {
    if (_combo) _combo.Get()->SetField(text);
  }
  // The wrapper does not keep check or data: without a combo they are dropped, and a combo made
  // later does not get them.
  void SetInputCallback(int (*check)(const LYRUnicodeString& text, void* data), void* data) override {
    if (_combo) _combo.Get()->SetInputCallback(check, data);
  }
  void SetVisibleTextWidth(int width) override {
    if (_combo) _combo.Get()->SetVisibleTextWidth(width);
  }
  void SetVisibleTextHeight(int height) override {
    if (_combo) _combo.Get()->SetVisibleTextHeight(height);
  }
  int GetVisibleTextHeight() override { return _combo ? _combo.Get()->GetVisibleTextHeight() : kGone; }
  void SetSensitivity(unsigned long sensitivity) override { Tell(&LYRDialog::SetSensitivity, sensitivity); }
  void SetComboFather(LYRCommand* father) override {
    if (_combo) _combo.Get()->SetFather(father);
  }
  // Like that of the button, these notifications belong to the class and need no combo.
  LYRNotification* GetComboSelectNotification() override { return LYRDlgCombo::GetComboSelectNotification(); }
  LYRNotification* GetComboModifyNotification() override { return LYRDlgCombo::GetComboModifyNotification(); }
  LYRNotification* GetComboModifyExtNotification() override { return LYRDlgCombo::GetComboModifyExtNotification(); }
  LYRNotification* GetComboEditModifyNotification() override { return LYRDlgCombo::GetComboEditModifyNotification(); }
  void SetHelp(const LYRUnicodeString& text) override { Tell(&LYRDialog::SetHelp, text); }
  // The title is left alone, in contrast to the button's SetShortHelp.
  void SetShortHelp(const LYRUnicodeString& text) override { Tell(&LYRDialog::SetShortHelp, text); }
  void SetLongHelp(const LYRUnicodeString& text) override { Tell(&LYRDialog::SetLongHelp, text); }
  void SetLongHelpId(const LYRUnicodeString& id) override { Tell(&LYRDialog::SetLongHelpId, id); }
  void SetAcceleratorString(const LYRUnicodeString& keys) override { Tell(&LYRDialog::SetAcceleratorString, keys); }
  void* GetWindowHandle() override { return _combo ? _combo.Get()->GetWindowHandle() : nullptr; }
  LYRCommand* GetWrappedCombo() override { return _combo.Get(); }
  // Null deletes the present combo. A command of another class is ignored and the present combo
  // stays. A new combo takes over the reference, and the former one is not deleted here.
  void SetWrappedCombo(LYRCommand* combo) override {
    if (!combo) return DeleteWidget();
    if (auto* other = LYRSysDynamicCast<LYRDlgCombo>(combo)) _combo = other;
  }
  void SetPlaceHolderText(const LYRUnicodeString& text) override {
    if (_combo) _combo.Get()->SetHint(text);
  }
  void SetFocusEditor() override {}  // only component views have it

 private:
  template <class T, class V>
  void Tell(void (LYRDialog::*set)(T), const V& value) {
    if (_combo) (_combo.Get()->*set)(value);
  }
  LYRWeak<LYRDlgCombo> _combo;
};
// Has the same name as the button's extension; the interface asked for tells the two apart.
LYR_DEFINE_EXTENSION(LYREAfrDlgComboWrapper, LYRIAfrComboWrapper, "LYRAfrRAZBarDlgLateType")
LYR_ADAPTER(LYRIAfrComboWrapper, LYREAfrDlgComboWrapper)
