// How a container shows: as a toolbar in a window of its own, as an icon box in another toolbar, as a menu.
#include "LYRAfrBarRules.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrRAZCompassServices.h"
#include "LYRAfrUnderConstruction.h"
#include "LYRAfrViewFactories.h"
#include "LYRAfrYesNo.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCmdContainer.h"
#include "LYRCmdContainerRep.h"
#include "LYRCmdContainerViewRep.h"
#include "LYRCmdWorkshop.h"
#include "LYREnvironment.h"
#include "LYRFrmLayout.h"
#include "LYRFrmMenus.h"
#include "LYRFrmWindow.h"
#include "LYRPalette.h"

// The toolbar window

LYRPalette* LYRCmdContainer::GetPalette() const { return _palette.Get(); }

// The representation type of toolbars beside the compass of an add-on, which also brings the view for it.
static const char* GetCompassBarType() {
  const char* const newLook = LYRGetEnv("AfrNewCompassBarLook");
  if (newLook && *newLook) return "AfrRAZCompassWestToolbarNoBackground";
  return LYRAfrBottomToolbar::IsNewSignatureActive() ? "AfrToolbarLiveTouch" : "AfrRAZCompassWestToolbar";
}

// The workshop that is being built, or was built or entered last. LYRCmdWorkshop::GetCurrent may still be another one. Empty: the
// frame itself makes its toolbars.
static LYRString GetWorkshopAtWork() {
  if (_staticCurrentWorkshop) return _staticCurrentWorkshop->GetName();
  const LYRString& builder = LYRAfrUnderConstruction::Current().access;
  return builder == "Global" ? LYRString() : builder;
}

void LYRCmdContainer::AddView(int columns, ComponentPosition position) {
  if (position == CompassWest) {  // without a window
    const LYRBaseUnknown* compass = LYRAfrRAZCompassServices::GetCurrentCompass();
    if (compass && !compass->IsAKindOf("LYRPLMCompass"))
      SetRepresentationType(GetCompassBarType());
    else
      _type = "CompassWestToolbar";
    return;
  }
  const LYRString workshop = GetWorkshopAtWork();
  const bool visible =
      LYRApplicationFrame::GetFrame() &&
      (workshop.IsEmpty() || !LYRAfrIsOff(LYRRscCatalog::BuildResource(workshop, "CommandAccess." + GetName() + ".Visibility")));
  AddView(new LYRPalette(visible ? columns : -1, position));
}

void LYRCmdContainer::AddView(LYRPalette* palette) {
  _palette = palette;
  if (palette) palette->SetModel(this);
}

LYRCmdContainer::ComponentPosition LYRCmdContainer::GetPosition() const {
  LYRPalette* palette = GetPalette();
  return palette ? palette->GetPosition() : Top;
}

void LYRCmdContainer::SetPosition(ComponentPosition position) {
  if (LYRPalette* palette = GetPalette())
    palette->SetPosition(position);
  else
    AddView(new LYRPalette(0, position));
}

int LYRCmdContainer::GetVisibility() {
  if (!GetRepresentationType().IsEmpty()) return LYRAfrModelBase::GetVisibility();
  LYRPalette* palette = GetPalette();
  return palette && palette->IsHidden() == LYRPalette::Shown;
}

void LYRCmdContainer::SetVisibility(int visible) {
  LYRAfrModelBase::SetVisibility(static_cast<unsigned char>(visible != 0));
  if (!GetRepresentationType().IsEmpty()) return;
  if (LYRPalette* palette = GetPalette())
    palette->SetInitialVisibility(visible);
  else
    AddView(new LYRPalette(visible ? 0 : -1, Top));
  Announce(IsDisplayed() == 1 ? ShowEvent() : HideEvent());
}

// The contents of the panels for app options and object properties stay as they are while the user customises.
static bool IsPanelBeingCustomised(LYRCmdAccess* container) {
  const LYRString& type = container->GetRepresentationType();
  return LYRFrmCustomizeMode && !FrameDestroyingFlag && (type == "ObjectPropertiesRepType" || type == "AppModeRepType");
}

// True in the immersive frame for the action bar before there is a document window or workshop, and for the lower right corner
// when the window has no immersive layout.
static bool HasNoPlace(const LYRString& bar) {
  if (!LYRAfrImmersiveFrame_IsActive()) return false;
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  if (bar == "AfrBottomRightCtn") return window && !window->GetImmersiveLayoutFlag();
  return bar == "AfrActionBarCtn" && !window && !LYRCmdWorkshop::GetCurrent();
}

int LYRCmdContainer::FillViews(LYRDialog* parent) {
  if (EditorClosingFlag || HasNoPlace(GetName())) return 0;
  if (IsPanelBeingCustomised(this)) return 1;
  if (!GetRepresentationType().IsEmpty()) return GenericRepCreation(parent) != nullptr;
  LYRPalette* palette = GetPalette();
  if (palette) palette->CreateButtons(parent);
  return palette != nullptr;
}

void LYRCmdContainer::ClearViews(int full) {
  if (IsPanelBeingCustomised(this)) return;
  if (LYRPalette* palette = GetPalette()) palette->DeleteButtons(full);
  if (!GetRepresentationType().IsEmpty()) GenericRepDeletion();
}

int LYRCmdContainer::Show(LYRDialog* parent) {
  Announce(ShowEvent());
  if (auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(GetRep())) {
    rep->ShowContainerView();
    return rep->GetContainerViewVisibilityStatus();
  }
  LYRPalette* palette = GetRepresentationType().IsEmpty() ? GetPalette() : nullptr;
  if (palette) palette->Show(parent);
  return palette != nullptr;
}

void LYRCmdContainer::Hide(int state) {
  Announce(HideEvent());
  if (auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(GetRep())) return rep->HideContainerView(state);
  if (LYRPalette* palette = GetPalette()) palette->Hide(state);
}

int LYRCmdContainer::IsDisplayed() {
  if (auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(GetRep())) return rep->GetContainerViewVisibilityStatus();
  LYRPalette* palette = GetPalette();
  if (!palette || palette->IsHidden() == LYRPalette::HiddenByUser) return 0;
  return palette->IsHidden() == LYRPalette::Shown ? 1 : palette->IsHidden();
}

int LYRCmdContainer::IsPrevDisplayed() const { return GetPalette() ? GetPalette()->GetPreviousVisibility() : 0; }

// Inside a toolbar or menu. The reps of the children are made and end with that of the container

LYRCmdRep* LYRCmdContainer::CreateToolbarRep(LYRDialog* parent) {
  if (!parent || !LYRAfrRepCreationAllowed) return nullptr;
  auto* rep = new LYRCmdContainerRep(this, parent);
  auto* box = new LYRFrmIBox(parent, GetCustomerName(), LYRDlgDraggable);
  box->SetTitle(GetTitle());
  rep->SetDialog(box);
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext()) child->RepCreation(box, ToolbarRep);
  if (box->GetSelect() == -1) rep->ShowUsableCommand();  // else it shows a command that runs or is switched on
  SetRep(rep);
  if (!GetChild() || box->GetChildCount()) return rep;
  EndContainerRep(ToolbarRep);  // none of its commands is here now
  return nullptr;
}

static bool HasEntries(const LYRDialog& menu) {
  for (int i = 0; i < menu.GetChildCount(); ++i)
    if (!menu.GetChild(i)->IsAKindOf("LYRDlgSeparatorItem")) return true;
  return false;
}

LYRCmdRep* LYRCmdContainer::CreateMenu(LYRDialog* parent, LYRAfrAccessRepTypeDef kind) {
  auto* rep = new LYRCmdContainerRep(this, parent);
  auto* menu = new LYRFrmSubMenu(parent, GetCustomerName());
  menu->SetIconName(GetIconName());
  menu->SetTitle(GetTitle());
  if (GetMnemonic()) menu->SetMnemonic(GetMnemonic());
  rep->SetDialog(menu);
  if (kind == MenuRep && IsAKindOf("LYRCAfrMenu")) rep->TellOpenings(*menu);
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext()) child->RepCreation(menu, kind);
  SetRep(rep);
  const bool mayBeEmpty = !GetChild() && LYRCmdContainerRep::ShowsEmptyMenu(*this, parent);
  if (kind != MenuRep || mayBeEmpty || HasEntries(*menu)) return rep;
  EndContainerRep(kind);  // it has nothing yet, or the application has left out all that stands in it
  return nullptr;
}
LYRCmdRep* LYRCmdContainer::CreateMenuRep(LYRDialog* parent) { return CreateMenu(parent, MenuRep); }
LYRCmdRep* LYRCmdContainer::CreateCtxMenuRep(LYRDialog* parent) { return CreateMenu(parent, ContextMenuRep); }

void LYRCmdContainer::EndContainerRep(LYRAfrAccessRepTypeDef kind) {
  if (auto* rep = LYRSysDynamicCast<LYRCmdContainerRep>(GetRep())) {
    rep->RemCBs();
    if (kind == ContextMenuRep)
      rep->SetDialog(nullptr);  // the contextual menu ends what stands in it
    else
      LYRDialogProtected::Deletion(rep->GetDialog());  // with all that stands in it, which costs less than one by one
  }
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext()) child->RepDeletion(kind);
  EndRep();
}
void LYRCmdContainer::DestroyToolbarRep() { EndContainerRep(ToolbarRep); }
void LYRCmdContainer::DestroyMenuRep() { EndContainerRep(MenuRep); }
void LYRCmdContainer::DestroyCtxMenuRep() { EndContainerRep(ContextMenuRep); }

// In bars of the new look

// Sections hold groups. The toolbar of a workbench holds its buttons directly, and opens from its own tab all the same.
LYRString LYRCmdContainer::GetTypeBelow(LYRAfrModelBase* parentOrNull) {
  using Types = LYRAfrRepresentationTypesManager;
  switch (Types::KindOf(parentOrNull)) {
    case Types::Main:
      return GetChild() && GetChild()->IsAKindOf("LYRCmdContainer") ? "AfrActionBarV3_Section" : "AfrActionBarV3_Group";
    case Types::Section:
      return "AfrActionBarV3_Group";
    case Types::TopBar:
      return "AfrTopBarMenu";
    case Types::Menu:
      return "AfrTopBarSubMenu";
    default:
      return "AfrActionBarV3_FlyOut";
  }
}

LYRCommand* LYRCmdContainer::GenericRepCreation(LYRCommand* parentView) {
  GenericRepDeletion();
  const bool isMenu = LYRAfrRepresentationTypesManager::KindOf(this) == LYRAfrRepresentationTypesManager::Menu;
  if (IsSwitchedOff() || (!isMenu && LYRAfrBarRules().Hides(*this))) return nullptr;
  if (GetHeader() && GetRepresentationType() == "AfrTopBarSubMenu") SetRepresentationType("AfrTopBarSubMenu_ActivableHeader");
  if (LYRDialog* panel = GetPanel(parentView)) {
    LYRCmdRep* iconBox = CreateToolbarRep(panel);
    return iconBox ? iconBox->GetDialog() : nullptr;
  }
  auto* rep = new LYRCmdContainerViewRep(this, parentView);
  SetRep(rep);
  return rep->CreateContainerView(parentView);
}

void LYRCmdContainer::GenericRepDeletion() {
  auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(GetRep());
  if (!rep && GetRep() && LYRSysDynamicCast<LYRFrmIBox>(GetRep()->GetDialog())) DestroyToolbarRep();
  if (!rep) return;
  rep->RemCBs();
  rep->DeleteContainerView();
  EndRep();
}
