/*
 * Passes the events of one text field to the virtual functions that a derived class overrides, and
 * reads or writes the field through its property "Text". Only the component's name is kept:
 * GetMenuEditor looks the component up at each call, so the controller can be made before it.
 */
#include "LYRAfrWrapperInterfaces.h"
#include "LYRCAfrComponentServices.h"
#include "LYRSYP.h"

LYR_DEFINE_CLASS(LYRCAfrEditorControllerBase, LYREventSubscriber)
LYR_ADAPTER(LYRICAfrComponentController, LYRCAfrEditorControllerBase)

LYRCAfrEditorControllerBase::LYRCAfrEditorControllerBase(const LYRUnicodeString& component) : _component(component) {}

HRESULT LYRCAfrEditorControllerBase::ComponentAction(LYRCAfrComponentControllerArg* argument) {
  if (!LYR_CHECK(argument)) return E_FAIL;
  const LYRString& action = argument->GetEventID();
  if (action == "ComponentRegistered") return InitEditor();

  LYRUnicodeString text;
  // Fails when the action brought no string; then the text comes from the field itself.
  if (FAILED(LYRUnbox(argument->GetValue(), text))) LYRSYP::Get(GetMenuEditor(), "Text", text);
  if (action == "EnterPressed") return OnEditorActivated(text);
  if (action == "TextModified") return OnEditorModified(text);
  return E_NOTIMPL;
}

HRESULT LYRCAfrEditorControllerBase::SetVisibilityList(unsigned char) { return E_NOTIMPL; }
HRESULT LYRCAfrEditorControllerBase::InitEditor() { return E_NOTIMPL; }
HRESULT LYRCAfrEditorControllerBase::OnEditorActivated(const LYRUnicodeString&) { return E_NOTIMPL; }
HRESULT LYRCAfrEditorControllerBase::OnEditorModified(const LYRUnicodeString&) { return E_NOTIMPL; }

HRESULT LYRCAfrEditorControllerBase::SetEditorText(const LYRUnicodeString& text) {
  return LYRSYP::Set(GetMenuEditor(), "Text", text);
}

LYRICAfrComponent* LYRCAfrEditorControllerBase::GetMenuEditor() {
  // Look the component up again rather than keep this pointer, which does not hold it alive.
  return LYRCAfrComponentServices::LYRCAfrGetComponent(_component).Get();
}
