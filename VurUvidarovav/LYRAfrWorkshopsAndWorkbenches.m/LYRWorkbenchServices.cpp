/*
 * Offers the workbench functions that other code calls: looking up names, titles and icons,
 * starting or reloading a workbench, and creating or removing one while the program runs.
 * Questions go to LYRWorkbench, whose descriptors describe a workbench, while the command side
 * (LYRCmdWorkshop, LYRCmdWorkbench) holds what the user sees of it. Functions that create a
 * workbench have to serve both sides, the descriptor first and the container after it. Most
 * failures show only in the answer: an HRESULT, a null pointer or 0.
 */
#include "LYRWorkbenchServices.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrUserToolbars.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRApplication.h"
#include "LYRChecks.h"
#include "LYRCmdWorkbenchLoader.h"
#include "LYRCmdWorkshop.h"
#include "LYRFrmContext.h"
#include "LYRFrmToolBar.h"
#include "LYRPalette.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchRegistry.h"

static LYRString& CommandEnvironment() {
  // One string for the whole process, never destroyed, so it can still be read during program
  // exit.
  static auto* const environment = new LYRString;
  return *environment;
}
LYRString GetCommandEnvironment() { return CommandEnvironment(); }
void SetCommandEnvironment(const LYRString& name) { CommandEnvironment() = name; }

HRESULT LYRAfrStartWorkbench(const LYRString& workbench) { return LYRWorkbench::DoTransition(workbench); }

// Looks only in the workshop of the current context. E_INVALIDARG means that this workshop does
// not have the workbench or that there is no workshop; a missing context or loader gives E_FAIL.
// S_OK says that Reload was called, not what came of it.
HRESULT LYRAfrLoadWorkbench(const LYRString& name) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return E_FAIL;
  const LYRCmdWorkshop* workshop = context->GetWorkshop();
  const LYRHandle<LYRCmdWorkbench> workbench = workshop ? workshop->FindWorkbench(name) : nullptr;
  if (!workbench) return E_INVALIDARG;
  LYRCmdWorkbenchLoader* loader = workbench->GetLoader();
  if (!loader) return E_FAIL;
  loader->Reload();
  return S_OK;
}

HRESULT LYRAfrGetWorkbenchIdentifierFromNLSName(const LYRUnicodeString& title, LYRString& name) {
  // Goes over a copy, so that the loop does not depend on the list staying as it is. The first
  // workbench with the title wins, and `name` is left alone if there is none.
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(LYRWorkbench::GetWorkbenches())) {
    if (workbench->GetTitle() != title) continue;
    name = workbench->GetName();
    return S_OK;
  }
  return E_FAIL;
}

void GetSelectedWorkshopAndWorkbench(LYRString& workshop, LYRString& workbench) {
  LYRWorkbench::GetNextWorkbench(workshop, workbench);
}

void LYRDwbUpdateDeployedWorkbenches() {
  // The favourites are kept as names, because ResetLists gives up the descriptors they point to.
  // Once the tree is built anew, each name is looked up again. A favourite whose workbench is gone
  // drops out, and the others keep their order.
  LYRListValLYRString names;
  for (const LYRWorkbench* favourite : LYRWorkbench::GetFavWorkbenches()) names.Append(favourite->GetName());
  LYRWorkbench::ResetLists();
  LYRWorkbench::GetFirstWorkbench();  // builds the registry anew, with the workbenches that are deployed now
  LYRList<LYRWorkbench*> favourites;
  for (const LYRString& name : names)
    if (LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(name)) favourites.Append(workbench);
  LYRWorkbench::SetFavWorkbenches(favourites);
}

// The frame is the first workshop of the chain.
static LYRCmdWorkshop* FindWorkshop(const LYRString& name) {
  return l_LYRApplicationFrame::GetWorkshop(l_LYRApplicationFrame::GetFrame(), name);
}

void LYRAfrRegisterDynamicWorkbench(const LYRString& workbench, const LYRString& workshop, const LYRString& framework) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  // An empty workshop stands for that of the current context. Without a context it stays empty.
  const LYRString owner = workshop.IsEmpty() && context ? context->GetWorkshopName() : workshop;
  LYRWorkbench* father = LYRWorkbench::GetWorkbench(owner);
  // The owner must be a workshop, which is a descriptor without a father, and the name must be
  // new. If not, nothing happens and the caller is not told.
  if (!father || father->GetFather() || workbench.IsEmpty() || LYRWorkbench::GetWorkbench(workbench)) return;
  LYRWorkbenchRegistry& registry = LYRWorkbenchRegistry::Get();
  // The descriptor goes behind the last child of its workshop. The container comes next, so that
  // the workbench can be entered before OfferNewOnes brings it into the menus.
  LYRWorkbench* added = registry.Add(workbench, framework, "", LYRWorkbenchRegistry::GetLast(father->GetChild()), father);
  LYRWorkbenchRegistry::CreateContainer(workbench, owner);
  registry.OfferNewOnes({added});
}

HRESULT LYRDwbRemoveDeployedWorkbench(const LYRString& name) { return LYRWorkbench::DestroyDeployedWorkbench(name); }

// A workbench with a factory is filled by that factory, any other by the user.
static LYRCmdWorkbench* NewContainer(const LYRString& name, const LYRUnicodeString& title, const LYRString& factory,
                                     LYRCmdWorkshop* workshop) {
  // `workshop` is used only with a factory. Without one the container is marked as the user's
  // instead.
  auto* container = factory.IsEmpty() ? new LYRCmdWorkbench(name, LYRCmdAccess::User) : new LYRCmdWorkbench(name, workshop);
  container->SetTitle(title, 0);
  return container;
}

// The parameter is there for LYRWhenIdle and is not used: the toolbars of the whole frame are
// saved. The frame is asked for again, since it may be gone by the time this runs.
static void SaveUserToolbars(LYRCmdWorkbench*) {
  if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) LYRAfrUserToolbars(*frame).Save();
}

LYRCmdWorkbench* CreateUserWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshopName,
                                     const LYRString& factory) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame || name.IsEmpty() || LYRWorkbench::GetWorkbench(name)) return nullptr;
  const LYRString owner = workshopName.IsEmpty() ? frame->GetCurrentWorkshopName() : workshopName;
  LYRCmdWorkshop* workshop = FindWorkshop(owner);
  // Both sides must know the owner: FindWorkshop looks in the chain of the frame, IsAWorkshop
  // among the descriptors. This is checked before anything is created, so a refusal leaves nothing
  // behind.
  if (!workshop || !LYRWorkbenchServices::IsAWorkshop(owner)) return nullptr;
  LYRWorkbench::CreateUserItfWorkbench(name, title, owner, factory);
  // Done once per workshop, as the persistence is User from then on. The copy is made before the
  // new container is appended and before the persistence changes, so it shows the workshop as it
  // was.
  if (factory.IsEmpty() && workshop->GetPersistence() != LYRCmdAccess::User) {
    LYRCmdAccess* original = workshop->Clone(1);  // what GetUnchanged answers from now on
    LYRCmdAccess* next = workshop->GetNext();
    // Puts the copy directly behind the workshop: W, N becomes W, copy, N. The workshop lets go of
    // N before the copy takes it.
    workshop->SetNext(nullptr);
    original->SetNext(next);
    workshop->SetNext(original);
    workshop->SetPersistence(LYRCmdAccess::User);
  }
  LYRCmdWorkbench* container = NewContainer(name, title, factory, workshop);
  workshop->AppendWorkbench(container);
  LYRWhenIdle<&SaveUserToolbars>(container);  // the caller fills it first
  return container;
}

LYRCmdWorkbench* CreateDeployedWorkbench(const LYRString& name, const LYRUnicodeString& title, const LYRString& workshop,
                                         const LYRString& factory) {
  if (!l_LYRApplicationFrame::GetFrame() || LYRWorkbench::GetWorkbench(name)) return nullptr;
  LYRWorkbench::CreateDeployedWorkbench(name, title, workshop, factory);
  // The descriptor is looked up to learn whether the creation worked. The container is not
  // appended to a workshop here, and no saving is arranged, unlike in CreateUserWorkbench.
  return LYRWorkbench::GetWorkbench(name) ? NewContainer(name, title, factory, nullptr) : nullptr;
}

LYRListPtrLYRBaseUnknown CurrentToolbarList() {
  LYRListPtrLYRBaseUnknown toolbars;
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!LYR_CHECK(frame, "pFrame")) return toolbars;
  // Collects in the order frame, current workshop, current workbench. The last two may be null and
  // then add nothing. Children that are no containers, or whose window or toolbar does not exist,
  // are passed over.
  for (LYRCmdWorkbench* owner : {static_cast<LYRCmdWorkbench*>(frame),
                                 static_cast<LYRCmdWorkbench*>(LYRCmdWorkshop::GetCurrent()), LYRCmdWorkbench::GetCurrent()}) {
    for (LYRCmdAccess* child = owner ? owner->GetChild() : nullptr; child; child = child->GetNextVisible()) {
      const auto* container = LYRSysDynamicCast<LYRCmdContainer>(child);
      LYRPalette* window = container ? container->GetPalette() : nullptr;
      if (LYRBaseUnknown* toolbar = window ? window->GetToolbarFromWeakRef() : nullptr) toolbars.Append(toolbar);
    }
  }
  return toolbars;
}

int LYRWorkbenchServices::GetWorkbenchTitleAndIconName(const LYRString& name, LYRUnicodeString& title, LYRString& icon) {
  LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(name);
  // On 0 both outputs keep their former values, so the caller has to look at the answer first.
  if (!workbench) return 0;
  title = workbench->GetTitle();
  icon = workbench->GetIconName(LYRWorkbench::NormalRep);
  return 1;
}

void LYRWorkbenchServices::GetWorkbenches(LYRListValLYRUnicodeString& titles, LYRListValLYRUnicodeString& names) {
  // The lists are emptied and then filled in step: the title and the name at one position belong
  // to the same workbench.
  titles.RemoveAll();
  names.RemoveAll();
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(LYRWorkbench::GetWorkbenches())) {
    titles.Append(workbench->GetTitle());
    names.Append(workbench->GetName());
  }
}

void LYRWorkbenchServices::GetWorkshopPreferredWorkbench(const LYRString& workshop, LYRString& workbench) {
  // `workbench` is also an input: its value on entry is the default that Get receives for a
  // workshop without a stored preference.
  workbench = LYRSettingRepository::GetRepository("AfrWorkbenches")->Get(workshop, workbench);
}

void LYRWorkbenchServices::SetWorkshopPreferredWorkbench(const LYRString& workshop, const LYRString& workbench) {
  LYRSettingRepository* preferences = LYRSettingRepository::GetRepository("AfrWorkbenches");
  preferences->Set(workshop, workbench);
  // Saved at once, so the choice does not wait for a later save. The running workshop, if there is
  // one, is told as well, for it keeps its own last workbench.
  preferences->SaveRepository();
  if (LYRCmdWorkshop* container = FindWorkshop(workshop)) container->SetLastWorkbench(workbench);
}

unsigned char LYRWorkbenchServices::IsAWorkshop(const LYRString& name) {
  const LYRWorkbench* descriptor = LYRWorkbench::GetWorkbench(name);
  return descriptor && !descriptor->GetFather();
}

unsigned char LYRWorkbenchServices::IsWorkshopSupportedByWorkbenchMultiWs(const LYRString& workbench, const LYRString& workshop) {
  // The comparison is needed because the answer has one byte: position 256, converted directly,
  // would become 0.
  return LYRAfrWorkbenchPrivateServices::GetWbMultiWsWorkshopList(workbench).Locate(workshop) > 0;
}

const LYRListValLYRString& LYRWorkbenchServices::GetMarketList() { return LYRWorkbench::GetMarketList(); }
const LYRListValLYRUnicodeString& LYRWorkbenchServices::GetMarketTitleList() { return LYRWorkbench::GetMarketTitleList(); }
const LYRListValLYRString& LYRWorkbenchServices::GetMarketIconList() { return LYRWorkbench::GetMarketIconList(); }
const LYRList<LYRListValLYRString>& LYRWorkbenchServices::GetMarketAndWorkbenches() {
  return LYRWorkbench::GetMarketAndWorkbenches();
}

void LYRWorkbenchServices::GetWorkbenchesForSubmarket(const LYRString& subcategory, LYRListValLYRString& names,
                                                      LYRListValLYRUnicodeString& titles, LYRListValLYRString& icons) {
  // Appends to the three lists without emptying them, unlike GetWorkbenches.
  for (const LYRString& name : LYRWorkbench::GetWorkbenchesForSubmarket(subcategory)) {
    LYRUnicodeString title;
    LYRString icon;
    // A name without a descriptor is left out of all three lists, which keeps their positions in
    // step.
    if (!GetWorkbenchTitleAndIconName(name, title, icon)) continue;
    names.Append(name);
    titles.Append(title);
    icons.Append(icon);
  }
}
