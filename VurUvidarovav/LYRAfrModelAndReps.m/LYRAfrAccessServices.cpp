#include "LYRAfrAccessServices.h"

#include "LYRAfrBarRules.h"
#include "LYRAfrPanel.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRAfrViewFactories.h"
#include "LYRCmdWorkshop.h"
#include "LYRFrmContext.h"
#include "LYRSettingRepository.h"
#include "LYRSYP.h"

static const LYRString kRoot = "AfrActionBarCtn";
static constexpr char kStates[] = "AfrOpenSections";

LYRCmdContainer* LYRAfrAccessServices::GetActionBarRootContainer() {
  LYRCmdWorkshop* frame = IsActionBarProtoOneRootCtnActivated() ? LYRCmdWorkshop::GetGlobal() : nullptr;
  return frame ? LYRSysDynamicCast<LYRCmdContainer>(frame->GetChild(kRoot)) : nullptr;
}

// The toolbars of workbenches that join the bar have no type before they show there.
static bool IsActionBarType(LYRCmdContainer* container) {
  const LYRString& type = container->GetRepresentationType();
  const LYRCmdAccess* parent = container->GetParent();
  return type.SearchSubString("ActionBar") >= 0 || (type.IsEmpty() && parent && parent->GetName() == kRoot);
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
  return IsActionBarProtoOneRootCtnActivated() ? LYRAfrAccessServices::GetActionBarRootContainer() : LYRCmdWorkshop::GetGlobal();
}

LYRList<LYRCmdContainer*> LYRAfrAccessServices::GetSections() {
  LYRList<LYRCmdContainer*> sections;
  for (LYRCmdContainer* section : ContainersIn(SectionParent())) {
    if (IsActionBarType(section)) sections.Append(section);
  }
  return sections;
}

bool LYRAfrAccessServices::IsFixedSection(const LYRCmdContainer& section) {
  return section.GetName() == "AfrActionBarFixedSection";
}

static bool HoldsStarter(const LYRCmdContainer* group) {
  const LYRCmdAccess* child = group->GetChild();
  while (child && !child->IsAKindOf("LYRCmdStarter")) child = child->GetNext();
  return child;
}

int LYRAfrAccessServices::IsValidSection(LYRCmdContainer* section) {
  if (!section) return 0;
  if (LYRAfrBarRules().Hides(*section)) return 0;
  if (HoldsStarter(section) && LYRAfrRepresentationTypesManager::KindOf(section) != LYRAfrRepresentationTypesManager::Section)
    return 1;  // a toolbar
  for (LYRCmdContainer* group : ContainersIn(section)) {
    if (HoldsStarter(group)) return 1;
  }
  return 0;
}

static LYRList<LYRCmdContainer*> SectionsToOpen(const LYRCmdContainer* root) {
  LYRList<LYRCmdContainer*> sections;
  for (LYRCmdContainer* section : ContainersIn(root)) {
    if (!LYRAfrAccessServices::IsFixedSection(*section) && IsActionBarType(section) &&
        LYRAfrAccessServices::IsValidSection(section))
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

// First part of the settings key for the state of a section. While the player shows, most sections remember a second state.
static LYRString StateKey(const LYRString& context, LYRCmdContainer* section) {
  const bool ofPlayer = section->GetRepresentationType().SearchSubString("ActionBar") != 0 && IsPlayerShown();
  return context + (ofPlayer ? ".Player." : ".") + section->GetName();
}

static void SetPinned(LYRCmdContainer* section, bool pinned) {
  section->SetState(pinned ? section->GetState() | LYRCAfrEnum::Pinned : section->GetState() & ~LYRCAfrEnum::Pinned);
}

void LYRAfrAccessServices::SaveSectionStates() {
  const LYRCmdContainer* root = GetActionBarRootContainer();
  if (!root) return;
  const LYRString context = LYRAfrPanel::GetOwner();
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository(kStates);
  for (LYRCmdContainer* section : ContainersIn(root)) {
    const LYRString key = StateKey(context.IsEmpty() ? "Global" : context, section);
    settings->Set(key + ".Active", int(section->GetActive()));
    settings->Set(key + ".Pinned", int((section->GetState() & LYRCAfrEnum::Pinned) != LYRCAfrEnum::None));
  }
  settings->SaveRepository();
}

void LYRAfrAccessServices::ApplyStatePreferencesOnABSections(const LYRString& context) {
  LYRCmdContainer* root = context.IsEmpty() ? nullptr : GetActionBarRootContainer();
  if (!root) return;
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository(kStates);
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
  LYRCmdWorkshop* frame = LYRCmdWorkshop::GetGlobal();
  if (!LYR_CHECK(frame, "pFrame")) return;
  const LYRCmdContainer* root = frame->GetContainer(kRoot);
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

int LYRAfrAccessServices::IsExpanded() {
  for (LYRCmdContainer* section : ContainersIn(GetActionBarRootContainer())) {
    if (section->IsDisplayed()) return 1;
  }
  return 0;
}

void LYRAfrAccessServices::TellExpansion(int before) {
  if (IsExpanded() != before) LYRSYP::Modified(GetActionBarRootContainer(), "Expanded");
}

static void ListGroups(const LYRCmdContainer* parent, LYRAfrBarRules::Owner owner, const LYRAfrBarRules& rules,
                       LYRListValLYRString& names, LYRListValLYRString& kinds) {
  for (LYRCmdContainer* group : ContainersIn(parent)) {
    if (!rules.Hides(owner, group->GetName())) {
      names.Append(group->GetName());
      kinds.Append("group");
    }
    ListGroups(group, owner, rules, names, kinds);
  }
}

void LYRAfrAccessServices::GetDisplayedContainerNames(LYRListValLYRString& names, LYRListValLYRString& kinds) {
  if (!LYRFrmContext::GetContext() || !LYRCmdWorkshop::GetGlobal()) return;
  const LYRAfrBarRules rules;
  for (LYRCmdContainer* section : ContainersIn(SectionParent())) {
    if (section->GetRepresentationType().IsEmpty() && section->GetName() == "AfrContainerUnstackTlb") {
      names.Append(section->GetName());
      kinds.Append("toolbar");
    }
    if (!IsActionBarType(section) || !ContainersIn(section).Size() || rules.Hides(*section)) continue;
    names.Append(section->GetName());
    kinds.Append("section");
    ListGroups(section, LYRAfrBarRules::OwnerOf(*section), rules, names, kinds);
  }
}

void LYRAfrAccessServices::CleanSeparators(LYRCmdContainer* container) {
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) return;
  for (LYRCmdAccess *child = container->GetChild(), *next; child; child = next) {
    next = child->GetNext();
    if (child->IsAKindOf("LYRCmdSeparator")) container->Drop(child);
  }
  for (LYRCmdContainer* below : ContainersIn(container)) {
    if (IsActionBarType(below)) CleanSeparators(below);
  }
}
