// Undoes merges: what a workbench or workshop has brought into the frame's trees is local to it, and is taken out again.
#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRAfrSwitches.h"
#include "LYRCmdGhostStarter.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRScopedValue.h"

static LYRCmdContainer* AsContainer(LYRBaseUnknown* access) { return LYRSysDynamicCast<LYRCmdContainer>(access); }

// The starter that a ghost had taken the place of.
static LYRCmdStarter* NewStarterOf(const LYRCmdGhostStarter& ghost) {
  auto* starter = new LYRCmdStarter(ghost.GetName(), LYRCmdAccess::User);
  starter->SetCommand(ghost.GetStarterCommandHeaderName());
  starter->SetPersistence(ghost.GetStarterPersistence());
  if (ghost.IsStarterLocalToWorkbench())
    starter->MakeLocal(LYRCmdAccess::Config, 1);
  else if (ghost.IsStarterLocalToWorkshop())
    starter->MakeLocal(LYRCmdAccess::Workshop, 1);
  return starter;
}

static void ReleaseLocal(LYRCmdContainer* container, LYRCmdAccess::LocalMode mode) {
  for (LYRCmdAccess *child = container->GetChild(), *next; child; child = next) {
    if (child->IsLocal(mode)) {
      LYRCmdAccess* last = child;
      while (last->GetNext() && last->GetNext()->IsLocal(mode)) last = last->GetNext();
      next = last->GetNext();
      for (LYRCmdAccess* access = child; access != next; access = access->GetNext()) {
        access->GenericRepDeletion();  // while the user customises, bars still show the entry
        if (auto* ghost = LYRSysDynamicCast<LYRCmdGhostStarter>(access)) container->InsertBefore(NewStarterOf(*ghost), child);
      }
      container->CutRun(child, last)->Release();
    } else {
      next = child->GetNext();
      if (LYRCmdContainer* below = AsContainer(child)) ReleaseLocal(below, mode);
    }
  }
}

template <class F>
static void ForAllStarters(LYRCmdAccess* first, F visit) {
  for (LYRCmdAccess* access = first; access; access = access->GetNext()) {
    if (auto* starter = LYRSysDynamicCast<LYRCmdStarter>(access)) visit(starter);
    ForAllStarters(access->GetChild(), visit);
  }
}

void LYRCmdWorkbench::ExtractMenus(LYRCmdContainer* target, LYRCmdAccess::LocalMode mode) {
  if (target && LYRAfrIsQ3SignatureOn() && LYRAfrImmersiveFrame_IsActive() && target->IsAKindOf("LYRAfrBottomToolbar"))
    target = AsContainer(target->GetChild());
  // The menus of the menu bar stay, also when they are empty now.
  for (LYRCmdAccess* menu = target ? target->GetChild() : nullptr; menu; menu = menu->GetNext()) {
    if (LYRCmdContainer* container = AsContainer(menu)) ReleaseLocal(container, mode);
  }
}

// Shows starters of the workshop again, which the user's copy of a toolbar has hidden while this workbench had its own copy.
static void ShowWorkshopStarters(LYRCmdWorkbench* workbench, LYRCmdContainer* toolbar) {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame || toolbar->GetPersistence() != LYRCmdAccess::User) return;
  LYRCmdContainer* own = workbench->GetContainer(toolbar->GetName());
  if (!own || own->GetPersistence() != LYRCmdAccess::User) return;
  LYRCmdAccess* global = frame->GetPreferences();
  while (global && global->GetName() != "Global") global = global->GetNext();
  if (!global || !static_cast<LYRCmdWorkshop*>(global)->GetContainer(toolbar->GetName())) return;
  ForAllStarters(toolbar->GetChild(), [](LYRCmdStarter* starter) {
    if (starter->IsLocal(LYRCmdAccess::Workshop)) starter->SetDisplayWithCustomizationFlag(1);
  });
}

// The starter "NoCmd" keeps the place of a section of the user that holds nothing else.
static void ShowPlaceholder() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRCmdContainer* section = frame ? frame->GetContainer("AfrActionBarFixedSection") : nullptr;
  if (!section || section->GetPersistence() != LYRCmdAccess::User) return;
  LYRList<LYRCmdStarter*> starters;
  ForAllStarters(section->GetChild(), [&starters](LYRCmdStarter* starter) { starters.Append(starter); });
  if (starters.Size() == 1 && starters[1]->GetCommand() == "NoCmd") starters[1]->SetDisplayWithCustomizationFlag(1);
}

void LYRCmdWorkbench::ExtractToolbars(LYRCmdContainer* target, LYRCmdAccess::LocalMode mode) {
  if (!target) return;
  const LYRScopedValue extracting(_extractingToolbars, _extractingToolbars + 1);
  for (LYRCmdAccess* toolbar = target->GetChild(); toolbar; toolbar = toolbar->GetNext()) {
    if (LYRCmdContainer* container = AsContainer(toolbar)) ShowWorkshopStarters(this, container);
  }
  ReleaseLocal(target, mode);
  ShowPlaceholder();
}

void LYRCmdWorkshop::ExtractMenus(LYRCmdContainer* target) {
  if (LYRCmdWorkbench* workbench = GetCurrentWorkbench()) workbench->ExtractMenus(target, Config);
  LYRCmdWorkbench::ExtractMenus(target, Workshop);
}

void LYRCmdWorkshop::ExtractToolbars(LYRCmdContainer* target) {
  const LYRScopedValue extracting(_extractingToolbars, _extractingToolbars + 1);
  if (LYRCmdWorkbench* workbench = GetCurrentWorkbench()) workbench->ExtractToolbars(target, Config);
  LYRCmdWorkbench::ExtractToolbars(target, Workshop);
}
