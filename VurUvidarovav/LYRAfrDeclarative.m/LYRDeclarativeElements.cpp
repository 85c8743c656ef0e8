/*
 * Gathers the children of declarative elements and hands out what they add up to. Accesses are
 * linked into chains, headers are kept as weak references, and attributes reach setters or fields
 * through the member tables. LYRCmdAddin keeps toolbars and menus apart and joins them in
 * GetAddinAccess, which therefore has to be called after the last Append. LYRCmdHeadersList
 * prepares a header as soon as it arrives, and SetFrameworkNameToHeaders reaches those gathered up
 * to that moment.
 */
#include "LYRDeclarativeElements.h"

#include "InitHeaderInList.h"
#include "LYRAfrHeaderServices.h"
#include "LYRAfrRadioGroup.h"
#include "LYRAfrRAZCompassServices.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdWorkbench.h"
#include "LYRDAfrLogger.h"
#include "LYRDeclarativeChildren.h"
#include "LYRFrmLayout.h"
#include "LYRSYPCollections.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRDAfrTemplateObject, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPTemplate, LYRDAfrTemplateObject)

// Entries of a contextual menu

LYR_DEFINE_CLASS(LYRCmdAccessChain, LYRDAfrTemplateObject)
LYR_ADAPTER(LYRISYPCollection, LYRCmdAccessChain)
LYR_MEMBERS(LYRCmdAccessChain, LYRBaseUnknown) {
  Creator();
  Items();
}

HRESULT LYRCmdAccessChain::Append(const LYRBaseUnknown_var& child) {
  for (const char* accepted : {"LYRCmdStarter", "LYRCmdContainer", "LYRCmdSeparator"}) {
    // An empty handle matches none of the names and so ends in E_FAIL.
    if (!LYRIsExactly(child, accepted)) continue;
    // The chain takes a reference of its own and links the access behind the last one.
    _chain.Append(LYRSysDynamicCast<LYRCmdAccess>(child->GetImpl()));
    return S_OK;
  }
  return E_FAIL;
}

// Toolbars and menus of an add-in

LYR_DEFINE_CLASS(LYRCmdToolbars, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPCollection, LYRCmdToolbars)
LYR_MEMBERS(LYRCmdToolbars, LYRBaseUnknown) {
  Creator();
  Items();
}

HRESULT LYRCmdToolbars::Append(const LYRBaseUnknown_var& child) {
  // A cast is used here instead of a comparison of names, so classes derived from LYRCmdContainer
  // are accepted too.
  auto* toolbar = child ? LYRSysDynamicCast<LYRCmdContainer>(child->GetImpl()) : nullptr;
  if (!toolbar) return E_FAIL;
  _toolbars.Append(toolbar);
  return S_OK;
}

LYR_DEFINE_CLASS(LYRCmdMenuBar, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPPresenter, LYRCmdMenuBar)
LYR_MEMBERS(LYRCmdMenuBar, LYRBaseUnknown) {
  Creator();
  Item();
}

void LYRCmdMenuBar::SetChild(LYRBaseUnknown_var child) {
  // A later container replaces an earlier one. A child that is ignored leaves the earlier one in
  // place.
  if (LYRIsExactly(child, "LYRCmdContainer")) _menuBar = LYRSysDynamicCast<LYRCmdContainer>(child->GetImpl());
}

LYR_DEFINE_CLASS(LYRCmdAddin, LYRDAfrTemplateObject)
LYR_ADAPTER(LYRISYPCollection, LYRCmdAddin)
LYR_MEMBERS(LYRCmdAddin, LYRBaseUnknown) {
  Creator();
  Items();
  Property("Name", &LYRCmdAddin::GetName, &LYRCmdAddin::SetName);
}

HRESULT LYRCmdAddin::AppendList(const LYRListValLYRBaseUnknown_var& children) {
  LYRDAfrLogger::Write("+++ [LYRCmdContainer] for an Addin - ");
  // A refused child is noted by Append and does not stop the ones after it. The answer is S_OK in
  // that case too.
  for (const LYRBaseUnknown_var& child : children) Append(child);
  LYRDAfrLogger::Write("--- [LYRCmdContainer] - ");
  return S_OK;
}

HRESULT LYRCmdAddin::Append(const LYRBaseUnknown_var& child) {
  if (!child) return E_FAIL;
  const LYRISYPCollection_var self = this;
  if (SUCCEEDED(LYRCAfrComponentServices::AppendIfIncludeOrGroup(child, self.Get()))) return S_OK;
  LYRBaseUnknown* object = child->GetImpl();
  if (LYRIsExactly(child, "LYRCmdContainer")) {
    auto* container = static_cast<LYRCmdContainer*>(object);
    // The name decides between menu and toolbar. Menus get no view, as they must not show up as
    // toolbars, and a second menu of the same name replaces the first.
    if (container->GetName() == kDeclarativeMenuBar) {
      _menuBar = container;
    } else if (container->GetName() == kSignatureMenuBar) {
      _signatureMenu = container;
    } else {
      _toolbars.Append(container);
      LYRAddDeclaredView(container);
    }
  } else if (const auto* toolbars = LYRSysDynamicCast<LYRCmdToolbars>(object)) {
    // The old chain has to go first, or Append would link the new toolbars behind it. An empty
    // LYRCmdToolbars thus leaves the add-in without toolbars.
    _toolbars = {};
    if (LYRCmdContainer* first = toolbars->GetToolbars()) {
      // Appending the first toolbar is enough, because the others already hang on it through
      // GetNext. A container appended later is linked behind the last of them.
      _toolbars.Append(first);
      LYRAddDeclaredViews(first);
    }
  } else if (const auto* menuBar = LYRSysDynamicCast<LYRCmdMenuBar>(object)) {
    // An LYRCmdMenuBar without a container sets this to null, and so takes back a menu bar
    // declared before.
    _menuBar = menuBar->GetMenubar();
  } else {
    LYRDAfrLogger::Write(LYRString("The type ") + object->IsA() +
                         " can't be used here. A LYRCmdAddin tag can only have LYRCmdContainer tags as children to describe its "
                         "toolbars and its menu-bar.");
    return E_FAIL;
  }
  return S_OK;
}

LYRCmdContainer* LYRCmdAddin::GetAddinAccess() {
  const auto share = [](LYRCmdContainer* container) {
    if (container) container->AddRef();
    return container;
  };
  // The first toolbar is preferred, then the menu bar, then the signature menu. With toolbars A
  // and B and a menu bar M, A is the head, M becomes its menu with a reference of its own, and A
  // is returned with one more for the caller. Whenever one of the two menus exists, head is not
  // null, so the next two lines need no check.
  LYRCmdContainer* head = _toolbars.Get() ? _toolbars.Get() : _menuBar ? _menuBar.Get() : _signatureMenu.Get();
  if (_menuBar) head->SetMenu(head == _menuBar.Get() ? head : share(_menuBar.Get()));  // head must not keep itself alive
  if (_signatureMenu) head->SetSignatureBarMenu(head == _signatureMenu.Get() ? head : share(_signatureMenu.Get()));
  return share(head);
}

// Headers

LYR_DEFINE_CLASS(LYRCmdHeadersList, LYRDAfrTemplateObject)
LYR_ADAPTER(LYRISYPCollection, LYRCmdHeadersList)
LYR_MEMBERS(LYRCmdHeadersList, LYRBaseUnknown) {
  Creator();
  Items();
}

HRESULT LYRCmdHeadersList::Append(const LYRBaseUnknown_var& child) {
  if (!child) return E_FAIL;
  const LYRISYPCollection_var self = this;
  if (SUCCEEDED(LYRCAfrComponentServices::AppendIfIncludeOrGroup(child, self.Get()))) return S_OK;
  LYRBaseUnknown* object = child->GetImpl();
  if (auto* header = LYRSysDynamicCast<LYRCommandHeader>(object)) {
    // The header is prepared before it is listed. LYRSysDynamicCast also lets derived classes
    // through, such as the radio group below.
    InitHeaderInList(header);
    _headers.Append(header);
    // The members are listed beside their group so that SetFrameworkNameToHeaders reaches them as
    // well: a group with three members adds four entries.
    if (auto* group = LYRSysDynamicCast<LYRAfrRadioGroup>(header)) {
      group->InitToFirst();
      while (LYRCommandHeader* member = group->Next()) _headers.Append(member);
    }
  } else if (const auto* made = LYRSysDynamicCast<LYRCommandHeaderFromFactory>(object)) {
    // CreateCommandHeader gives nothing back, so there is no header to put into _headers here.
    made->CreateCommandHeader();
  } else {
    return E_FAIL;
  }
  return S_OK;
}

void LYRCmdHeadersList::SetFrameworkNameToHeaders(const LYRString& framework) {
  // An empty name leaves the headers with the framework that they have. Further down, a header
  // that has been destroyed since it was appended is skipped, since the list does not keep its
  // headers alive.
  if (framework.IsEmpty()) return;
  for (const LYRWeak<LYRCommandHeader>& header : _headers)
    if (header) header.Get()->SetFW(framework);
}

LYR_DEFINE_CLASS(LYRCommandHeaderFromFactory, LYRBaseUnknown)
LYR_MEMBERS(LYRCommandHeaderFromFactory, LYRBaseUnknown) {
  Creator();
  Property("ID", &LYRCommandHeaderFromFactory::GetID, &LYRCommandHeaderFromFactory::SetID);
}
void LYRCommandHeaderFromFactory::CreateCommandHeader() const { LYRAfrCreateCommandHeader(_id); }

LYR_DEFINE_CLASS(LYRCommandHeaderArg, LYRBaseUnknown)
LYR_CREATOR(LYRCommandHeaderArg)
LYRSYP_ENUMFACTORY(LYRAfrCommandHeaderArg, ArgumentMode, "In", "Out", "InOut")
LYR_MEMBERS(LYRCommandHeaderArg, LYRBaseUnknown) {
  Creator();
  Property("ID", &LYRCommandHeaderArg::GetID, &LYRCommandHeaderArg::SetID);
  Property("Mode", &LYRCommandHeaderArg::GetMode, &LYRCommandHeaderArg::SetMode);
  Property("Value", &LYRCommandHeaderArg::GetValue, &LYRCommandHeaderArg::SetValue);
}

LYR_DEFINE_CLASS(LYRAfrCommandHeaderResource, LYRBaseUnknown)
LYR_MEMBERS(LYRAfrCommandHeaderResource, LYRBaseUnknown) {
  Creator();
  Property("Name", &LYRAfrCommandHeaderResource::GetName, &LYRAfrCommandHeaderResource::SetName);
  Property("Type", &LYRAfrCommandHeaderResource::GetType, &LYRAfrCommandHeaderResource::SetType);
}

// Interfaces, options and notes

LYR_DEFINE_CLASS(LYRCmdInterface, LYRDAfrTemplateObject)
LYR_MEMBERS(LYRCmdInterface, LYRBaseUnknown) {
  Creator();
  // The strings are the names used in the files, and differ from those of the fields:
  // "AdnWksInterface" fills workshopAddin, "AdnWkbInterface" fills workbenchAddin. A field can be
  // renamed freely, but another string would no longer match the files.
  Field("WkbInterface", &LYRCmdInterface::workbench);
  Field("AdnWksInterface", &LYRCmdInterface::workshopAddin);
  Field("AdnWkbInterface", &LYRCmdInterface::workbenchAddin);
  Field("WkbdefaultIIDList", &LYRCmdInterface::defaults);
  Field("WkbcustomIIDList", &LYRCmdInterface::customs);
}

LYR_DEFINE_CLASS(LYRCode, LYRDAfrTemplateObject)
LYR_MEMBERS(LYRCode, LYRBaseUnknown) { Creator(); }

LYR_DEFINE_CLASS(LYRDll, LYRBaseUnknown)
LYR_MEMBERS(LYRDll, LYRBaseUnknown) {
  Creator();
  Field("DllName", &LYRDll::dllName);
}

LYR_DEFINE_CLASS(LYRWorkbenchOptions, LYRBaseUnknown)
LYR_CREATOR(LYRWorkbenchOptions)
LYRSYP_ENUMFACTORY(LYRWorkbenchOptions, CWTState, "CWTHIDDEN", "CWTVISIBLE")
LYR_MEMBERS(LYRWorkbenchOptions, LYRBaseUnknown) {
  Creator();
  Property("ToolbarsExclusive", &LYRWorkbenchOptions::GetToolbarsExclusive, &LYRWorkbenchOptions::SetToolbarsExclusive);
  Property("CompassToolbarStatus", &LYRWorkbenchOptions::GetCompassToolbarStatus, &LYRWorkbenchOptions::SetCompassToolbarStatus);
}

HRESULT LYRWorkbenchOptions::ApplyOptions(LYRCmdWorkbench* workbench) const {
  if (!workbench) return E_FAIL;
  // The initial 0 means that nothing was declared, and the workbench keeps its own setting.
  if (_toolbarsExclusive == 1 || _toolbarsExclusive == 2) workbench->SetToolbarsExclusive(_toolbarsExclusive);
  // The exclusivity is already set at this point, so E_FAIL from here on speaks of the compass
  // toolbar alone.
  if (_compassToolbar != CWTVISIBLE || !LYRAfrRAZCompassServices::IsCompassVID()) return E_FAIL;
  const LYRIAfrVIDCompass_var compass = LYRAfrRAZCompassServices::GetCompassFrom(LYRFrmLayout::FindCurrentWindow());
  if (!compass) return E_FAIL;
  compass->ShowToolbar();
  return S_OK;
}
