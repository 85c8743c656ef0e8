/*
 * Keeps the table of named components, and carries events from a component to its controller.
 * Components made from a template go through the style processor and then into the table, which
 * owns them; those registered from outside are only watched. Deletion takes the entry out of the
 * table before it takes controller and view from the component. The functions for includes and
 * groups dissolve these wrappers, so that a parent gets the elements they stand for.
 */
#include "LYRCAfrComponentServices.h"

#include "LYRChecks.h"
#include "LYRComponentEvents.h"
#include "LYRComponentState.h"
#include "LYRFiles.h"

LYRListValLYRString MLKWbNames;

namespace {

typedef LYRHandle<LYRICAfrComponent> Component;

// Takes controller and view from a component. The element lives on while somebody holds it.
void TakeDown(const Component& component) {
  // The controller goes first, so it is not told of anything that happens while the view goes
  // down.
  component->RegisterController(nullptr);
  if (auto* element = LYRSysDynamicCast<LYRAfrModelBase>(component->GetImpl(0))) element->GenericRepDeletion();
}

// Registering the same object again under its name keeps the entry, and an ownership once taken
// stays: `owned` is set here but not cleared.
HRESULT Register(LYRBaseUnknown* component, const LYRUnicodeString& name, bool owned) {
  if (!component || name.IsEmpty()) return E_INVALIDARG;
  LYRBaseUnknown* object = component->GetImpl(0);
  auto& components = LYRComponentState::Get().components;
  // An entry whose object has died answers null here, so it differs from the new object and is
  // removed like a living rival.
  if (const auto known = components.find(name); known != components.end() && known->second.object.Get() != object) {
    LYRCAfrComponentServices::LYRCAfrDeleteComponent(name);
  }
  // Looked up only now, since the deletion above erases the entry and would leave an earlier
  // reference dangling.
  LYRComponentState::Component& place = components[name];
  place.object = object;
  if (owned) place.owned = object;
  return S_OK;
}

}  // namespace

Component LYRCAfrComponentServices::LYRCAfrGetComponent(const LYRUnicodeString& name) {
  const auto& components = LYRComponentState::Get().components;
  // The full name wins over the path. For "A.B.C" without an entry of its own, the father is
  // "A.B", found in the same way, and it is asked for its element "C". A name without a point, or
  // with its only point at the start, ends the search with null.
  if (const auto found = components.find(name); found != components.end()) return found->second.object.Get();
  const int point = name.SearchLastSubString(".");
  const Component father = point > 0 ? LYRCAfrGetComponent(name.SubString(0, point)) : nullptr;
  return father ? father->GetElement(LYRString(name.SubString(point + 1))) : nullptr;
}

Component LYRCAfrComponentServices::LYRCAfrInstantiateComponent(const LYRUnicodeString& file,
                                                                const LYRUnicodeString& templateName,
                                                                const LYRUnicodeString& name) {
  GetCAfrStyleProcessor()->AddResources(file, 0);
  LYRHandle<LYRSYPTemplateData> named;
  const Component component = GetCAfrStyleProcessor()->Make(templateName, named);
  // An empty name makes Register fail; the component is then let go and the caller gets null.
  if (!component || FAILED(Register(component.Get(), name, true))) return nullptr;
  // A name from the template is kept, so GetName may differ from the name in the table.
  if (component->GetName().IsEmpty()) component->SetName(name);
  return component;
}

HRESULT LYRCAfrComponentServices::LYRCAfrDeleteComponent(const LYRUnicodeString& name) {
  auto& components = LYRComponentState::Get().components;
  const auto found = components.find(name);
  if (found == components.end()) return S_FALSE;
  // Moved out, not copied away later: for an owned component this holds the reference that keeps
  // it alive through TakeDown, after the entry is gone.
  const LYRComponentState::Component deleted = std::move(found->second);
  components.erase(found);  // first: what goes down may ask for the name
  const Component component = deleted.object.Get();
  if (!component) return S_FALSE;
  TakeDown(component);
  return S_OK;
}

HRESULT LYRCAfrComponentServices::RegisterComponent(LYRBaseUnknown* component, const LYRUnicodeString& name) {
  return Register(component, name, false);
}

HRESULT LYRCAfrComponentServices::LYRCAfrRegisterController(const LYRUnicodeString& name,
                                                            LYRICAfrComponentController* controller) {
  const Component component = LYRCAfrGetComponent(name);
  return component ? component->RegisterController(controller) : E_FAIL;
}

void LYRCAfrComponentServices::CleanComponents() {
  // The names are collected first, because each deletion erases from the table and would
  // invalidate a loop that runs over it.
  LYRListValLYRUnicodeString made;
  for (const auto& [name, component] : LYRComponentState::Get().components) {
    if (component.owned) made.Append(name);
  }
  for (const LYRUnicodeString& name : made) LYRCAfrDeleteComponent(name);
}

LYRString LYRCAfrComponentServices::LYRCAfrCurrentComponentIdForHeaders() { return LYRComponentState::Get().starting; }

HRESULT LYRCAfrComponentServices::SendAction(LYRBaseUnknown* component, const char* eventId, const LYRBaseUnknown_var& value) {
  const auto argument = LYRNew<LYRCAfrComponentControllerArg>(eventId, component);
  argument->SetValue(value);
  return LYRTellController(component, argument.Get());
}

// Controllers may delete their own dialog, so all elements up to theirs are held until they have returned.
HRESULT LYRTellController(LYRBaseUnknown* component, LYRCAfrComponentControllerArg* argument) {
  const LYRHandle<LYRCAfrComponentControllerArg> told = argument;
  LYRListValLYRBaseUnknown_var held;
  // An element that is no component has no face and is passed over. The first controller found
  // gets the event, and its answer is final: a failure does not send the event further up.
  for (LYRHandle<LYRAfrModelBase> element = component; element; element = element->GetParentElement()) {
    held.Append(element);
    const Component face = element;
    const LYRICAfrComponentController_var controller = face ? face->GetRegisterController() : nullptr;
    if (controller) return controller->ComponentAction(argument);
  }
  return E_FAIL;
}

HRESULT LYRCAfrComponentServices::IncludeElementsByDeclarative(LYRICAfrComponent* into, const LYRUnicodeString& templateName,
                                                               const LYRUnicodeString& file) {
  auto* parent = into ? LYRSysDynamicCast<LYRAfrModelBase>(into->GetImpl(0)) : nullptr;
  if (!LYR_CHECK(parent)) return E_FAIL;
  GetCAfrStyleProcessor()->AddResources(file, LYRFileAccess(file) == 0);
  LYRHandle<LYRSYPTemplateData> named;
  const LYRBaseUnknown_var root = GetCAfrStyleProcessor()->Make(templateName, named);
  if (!root) return E_FAIL;

  LYRListValLYRBaseUnknown_var elements;
  // The group itself does not enter the parent, only its elements do.
  if (const auto* group = LYRSysDynamicCast<LYRCAfrGroup>(root.Get())) {
    for (int i = 0; i < group->GetCount(); ++i) elements.Append(group->GetAt(i));
  } else {
    elements.Append(root);
  }
  for (const LYRHandle<LYRAfrModelBase> element : elements) {
    if (!element) continue;
    element->AddRef();  // the parent's reference, given back when it refuses the element
    if (FAILED(parent->AddChildElement(element.Get()))) element->Release();
  }
  return S_OK;
}

HRESULT LYRCAfrComponentServices::AppendIfIncludeOrGroup(const LYRBaseUnknown_var& child, LYRISYPCollection* into) {
  LYRBaseUnknown_var content = child;
  // An include without content counts as dealt with: nothing is appended, and S_OK keeps the
  // caller from appending the include itself.
  if (auto* include = LYRSysDynamicCast<LYRCAfrInclude>(child.Get())) {
    content = include->GetContent();
    if (!content) return S_OK;
  }
  if (const auto* group = LYRSysDynamicCast<LYRCAfrGroup>(content.Get())) {
    for (int i = 0; i < group->GetCount(); ++i) into->Append(group->GetAt(i));
    return S_OK;
  }
  // If content is still the child, it was neither include nor group. Otherwise it is the single
  // element of an include, which takes the include's place.
  return content == child ? E_FAIL : into->Append(content);
}

LYRBaseUnknown_var LYRCAfrComponentServices::CreateSYPView(LYRCAfrInclude* include, const LYRUnicodeString& file,
                                                           const LYRUnicodeString& templateName) {
  if (!LYR_CHECK(include)) return nullptr;
  include->SetFile(file);
  include->SetTemplateName(templateName);
  // Asked for only after file and template name are set, since they decide what is loaded. A
  // failure is reported below, and the caller still gets null.
  const LYRBaseUnknown_var content = include->GetContent();
  LYR_CHECK(content, ("Error when try to load template Name " + LYRString(templateName)).CastToCharPtr());
  return content;
}

int LYRCAfrVariablesServices::Exists(const LYRString& name) { return LYRComponentState::Get().variables.contains(name); }
void LYRCAfrVariablesServices::Set(const LYRString& name, const LYRUnicodeString& text) {
  LYRComponentState::Get().variables[name] = text;
}
