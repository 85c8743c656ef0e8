#pragma once

#include "LYRAfrWrapperInterfaces.h"
#include "LYRCommandHeader.h"

// Controls the search field of the top bar, the component "LYRAfrSearchFieldMenu". An add-on that searches derives its controller
// from this class, with the ID of an LYRAfrBottomToolbarHeader: Enter starts the same command as in the combo of that header, and
// the command reads the text in the same way. The header's catalog has the hint in the empty field, as "Combo.PlaceHolder".
//
// The field shows as soon as the controller is registered. Make the controller in an add-in (LYRIAfrAddin). There may be no main
// window yet, so let the add-in call LYRWhenIdle<&MySearch::Register>(new MySearch). MySearch is your controller class.
// Its function Register has these lines:
//   LYRCAfrComponentServices::LYRCAfrRegisterController("LYRAfrSearchFieldMenu", LYRICAfrComponentController_var(this).Get());
//   Release();  // gives back the reference of `new`: the field holds the controller now
class LYRCAfrSearchSignatureControllerBase : public LYRCAfrEditorControllerBase {
  LYR_CLASS(LYRCAfrSearchSignatureControllerBase)
 public:
  explicit LYRCAfrSearchSignatureControllerBase(const LYRString& headerId);
  explicit LYRCAfrSearchSignatureControllerBase(LYRCommandHeader* headerOrNull);  // null: Enter starts nothing

  LYRCommandHeader* GetSearchHeader() const;  // null: no header has the ID
  HRESULT SetVisibilityList(unsigned char on) override;
  HRESULT InitEditor() override;  // called on registration: shows the field. E_FAIL: there is no top bar, or not yet
  HRESULT OnEditorActivated(const LYRUnicodeString& text) override;  // starts the search and answers E_NOTIMPL. E_FAIL: no header
  HRESULT SetEditorText(const LYRUnicodeString& text) override;

 protected:
  ~LYRCAfrSearchSignatureControllerBase() override;

 private:
  void OnWindowMoved(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);

  void MakeField(LYRDialog* place);
  void RemoveField();

  const LYRString _header;
  LYRWeak<LYRCommand> _field;  // the search field, a combo
  LYRWeak<LYRDialog> _hidden;  // a hidden frame that holds _field while there is no top bar
};
