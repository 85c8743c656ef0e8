/*
 * Finds a component by its name, and builds one from file and template only when the name finds
 * none. The factory and the serializer carry the same five parts as one text, in which the
 * position alone tells what a part means.
 */
#include "LYRAfrPathComponent.h"

#include "LYRCAfrComponentServices.h"
#include "LYRComponentState.h"
#include "LYRSYPValues.h"

LYRAfrPathComponent::LYRAfrPathComponent(const LYRUnicodeString& file, const LYRUnicodeString& templateName,
                                         const LYRString& name, const LYRString& controller, const LYRString& option)
    : _file(file), _templateName(templateName), _name(name), _controller(controller), _option(option) {}

LYRHandle<LYRICAfrComponent> LYRAfrPathComponent::GetCAfrComponent() const {
  LYRHandle<LYRICAfrComponent> component = LYRCAfrComponentServices::LYRCAfrGetComponent(_name);
  // Without a template name this is a lookup only: null then means that nothing was found under
  // the name.
  if (component || _templateName.IsEmpty()) return component;
  component = LYRCAfrComponentServices::LYRCAfrInstantiateComponent(_file, _templateName, _name);
  const auto controller = LYRBaseUnknown_var::Adopt(LYRCreateExternalObject(_controller, "", nullptr));
  // Any option but exactly "NoAutoDeletion", the empty one included, ties the component's end to
  // its window.
  if (component) LYRComponentState::Get().components[_name].endsWithWindow = _option != "NoAutoDeletion";
  if (component && controller) component->RegisterController(LYRICAfrComponentController_var(controller).Get());
  return component;
}

// The text of an LYRAfrPathComponent is "file;template;name;controller;option".
LYRSYP_VALUEFACTORY(LYRAfrPathComponent)

LYRSYPFactoryResult LYRSYPLYRAfrPathComponentFactory(const LYRUnicodeString& text) {
  LYRUnicodeString parts[5];
  LYRUnicodeString rest = text;
  for (LYRUnicodeString& part : parts) {
    const int end = rest.SearchSubString(";");
    part = rest.SubString(0, end);
    rest = end < 0 ? LYRUnicodeString() : rest.SubString(end + 1);
  }
  // "a;b" fills two parts and leaves the other three empty. "a;b;c;d;e;f" leaves "f" here and
  // fails, while "a;b;c;d;e;" leaves nothing and passes.
  if (!rest.IsEmpty()) return {{}, 1, "A component's place has at most five parts."};
  return {LYRBox(LYRAfrPathComponent(parts[0], parts[1], LYRString(parts[2]), LYRString(parts[3]), LYRString(parts[4]))), 0, ""};
}

HRESULT LYRSYPLYRAfrPathComponentSerializer(const LYRBaseUnknown_var& value, LYRUnicodeString& text) {
  LYRAfrPathComponent path;
  // Emptied first, so that a failure answers "" and not the caller's old text.
  text = "";
  if (FAILED(LYRUnbox(value, path))) return E_FAIL;
  text.Append(path.GetFile()).Append(";").Append(path.GetTemplateName()).Append(";").Append(path.GetName());
  text.Append(";").Append(path.GetController()).Append(";").Append(path.GetOption());
  return S_OK;
}
