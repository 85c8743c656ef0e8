/*
 * Connects the objects made for elements of declarative files to the toolbars, menus, workbenches
 * and headers that they stand in. The extensions act as collections or presenters and work on the
 * object that they extend, which GetImpl gives them. A child of a container is tried in turn as an
 * include or group, as an element of a menu, as an access, and as a wrapper for toolbars, a menu
 * bar or options. Toolbars of a workbench or workshop get their views late, when SetChild receives
 * the whole workbench or workshop, while arguments and resources of a header are copied into it as
 * soon as SetChild receives them.
 */
#include "LYRDeclarativeChildren.h"

#include <algorithm>
#include <cstring>

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdWorkbench.h"
#include "LYRDAfrLogger.h"
#include "LYRDeclarativeElements.h"
#include "LYRPalette.h"
#include "LYRSYPCollections.h"

bool LYRIsExactly(const LYRBaseUnknown_var& object, const char* className) {
  return object && !std::strcmp(object->GetImpl()->IsA(), className);
}

void LYRAddDeclaredView(LYRCmdContainer* toolbar) {
  if (!toolbar->GetRepresentationType().IsEmpty()) return;
  LYRPalette* ofAttributes = toolbar->GetPalette();  // made by "Position" or "Visibility", and cannot show yet
  // The first argument is 0 for a toolbar that shows and -1 for a hidden one.
  toolbar->AddView(toolbar->GetVisibility() ? 0 : -1, toolbar->GetPosition());
  // The palette is read again because AddView may have kept the old one, which is then still in
  // use. It is given up if another has taken its place.
  if (ofAttributes && ofAttributes != toolbar->GetPalette()) ofAttributes->RequestDelayedDestruction();
}

void LYRAddDeclaredViews(LYRCmdAccess* first) {
  // The cast is repeated for each sibling and ends the loop at the first one that is no container.
  // In the order toolbar, separator, toolbar, the last one gets no view here.
  for (auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(first); toolbar;
       toolbar = LYRSysDynamicCast<LYRCmdContainer>(toolbar->GetNext()))
    LYRAddDeclaredView(toolbar);
}

// Children of a toolbar, menu, workbench or workshop

class LYREDeclarativeCmdContainer : public LYRBaseUnknown {
  LYR_CLASS(LYREDeclarativeCmdContainer)
 public:
  // Counts from 0 by walking the siblings: GetAt(2) takes two steps from the first child. A
  // negative index, or one past the end, gives an empty handle.
  LYRBaseUnknown_var GetAt(int index) const {
    LYRCmdAccess* child = index < 0 ? nullptr : Self().GetChild();
    for (; child && index > 0; --index) child = child->GetNext();
    return child;
  }
  int GetCount() const { return Self().GetNumberOfChildren(); }
  HRESULT Append(const LYRBaseUnknown_var& child);
  HRESULT AppendList(const LYRListValLYRBaseUnknown_var& children);
  HRESULT Remove(const LYRBaseUnknown_var&) { return E_NOTIMPL; }  // files only add entries
  HRESULT Clear() { return E_NOTIMPL; }

 private:
  LYRCmdContainer& Self() const { return *static_cast<LYRCmdContainer*>(GetImpl()); }
  HRESULT AppendAccess(LYRCmdAccess* access);
  void NoteRefusal(const LYRString& name) const;
};
LYR_DEFINE_EXTENSION(LYREDeclarativeCmdContainer, LYRBaseUnknown, "LYRCmdContainer")
LYR_ADAPTER(LYRISYPCollection, LYREDeclarativeCmdContainer)

void LYREDeclarativeCmdContainer::NoteRefusal(const LYRString& name) const {
  LYRDAfrLogger::Write("LYRCmdContainer: " + Self().GetName() + " --- Unable to add a LYRCmdAccess called " + name +
                       " because its Container already contains a LYRCmdAccess with this name");
}

// The result of each Append is dropped, so a refused child does not keep its followers out, and
// the answer is S_OK even then.
HRESULT LYREDeclarativeCmdContainer::AppendList(const LYRListValLYRBaseUnknown_var& children) {
  LYRDAfrLogger::Write("+++ [LYRCmdContainer] - " + Self().GetName());
  for (const LYRBaseUnknown_var& child : children) Append(child);
  LYRDAfrLogger::Write("--- [LYRCmdContainer] - " + Self().GetName());
  return S_OK;
}

HRESULT LYREDeclarativeCmdContainer::Append(const LYRBaseUnknown_var& child) {
  // The names are compared exactly. An object of a derived class does not match, and goes on to
  // the casts further down.
  static constexpr const char* kAccesses[] = {"LYRCmdStarter",          "LYRCmdSeparator",   "LYRCmdContainer",
                                              "LYRAfrBalloonSubFamily", "LYRAfrBalloonItem", "LYRCAfrMenu",
                                              "LYRCmdWorkButtonStarter"};
  if (!child) return E_FAIL;
  const LYRISYPCollection_var self = static_cast<LYRBaseUnknown*>(this);
  // An include or group is dealt with as a whole before its own class is looked at. Success means
  // that nothing is left to do here.
  if (SUCCEEDED(LYRCAfrComponentServices::AppendIfIncludeOrGroup(child, self.Get()))) return S_OK;
  LYRBaseUnknown* object = child->GetImpl();
  auto* element = LYRSysDynamicCast<LYRAfrModelBase>(object);
  if (element && Self().IsAKindOf("LYRCAfrMenu")) {  // menus take elements of any kind, and refuse needless separators
    element->AddRef();                               // for the menu
    const HRESULT rc = Self().AddChildElement(element);
    if (SUCCEEDED(rc)) return rc;
    NoteRefusal(element->GetName());
    // The menu did not take the element, so the reference meant for it is given back.
    element->Release();
    return rc;
  }
  if (std::any_of(std::begin(kAccesses), std::end(kAccesses), [&](const char* name) { return LYRIsExactly(child, name); }))
    return AppendAccess(LYRSysDynamicCast<LYRCmdAccess>(object));
  if (const auto* toolbars = LYRSysDynamicCast<LYRCmdToolbars>(object)) {
    // The wrapper keeps its own reference to the first toolbar, so the container needs another.
    // The remaining toolbars come along through GetNext. An empty wrapper hands null to SetChild.
    LYRCmdContainer* first = toolbars->GetToolbars();
    if (first) first->AddRef();
    Self().SetChild(first);
  } else if (const auto* menuBar = LYRSysDynamicCast<LYRCmdMenuBar>(object)) {
    if (menuBar->GetMenubar()) menuBar->GetMenubar()->AddRef();
    Self().SetMenu(menuBar->GetMenubar());
  } else if (const auto* options = LYRSysDynamicCast<LYRWorkbenchOptions>(object)) {
    // The result is not passed on, because ApplyOptions also answers E_FAIL when the compass
    // toolbar is simply not wanted. If this container is no workbench, the cast gives null and
    // nothing is changed.
    options->ApplyOptions(LYRSysDynamicCast<LYRCmdWorkbench>(&Self()));
  } else {
    return E_FAIL;
  }
  return S_OK;
}

HRESULT LYREDeclarativeCmdContainer::AppendAccess(LYRCmdAccess* access) {
  const LYRString& name = access->GetName();
  auto* container = LYRSysDynamicCast<LYRCmdContainer>(access);
  // A container with one of these two names goes into a menu slot. It does not become a child, so
  // the check for equal names and the registration below do not concern it.
  if (name == kDeclarativeMenuBar || name == kSignatureMenuBar) {
    if (!container) return E_FAIL;
    container->AddRef();
    if (name == kDeclarativeMenuBar) {
      Self().SetMenu(container);
    } else {
      Self().SetSignatureBarMenu(container);
    }
    return S_OK;
  }
  // A balloon subfamily takes balloon items and classes derived from them, and refuses other
  // accesses before anything is logged.
  if (Self().IsAKindOf("LYRAfrBalloonSubFamily") && !access->IsAKindOf("LYRAfrBalloonItem")) return E_FAIL;
  LYRDAfrLogger::Write("   --- Creation of the access : " + name + " of type " + access->IsA());
  // The first access of a name wins. If two starters are called "A", the first stays, and the
  // second is noted in the log and answered with E_FAIL.
  const bool isNew = !Self().GetChild(name);
  if (isNew) {
    // This reference is for the container, and is taken only when the access is really added.
    access->AddRef();
    Self().AddChild(access);
  } else {
    NoteRefusal(name);
  }
  // The class is checked before container is used, since that pointer is null for accesses that
  // are no containers. A plain container is registered only if its flag asks for it.
  if (LYRIsExactly(access, "LYRCAfrMenu") || (LYRIsExactly(access, "LYRCmdContainer") && container->GetRegisteredFlag()))
    LYRCAfrComponentServices::RegisterComponent(access, name);
  return isNew ? S_OK : E_FAIL;
}

// SetChild is called when a workbench or workshop is complete: its toolbars are shown then

class LYREDeclarativeCmdAccess : public LYRBaseUnknown {
  LYR_CLASS(LYREDeclarativeCmdAccess)
 public:
  void SetChild(const LYRBaseUnknown_var& child) {
    // An empty handle or an object of another class is ignored. The check also has to come before
    // the static_cast, which tests nothing itself.
    if (LYRIsExactly(child, "LYRCmdWorkbench") || LYRIsExactly(child, "LYRCmdWorkshop"))
      LYRAddDeclaredViews(static_cast<LYRCmdContainer*>(child->GetImpl())->GetChild());
  }
  LYRBaseUnknown_var GetChild() { return this; }
};
LYR_DEFINE_EXTENSION(LYREDeclarativeCmdAccess, LYRBaseUnknown, "LYRCmdAccess")
LYR_ADAPTER(LYRISYPPresenter, LYREDeclarativeCmdAccess)

// Arguments and resources of a header

class LYREDeclarativeCommandHeader : public LYRBaseUnknown {
  LYR_CLASS(LYREDeclarativeCommandHeader)
 public:
  void SetChild(const LYRBaseUnknown_var& child);
  LYRBaseUnknown_var GetChild() { return this; }
};
LYR_DEFINE_EXTENSION(LYREDeclarativeCommandHeader, LYRBaseUnknown, "LYRCommandHeader")
LYR_ADAPTER(LYRISYPPresenter, LYREDeclarativeCommandHeader)

void LYREDeclarativeCommandHeader::SetChild(const LYRBaseUnknown_var& child) {
  if (!child) return;
  auto& header = *static_cast<LYRCommandHeader*>(GetImpl());
  if (const auto* resource = LYRSysDynamicCast<LYRAfrCommandHeaderResource>(child->GetImpl())) {
    // A header that does not offer this interface gives an empty handle, and the resource is
    // dropped without a message.
    if (const LYRIAfrCommandHeaderResources_var resources = &header)
      resources->AddResource(resource->GetName(), resource->GetType(), resource->GetValue());
  }
  auto* arguments = LYRSysDynamicCast<LYRAfrCommandHeaderArgs>(child->GetImpl());
  if (!arguments) return;
  const LYRHandle<LYRAfrCommandHeaderArgsIterator> iterator = arguments->CreateIterator();
  for (const LYRAfrCommandHeaderArg* argument = iterator->First(); argument; argument = iterator->Next()) {
    // The arguments are copied one by one into the set that the header already has. The child's
    // own set is not attached to the header.
    header.GetArgs()->Set(argument->GetID(), argument->GetValue(), argument->GetMode());
    // This argument is stored like the others, and its value also becomes, as text, the argument
    // that SetArgument gives the header.
    if (argument->GetID() != "AfrCurrentArg") continue;
    LYRUnicodeString text;
    LYRAfrConvertValueToString(argument->GetValue(), text);
    header.SetArgument(LYRString(text));
  }
}

// Translates between two forms of an argument: a boxed value inside the set, and text in an
// LYRCommandHeaderArg. Append boxes the text, and GetAt turns the value back into text.
class LYREDAfrCommandHeaderArgs : public LYRBaseUnknown {
  LYR_CLASS(LYREDAfrCommandHeaderArgs)
 public:
  LYRBaseUnknown_var GetAt(int index) const;
  int GetCount() const { return Self().GetArgsCount(); }
  HRESULT Append(const LYRBaseUnknown_var& child) {
    // Declared answers null for an empty handle and for an object of another class, and both end
    // in E_FAIL.
    const auto* declared = Declared(child);
    return declared ? Self().Set(declared->GetID(), LYRBox(declared->GetValue()), declared->GetMode()) : E_FAIL;
  }
  HRESULT Remove(const LYRBaseUnknown_var& child) {
    const auto* declared = Declared(child);
    // The ID alone decides what is removed. Value and mode of the child are not compared, and
    // Contains works the same way.
    return declared ? Self().Remove(declared->GetID()) : E_FAIL;
  }
  HRESULT Clear() {
    Self().RemoveAll();
    return S_OK;
  }
  int Contains(const LYRBaseUnknown_var& child) const {
    const auto* declared = Declared(child);
    return declared && Self().Find(declared->GetID());
  }

 private:
  LYRAfrCommandHeaderArgs& Self() const { return *static_cast<LYRAfrCommandHeaderArgs*>(GetImpl()); }
  static const LYRCommandHeaderArg* Declared(const LYRBaseUnknown_var& child) {
    return child ? LYRSysDynamicCast<LYRCommandHeaderArg>(child->GetImpl()) : nullptr;
  }
};
LYR_DEFINE_EXTENSION(LYREDAfrCommandHeaderArgs, LYRBaseUnknown, "LYRAfrCommandHeaderArgs")
LYR_ADAPTER(LYRISYPCollection, LYREDAfrCommandHeaderArgs)

LYRBaseUnknown_var LYREDAfrCommandHeaderArgs::GetAt(int index) const {
  // The object returned is a new copy, so changing it does not change the set. The iterator only
  // goes forward: index 2 means First and then two calls of Next. A negative index, or one past
  // the end, gives an empty handle.
  const LYRHandle<LYRAfrCommandHeaderArgsIterator> iterator = Self().CreateIterator();
  const LYRAfrCommandHeaderArg* argument = index < 0 ? nullptr : iterator->First();
  for (; argument && index > 0; --index) argument = iterator->Next();
  if (!argument) return nullptr;
  const auto declared = LYRNew<LYRCommandHeaderArg>();
  LYRUnicodeString value;
  LYRAfrConvertValueToString(argument->GetValue(), value);
  declared->SetID(argument->GetID());
  declared->SetValue(value);
  declared->SetMode(argument->GetMode());
  return declared;
}
