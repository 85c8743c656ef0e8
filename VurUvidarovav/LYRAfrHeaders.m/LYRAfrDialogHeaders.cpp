/*
 * Provides headers for dialog commands, and check headers whose state follows the visibility of
 * something in the main window. A dialog header builds the same kind of representation for menu,
 * toolbar and context menu, and hands over its late type. A display check header watches a linked
 * element, a component found by name, or both. Its arguments tell the command what to switch,
 * callbacks report what became of it, and ShowState turns that into the check state. Whenever the
 * element or the name changes, the arguments and the callbacks have to be renewed together.
 */
#include "LYRAfrDialogHeaders.h"

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrDialogHeaderRep.h"
#include "LYRAfrDisplay.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdContainer.h"
#include "LYRSYP.h"

LYR_DEFINE_CLASS(LYRAfrDialogCommandHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRAfrDialogDisplayCheckHeader, LYRCommandHeader)
LYR_DEFINE_EVENT(LYRAfrDialogDisplayCheckHeader, Statusbar_Visibility_Change_Event)

LYRCmdRep* LYRAfrDialogCommandHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRAfrDialogHeaderRep(starter, parent, this, _lateType, LYRCmdAccess::MenuRep);
}
LYRCmdRep* LYRAfrDialogCommandHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRAfrDialogHeaderRep(starter, parent, this, _lateType, LYRCmdAccess::ToolbarRep);
}
LYRCmdRep* LYRAfrDialogCommandHeader::CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRAfrDialogHeaderRep(starter, parent, this, _lateType, LYRCmdAccess::ContextMenuRep);
}

LYRBaseUnknown* LYRAfrDialogCommandHeaderFactory::LYRCreateDialogCommandHeader(const LYRString& id, const LYRString& resourceFile,
                                                                               const LYRString& lateType, int state) {
  auto* header = new LYRAfrDialogCommandHeader(id, state);
  header->SetResourceFile(resourceFile);
  header->SetTypeLate(lateType);
  return header;
}

LYRBaseUnknown* CreateDialogCmdHdrArgs(const LYRString& id, const LYRString& resourceFile, const LYRString& lateType,
                                       const LYRString& framework, LYRFrmState state) {
  LYRBaseUnknown* header = LYRAfrDialogCommandHeaderFactory::LYRCreateDialogCommandHeader(id, resourceFile, lateType, int(state));
  // The cast holds because the factory above has just made an object of this class.
  static_cast<LYRAfrDialogCommandHeader*>(header)->SetFW(framework);
  return header;
}

// Headers that show and hide an element of the main window

static constexpr char kComponent[] = "CAfr";

LYRAfrDialogDisplayCheckHeader::LYRAfrDialogDisplayCheckHeader(const LYRString& id, LYRBaseUnknown* elementOrNull,
                                                               const LYRString& elementType,
                                                               const LYRAfrDialogDisplayArg* argument)
    : LYRCommandHeader(id, "LYRVurUvidarovav", "LYRAfrDialogDisplayCmd", nullptr, 1),
      _element(elementOrNull),
      _elementType(elementType) {
  SetBehavior(LYRAfrHeaderCheck);
  // The argument counts as a component name just for the type CAfr and when it is declared as
  // LYRString. Otherwise _componentName stays empty, and the header depends on its element alone.
  if (argument && argument->type == "LYRString" && elementType == kComponent) _componentName = LYRString(argument->value);
  SetArguments();
  FollowElement();
}

LYRAfrDialogDisplayCheckHeader::LYRAfrDialogDisplayCheckHeader(const LYRAfrDialogDisplayCheckHeader& source)
    : LYRCommandHeader(source),
      _element(source._element),
      _elementType(source._elementType),
      _componentName(source._componentName) {
  // Callbacks are registered with this as subscriber, so the copy has to register its own.
  FollowElement();
}

// Tells the command which element it shows or hides.
void LYRAfrDialogDisplayCheckHeader::SetArguments() {
  const LYRHandle<LYRAfrCommandHeaderArgs> arguments = GetArgs();
  // Can be called repeatedly: the ID is then known and the boxed type the same, so Set replaces
  // the value.
  arguments->Set("LinkedElementType", LYRBox(_elementType));
  arguments->Set("CafrLinkedElementName", LYRBox(_componentName));
  // A header made without an element gets this argument once SetLinkedElement supplies one.
  if (_element) arguments->Set("HeaderID", LYRBox(LYRString(GetID())));
}

LYRBaseUnknown_var LYRAfrDialogDisplayCheckHeader::GetLinkedElement() const { return _element.Get(); }

void LYRAfrDialogDisplayCheckHeader::SetLinkedElement(LYRBaseUnknown* element) {
  // Null is ignored, so an element can be replaced but not taken away here.
  if (!element) return;
  // Has to come before the assignment, while GetLinkedElement still returns the previous element.
  // FollowElement sees the new one and could not end the old subscription.
  RemoveSubscriberCallbacks(this, GetLinkedElement().Get());
  _element = element;
  SetArguments();
  FollowElement();
}

void LYRAfrDialogDisplayCheckHeader::FollowElement() {
  const LYRBaseUnknown_var element = GetLinkedElement();
  const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(_componentName);
  for (LYRBaseUnknown* shown : {element.Get(), component ? component->GetImpl(0) : nullptr}) {
    // Removing before adding keeps a single subscription, although this method runs again with
    // every start of the command.
    RemoveSubscriberCallbacks(this, shown);
    // Registered without naming an event; ElementCB picks out those that matter.
    AddCallback(this, shown, nullptr, &LYRAfrDialogDisplayCheckHeader::ElementCB);
  }
  ShowState();
}

void LYRAfrDialogDisplayCheckHeader::ShowState() {
  const LYRBaseUnknown_var element = GetLinkedElement();
  // With nothing to follow, the state stays as it is.
  if (!element && _componentName.IsEmpty()) return;
  // One of the two being shown is enough to switch the header on.
  SetSwitchedOn(LYRAfrDisplay::IsShown(element.Get()) || LYRAfrDisplay::IsComponentShown(_componentName));
}

void LYRAfrDialogDisplayCheckHeader::ElementCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  // ShowEvent and HideEvent may come before the container is shown or hidden.
  if (event == LYRCmdContainer::ShowEvent()) SetSwitchedOn(true);
  if (event == LYRCmdContainer::HideEvent()) SetSwitchedOn(false);
  // For these events the state is read back from the display instead of being taken from the event
  // itself.
  for (const LYRCallbackEvent changed :
       {LYRDialog::ShownOrHidden(), Statusbar_Visibility_Change_Event(), LYRSYP::ModifiedEvent("Visibility"),
        LYRAfrToolbarsBoxManager::ToolbarBoxes_Visibility_Change_Event()}) {
    if (event == changed) ShowState();
  }
}

// The base switches the state with every start; here the element decides.
LYRCommand* LYRAfrDialogDisplayCheckHeader::StartCommand() {
  // Keeps the header alive through the start, because FollowElement still needs it afterwards.
  const LYRHandle<LYRAfrDialogDisplayCheckHeader> self(this);
  LYRCommand* command = LYRCommandHeader::StartCommand();
  // It ends in ShowState, which puts the state back to what is really shown.
  FollowElement();  // a component may have come since
  return command;
}

void LYRAfrDialogDisplayCheckHeader::SetCAfrLinkedElementName(const LYRString& name) {
  // For other element types the name is ignored, as in the constructor.
  if (_elementType != kComponent) return;
  _componentName = name;
  SetArguments();
  FollowElement();
}
