#include "LYRAfrAccessServices.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessFactory.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRAfrYesNo.h"
#include "LYRCatalogs.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRSettingRepository.h"

static const LYRString fixedSection = "AfrActionBarFixedSection";  // always open

int IsActionBarProtoOneRootCtnActivated() {
  const char* variable = LYRGetEnv("ACTIONBAR_V2");
  return variable && *variable && LYRAfrUILevelManager::IsPhase2UILevelOn() && LYRAfrGetLevel("ActionBarV2", 1);
}

LYRCmdContainer* LYRAfrAccessServices::GetActionBarRootContainer() {
  l_LYRApplicationFrame* frame = IsActionBarProtoOneRootCtnActivated() ? l_LYRApplicationFrame::GetFrame() : nullptr;
  return frame ? LYRSysDynamicCast<LYRCmdContainer>(frame->GetChild("AfrActionBarCtn")) : nullptr;
}

static bool IsActionBarType(LYRCmdContainer* container) {
  return container->GetRepresentationType().SearchSubString("ActionBar") >= 0;
}

static LYRList<LYRCmdContainer*> ContainersIn(const LYRCmdAccess* parentOrNull) {
  LYRList<LYRCmdContainer*> containers;
  for (LYRCmdAccess* child = parentOrNull ? parentOrNull->GetChild() : nullptr; child; child = child->GetNext()) {
    if (auto* container = LYRSysDynamicCast<LYRCmdContainer>(child)) containers.Append(container);
  }
  return containers;
}

// What holds the sections: the action bar's root, or the frame itself.
static LYRCmdContainer* SectionParent() {
  return IsActionBarProtoOneRootCtnActivated() ? LYRAfrAccessServices::GetActionBarRootContainer()
                                               : l_LYRApplicationFrame::GetFrame();
}

// Workbenches and workshops can switch off the sections of others: "Toolbars." + "Global" or the workshop is "False", or
// "Restricted" and the same with the container's name behind it is "False". The catalog that has the first key decides.
static bool IsSwitchedOff(const LYRString& owner, const LYRString& container) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context || owner.IsEmpty()) return false;
  const LYRString key = "Toolbars." + owner;
  for (const LYRString& catalog : {context->GetWorkbenchName(), context->GetWorkshopName()}) {
    const LYRString value = catalog.IsEmpty() ? LYRString() : LYRRscCatalog::BuildResource(catalog, key);
    if (value.IsEmpty()) continue;
    return LYRAfrIsOff(value) ||
           (value == "Restricted" && LYRAfrIsOff(LYRRscCatalog::BuildResource(catalog, key + "." + container)));
  }
  return false;
}

// Whose the section is; empty: the workbench's own, which nobody switches off.
static LYRString OwnerOf(const LYRCmdContainer* section) {
  if (section->IsLocal(LYRCmdAccess::Workshop)) return LYRFrmContext::GetContext()->GetWorkshopName();
  return section->IsLocal(LYRCmdAccess::Config) ? "" : "Global";
}

static bool HoldsStarter(const LYRCmdContainer* group) {
  const LYRCmdAccess* child = group->GetChild();
  while (child && !child->IsAKindOf("LYRCmdStarter")) child = child->GetNext();
  return child;
}

int LYRAfrAccessServices::IsValidSection(LYRCmdContainer* section) {
  if (!section) return 0;
  const bool alwaysShown = section->GetName() == "AfrActionBarCtn" || section->GetName() == "AfrBottomRightCtn";
  if (LYRFrmContext::GetContext() && LYRAfrIsGlobalWksSignatureOn() && !alwaysShown &&
      IsSwitchedOff(OwnerOf(section), section->GetName()))
    return 0;
  for (LYRCmdContainer* group : ContainersIn(section)) {
    if (HoldsStarter(group)) return 1;
  }
  return 0;
}

static LYRList<LYRCmdContainer*> SectionsToOpen(const LYRCmdContainer* root) {
  LYRList<LYRCmdContainer*> sections;
  for (LYRCmdContainer* section : ContainersIn(root)) {
    if (section->GetName() != fixedSection && IsActionBarType(section) && LYRAfrAccessServices::IsValidSection(section))
      sections.Append(section);
  }
  return sections;
}

static bool IsPlayerShown() {
  const LYRCmdContainer* root =
      LYRAfrGetLevel("LYRSYPProject_PLAYER_AB") ? LYRAfrAccessServices::GetActionBarRootContainer() : nullptr;
  const LYRCmdAccess* player = root ? root->GetChild("AfrPlayerContainer") : nullptr;
  return player && player->IsAKindOf("LYRCAfrPlayer") && player->LYRAfrModelBase::GetVisibility();
}

// Key of what the user left open, without its last word. While the player shows, most sections remember a second state.
static LYRString StateKey(const LYRString& context, LYRCmdContainer* section) {
  const bool ofPlayer = section->GetRepresentationType().SearchSubString("ActionBar") != 0 && IsPlayerShown();
  return context + (ofPlayer ? ".Player." : ".") + section->GetName();
}

static void SetPinned(LYRCmdContainer* section, bool pinned) {
  section->SetState(pinned ? section->GetState() | LYRCAfrEnum::Pinned : section->GetState() & ~LYRCAfrEnum::Pinned);
}

void LYRAfrAccessServices::SaveSectionState(LYRCmdContainer* section) {
  if (!IsActionBarProtoOneRootCtnActivated()) return;
  const LYRFrmContext* frame = LYRFrmContext::GetContext();
  LYRString context = frame ? frame->GetWorkbenchName() : LYRString();
  if (frame && context.IsEmpty()) context = frame->GetWorkshopName();
  const LYRString key = StateKey(context.IsEmpty() ? "Global" : context, section);
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrSectionState");
  settings->Set(key + ".Active", int(section->GetActive()));
  settings->Set(key + ".Pinned", int((section->GetState() & LYRCAfrEnum::Pinned) != LYRCAfrEnum::None));
  settings->SaveRepository();
}

void LYRAfrAccessServices::ApplyStatePreferencesOnABSections(const LYRString& context) {
  LYRCmdContainer* root = context.IsEmpty() ? nullptr : GetActionBarRootContainer();
  if (!root) return;
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrSectionState");
  bool found = false;
  for (LYRCmdContainer* section : ContainersIn(root)) {
    const LYRString key = StateKey(context, section);
    const int active = settings->Get(key + ".Active", 0), pinned = settings->Get(key + ".Pinned", 0);
    section->SetActive(active != 0);
    SetPinned(section, pinned);
    found = found || active || pinned;
  }
  if (found || IsPlayerShown()) return;
  const LYRList<LYRCmdContainer*> sections = SectionsToOpen(root);
  if (sections.Size()) sections[1]->SetState(sections[1]->GetState() | LYRCAfrEnum::Active);
}

void LYRAfrAccessServices::EnsureOneActiveSection() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!LYR_CHECK(frame, "pFrame")) return;
  const LYRCmdContainer* root = frame->GetContainer("AfrActionBarCtn");
  if (!LYR_CHECK(root, "pActionBarCnt")) return;
  const LYRList<LYRCmdContainer*> sections = SectionsToOpen(root);
  for (const LYRCmdContainer* section : sections) {
    if (section->GetActive()) return;
  }
  if (sections.Size()) sections[1]->SetState(LYRCAfrEnum::Active);
}

void LYRAfrAccessServices::ResetActivePinnedStateOfSections() {
  const LYRCmdContainer* root = GetActionBarRootContainer();
  for (LYRCmdContainer* section : ContainersIn(root)) {
    section->SetActive(0);
    SetPinned(section, false);
  }
  const LYRList<LYRCmdContainer*> sections = SectionsToOpen(root);
  if (sections.Size()) sections[1]->SetState(LYRCAfrEnum::Active);
}

static void ListGroups(const LYRCmdContainer* parent, const LYRString& owner, LYRListValLYRString& names,
                       LYRListValLYRString& kinds) {
  for (LYRCmdContainer* group : ContainersIn(parent)) {
    if (!IsSwitchedOff(owner, group->GetName())) {
      names.Append(group->GetName());
      kinds.Append("group");
    }
    ListGroups(group, owner, names, kinds);
  }
}

void LYRAfrAccessServices::GetDisplayedContainerNames(LYRListValLYRString& names, LYRListValLYRString& kinds) {
  if (!LYRFrmContext::GetContext() || !l_LYRApplicationFrame::GetFrame()) return;
  for (LYRCmdContainer* section : ContainersIn(SectionParent())) {
    if (section->GetRepresentationType().IsEmpty() && section->GetName() == "AfrContainerUnstackTlb") {
      names.Append(section->GetName());
      kinds.Append("toolbar");
    }
    const LYRString owner = OwnerOf(section);
    if (!IsActionBarType(section) || !ContainersIn(section).Size() || IsSwitchedOff(owner, section->GetName())) continue;
    names.Append(section->GetName());
    kinds.Append("section");
    ListGroups(section, owner, names, kinds);
  }
}

void LYRAfrAccessServices::CleanSeparators(LYRCmdContainer* container) {
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) return;
  for (LYRCmdAccess *child = container->GetChild(), *next; child; child = next) {
    next = child->GetNext();
    if (child->IsAKindOf("LYRCmdSeparator")) container->CutRun(child, child)->Release();
  }
  for (LYRCmdContainer* below : ContainersIn(container)) {
    if (IsActionBarType(below)) CleanSeparators(below);
  }
}

// The same as add-ons ask for it

void LYRAfrAccessFactory::LYRAfrGetActiveSections(LYRListValLYRString& names) {
  for (LYRCmdContainer* section : ContainersIn(SectionParent())) {
    if (IsActionBarType(section) && section->GetActive()) names.Append(section->GetName());
  }
}

LYRString LYRAfrAccessFactory::LYRAfrGetActiveSection() {
  LYRListValLYRString names;
  LYRAfrGetActiveSections(names);
  return names.Size() ? names[1] : LYRString();
}

void LYRAfrAccessFactory::LYRAfrSetActiveSection(const LYRString& name) {
  LYRCmdContainer* parent = name.IsEmpty() || name == fixedSection ? nullptr : SectionParent();
  auto* section = parent ? LYRSysDynamicCast<LYRCmdContainer>(parent->GetChild(name)) : nullptr;
  if (section && IsActionBarType(section)) section->SetActive(1);
}
