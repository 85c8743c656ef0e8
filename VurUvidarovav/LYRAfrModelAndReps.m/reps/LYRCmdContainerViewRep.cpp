/*
 * Shows a container through a view that the factory of its representation type makes: a widget in
 * the bar and a panel that is filled when it first opens. Notifications from the view open and
 * close the panel, and the active state of a section mirrors whether its panel is open, so either
 * can drive the other. A flyout also shows one of its starters in its own place, found through the
 * container's selection. When the tree changes, DeleteView remembers which section was open and
 * RecreateView opens it again.
 */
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

// A container named Holes has the key "Holes.StarterActiveName". Select writes the name of the
// chosen starter there, and CreateContainerView reads it.
LYRString KeyOf(const LYRCmdContainer& container) { return container.GetName() + ".StarterActiveName"; }

typedef LYRAfrRepresentationTypesManager Types;

// Sections hold groups. One without groups does not show, unless the user made it or is customising.
bool IsEmptySection(LYRCmdContainer& container) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  const LYRString& type = container.GetRepresentationType();
  if (!IsActionBarProtoOneRootCtnActivated() || container.GetPersistence() == LYRCmdAccess::User) return false;
  if (frame && frame->IsCurrentlyCustomizingByDnD()) return false;
  if (type != "ProtoActionBarSection2" && type != "AfrActionBarV3_Section") return false;
  // Starters do not count: a section with three starters and no container is still empty, and
  // CreateContainerView makes no view for it.
  for (const LYRCmdAccess* child = container.GetChild(); child; child = child->GetNext())
    if (child->IsAKindOf("LYRCmdContainer")) return false;
  return true;
}

// Whether there is a command anywhere below.
bool HoldsSomething(LYRCmdContainer& container) {
  // Goes down through nested containers and stops at the first starter that has a header. Starters
  // without one count for nothing, so a container with only such starters holds nothing.
  for (LYRCmdAccess* child = container.GetChild(); child; child = child->GetNextVisible()) {
    auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    auto* below = LYRSysDynamicCast<LYRCmdContainer>(child);
    if ((starter && starter->GetHeader(1)) || (below && HoldsSomething(*below))) return true;
  }
  return false;
}

// What makes the children of the container when they are first wanted, or null.
LYRIAfrDynamicCreationContainer_var GetMaker(LYRCmdContainer& container) {
  return LYRExtensionOf<LYRIAfrDynamicCreationContainer>(container.GetRepresentationType());
}

// Sections for which this holds take no part in the rule of one open section: CloseBeside,
// ObeyState and OpenActiveSection pass over them.
bool IsAlwaysOpen(LYRAfrContainerView& view) {
  int always = 0;
  LYRSYP::Get(&view, "AlwaysVisibleFlag", always);
  return always || (view.HasToBeDisplayedNow() && !view.GetWidgetsPanelVisibility());
}

// Follows the command of a starter in a flyout: the flyout shows the one that runs or is on.
class FlyoutStarterRep : public LYRCmdStarterRep {
 public:
  FlyoutStarterRep(LYRCmdStarter* starter, LYRCommand* flyout, LYRCommandHeader* header)
      : LYRCmdStarterRep(starter, flyout, header) {
    ShowCommandState();
  }
  void Press() override {
    if (GetStarter()) LYRCmdContainerViewRep::Select(*GetStarter());
  }
};

void End(LYRWeak<LYRCmdStarterRep>& weak) {
  LYRCmdStarterRep* rep = weak.Get();
  if (!rep) return;
  // Gives back the AddRep made when the rep was created. The rep itself ends later, so it loses
  // its header now, and the caller's reference is cleared at once.
  if (LYRCommandHeader* header = rep->GetHeader()) header->ReleaseRep();
  rep->SetHeader(nullptr);
  rep->RequestDelayedDestruction();
  weak = nullptr;
}

// In the immersive frame the action bar stands where the window manager wants it.
void PlaceActionBar(const LYRCmdContainer& container, const LYRAfrContainerView& view) {
  LYRIAfrWindowManager* manager = LYRAfrImmersiveFrame_IsActive() ? LYRIAfrWindowManager::GetInstance() : nullptr;
  const LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  // Of all containers, only the one with this name is placed; without the immersive frame there is
  // no manager, and nothing happens.
  if (!manager || !layout || container.GetName() != "AfrActionBarCtn") return;
  if (const LYRBaseUnknown_var child = view.GetChild()) manager->PlaceContainerView(layout->GetCurrentWindow(), child);
}

}  // namespace

LYRCmdContainer* LYRCmdContainerViewRep::GetContainer() const { return static_cast<LYRCmdContainer*>(GetAccess()); }
LYRCmdContainerViewRep* LYRCmdContainerViewRep::Of(const LYRCmdAccess* containerOrNull) {
  // Null for a null container, for one without a rep, and for a rep of another class, so that
  // callers can use it on any entry of the tree.
  return LYRSysDynamicCast<LYRCmdContainerViewRep>(containerOrNull ? containerOrNull->GetRep() : nullptr);
}
LYRAfrContainerView* LYRCmdContainerViewRep::GetContainerView() const {
  return LYRSysDynamicCast<LYRAfrContainerView>(GetAccessView());
}
int LYRCmdContainerViewRep::GetContainerViewVisibilityStatus() const {
  const LYRAfrContainerView* view = GetContainerView();
  return view && view->GetWidgetsPanelVisibility();
}

// Makes the view and its widget anew. If the type cannot be found, the old view stays; if the
// section is empty or no factory makes a view, the old one has gone by then and the result is
// null.
LYRCommand* LYRCmdContainerViewRep::CreateContainerView(LYRCommand* parent) {
  LYRCmdContainer* container = GetContainer();
  LYRString type;
  if (!container || FAILED(GetAccessRepresentationType(type))) return nullptr;
  DeleteContainerView();
  const auto factory = IsEmptySection(*container) ? nullptr : LYRExtensionOf<LYRIAfrContainerViewFactory>(type);
  auto* view = factory ? LYRSysDynamicCast<LYRAfrContainerView>(factory->CreateView(container)) : nullptr;
  if (!view) return nullptr;
  // Has to come before the steps below: ShowLook, IsFlyout, OpenPanel and ShowIfUseful find the
  // view through GetContainerView.
  SetAccessView(view);
  view->SetFather(this);
  // With 0 here, the first OpenPanel fills the panel.
  view->SetFinalizeViewFlag(0);
  LYRCommand* widget = view->InitWidget(parent, container->GetName());
  PlaceActionBar(*container, *view);
  if (view->IsAKindOf("LYRAfrSYPContainerView")) {
    for (const char* property : {"ValidCommandHeaderFlag", "Weight"}) LYRSYP::Connect(container, property, view, property, 1);
    LYRSYP::Connect(container, "Persistence", view, "ContainerPersistence", 1);
  }
  ShowLook(*view);
  if (view->HasToBeDisplayedNow()) OpenPanel(widget);
  // With true, a new bar starts with an open section even if none is active, provided that one has
  // something to offer.
  if (Types::KindOf(container) == Types::Main) OpenActiveSection(true);
  // Brings back the starter that the user chose before. With an empty name, FindStarter goes by
  // the container's selection.
  if (IsFlyout()) FollowStarters(LYRSettingRepository::GetRepository(kChoices)->Get(KeyOf(*container), LYRString()));
  // Comes last, because it may hide the new widget and close a panel that was opened just above.
  ShowIfUseful();
  return widget;
}

void LYRCmdContainerViewRep::ShowLook(LYRAfrContainerView& view) {
  LYRCmdContainer& container = *GetContainer();
  view.SetTitle(container.GetTitle());
  view.SetNoCustoFlag(container.IsNoCusto() != 0);
  const LYRUnicodeString help = container.GetShortHelp();
  // A flyout with the title Holes and no short help shows "Holes" as short help, while its long
  // help stays empty.
  view.SetShortHelp(help.IsEmpty() && IsFlyout() ? container.GetTitle() : help);  // the arrow of a flyout shows no title
  view.SetHelp(help);
  if (!container.GetIconName().IsEmpty()) view.SetIconName(container.GetIconName());
  // Without a command of its own the container follows no header, and a former one is not detached
  // here: ContainerChanged does that before it calls ShowLook.
  if (container.GetContainerCommand().IsEmpty()) return;
  LYRCommandHeader* header = container.GetHeader();
  FollowHeader(header);
  if (header) LYRCmdStarterViewRep::ShowHelp(view, *header);
}

// The button is as available as the command that the container stands for. ActivatedFlag of an LYRCAfrMenu says whether that
// command runs.
void LYRCmdContainerViewRep::FollowHeader(LYRCommandHeader* headerOrNull) {
  // _header must still be the former header in this step and the next: its subscription ends here,
  // and Show gets it beside the new one.
  RemoveSubscriberCallbacks(this, _header.Get());
  LYREAfrCommandHeaderResources::Show(headerOrNull, GetContainerView(), _header.Get());
  _header = headerOrNull;
  AddCallback(this, headerOrNull, nullptr, &LYRCmdContainerViewRep::HeaderCB);
  // No header counts as available; otherwise a container without a command could not be opened.
  ShowAvailability(!headerOrNull || headerOrNull->IsAvailable());
}

int LYRCmdContainerViewRep::UpdateContext() {
  LYRAfrContainerView* view = GetContainerView();
  // The command may lead to another header in the new context, so the look is taken from it again.
  // A container without a command keeps its look.
  if (view && !GetContainer()->GetContainerCommand().IsEmpty()) ShowLook(*view);
  return view != nullptr;
}

void LYRCmdContainerViewRep::ShowAvailability(bool available) {
  const LYRAfrContainerView* view = GetContainerView();
  if (LYRDialog* widget = view ? view->GetWidget() : nullptr)
    widget->SetSensitivity(available ? LYRDlgSensitive : LYRDlgInsensitive);
  // The flag of the menu follows even while there is no widget.
  if (auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(GetContainer())) menu->SetEnableFlag(available);
}

void LYRCmdContainerViewRep::HeaderCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  typedef LYRCommandHeader H;
  LYRAfrContainerView* view = GetContainerView();
  if (!view || !_header) return;
  // Null for other containers: they follow the header's availability and icon, but have no
  // ActivatedFlag to set. For a menu, Activate sets the flag to 1, and each of the four events
  // that end or fail a command sets it to 0.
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
  // The children have lost their reps by now, even if the container itself has no view.
  if (!GetAccessView()) return;
  // The selected starter's widget was made under the widget of the view, so its rep is ended
  // before the view goes.
  End(_selected);
  for (LYRWeak<LYRCmdStarterRep>& starter : _starters) End(starter);
  _starters.clear();
  DeleteAccessView();
}

// A container that has nothing to offer takes no place in the bar.
void LYRCmdContainerViewRep::ShowIfUseful() {
  LYRAfrContainerView* view = GetContainerView();
  LYRCmdContainer* container = GetContainer();
  if (!view || !container) return;
  auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(container);
  // Three things make a container useful: a command somewhere below, a maker that can fill it when
  // it opens, or, for a menu without child elements, its own useful flag. An empty container with
  // a maker therefore keeps its button.
  const bool useful =
      HoldsSomething(*container) || GetMaker(*container) || (menu && !menu->GetFirstChildElement() && menu->GetUsefulFlag());
  const bool shown = useful && container->GetVisibility();
  view->ShowWidget(shown);
  if (!shown && IsSection() && view->GetWidgetsPanelVisibility()) {  // the panel is no part of that widget
    HideContainerView(0);
    // The bar cannot choose this section again, since OpenActiveSection skips those that are
    // invisible or hold nothing.
    if (LYRCmdContainerViewRep* bar = Of(container->GetParent())) bar->OpenActiveSection(true);
  }
  if (!menu) return;
  LYRSYP::Modified(menu, "HasChildsFlag");
  LYRSYP::Modified(menu, "UsefulFlag");
}

void LYRCmdContainerViewRep::ContainerChanged(LYRCallbackEvent event) {
  static const LYRCallbackEvent state = LYRSYP::ModifiedEvent("State"), visibility = LYRSYP::ModifiedEvent("Visibility"),
                                header = LYRSYP::ModifiedEvent("Header");
  // SetActiveEvent always asks for the section to open, while a change of State is obeyed in both
  // directions.
  if (event == LYRCmdContainer::SetActiveEvent()) ObeyState(true);
  if (event == state) ObeyState(GetContainer()->GetActive());
  if (event == header && GetContainerView()) {
    FollowHeader(nullptr);  // ShowLook follows the new one, if there is one
    ShowLook(*GetContainerView());
  }
  if (event == LYRCmdAccess::SetTitleEvent() && GetContainerView()) GetContainerView()->SetTitle(GetContainer()->GetTitle());
  if (event != visibility) return;
  // Comes before ObeyState, so that a section which has become invisible is closed and another one
  // opened in its place. ObeyState then opens a section that has become visible and is marked as
  // active.
  ShowIfUseful();
  ObeyState(GetContainer()->GetActive());
  auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(GetContainer());
  if (menu && !menu->GetVisibility()) menu->SetContentVisibleFlag(0, 1);
}

// The panel

void LYRCmdContainerViewRep::ShowContainerView(LYRCommand* parentOrNull) {
  // Opens the panel, and makes the view first if there is none. The order matters: the panels
  // beside it close before this one opens, and NoteState runs when the panel is there to be seen.
  const LYRHandle<LYRCmdContainer> container = GetContainer();
  if (!container) return;
  if (!GetContainerView()) CreateContainerView(GetFather());
  LYRAfrContainerView* view = GetContainerView();
  // Still null when the container is an empty section or has no factory; then nothing opens, and
  // the other panels stay as they are.
  if (!view) return;
  // Read before any panel changes, because TellExpansion gets the former value once all is done.
  const int expanded = LYRAfrAccessServices::IsExpanded();
  CloseBeside(*container.Get());
  OpenPanel(parentOrNull ? parentOrNull : view->GetWidget());
  NoteState();
  LYRAfrAccessServices::TellExpansion(expanded);
}

void LYRCmdContainerViewRep::HideContainerView(int now) {
  const int expanded = LYRAfrAccessServices::IsExpanded();
  ClosePanel(now);
  LYRAfrAccessServices::TellExpansion(expanded);
}

void LYRCmdContainerViewRep::OpenPanel(LYRCommand* parentOrNull) {
  LYRAfrContainerView* view = GetContainerView();
  // True until the panel has been filled. Later openings just show it, and children that come
  // after that are added by RecreateView.
  if (!view->GetFinalizeViewFlag()) {
    // Runs before the loop, so that the children it makes get their models there. RecreateView may
    // be called meanwhile, but adds no models while the flag is 0, so none is added twice.
    MakeChild();
    view->CreateWidgetsSubPanel(parentOrNull, GetContainer()->GetName());
    for (LYRCmdAccess* child = GetContainer()->GetChild(); child; child = child->GetNextVisible()) view->AddComponentModel(child);
    view->FinalizeView();
  }
  view->ShowWidgetsPanel();
}

// Closes the panel and goes on to the reps of containers below, so that no panel stays open under
// a closed one. The argument holds for the outermost panel; those below get 0.
void LYRCmdContainerViewRep::ClosePanel(int now) {
  if (LYRAfrContainerView* view = GetContainerView()) view->HideWidgetsPanel(now);
  NoteState();
  for (LYRCmdAccess* child = GetContainer() ? GetContainer()->GetChild() : nullptr; child; child = child->GetNext())
    if (LYRCmdContainerViewRep* rep = Of(child)) rep->ClosePanel(0);
}

void LYRCmdContainerViewRep::CloseBeside(const LYRCmdAccess& opened) {
  const LYRCmdAccess* above = opened.GetParent();
  for (LYRCmdAccess* other = above ? above->GetChild() : nullptr; other; other = other->GetNext()) {
    LYRCmdContainerViewRep* rep = other == &opened ? nullptr : Of(other);
    LYRAfrContainerView* view = rep ? rep->GetContainerView() : nullptr;
    // A section that is active but shows no panel is closed as well, because ClosePanel then
    // clears its state through NoteState. With section A open and B about to open, A closes and
    // becomes inactive before B is marked, so two sections do not stay active side by side.
    if (view && !IsAlwaysOpen(*view) && (view->GetWidgetsPanelVisibility() || rep->GetContainer()->GetActive()))
      rep->ClosePanel(0);
  }
}

void LYRCmdContainerViewRep::CloseFlyoutsAround(const LYRCmdAccess& chosen) {
  // Climbs as long as the parent is a flyout. For a command in flyout F2, which stands in flyout
  // F1 of a group, F2 closes first and then F1; the group ends the loop.
  for (LYRCmdAccess* above = chosen.GetParent(); Types::KindOf(above) == Types::FlyOut; above = above->GetParent()) {
    LYRCmdContainerViewRep* rep = Of(above);
    if (rep && rep->GetContainerViewVisibilityStatus()) rep->HideContainerView(0);
  }
}

// The state of a section says whether it is open: the program may set it, and the user does by opening another one.

bool LYRCmdContainerViewRep::IsSection() const {
  // A section is a direct child of a Main container; groups and flyouts further down are not.
  return GetContainer() && Types::KindOf(GetContainer()->GetParentElement()) == Types::Main;
}

void LYRCmdContainerViewRep::NoteState() {
  // Writes the panel's visibility into the state. The change of State that follows reaches
  // ObeyState, which finds both equal and returns, so the two do not call each other without end.
  if (IsSection() && GetContainerView()) GetContainer()->SetActive(GetContainerViewVisibilityStatus() != 0);
}

void LYRCmdContainerViewRep::ObeyState(bool active) {
  LYRAfrContainerView* view = GetContainerView();
  // Ignores containers that are no sections and states that the panel already has.
  if (!view || !IsSection() || IsAlwaysOpen(*view) || active == (view->GetWidgetsPanelVisibility() != 0)) return;
  if (!active)
    HideContainerView(0);
  else if (GetContainer()->GetVisibility())
    ShowContainerView();
}

// Opens the active section of a bar. orFirst: when none is active, the first one that has something to offer.
void LYRCmdContainerViewRep::OpenActiveSection(bool orFirst) {
  LYRCmdContainerViewRep* chosen = nullptr;
  for (LYRCmdAccess* child = GetContainer()->GetChild(); child; child = child->GetNextVisible()) {
    LYRCmdContainerViewRep* rep = Of(child);
    LYRAfrContainerView* view = rep ? rep->GetContainerView() : nullptr;
    // Skips sections that could show nothing or are open anyway, even if they are marked as
    // active.
    if (!view || IsAlwaysOpen(*view) || !rep->GetContainer()->GetVisibility() || !HoldsSomething(*rep->GetContainer())) continue;
    // An active section wins over one noted earlier. With A inactive and B active, B opens; with
    // neither active, A opens if orFirst is true, and otherwise none does.
    if (rep->GetContainer()->GetActive()) return rep->ShowContainerView();
    if (!chosen && orFirst) chosen = rep;
  }
  if (chosen) chosen->ShowContainerView();
}

// When the representation type has an LYRIAfrDynamicCreationContainer: lets it make children for the container, from a file or
// else by code. They are copies; a component that was made for them ends with the rep.
void LYRCmdContainerViewRep::MakeChild() {
  const LYRHandle<LYRCmdContainer> container = GetContainer();
  const LYRIAfrDynamicCreationContainer_var maker =
      container ? GetMaker(*container.Get()) : LYRIAfrDynamicCreationContainer_var();
  if (!maker) return;
  LYRString name;
  LYRUnicodeString templateName, file;
  // Fills in a name, a template and a file. An empty name means that there is no declaration to
  // use.
  maker->CreateNewChildsByDeclarative(container->GetName(), name, templateName, file);
  LYRCmdAccess* made = nullptr;
  // A component of this name that exists already is neither used nor made again; the children then
  // come from CreateNewChilds.
  if (!name.IsEmpty() && !LYRCAfrComponentServices::LYRCAfrGetComponent(name)) {
    const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrInstantiateComponent(file, templateName, name);
    // The name is noted just for components made here, so that the destructor leaves those of
    // others alone.
    if (component) _components.push_back(name);
    auto* root = LYRSysDynamicCast<LYRAfrModelBase>(component ? component->GetImpl(0) : nullptr);
    made = LYRSysDynamicCast<LYRCmdAccess>(root ? root->GetFirstChildElement() : nullptr);
  }
  // Turns to code when the file gave nothing, or gave a child whose name the container already
  // has.
  if (!made || container->GetChild(made->GetName())) made = maker->CreateNewChilds();
  // Makes a repeated call harmless: a child of the same name is not added twice.
  if (!made || container->GetChild(made->GetName())) return;
  LYRCmdAccess* copy = made->Clone(0);
  // A copy that the container refuses belongs to nobody else, so it is released here.
  if (!container->AddChild(copy)) copy->Release();
}

LYRCmdContainerViewRep::~LYRCmdContainerViewRep() {
  for (const LYRString& name : _components) LYRCAfrComponentServices::LYRCAfrDeleteComponent(name);
}

// The starter that stands in the flyout's place

bool LYRCmdContainerViewRep::IsFlyout() const {
  // Asks the view, so it is false until CreateContainerView has made one.
  return GetContainerView() && GetContainerView()->GetPersistenceSelectedStarterFlag();
}

// The wanted child, or the next one that has a command and does not only open a list; else the first one with a command.
static std::pair<LYRCmdStarter*, int> FindStarter(const LYRCmdContainer& flyout, const LYRString& nameOrEmpty) {
  std::pair<LYRCmdStarter*, int> first;
  bool reached = false;
  int position = 0;
  for (LYRCmdAccess* child = flyout.GetChild(); child; child = child->GetNext()) {
    // Counts every child from 1, also those that are no starters. Take a separator, starter A,
    // starter B that only opens a list, and starter C. The name B is reached at 3, but B is passed
    // over and C comes back with 4. An unknown name gives A with 2.
    ++position;
    // Once reached, it stays true, so the search goes on behind the wanted child. An empty name
    // stands for the selected position.
    reached = reached || (nameOrEmpty.IsEmpty() ? position == flyout.GetSelect() : child->GetName() == nameOrEmpty);
    auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    const LYRCommandHeader* header = starter ? starter->GetHeader(1) : nullptr;
    if (!header) continue;
    if (reached && !header->OnlyOpensList()) return {starter, position};
    // This fallback may be a starter that only opens a list. If no child has a header, the result
    // is null with position 0.
    if (!first.first) first = {starter, position};
  }
  return first;
}

void LYRCmdContainerViewRep::UpdateSelectedStarterView(const LYRString& name) {
  LYRCmdContainer* container = GetContainer();
  if (!container || !container->GetParent() || !IsFlyout()) return;
  const auto [starter, position] = FindStarter(*container, name);
  // The selection is brought in line first, and a rep is made only once the found position agrees
  // with it. That also ends the repeated call.
  if (starter && position != container->GetSelect()) return container->SetSelect(position, 0);  // which calls this function again
  // The former starter goes even if no new one is found; the view then gets a null widget and
  // position 0.
  End(_selected);
  LYRCommand* widget = nullptr;
  if (starter) {
    // The type is written into the starter itself, so it stays there after the rep has gone.
    if (starter->GetRepresentationType().IsEmpty()) starter->SetRepresentationType("AfrActionBarV3_Starter");
    LYRCommandHeader* header = starter->GetHeader(1);
    // End undoes this with ReleaseRep when another starter takes the place.
    header->AddRep();
    auto* rep = new LYRCmdStarterViewRep(starter, this, header);
    _selected = rep;
    widget = rep->CreateStarterView(GetContainerView()->GetWidget());
  }
  GetContainerView()->SetSelectedStarterView(widget, position);
}

// Called after each change of the starters. `shown` is the name of the one to show.
void LYRCmdContainerViewRep::FollowStarters(const LYRString& shown) {
  // The old reps may follow commands that the starters no longer have, so all are ended and made
  // anew. The list is already empty while they end.
  for (LYRWeak<LYRCmdStarterRep>& starter : std::exchange(_starters, {})) End(starter);
  // Comes before the loop, because a rep made there may find its command running and move the
  // selection; that choice has to win over `shown`.
  UpdateSelectedStarterView(shown);
  for (LYRCmdAccess* child = GetContainer()->GetChild(); child; child = child->GetNext()) {
    auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    LYRCommandHeader* header = starter ? starter->GetHeader(0) : nullptr;
    if (!header) continue;
    header->AddRep();
    _starters.push_back(new FlyoutStarterRep(starter, this, header));
  }
}

void LYRCmdContainerViewRep::Select(const LYRCmdStarter& starter, bool byUser) {
  const LYRCmdContainerViewRep* flyout = Of(starter.GetParent());
  const LYRCommandHeader* header = starter.GetHeader(0);
  // A starter that only opens a list does not take the flyout's place, as in FindStarter. Starters
  // outside of a flyout are ignored too, so a caller need not check first.
  if (!flyout || !flyout->IsFlyout() || (header && header->OnlyOpensList())) return;
  LYRCmdContainer& container = *flyout->GetContainer();
  // Only a choice of the user is written to the settings; otherwise just the selection moves.
  if (byUser) {
    LYRSettingRepository* choices = LYRSettingRepository::GetRepository(kChoices);
    choices->Keep(KeyOf(container), starter.GetName(), container.GetChild()->GetName());
    choices->SaveRepository();
  }
  // Counts in the same way as FindStarter, from 1 and over all children: the starter behind two
  // others gets 3.
  int position = 1;
  for (const LYRCmdAccess* child = container.GetChild(); child && child != &starter; child = child->GetNext()) ++position;
  container.SetSelect(position, 1);
}

// What the user does, and what happens to the tree

// A plain header without a command only lends the container its look.
static void StartUnlessOnlyLook(LYRCommandHeader* headerOrNull) {
  // Both conditions must hold. A header of a derived class starts its command even when its class
  // name is empty, and so does a plain header that has a class name.
  if (!headerOrNull || (headerOrNull->GetClassName().IsEmpty() && !strcmp(headerOrNull->IsA(), "LYRCommandHeader"))) return;
  headerOrNull->StartCommand();
}

LYRNotifPropagationMode LYRCmdContainerViewRep::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  // The handle holds the container while its command and OnOpen or OnClose run.
  const LYRHandle<LYRCmdContainer> container = GetContainer();
  if (!n || !container) return LYRCmdContainerRep::AnalyseNotification(from, n);
  if (auto* open = LYRSysDynamicCast<LYRAfrCreateSubContainerViewNotification>(n)) {
    // The container's own command starts before its panel opens, so a click on such a button does
    // both.
    StartUnlessOnlyLook(container->GetHeader());
    LYRCAfrComponentServices::SendAction(container->GetOriginal(), "ContainerDeployed");
    container->OnOpen();
    // The flag is read after OnOpen, so what OnOpen changes in it counts for this opening. If the
    // content may show, a popup menu comes first, and the panel follows only when there are
    // children or a maker for them.
    const auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(container.Get());
    if (menu && !menu->GetContentVisibleFlag())
      HideContainerView(0);  // nothing to show, or its controller keeps it closed
    else if (LYRAfrMenuPopup::Opens(*container.Get()))
      LYRAfrMenuPopup::Open(*container.Get(), GetContainerView()->GetWidget());
    else if (container->GetChild() || GetMaker(*container.Get()))
      ShowContainerView(open->GetCommand());
    // Comes after the panel has opened or stayed closed, so that the state which NoteState has
    // written is the one saved.
    if (IsSection()) LYRAfrAccessServices::SaveSectionStates();
  } else if (n->IsAKindOf("LYRAfrDeleteSubContainerViewNotification")) {
    LYRCAfrComponentServices::SendAction(container->GetOriginal(), "ContainerHidden");
    container->OnClose();
    HideContainerView(0);
    if (IsSection()) LYRAfrAccessServices::SaveSectionStates();
  } else if (n->IsAKindOf("LYRAfrDynamicCreationNotification")) {
    MakeChild();
    ShowContainerView();
  } else if (n->IsAKindOf("LYRAfrStartCommandNotification")) {
    StartUnlessOnlyLook(container->GetHeader());
    // For a menu, OnOwnCommand is called even if the header only lends its look and nothing was
    // started.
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
  // While the panel has not been filled, the children wait for OpenPanel, which adds them all.
  for (LYRCmdAccess* child = view->GetFinalizeViewFlag() ? first : nullptr; child; child = child->GetNextVisible())
    view->AddComponentModel(child);
  // Keeps the shown starter if it still stands in this flyout. If it has been moved elsewhere, the
  // empty name lets the container's selection decide.
  const LYRCmdAccess* shown = _selected ? _selected.Get()->GetAccess() : nullptr;
  if (IsFlyout()) FollowStarters(shown && shown->GetParent() == GetContainer() ? shown->GetName() : LYRString());
  // The container may have been empty so far, and with it those above.
  for (LYRCmdAccess* each = GetContainer(); each; each = each->GetParent())
    if (LYRCmdContainerViewRep* rep = Of(each)) rep->ShowIfUseful();
  if (Types::KindOf(GetContainer()) != Types::Main) return;
  // Taking an entry out cuts the tree there and joins it again: the open section goes with the first step, and comes back with
  // the second one.
  const LYRHandle<LYRCmdContainer> former = _openSection.Get();
  // The former section is looked up among the children, since it may have been taken out itself or
  // not be back yet. In that case _openSection keeps it for a later call.
  const LYRCmdAccess* child = former ? GetContainer()->GetChild() : nullptr;
  while (child && child != former.Get()) child = child->GetNext();
  if (child) {
    _openSection = nullptr;
    // Marks it as active, so that OpenActiveSection prefers it to the first section.
    former->SetActive(1);
  }
  // Another section opens in its place only if DeleteView took an open one away. A bar in which
  // all sections were closed stays closed, unless one is marked as active. The flag is used up
  // here.
  OpenActiveSection(std::exchange(_hadOpenSection, false));
}

void LYRCmdContainerViewRep::DeleteView(LYRCmdAccess* first) {
  LYRCmdContainerRep::DeleteView(first);
  for (LYRCmdAccess* child = first; child; child = child->GetNext()) {
    const LYRCmdContainerViewRep* rep = Of(child);
    // Has to be asked before GenericRepDeletion below, after which the rep can no longer say
    // whether its panel was open.
    if (rep && rep->IsSection() && rep->GetContainerViewVisibilityStatus()) {
      _hadOpenSection = true;
      _openSection = rep->GetContainer();
    }
    // Runs for each child from `first` on, whether or not it was a section.
    child->GenericRepDeletion();
  }
}
