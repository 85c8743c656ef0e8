// The change from one workshop to another, and what shows the menus and toolbars.
#include "l_LYRAfrApp.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrApp.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrContextBarManager.h"
#include "LYRAfrDialogDisplayManager.h"
#include "LYRAfrFlags.h"
#include "LYRAfrForeignCode.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrRole.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrToolbars.h"
#include "LYRApplicationDocument.h"
#include "LYRBeforeWorkshopCreateRepsNotification.h"
#include "LYRCmdContainerRep.h"
#include "LYRCommandHeaderList.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmLayout.h"
#include "LYRFrmMenus.h"
#include "LYRScopedValue.h"
#include "LYRStatistics.h"

LYR_DEFINE_CLASS(LYRBeforeWorkshopCreateRepsNotification, LYRNotification)

void l_LYRApplicationFrame::SetCurrentWorkshopFromContext(LYRCmdWorkshop* workshop, int full) {
  const LYRHandle<LYRCmdWorkshop> former = GetCurrentWorkshop();
  SetBusyCursor();
  // `_staticCurrentWorkshop` changes at once, `_currentWorkshop` only after the first workbench is
  // set. While SetInitialWorkbench runs, the frame's own member therefore still names the former
  // workshop.
  _staticCurrentWorkshop = workshop;
  if (former) LYRAfrLeave(former->GetName());
  if (workshop) {
    LYRAfrEnter(workshop->GetName());
    workshop->SetInitialWorkbench();  // also leaves the workbench of the former workshop
  } else if (former) {
    // With no new workshop there is no SetInitialWorkbench to leave the old workbench, so it is
    // left here.
    LeaveWorkbench(*former.Get());
  }
  _currentWorkshop = workshop;
  if (!workshop) LYRCommandHeaderList::SetCurrentList(nullptr);
  LYRAfrRole::TellCommands();
  l_LYRAfrApp::FollowWorkbench(workshop ? workshop->GetCurrentWorkbenchName() : "");

  // This must come before the menus are extracted: DestroyReps walks the children of the menu bar,
  // and would not reach the former workshop's menus once they are out of it.
  DestroyReps(former.Get(), full);
  if (LYRCmdContainer* menuBar = GetFrameMenu()) {
    if (former) former->ExtractMenus(menuBar);
    if (workshop) workshop->InsertMenus(menuBar);
  }
  if (LYRAfrBottomToolbar* topBar = GetSignatureBar()) {
    if (former) former->ExtractMenus(topBar);
    if (workshop) workshop->InsertMenus(topBar);
  }
  // With the tool line on, the toolbars of the workshop become sections of the frame. With it off
  // they stay with the workshop, and CreateReps and DestroyReps treat its views separately.
  if (LYRAfrIsToolLineOn()) {
    if (former) former->ExtractToolbars(this);
    if (workshop) TakeToolbars(*workshop);
  }
  if (former && !workshop) former->_currentWorkbench = nullptr;  // its menus and toolbars have gone
  // When this is skipped, `_allRepsExist` stays false from DestroyReps, so that CreateMissingReps
  // can catch up once creation is allowed again.
  if (!FrameDestroyingFlag && !MainWindowDestroyingFlag && LYRAfrRepCreationAllowed) {
    // Receivers are told when the new menus and toolbars are in place but nothing of them is on
    // the screen yet.
    Announce(LYRNew<LYRBeforeWorkshopCreateRepsNotification>().Get());
    CreateReps(workshop);
  }
  if (const LYRIAfrCustomize_var customisation = this) customisation->Refresh();
  if (workshop) return StartWorkbenchRecord(workshop);
  EndWorkbenchRecord();
}

// Toolbars that the user has made keep a window, into which he can drop commands, and leave the screen with their workbench.
// Those that he has changed, perhaps in the classic look, leave it with the original.
static void ShowUsersToolbars(const LYRList<LYRCmdAccess*>& toolbars) {
  for (LYRCmdAccess* toolbar : toolbars) {
    const auto* container = LYRSysDynamicCast<LYRCmdContainer>(toolbar);
    // Passed over are toolbars that the user has not touched, and those without a palette, which
    // have no window to keep.
    if (toolbar->GetPersistence() != LYRCmdAccess::User || !container || !container->GetPalette()) continue;
    const LYRCmdAccess* unchanged = toolbar->GetUnchanged();
    // A toolbar that the user made from nothing has no original, so this is false and it becomes
    // local to the configuration. A changed one becomes local to the workshop only if its original
    // was.
    const bool isOfWorkshop = unchanged && unchanged->IsLocal(LYRCmdAccess::Workshop);
    toolbar->MakeLocal(isOfWorkshop ? LYRCmdAccess::Workshop : LYRCmdAccess::Config, 0);
    if (!unchanged) toolbar->SetRepresentationType("AfrDialogRepType");
  }
}

// Makes the owner's toolbars sections of the frame's own bar. Classic toolbars stay windows. Behind a section that the user has
// changed stands the section as its owner has it (LYRCmdAccess::GetUnchanged).
void l_LYRApplicationFrame::TakeToolbars(LYRCmdWorkbench& owner) {
  const auto isClassic = [](LYRCmdAccess* access) {
    const auto* container = LYRSysDynamicCast<LYRCmdContainer>(access);
    return container && container->GetPalette();
  };
  LYRList<LYRCmdAccess*> sections;  // of a workshop: with those of all its workbenches
  const auto collect = [&sections](const LYRCmdAccess& from) {
    for (LYRCmdAccess* section = from.GetChild(); section; section = section->GetNext()) sections.Append(section);
  };
  collect(owner);
  // For a plain workbench the cast gives null and only its own sections are collected. For a
  // workshop the loop adds those of each workbench in its chain.
  const auto* workshop = LYRSysDynamicCast<LYRCmdWorkshop>(&owner);
  for (LYRCmdAccess* workbench = workshop ? workshop->GetWorkbench() : nullptr; workbench; workbench = workbench->GetNext())
    collect(*workbench);
  // The titles are gathered before ShowUsersToolbars, which gives the user's new toolbars a
  // representation type. Done later, the test for an empty type would miss them.
  LYRListValLYRUnicodeString classic;
  for (LYRCmdAccess* section : sections)
    if (isClassic(section) && section->GetRepresentationType().IsEmpty()) classic.Append(section->GetTitle());

  ShowUsersToolbars(sections);
  owner.InsertToolbars(this);
  // The root can be null when the action bar has no container; the loop below then does nothing.
  LYRCmdContainer* root = IsActionBarProtoOneRootCtnActivated() ? LYRAfrAccessServices::GetActionBarRootContainer() : this;
  for (LYRCmdAccess* access = root ? root->GetChild() : nullptr; access; access = access->GetNext()) {
    const bool byUser = access->GetPersistence() == User;
    // A title known as classic gets the dialog type only if the section found under it has a
    // palette itself. Under any other title, only a section of the user's that has no type yet
    // gets it.
    if (classic.Locate(access->GetTitle()) ? isClassic(access) : byUser && access->GetRepresentationType().IsEmpty())
      access->SetRepresentationType("AfrDialogRepType");
    // Only a section of the user's that has no original behind it yet goes on to the search.
    if (!byUser || access->GetUnchanged()) continue;
    for (LYRCmdAccess* section : sections) {
      // The original is the first section of the same name that is not the user's own.
      if (section->GetPersistence() == User || section->GetName() != access->GetName()) continue;
      // A clone goes into the root, so the section itself stays with its owner.
      root->InsertBehind(section->Clone(1), access);
      break;
    }
  }
}

// Accelerators and the usage trace need a current workbench to be given back; the abend
// information is cleared in either case.
void l_LYRApplicationFrame::LeaveWorkbench(const LYRCmdWorkshop& workshop) {
  if (const LYRCmdWorkbench* workbench = workshop.GetCurrentWorkbench()) {
    LYRAfrAcceleratorManager::GetAcceleratorManager()->WbRestoresWsAccels(workbench->GetName());
    LYRAfrLeave(workbench->GetName());
  }
  LYRFrmAbendInfo::Get()->SetWorkshop(nullptr, nullptr);
}

// Statistics: which workbenches are used, and for how long

void l_LYRApplicationFrame::StartWorkbenchRecord(LYRCmdWorkshop* workshop) {
  // Ending the previous record first keeps at most one event open, whichever way the workbench
  // changed.
  EndWorkbenchRecord();
  LYRStatisticsCategory* statistics = LYRStatisticsCategory::Get("Workbench");
  if (!statistics) return;
  LYRCmdWorkbench* workbench = workshop->GetCurrentWorkbench();
  // A workshop without a current workbench is recorded under its own name, and then without
  // application and brand.
  LYRCmdAccess* entered = workbench ? static_cast<LYRCmdAccess*>(workbench) : workshop;
  LYRString name = entered->GetAliasName();
  const LYRAfrApp* app = workbench ? LYRAfrApp::GetCurrentApp() : nullptr;
  // Empty parts are left out with their separator: alias A, application B and brand C give
  // "A;B;C", and without an application name "A;C".
  if (app && !app->GetName().IsEmpty()) name += ";" + app->GetName();
  if (app && !app->GetBrand().IsEmpty()) name += ";" + app->GetBrand();
  _workbenchRecord = statistics->StartEvent("Workbench", name);
  statistics->AddAttribute(_workbenchRecord, "NLS", entered->GetTitle());
}

void l_LYRApplicationFrame::EndWorkbenchRecord() {
  if (LYRStatisticsCategory* statistics = LYRStatisticsCategory::Get("Workbench")) statistics->EndEvent(_workbenchRecord);
  // -1 means that no event is open. EndEvent also receives it when two ends follow each other, as
  // in a switch by name.
  _workbenchRecord = -1;
}

// Menus and toolbars on the screen

static void PutEssentialSectionFirst() {
  LYRCmdContainer* bar = LYRAfrAccessServices::GetActionBarRootContainer();
  LYRCmdAccess* essential = bar ? bar->GetChild("AfrEssentialSection") : nullptr;
  // A null place means the front of the bar. The move is spared when the section already stands
  // there.
  if (essential && essential != bar->GetChild()) bar->MoveBehind(essential, nullptr);
}

void l_LYRApplicationFrame::CreateReps(LYRCmdWorkshop* workshop) {
  // After a permitted creation this is true, and CreateMissingReps then returns at once.
  _allRepsExist = LYRAfrRepCreationAllowed;
  LYRApplicationDocument* window = GetApplicationDocument();
  if (!window) return;
  if (workshop)
    LYRCommandHeaderList::Filter() = workshop->GetName();
  else
    LYRAfrAccessServices::ApplyStatePreferencesOnABSections("Global");
  // The order of sections and commands is settled before any view is filled, so the widgets are
  // made in their final order.
  PutEssentialSectionFirst();
  PrimarySecondaryCommandsCheck(this);
  if (_displayManager)
    _displayManager->Rebuild();
  else
    LYRAfrToolbars::ApplyWorkbench();
  if (LYRCmdContainer* menuBar = GetFrameMenu()) CreateMenuReps(menuBar, window);
  if (LYRAfrBottomToolbar* topBar = GetSignatureBar()) topBar->FillViews(window);
  FillViews(window);
  // With the tool line on, the sections of the workshop are already children of the frame and were
  // filled with it.
  if (workshop && !LYRAfrIsToolLineOn()) workshop->FillViews(window);
  if (LYRAfrContextBarManager* contextBar = LYRAfrContextBarManager::GetInstance()) contextBar->SetContextBarVisibility(0);
}

void l_LYRApplicationFrame::CreateMenuReps(LYRCmdContainer* menuBar, LYRApplicationDocument* window) {
  LYRFrmBarMenu* widget = _mainMenu.Get();
  if (!widget) return;
  // Menus that have a representation keep it; only the missing ones are made.
  for (LYRCmdAccess* menu = menuBar->GetChild(); menu; menu = menu->GetNext())
    if (!menu->GetRep()) menu->RepCreation(widget, MenuRep);
  // The representation of the bar takes over the existing widget instead of making one, which is
  // why DestroyReps detaches the widget before deleting it.
  auto* rep = new LYRCmdContainerRep(menuBar, window);
  rep->SetDialog(widget);
  menuBar->SetRep(rep);
}

void l_LYRApplicationFrame::DestroyReps(LYRCmdWorkshop* workshop, int full) {
  _allRepsExist = false;
  if (!GetApplicationDocument()) return;
  // The flag is true while the representations go, and gets its former value back when the method
  // ends.
  const LYRScopedValue<bool> destroying(LYRAfrFrameRepsBeingDestroyed, true);
  if (LYRCmdContainer* menuBar = GetFrameMenu()) {
    if (auto* rep = LYRSysDynamicCast<LYRCmdContainerRep>(menuBar->GetRep())) {
      // The bar lets go of its representation before that is deleted, so it never points to a
      // dying object.
      menuBar->SetRep(nullptr);
      rep->RemCBs();
      rep->SetDialog(nullptr);  // the bar itself stays
      LYRCommandDeletion(rep);
    }
    for (LYRCmdAccess* menu = menuBar->GetChild(); menu; menu = menu->GetNext()) menu->RepDeletion(MenuRep);
  }
  if (LYRAfrBottomToolbar* topBar = GetSignatureBar()) topBar->ClearViews(full);
  if (workshop && !LYRAfrIsToolLineOn()) workshop->ClearViews(full);
  ClearViews(full);
}

// Brings commands of weight 1 to the front of each container, at all depths, and keeps the order
// within both groups. The last child with a weight other than 0 is the pivot: what stands before
// it without weight 1 moves behind it. Weights a0 b1 c0 d1 e0 have the pivot d and become b d a c
// e.
void l_LYRApplicationFrame::PrimarySecondaryCommandsCheck(LYRCmdAccess* access) {
  auto* container = LYRSysDynamicCast<LYRCmdContainer>(access);
  if (!container) return;
  LYRCmdAccess* pivot = nullptr;
  for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) {
    PrimarySecondaryCommandsCheck(child);
    if (child->GetWeight() != 0) pivot = child;
  }
  LYRCmdAccess* place = pivot;
  // Without a pivot, `child` starts as null and equals it, so nothing moves.
  for (LYRCmdAccess* child = pivot ? container->GetChild() : nullptr; child != pivot;) {
    // The successor is read before the move, which changes the link of `child`.
    LYRCmdAccess* next = child->GetNext();
    if (child->GetWeight() != 1) {
      container->MoveBehind(child, place);
      // The next one to move goes behind this one, not directly behind the pivot, otherwise the
      // moved commands would end up reversed.
      place = child;
    }
    child = next;
  }
}

// Permission alone creates nothing; LYRAfrForceRepCreation gives it and also makes what is
// missing.
void LYRAfrRepCreation(bool allowed) {
  LYRAfrRepCreationAllowed = allowed;
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!allowed && frame) frame->ExpectMissingReps();
}

void LYRAfrForceRepCreation() {
  LYRAfrRepCreationAllowed = true;
  if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) frame->CreateMissingReps();
}

void l_LYRApplicationFrame::CreateMissingReps() {
  if (_allRepsExist) return;
  // Remains of an earlier creation go first, so that CreateReps starts from an empty state.
  DestroyReps(GetCurrentWorkshop(), 1);
  CreateReps(GetCurrentWorkshop());
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  LYRFrmWindow* window = layout ? layout->GetCurrentWindow() : nullptr;
  if (!window) return;
  // Going through null makes the second call a real change of window instead of a repetition of
  // the current one.
  layout->SetCurrentWindow(nullptr);
  layout->SetCurrentWindow(window);
}
