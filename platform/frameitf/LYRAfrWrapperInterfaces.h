#pragma once

#include "LYRDialog.h"

class LYRAfrStarterView;
class LYRCAfrComponentControllerArg;
class LYRICAfrComponent;

// Widgets of the top bar: one set of calls for a dialog widget and for a component view. Make them by the classes of
// LYRAfrWidgetWrappers.h, which call CreateWidget and DeleteWidget.
// The widget sends the notifications, not its wrapper. To hear a click on `button`, an LYRAfrButtonWrapper*, call in
// your command:
//   (*button)->SetButtonFather(this);
//   AddAnalyseNotificationCB((*button)->GetWrappedButton(), (*button)->GetPushBActivateNotification(), &MyCommand::OnClick);

// The button in an LYRAfrButtonWrapper. An add-on can replace it in the new look, by an extension of "LYRAfrRAZBarVIDLateType".
class LYRIAfrButtonWrapper : public LYRBaseUnknown {
 public:
  virtual void CreateWidget(LYRBaseUnknown* parent, const LYRString& name, LYRDlgStyle style) = 0;
  virtual void DeleteWidget() = 0;
  virtual LYRNotification* GetPushBActivateNotification() = 0;
  virtual void SetIconName(const LYRString& normal, const LYRString& pressed = "", const LYRString& focused = "",
                           const LYRString& inactive = "") = 0;
  virtual void SetHelp(const LYRUnicodeString& text) = 0;
  virtual void SetShortHelp(const LYRUnicodeString& text) = 0;
  virtual void SetLongHelp(const LYRUnicodeString& text) = 0;
  virtual void SetLongHelpId(const LYRUnicodeString& id) = 0;
  virtual void SetSensitivity(unsigned long sensitivity) = 0;
  virtual void SetAcceleratorString(const LYRUnicodeString& accelerator) = 0;
  virtual void SetButtonFather(LYRCommand* father) = 0;
  virtual LYRCommand* GetWrappedButton() = 0;
};
LYR_INTERFACE(LYRIAfrButtonWrapper)

class LYRIAfrComboWrapper : public LYRBaseUnknown {
 public:
  virtual void CreateWidget(LYRBaseUnknown* parent, const LYRString& name, unsigned char editable, unsigned char icon,
                            LYRDlgStyle style) = 0;
  virtual void DeleteWidget() = 0;
  // LYRDlgCombo.h explains most of these functions. Once the combo has ended, all int answers are -999.
  virtual int GetLineCount() = 0;
  virtual int SetLine(const LYRUnicodeString& text, int position = -1, const LYRString& icon = "") = 0;
  virtual int GetLine(LYRUnicodeString& text, int position) = 0;
  virtual void ClearField() = 0;
  virtual void ClearLine(int position) = 0;
  virtual void ClearLine() = 0;  // all lines
  virtual void SetDropDownTextWidth(int width) = 0;
  virtual int SetSelect(const LYRUnicodeString& text, int notify = 0) = 0;
  virtual int SetSelect(int position, int notify = 0) = 0;
  virtual int GetSelect() = 0;
  virtual void ClearSelect() = 0;
  virtual void GetField(LYRUnicodeString& text) = 0;
  virtual void SetField(const LYRUnicodeString& text) = 0;
  virtual void SetInputCallback(int (*check)(const LYRUnicodeString& text, void* data), void* data) = 0;
  virtual void SetVisibleTextWidth(int width) = 0;
  virtual void SetVisibleTextHeight(int height) = 0;
  virtual int GetVisibleTextHeight() = 0;
  virtual void SetSensitivity(unsigned long sensitivity) = 0;
  virtual void SetComboFather(LYRCommand* father) = 0;
  virtual LYRNotification* GetComboSelectNotification() = 0;
  virtual LYRNotification* GetComboModifyNotification() = 0;
  virtual LYRNotification* GetComboModifyExtNotification() = 0;
  virtual LYRNotification* GetComboEditModifyNotification() = 0;
  virtual void SetHelp(const LYRUnicodeString& text) = 0;
  virtual void SetShortHelp(const LYRUnicodeString& text) = 0;
  virtual void SetLongHelp(const LYRUnicodeString& text) = 0;
  virtual void SetLongHelpId(const LYRUnicodeString& id) = 0;
  virtual void SetAcceleratorString(const LYRUnicodeString& accelerator) = 0;
  virtual void* GetWindowHandle() = 0;
  virtual LYRCommand* GetWrappedCombo() = 0;
  virtual void SetWrappedCombo(LYRCommand* combo) = 0;  // null: deletes the combo
  virtual void SetPlaceHolderText(const LYRUnicodeString& text) = 0;
  virtual void SetFocusEditor() = 0;  // only in component views: a dialog widget does nothing
};
LYR_INTERFACE(LYRIAfrComboWrapper)

class LYRIAfrGridWrapper : public LYRBaseUnknown {
 public:
  virtual void CreateWidget(LYRCommand* father, const LYRString& name, LYRDlgStyle style) = 0;
  virtual void DeleteWidget() = 0;
  virtual void SetConstraints(LYRCommand* widget) = 0;  // places the widget in the next column of the grid
  virtual LYRDialog* GetOriginalGrid() = 0;
};
LYR_INTERFACE(LYRIAfrGridWrapper)

// Get the frame's object by LYRExtensionOf<LYRIAfrRAZBarStarterFactory>("LYRAfrRAZBarVidView").
class LYRIAfrRAZBarStarterFactory : public LYRBaseUnknown {
 public:
  // Makes a starter view for an LYRAfrBottomToolbarHeader; the caller ends it. Call its InitWidget to make a combo and a button.
  // If a view of yours has both already, as elements "RAZBarCombo" and "RAZBarButton", set the starter view's property "XAfrView"
  // to your view instead. Setting this property ends an earlier starter view of the same header.
  virtual LYRAfrStarterView* CreateInstanceRAZBarStarterView(const LYRString& headerId, unsigned char editable,
                                                             unsigned char icon) = 0;
};
LYR_INTERFACE(LYRIAfrRAZBarStarterFactory)

// Controls a text field of an add-on: the component named `component`, which has a property "Text". When the user changes the
// text or presses Enter, the add-on has to call LYRCAfrComponentServices::SendAction with "TextModified" or "EnterPressed". For
// the search field of the top bar, derive from LYRCAfrSearchSignatureControllerBase instead. The controller works once it is
// registered:
//   LYRCAfrComponentServices::LYRCAfrRegisterController(component, LYRICAfrComponentController_var(controller).Get());
class LYRCAfrEditorControllerBase : public LYREventSubscriber {
  LYR_CLASS(LYRCAfrEditorControllerBase)
 public:
  explicit LYRCAfrEditorControllerBase(const LYRUnicodeString& component);

  // The action "ComponentRegistered" calls InitEditor, "EnterPressed" OnEditorActivated, and "TextModified" OnEditorModified.
  // OnEditorActivated and OnEditorModified get the value of the action or, if it has none, the text in the field.
  // Any other action: E_NOTIMPL.
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument);

  // For derived classes. SetVisibilityList, InitEditor, OnEditorActivated and OnEditorModified answer E_NOTIMPL here.
  virtual HRESULT SetVisibilityList(unsigned char on);  // the list of results; only derived classes call it
  virtual HRESULT InitEditor();
  virtual HRESULT OnEditorActivated(const LYRUnicodeString& text);  // Enter
  virtual HRESULT OnEditorModified(const LYRUnicodeString& text);   // each change

  virtual HRESULT SetEditorText(const LYRUnicodeString& text);  // E_FAIL without the component
  LYRICAfrComponent* GetMenuEditor();                           // the component, no reference; or null

 private:
  LYRUnicodeString _component;
};
