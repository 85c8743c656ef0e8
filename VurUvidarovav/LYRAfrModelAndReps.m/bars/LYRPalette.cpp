/*
 * Shows a container of commands as a toolbar and keeps its visibility and place. SetModel ties the
 * palette to a container, whose name becomes the key of the stored visibility. Show builds the
 * toolbar through CreateButtons or brings back the existing one, and ShowUnlessEmpty decides from
 * _hidden and the buttons whether it is seen. DeleteButtons either keeps the toolbar hidden for
 * the next context or ends it through EndToolbar. What the user does to the toolbar comes back
 * through AnalyseNotification.
 */
#include "LYRPalette.h"

#include <algorithm>

#include "LYRAfrFlags.h"
#include "LYRAfrLogoCtxMenu.h"
#include "LYRAfrUILevelManager.h"
#include "LYRApplicationFrame.h"
#include "LYRByUser.h"
#include "LYRCatalogs.h"
#include "LYRCmdContainerRep.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRCommandSelector.h"
#include "LYRDlgButtons.h"
#include "LYRDlgPlainControls.h"
#include "LYRFrameCtxMenu.h"
#include "LYRFrameDnDNotification.h"
#include "LYRFrmToolBar.h"
#include "LYRPaletteCustomiser.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRPalette, LYRCommand)

static constexpr unsigned long dockStates[] = {LYRDlgTop, LYRDlgBottom, LYRDlgLeft, LYRDlgRight, LYRDlgFloating};  // by position
// The table follows the order of the positions. Those past UnDock are clamped to it and give
// LYRDlgFloating, so the index stays inside the table.
static unsigned long DockStateOf(LYRPalette::ComponentPosition position) {
  return dockStates[std::min(position, LYRCmdContainer::UnDock)];  // beside the compass there is no dock
}

// Gives "LYRPalette0", "LYRPalette1" and so on: distinct names that last until SetModel puts the
// container's name in their place.
static LYRString NextName() {
  static int count = 0;
  return LYRString("LYRPalette").Append(count++);
}

// -1 columns means a palette that starts hidden; it is stored as 0 columns.
LYRPalette::LYRPalette(int columns, ComponentPosition position)
    : LYRCommand(LYRCommandSelector::GetCommandSelectorInstance(), NextName()),
      _position(position),
      _columns(columns == -1 ? 0 : columns),
      _hidden(columns == -1 ? HiddenByUser : Shown),
      _initialHidden(_hidden) {}

// The source is not const because GetPosition first refreshes it from its toolbar. Container and
// toolbar are not taken over. The hidden state is copied apart, since the source no longer holds
// the -1 that stood for it.
LYRPalette::LYRPalette(LYRPalette& source) : LYRPalette(source._columns, source.GetPosition()) {
  _hidden = _initialHidden = source._hidden;
}

LYRPalette::~LYRPalette() { LYRCommandDeletion(_customiser.Get()); }

LYRCmdContainer* LYRPalette::GetModel() const { return _model.Get(); }

void LYRPalette::SetModel(LYRCmdContainer* container) {
  if (!container || container == GetModel()) return;
  // The former container must not reach this palette any more: its deletion would end the toolbar
  // of the new one.
  RemoveSubscriberCallbacks(this, GetModel());
  AddCallback(this, container, LYRCmdAccess::DeleteEvent(), &LYRPalette::DeleteCB);
  _model = container;
  // The key has to be set before ReadPreferences, which looks the visibility up under it.
  _key = container->GetName();
  SetName(_key);
  ReadPreferences();
}

void LYRPalette::DeleteCB(LYRCallbackEvent, void* publisher, LYRNotification*, void*, LYRCallback) {
  static LYRTrace trace("MaxiFrame");
  trace.Print("LYRPalette::DeleteButtons en sortie du Frame %s\n", GetName().CastToCharPtr());
  // The container is taken from the publisher, so this does not depend on what _model still gives
  // while the container is being deleted.
  EndToolbar(static_cast<LYRCmdContainer*>(publisher));
  // Delayed, because the palette is still running its own callback.
  RequestDelayedDestruction();
}

// Shown or hidden

void LYRPalette::Show(LYRDialog* parent) {
  // Set first, because ShowUnlessEmpty reads it on both ways below.
  _hidden = Shown;
  LYRDlgToolBar* toolbar = _toolbar.Get();
  if (!toolbar) return CreateButtons(parent);
  if (GetModel()) ShowUnlessEmpty(*GetModel());
  if (LYRFrmForceToolbarVisibility && !_waitsForButtons) LYRDlgToolBarProtected::ForceVisibility(toolbar);
}

void LYRPalette::Hide(int state) {
  if (LYRDlgToolBar* toolbar = _toolbar.Get()) toolbar->SetVisibility(LYRDlgHidden);
  // Remembers the state from before the system hid the toolbar. Shown followed by HiddenBySystem
  // keeps Shown here, and SavePreferences stores that. Hiding it a second time does not overwrite
  // it.
  if (state == HiddenBySystem && _hidden != HiddenBySystem && _hidden != HiddenByWorkbench) _previousHidden = _hidden;
  _hidden = state;
}

int LYRPalette::IsReallyDisplayed() const {
  LYRDlgToolBar* toolbar = _toolbar.Get();
  // Before there is a toolbar, the answer is the wish and not what is on screen.
  return toolbar ? LYRDlgToolBarProtected::IsActuallyVisible(toolbar) : _hidden == Shown;
}

void LYRPalette::SetInitialVisibility(int visible) {
  _hidden = _initialHidden = visible ? Shown : HiddenByUser;
  // A stored choice of the user overrides the initial value just set.
  ReadPreferences();
  if (_toolbar && GetModel()) ShowUnlessEmpty(*GetModel());
}

static LYRSettingRepository* GetRepository() { return LYRSettingRepository::GetRepository("AfrToolbarVisibility"); }

void LYRPalette::ReadPreferences() {
  if (GetRepository()->IsPresent(_key, "int")) _hidden = GetRepository()->Get(_key, int(Shown));
  _previousHidden = _hidden;
}

void LYRPalette::SavePreferences() {
  // Without LYRByUser nothing is stored, so hiding by the program does not replace the user's
  // choice. The key is empty until there is a container.
  if (_key.IsEmpty() || !LYRByUser) return;
  GetRepository()->Set(_key, _hidden == HiddenBySystem ? _previousHidden : _hidden);
  GetRepository()->SaveRepository();
}

void LYRPalette::ClosedByUser() {
  LYRCmdContainer* container = GetModel();
  if (!container || container->IsAKindOf("LYRContextOptionPalette")) return;  // a command's options show while it runs
  // SavePreferences stores nothing unless this flag is set; it gets its former value back at the
  // end of the scope.
  const LYRScopedValue<bool> byUser(LYRByUser, true);
  container->Hide(HiddenByUser);
  SavePreferences();
}

// Place

void LYRPalette::RefreshPosition() {
  LYRDlgToolBar* toolbar = _toolbar.Get();
  if (!toolbar) return;
  // Stays so unless the toolbar reports one of the four docks. Without a toolbar the last known
  // position is kept.
  _position = LYRCmdContainer::UnDock;
  for (const ComponentPosition docked :
       {LYRCmdContainer::Top, LYRCmdContainer::Bottom, LYRCmdContainer::Left, LYRCmdContainer::Right})
    if (toolbar->GetDockState() == dockStates[docked]) _position = docked;
}

LYRPalette::ComponentPosition LYRPalette::GetPosition() {
  RefreshPosition();
  return _position;
}

void LYRPalette::SetPosition(ComponentPosition position) {
  // Kept even without a toolbar: MakeToolbar docks the next one by it.
  _position = position;
  if (LYRDlgToolBar* toolbar = _toolbar.Get()) toolbar->SetDockState(DockStateOf(position));
}

int LYRPalette::GetNumPerRow() const { return _toolbar ? _toolbar.Get()->GetNumIconPerRow() : 0; }
void LYRPalette::SetNumPerRow(int number) {
  if (LYRDlgToolBar* toolbar = _toolbar.Get()) toolbar->SetNumIconPerRow(number);
}
void LYRPalette::SetPaletteVisualIdentity() {
  if (LYRDlgToolBar* toolbar = _toolbar.Get()) toolbar->SetDockMode(0);
}
void LYRPalette::CleanDialogSettings() {
  if (LYRDlgToolBar* toolbar = _toolbar.Get()) toolbar->CleanSettings();
}

// The toolbar on screen

LYRFrmToolBar* LYRPalette::GetToolbarFromWeakRef() const { return LYRSysDynamicCast<LYRFrmToolBar>(_toolbar.Get()); }

// Calls `ask` for each button. False: one has answered 0. Entries without a rep do not count, such as those of commands that do
// not exist here.
template <class F>
static bool AllButtons(LYRCmdContainer* container, F ask) {
  bool all = true;
  for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) {
    // ask(rep) stands on the left so that it runs for each rep even after one has answered 0. The
    // other way round, && would skip the remaining buttons, and they would miss UpdateContext or
    // ForgetContext.
    if (LYRCmdRep* rep = child->GetRep()) all = ask(rep) && all;
  }
  return all;
}

// An empty toolbar or group holds a placeholder, which shows only while the user customises.
static bool IsEmptyGroup(const LYRCmdAccess* button) { return LYRPaletteCustomiser::IsPlaceholder(button->GetChild()); }
static bool IsWanted(LYRCmdAccess* button) {
  return LYRFrmCustomizeMode || !(LYRPaletteCustomiser::IsPlaceholder(button) || IsEmptyGroup(button));
}

// Entries without a rep do not count, so a toolbar whose commands are all missing here has no
// buttons.
static bool HasButtons(const LYRCmdContainer& container) {
  for (LYRCmdAccess* child = container.GetChild(); child; child = child->GetNext()) {
    if (child->GetRep() && IsWanted(child)) return true;
  }
  return false;
}

// True: the toolbar needs other buttons than those that were made in the former workshop. A command may have been missing there,
// or may be unwanted here.
static bool HasOtherButtons(LYRCmdContainer* container) {
  for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) {
    const auto* starter = child->GetRep() ? nullptr : LYRSysDynamicCast<LYRCmdStarter>(child);
    LYRCommandHeader* missing = starter ? starter->GetHeader(0) : nullptr;
    // Switched off but with a rep: a button too many. Not switched off, without a rep, but with a
    // header that can create one: a button too few.
    if (child->IsSwitchedOff() ? child->GetRep() != nullptr : missing && missing->CanCreateRep()) return true;
    // A group that is switched off is not looked into.
    auto* group = child->IsSwitchedOff() ? nullptr : LYRSysDynamicCast<LYRCmdContainer>(child);
    if (group && HasOtherButtons(group)) return true;
  }
  return false;
}

void LYRPalette::CreateButtons(LYRDialog* parent, LYRDlgToolBar* adopted) {
  LYRCmdContainer* container = GetModel();
  if (!container || !LYRAfrRepCreationAllowed) return;
  const auto follows = [](LYRCmdRep* rep) { return rep->UpdateContext(); };
  // HasOtherButtons is asked first, so reps follow the new context only if the set of buttons
  // still fits. One rep that cannot follow is enough to rebuild all. The deletion must be full, as
  // otherwise the old toolbar could be kept and the block below skipped.
  if (_toolbar && (HasOtherButtons(container) || !AllButtons(container, follows))) DeleteButtons(1);
  if (!_toolbar) {
    // EndToolbar needs this to leave a toolbar alone that was made elsewhere.
    _adopted = adopted;
    if (adopted)
      _toolbar = adopted;
    else
      MakeToolbar(parent);
    LYRDlgToolBar* toolbar = _toolbar.Get();
    toolbar->SetTitle(container->GetTitle());
    toolbar->SetFather(this);  // the toolbar tells its father what the user does
    // An adopted toolbar may be of another class; the cast then gives null.
    if (LYRFrmToolBar* own = GetToolbarFromWeakRef()) own->SetPalette(this);
    if (_isBottomToolbar) AddStartButton(toolbar);
    for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) {
      // A spacer goes before each entry but the first.
      if (_isBottomToolbar && child != container->GetChild())
        (new LYRDlgLabel(toolbar, "AfrPLMsmallspace"))->SetIconName("PLMTBSpace24");
      child->RepCreation(toolbar, LYRCmdAccess::ToolbarRep);
    }
    if (_isBottomToolbar) AddCorner(toolbar);
    // From here on the container's rep holds the toolbar, which is how DestroyToolbarRep ends it
    // later.
    auto* rep = new LYRCmdContainerRep(container, parent);
    rep->SetDialog(toolbar);
    container->SetRep(rep);
  }
  if (LYRFrmCustomizeMode) SetDragDropMode();
  // Needed after SetDragDropMode too: ButtonsChanged passes over a toolbar that is still hidden,
  // as a new one is.
  ShowUnlessEmpty(*container);
}

// Needs a toolbar; callers test for it or have just made it.
void LYRPalette::ShowUnlessEmpty(const LYRCmdContainer& container) {
  for (LYRCmdAccess* child = container.GetChild(); child; child = child->GetNext()) {
    LYRDialog* group = child->GetRep() && IsEmptyGroup(child) ? child->GetRep()->GetDialog() : nullptr;
    if (group) group->SetVisibility(IsWanted(child) ? LYRDlgShown : LYRDlgHidden);
  }
  // A container without any entry does not wait: its toolbar is shown empty. One with three
  // entries and no rep among them waits.
  _waitsForButtons = container.GetChild() && !HasButtons(container);  // all entries are placeholders, or have no rep
  _toolbar.Get()->SetVisibility(_hidden == Shown && !_waitsForButtons && !FrameDestroyingFlag ? LYRDlgShown : LYRDlgHidden);
}

void LYRPalette::ButtonsChanged() {
  // Touches a toolbar that is visible or hidden merely for want of buttons. One that was hidden
  // for another reason stays hidden.
  const bool isHere = _toolbar && (_waitsForButtons || _toolbar.Get()->GetVisibility() == LYRDlgShown);
  if (isHere && GetModel()) ShowUnlessEmpty(*GetModel());
}

void LYRPalette::MakeToolbar(LYRDialog* parent) {
  const LYRString& name = GetModel()->GetCustomerName();
  auto* toolbar = new LYRFrmToolBar(parent, name, _isBottomToolbar ? LYRDlgFixedBar : DockStateOf(_position));
  toolbar->SetVisibility(LYRDlgHidden);  // a visible one would be laid out for each button that comes
  // The bottom toolbar and "WebBrowser" get no such menu.
  if (!_isBottomToolbar && name != "WebBrowser") new LYRFrameCtxMenu(toolbar);
  _toolbar = toolbar;
}

void LYRPalette::DeleteButtons(int full) {
  LYRCmdContainer* container = GetModel();
  if (!container || !_toolbar) return;
  // Read while the toolbar still exists, so that the next one comes up in the same place.
  RefreshPosition();
  // All reps are asked before any of them forgets its context, so a single refusal leads to full
  // deletion with none half changed.
  if (!full && !FrameDestroyingFlag && AllButtons(container, [](LYRCmdRep* rep) { return rep->ContextCanChange(); })) {
    AllButtons(container, [](LYRCmdRep* rep) { return rep->ForgetContext(); });
    _toolbar.Get()->SetVisibility(LYRDlgHidden);
    // Otherwise ButtonsChanged would take the toolbar for one that waits and show it again.
    _waitsForButtons = false;
    return;
  }
  EndToolbar(container);
}

// The toolbar is the widget of the container's rep and ends with it, unless it was adopted.
void LYRPalette::EndToolbar(LYRCmdContainer* container) {
  if (!_toolbar) return;
  if (_adopted && container->GetRep()) container->GetRep()->SetDialog(nullptr);
  // Cleared before the rep is destroyed, so calls that reach the palette meanwhile find no
  // toolbar.
  _toolbar = nullptr;
  container->DestroyToolbarRep();
}

LYRNotifPropagationMode LYRPalette::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  // Drag steps are handled whoever sends them, hence before the test of the sender. 1 means
  // handled here, 0 not.
  if (const auto* step = LYRSysDynamicCast<LYRFrameDnDNotification>(n)) {
    GetCustomiser().AnalyseDragStep(*step);
    return 1;
  }
  if (from != _toolbar.Get()) return 0;
  if (n == LYRDlgToolBar::GetWindCloseNotification()) {
    ClosedByUser();
  } else if (n == LYRDlgToolBar::GetWindDockNotification()) {
    RefreshPosition();
  } else {
    return 0;
  }
  return 1;
}

LYRPaletteCustomiser& LYRPalette::GetCustomiser() {
  // Made at first need, and made again if the former one is gone.
  if (!_customiser) _customiser = new LYRPaletteCustomiser(this);
  return *_customiser.Get();
}

void LYRPalette::SetDragDropMode(LYRCmdRep* button) { GetCustomiser().SetDragDropMode(button); }
void LYRPalette::UnsetDragDropMode(LYRCmdRep* button) { GetCustomiser().UnsetDragDropMode(button); }
void LYRPalette::SetDragDropMode() {
  GetCustomiser().SetDragDropMode();
  // Placeholders are wanted only while customising, so visibility is worked out again once the
  // customiser has switched.
  ButtonsChanged();
}
void LYRPalette::UnsetDragDropMode() {
  GetCustomiser().UnsetDragDropMode();
  ButtonsChanged();
}

// The ends of the bottom toolbar: logos, the start button, and a button that swaps the visible space

void LYRPalette::AddStartButton(LYRDlgToolBar* toolbar) {
  (new LYRDlgLabel(toolbar, "AfrLogoQ3LABEL"))->SetIconName("Q3Logo");
  auto* start = new LYRDlgPushButton(toolbar, "AfrLogoQXSLABEL", LYRDlgDraggable);
  start->SetIconName("QXSLogo", "QXSLogoPressed", "QXSLogoFocus");
  // In this mode the button carries no help texts.
  if (!LYRAfrUILevelManager::Is3DRAZNavOn()) {
    start->SetShortHelp(LYRMsgCatalog::BuildMessage("General", "StartButton.ShortHelp"));
    start->SetHelp(LYRMsgCatalog::BuildMessage("General", "StartButton.Help"));
    start->SetLongHelp(LYRMsgCatalog::BuildMessage("General", "StartButton.LongHelp"));
  }
  new LYRAfrLogoCtxMenu(start);
  // With this the left button opens the menu too, so a plain click on the start button is enough.
  LYRDlgPushButtonProtected::SetContextualMenuActiveUnderLeftButton(start, 1);
}

void LYRPalette::AddCorner(LYRDlgToolBar* toolbar) {
  LYRString logo;
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetApplicationLogo(logo);
  logo.ReplaceSubString("NTP2", "");
  (new LYRDlgLabel(toolbar, "AfrLogo"))->SetIconName(logo);
  auto* corner = new LYRDlgPushButton(toolbar, "AfrCorner", LYRDlgDraggable);
  corner->SetIconName("I_RAZCorner", "IP_RAZCorner", "IF_RAZCorner");
  // Without this header the corner is still there, but has no help and a click starts nothing.
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("SeeShown", 0)) {
    corner->SetShortHelp(header->GetShortHelp());
    corner->SetHelp(header->GetHelp());
    corner->SetLongHelp(header->GetDialogLongHelp());
    AddAnalyseNotificationCB(corner, LYRDlgPushButton::GetPushBActivateNotification(), &LYRPalette::CornerCB);
  }
}

void LYRPalette::CornerCB(LYRCommand*, LYRNotification*, void*) { LYRCommandHeader::StartCommand("SeeShown"); }
