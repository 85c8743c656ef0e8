#include "LYRCmdContainerViewRep.h"

#include <cstring>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrLevels.h"
#include "LYRAfrMenuPopup.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrViewFactories.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrMenu.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYREAfrCommandHeaderResources.h"
#include "LYRFrmLayout.h"
#include "LYRIAfrWindowManager.h"
#include "LYRSettingRepository.h"
#include "LYRSYP.h"

LYR_DEFINE_CLASS(LYRCmdContainerViewRep, LYRCmdContainerRep)

namespace {

constexpr char kChoices[] = "XAfrSelectedStarter";

LYRString KeyOf(const LYRCmdContainer& container) { return container.GetName() + ".StarterActiveName"; }

typedef LYRAfrRepresentationTypesManager Types;

// Sections hold groups; one that holds only buttons does not show, unless the user made it, or may put something in.
bool IsEmptySection(LYRCmdContainer& container) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  const LYRString& type = container.GetRepresentationType();
  if (!IsActionBarProtoOneRootCtnActivated() || container.GetPersistence() == LYRCmdAccess::User) return false;
  if (frame && frame->IsCurrentlyCustomizingByDnD()) return false;
  if (type != "ProtoActionBarSection2" && type != "AfrActionBarV3_Section") return false;
  for (const LYRCmdAccess* child = container.GetChild(); child; child = child->GetNext())
    if (child->IsAKindOf("LYRCmdContainer")) return false;
  return true;
}

// Whether there is a command anywhere below.
bool HoldsSomething(LYRCmdContainer& container) {
  for (LYRCmdAccess* child = container.GetChild(); child; child = child->GetNextVisible()) {
    auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    auto* below = LYRSysDynamicCast<LYRCmdContainer>(child);
    if ((starter && starter->GetHeader(1)) || (below && HoldsSomething(*below))) return true;
  }
  return false;
}

// A library may make the children of a type when they are first wanted.
LYRIAfrDynamicCreationContainer_var GetMaker(LYRCmdContainer& container) {
  return LYRExtensionOf<LYRIAfrDynamicCreationContainer>(container.GetRepresentationType());
}

// In the immersive frame the action bar stands where the window manager wants it.
void PlaceActionBar(const LYRCmdContainer& container, const LYRAfrContainerView& view) {
  LYRIAfrWindowManager* manager = LYRAfrImmersiveFrame_IsActive() ? LYRIAfrWindowManager::GetInstance() : nullptr;
  const LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!manager || !layout || container.GetName() != "AfrActionBarCtn") return;
  if (const LYRBaseUnknown_var child = view.GetChild()) manager->PlaceContainerView(layout->GetCurrentWindow(), child);
}

}  // namespace

LYRCmdContainer* LYRCmdContainerViewRep::GetContainer() const { return static_cast<LYRCmdContainer*>(GetAccess()); }
LYRAfrContainerView* LYRCmdContainerViewRep::GetContainerView() const {
  return LYRSysDynamicCast<LYRAfrContainerView>(GetAccessView());
}
int LYRCmdContainerViewRep::GetContainerViewVisibilityStatus() const {
  const LYRAfrContainerView* view = GetContainerView();
  return view && view->GetWidgetsPanelVisibility();
}

LYRCommand* LYRCmdContainerViewRep::CreateContainerView(LYRCommand* parent) {
  LYRCmdContainer* container = GetContainer();
  LYRString type;
  if (!container || FAILED(GetAccessRepresentationType(type))) return nullptr;
  DeleteContainerView();
  const auto factory = IsEmptySection(*container) ? nullptr : LYRExtensionOf<LYRIAfrContainerViewFactory>(type);
  auto* view = factory ? LYRSysDynamicCast<LYRAfrContainerView>(factory->CreateView(container)) : nullptr;
  if (!view) return nullptr;
  SetAccessView(view);
  view->SetFather(this);
  const LYRString lastChoice = view->GetPersistenceSelectedStarterFlag()
                                   ? LYRSettingRepository::GetRepository(kChoices)->Get(KeyOf(*container), LYRString())
                                   : LYRString();
  view->SetFinalizeViewFlag(0);
  LYRCommand* widget = view->InitWidget(parent, container->GetName());
  PlaceActionBar(*container, *view);
  if (view->IsAKindOf("LYRAfrSYPContainerView")) {
    for (const char* property : {"ValidCommandHeaderFlag", "Weight"}) LYRSYP::Connect(container, property, view, property, 1);
    LYRSYP::Connect(container, "Persistence", view, "ContainerPersistence", 1);
  }
  ShowLook(*view);
  LYREAfrCommandHeaderResources::Show(container->GetHeader(), view);
  if (view->HasToBeDisplayedNow()) Open(widget);
  if (Types::KindOf(container) == Types::Main) OpenFirst();
  UpdateSelectedStarterView(lastChoice);
  ShowIfUseful();
  return widget;
}

void LYRCmdContainerViewRep::ShowLook(LYRAfrContainerView& view) {
  LYRCmdContainer& container = *GetContainer();
  view.SetTitle(container.GetTitle());
  view.SetNoCustoFlag(container.IsNoCusto() != 0);
  view.SetShortHelp(container.GetShortHelp());
  if (!container.GetIconName().IsEmpty()) view.SetIconName(container.GetIconName());
  LYRCommandHeader* header = container.GetHeader();
  if (!header) return;
  FollowHeader(*header);
  LYRCmdStarterViewRep::ShowHelp(view, *header);
}

// The button is as available as the command that the container stands for, and shows whether it runs.
void LYRCmdContainerViewRep::FollowHeader(LYRCommandHeader& header) {
  RemoveSubscriberCallbacks(this, _header.Get());
  _header = &header;
  AddCallback(this, &header, nullptr, &LYRCmdContainerViewRep::HeaderCB);
  ShowAvailability(header.IsAvailable());
}

void LYRCmdContainerViewRep::ShowAvailability(bool available) {
  const LYRAfrContainerView* view = GetContainerView();
  if (LYRDialog* widget = view ? view->GetWidget() : nullptr)
    widget->SetSensitivity(available ? LYRDlgSensitive : LYRDlgInsensitive);
  if (auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(GetContainer())) menu->SetEnableFlag(available);
}

void LYRCmdContainerViewRep::HeaderCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  typedef LYRCommandHeader H;
  LYRAfrContainerView* view = GetContainerView();
  if (!view || !_header) return;
  auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(GetContainer());
  if (event == H::BecomeAvailableEvent() || event == H::BecomeUnavailableEvent())
    ShowAvailability(event == H::BecomeAvailableEvent());
  else if (event == H::SetIconEvent())
    view->SetIconName(_header.Get()->GetIconName(0));
  else if (menu && event == H::Activate())
    menu->SetActivatedFlag(1);
  else if (menu && (event == H::Deactivate() || event == H::Cancel() || event == H::Delete() || event == H::CommandFailed()))
    menu->SetActivatedFlag(0);
}

void LYRCmdContainerViewRep::DeleteContainerView() {
  for (LYRCmdAccess* child = GetContainer() ? GetContainer()->GetChild() : nullptr; child; child = child->GetNext())
    child->GenericRepDeletion();
  if (!GetAccessView()) return;
  const LYRCmdStarterViewRep* selected = _selected.Get();
  if (selected && selected->GetAccess() && GetContainer())
    LYRSettingRepository::GetRepository(kChoices)->Set(KeyOf(*GetContainer()), selected->GetAccess()->GetName());
  if (_selected) _selected.Get()->RequestDelayedDestruction();
  _selected = nullptr;
  DeleteAccessView();
}

// Who has nothing to offer takes no place in the bar.
void LYRCmdContainerViewRep::ShowIfUseful() {
  LYRAfrContainerView* view = GetContainerView();
  LYRCmdContainer* container = GetContainer();
  if (!view || !container) return;
  auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(container);
  const bool useful =
      HoldsSomething(*container) || GetMaker(*container) || (menu && !menu->GetFirstChildElement() && menu->GetUsefulFlag());
  view->ShowWidget(useful && container->GetVisibility());
  if (!menu) return;
  LYRSYP::Modified(menu, "HasChildsFlag");
  LYRSYP::Modified(menu, "UsefulFlag");
}

void LYRCmdContainerViewRep::ContainerChanged(LYRCallbackEvent event) {
  static const LYRCallbackEvent state = LYRSYP::ModifiedEvent("State"), visibility = LYRSYP::ModifiedEvent("Visibility");
  if (event == state) ObeyState();
  if (event == LYRCmdAccess::SetTitleEvent() && GetContainerView()) GetContainerView()->SetTitle(GetContainer()->GetTitle());
  if (event == visibility) ShowIfUseful();
  auto* menu = event == visibility ? LYRSysDynamicCast<LYRCAfrMenu>(GetContainer()) : nullptr;
  if (menu && !menu->GetVisibility()) menu->SetContentVisibleFlag(0, 1);
}

// The sub-panel

void LYRCmdContainerViewRep::Open(LYRCommand* parentOrNull) {
  LYRAfrContainerView* view = GetContainerView();
  if (!view || !GetContainer()) return;
  if (!view->GetFinalizeViewFlag()) {
    MakeChild();
    view->CreateWidgetsSubPanel(parentOrNull, GetContainer()->GetName());
    for (LYRCmdAccess* child = GetContainer()->GetChild(); child; child = child->GetNextVisible()) view->AddComponentModel(child);
    view->FinalizeView();
  }
  view->ShowWidgetsPanel();
}

// From a file, or else from code. The child is a copy; a component made for it ends with the representation.
void LYRCmdContainerViewRep::MakeChild() {
  const LYRHandle<LYRCmdContainer> container = GetContainer();
  const LYRIAfrDynamicCreationContainer_var maker =
      container ? GetMaker(*container.Get()) : LYRIAfrDynamicCreationContainer_var();
  if (!maker) return;
  LYRString name;
  LYRUnicodeString templateName, file;
  maker->CreateNewChildsByDeclarative(container->GetName(), name, templateName, file);
  LYRCmdAccess* made = nullptr;
  if (!name.IsEmpty() && !LYRCAfrComponentServices::LYRCAfrGetComponent(name)) {
    const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrInstantiateComponent(file, templateName, name);
    if (component) _components.push_back(name);
    auto* root = LYRSysDynamicCast<LYRAfrModelBase>(component ? component->GetImpl(0) : nullptr);
    made = LYRSysDynamicCast<LYRCmdAccess>(root ? root->GetFirstChildElement() : nullptr);
  }
  if (!made || container->GetChild(made->GetName())) made = maker->CreateNewChilds();
  if (!made || container->GetChild(made->GetName())) return;
  LYRCmdAccess* copy = made->Clone(0);
  if (!container->AddChild(copy)) copy->Release();
}

LYRCmdContainerViewRep::~LYRCmdContainerViewRep() {
  for (const LYRString& name : _components) LYRCAfrComponentServices::LYRCAfrDeleteComponent(name);
}

// The section that was left open, or else the first one that has something to offer.
void LYRCmdContainerViewRep::OpenFirst() {
  LYRCmdContainerViewRep* first = nullptr;
  for (LYRCmdAccess* child = GetContainer()->GetChild(); child; child = child->GetNextVisible()) {
    auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(child->GetRep());
    LYRAfrContainerView* view = rep ? rep->GetContainerView() : nullptr;
    if (!view || view->HasToBeDisplayedNow() || !HoldsSomething(*rep->GetContainer())) continue;
    if (rep->GetContainer()->GetActive()) return rep->ShowContainerView();
    if (!first) first = rep;
  }
  if (first) first->ShowContainerView();
}

// Of the containers beside each other one is open, and those that always are.
void LYRCmdContainerViewRep::CloseBeside(const LYRCmdAccess& opened) {
  const LYRCmdAccess* above = opened.GetParent();
  for (LYRCmdAccess* other = above ? above->GetChild() : nullptr; other; other = other->GetNext()) {
    auto* rep = other == &opened ? nullptr : LYRSysDynamicCast<LYRCmdContainerViewRep>(other->GetRep());
    LYRAfrContainerView* view = rep ? rep->GetContainerView() : nullptr;
    int always = 0;
    LYRSYP::Get(view, "AlwaysVisibleFlag", always);
    if (view && !always && view->GetWidgetsPanelVisibility()) rep->HidePanel(0);
  }
}

void LYRCmdContainerViewRep::CloseFlyoutsAround(const LYRCmdAccess& chosen) {
  for (LYRCmdAccess* above = chosen.GetParent(); Types::KindOf(above) == Types::FlyOut; above = above->GetParent()) {
    auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(above->GetRep());
    if (rep && rep->GetContainerViewVisibilityStatus()) rep->HideContainerView(0);
  }
}

void LYRCmdContainerViewRep::OpenAlone(LYRCommand* parentOrNull) {
  const LYRHandle<LYRCmdContainer> container = GetContainer();
  const int expanded = LYRAfrAccessServices::IsExpanded();
  CloseBeside(*container.Get());
  Open(parentOrNull);
  NoteState();
  LYRAfrAccessServices::TellExpansion(expanded);
}

void LYRCmdContainerViewRep::Close() {
  LYRAfrContainerView* view = GetContainerView();
  if (view && view->GetFinalizeViewFlag()) HideContainerView(0);
}

void LYRCmdContainerViewRep::HideContainerView(int now) {
  const int expanded = LYRAfrAccessServices::IsExpanded();
  HidePanel(now);
  LYRAfrAccessServices::TellExpansion(expanded);
}

void LYRCmdContainerViewRep::HidePanel(int now) {
  if (LYRAfrContainerView* view = GetContainerView()) view->HideWidgetsPanel(now);
  NoteState();
  for (LYRCmdAccess* child = GetContainer() ? GetContainer()->GetChild() : nullptr; child; child = child->GetNext())
    if (auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(child->GetRep())) rep->HidePanel(0);
}

void LYRCmdContainerViewRep::ShowContainerView() {
  if (!GetContainer()) return;
  if (!GetContainerView()) CreateContainerView(GetFather());
  if (LYRAfrContainerView* view = GetContainerView()) OpenAlone(view->GetWidget());
}

// The state of a section says whether it is open: the program may set it, and the user does by opening another one.

bool LYRCmdContainerViewRep::IsSection() const {
  return GetContainer() && Types::KindOf(GetContainer()->GetParentElement()) == Types::Main;
}

void LYRCmdContainerViewRep::NoteState() {
  if (IsSection() && GetContainerView()) GetContainer()->SetActive(GetContainerViewVisibilityStatus() != 0);
}

void LYRCmdContainerViewRep::ObeyState() {
  if (!IsSection() || !GetContainerView()) return;
  const bool active = GetContainer()->GetActive();
  if (active == (GetContainerViewVisibilityStatus() != 0)) return;
  if (active)
    ShowContainerView();
  else
    HideContainerView(0);
}

// The starter that stands in the flyout's place

void LYRCmdContainerViewRep::UpdateSelectedStarterView(const LYRString& name) {
  LYRCmdContainer* container = GetContainer();
  LYRAfrContainerView* view = GetContainerView();
  if (!view || !container->GetParent() || !view->GetPersistenceSelectedStarterFlag()) return;
  int position = 1;
  LYRCmdAccess* child = container->GetChild();
  const auto isWanted = [&] { return name.IsEmpty() ? position == container->GetSelect() : child->GetName() == name; };
  for (; child && !isWanted(); child = child->GetNext()) ++position;
  if (!LYRSysDynamicCast<LYRCmdStarter>(child)) return;
  const auto headerOf = [](LYRCmdAccess* access) {
    auto* starter = LYRSysDynamicCast<LYRCmdStarter>(access);
    return starter ? starter->GetHeader(1) : nullptr;
  };
  for (; child && !headerOf(child); child = child->GetNext()) ++position;
  if (!child) return;
  if (position != container->GetSelect()) return container->SetSelect(position, 0);  // which comes back here
  if (child->GetRepresentationType().IsEmpty()) child->SetRepresentationType("AfrActionBarV3_Starter");
  if (_selected) _selected.Get()->RequestDelayedDestruction();
  auto* rep = new LYRCmdStarterViewRep(static_cast<LYRCmdStarter*>(child), this, headerOf(child));
  _selected = rep;
  view->SetSelectedStarterView(rep->CreateStarterView(view->GetWidget()), position);
}

// What the user does, and what happens to the tree

// A plain header without a command only lends its look.
static void Start(LYRCommandHeader* headerOrNull) {
  if (!headerOrNull || (headerOrNull->GetClassName().IsEmpty() && !strcmp(headerOrNull->IsA(), "LYRCommandHeader"))) return;
  headerOrNull->StartCommand();
}

LYRNotifPropagationMode LYRCmdContainerViewRep::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  const LYRHandle<LYRCmdContainer> container = GetContainer();
  if (!n || !container) return LYRCmdContainerRep::AnalyseNotification(from, n);
  if (auto* open = LYRSysDynamicCast<LYRAfrCreateSubContainerViewNotification>(n)) {
    Start(container->GetHeader());
    LYRCAfrComponentServices::SendAction(container->GetOriginal(), "ContainerDeployed");
    container->OnOpen();
    const auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(container.Get());
    if (menu && !menu->GetContentVisibleFlag())
      Close();  // nothing to show, or its controller keeps it closed
    else if (LYRAfrMenuPopup::Opens(*container.Get()))
      LYRAfrMenuPopup::Open(*container.Get(), GetContainerView()->GetWidget());
    else if (container->GetChild() || GetMaker(*container.Get()))
      OpenAlone(open->GetCommand());
    if (IsSection()) LYRAfrAccessServices::SaveSectionStates();
  } else if (n->IsAKindOf("LYRAfrDeleteSubContainerViewNotification")) {
    LYRCAfrComponentServices::SendAction(container->GetOriginal(), "ContainerHidden");
    container->OnClose();
    Close();
    if (IsSection()) LYRAfrAccessServices::SaveSectionStates();
  } else if (n->IsAKindOf("LYRAfrDynamicCreationNotification")) {
    MakeChild();
    OpenAlone(nullptr);
  } else if (n->IsAKindOf("LYRAfrStartCommandNotification")) {
    Start(container->GetHeader());
    if (auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(container.Get())) menu->OnOwnCommand();
  } else {
    return LYRCmdContainerRep::AnalyseNotification(from, n);
  }
  return 1;
}

void LYRCmdContainerViewRep::RecreateView(LYRCmdAccess* first) {
  LYRCmdContainerRep::RecreateView(first);
  LYRAfrContainerView* view = GetContainerView();
  if (!view) return;
  for (LYRCmdAccess* child = view->GetFinalizeViewFlag() ? first : nullptr; child; child = child->GetNextVisible())
    view->AddComponentModel(child);
  // It may have been empty so far, and with it those above.
  for (LYRCmdAccess* each = GetContainer(); each; each = each->GetParent())
    if (auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(each->GetRep())) rep->ShowIfUseful();
}

void LYRCmdContainerViewRep::DeleteView(LYRCmdAccess* first) {
  LYRCmdContainerRep::DeleteView(first);
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) child->GenericRepDeletion();
}
