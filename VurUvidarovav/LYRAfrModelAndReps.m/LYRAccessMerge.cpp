#include "LYRAccessMerge.h"

#include <vector>

#include "LYRAfrFlags.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrSwitches.h"
#include "LYRCmdStarter.h"
#include "LYRPalette.h"
#include "LYRSYP.h"

static LYRCmdContainer* AsContainer(LYRBaseUnknown* access) { return LYRSysDynamicCast<LYRCmdContainer>(access); }
static LYRPalette* PaletteOf(LYRCmdAccess* access) {
  LYRCmdContainer* container = AsContainer(access);
  return container ? container->GetPalette() : nullptr;
}
static bool Contains(const LYRString& text, const char* word) { return text.SearchSubString(word) >= 0; }
static bool IsLocal(const LYRCmdAccess* a) { return a->IsLocal(LYRCmdAccess::Workshop) || a->IsLocal(LYRCmdAccess::Config); }
static bool IsOfWorkbench(const LYRCmdAccess* a) { return a->GetParent() && a->GetParent()->IsAKindOf("LYRCmdWorkbench"); }

// The user's copy of a section shows the starters that he chose, not also those of the workshop.
static void HideWorkshopLocalStarters(LYRCmdContainer* container) {
  if (!Contains(container->GetRepresentationType(), "ActionBar")) return;
  for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) {
    if (auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child); starter && starter->IsLocal(LYRCmdAccess::Workshop))
      starter->SetDisplayWithCustomizationFlag(0);
    if (LYRCmdContainer* below = AsContainer(child)) HideWorkshopLocalStarters(below);
  }
}

// The starter "NoCmd" keeps a place in an empty container of the user; beside others it is not wanted.
static void HideNoCmdStarter(LYRCmdContainer* container) {
  if (container->GetPersistence() != LYRCmdAccess::User) return;
  int starters = 0;
  LYRCmdStarter* placeholder = nullptr;
  std::vector<LYRCmdAccess*> chains = {container->GetChild()};
  while (!chains.empty()) {
    LYRCmdAccess* access = chains.back();
    chains.pop_back();
    for (; access; access = access->GetNext()) {
      if (access->GetChild()) chains.push_back(access->GetChild());
      auto* starter = LYRSysDynamicCast<LYRCmdStarter>(access);
      if (!starter) continue;
      ++starters;
      if (starter->GetCommand() == "NoCmd") placeholder = starter;
    }
  }
  if (starters > 1 && placeholder) placeholder->SetDisplayWithCustomizationFlag(0);
}

void LYRCmdContainer::Merge(LYRCmdContainer* other, int flag) {
  if (other && other->GetChild()) LYRAccessMerge(*this, flag).Run(*other);
}

LYRAccessMerge::LYRAccessMerge(LYRCmdContainer& target, int flag)
    : _target(target),
      _flag(flag),
      _oneRoot(IsActionBarProtoOneRootCtnActivated()),
      _signature(LYRAfrIsGlobalWksSignatureOn()),
      _inserting(LYRAfrIsInsertingToolbars()) {}

LYRCmdContainer* LYRAccessMerge::ActionBar() const {
  return _oneRoot ? AsContainer(_target.GetChild("AfrActionBarCtn")) : nullptr;
}

void LYRAccessMerge::Run(LYRCmdContainer& other) {
  for (LYRCmdAccess* child = other.GetChild(); child; child = child->GetNext()) {
    LYRCmdContainer* actionBar = child->GetName() == "AfrActionBarCtn" ? nullptr : ActionBar();
    LYRCmdContainer* searched = actionBar && IsForActionBar(child) ? actionBar : &_target;
    LYRCmdAccess* namesake = searched->GetChild(child->GetName());
    if (!namesake)
      Insert(child, searched);
    else if (LYRCmdContainer* container = AsContainer(child))
      MeetContainer(container, namesake);
    else if (child->IsAKindOf("LYRCmdGhostStarter") && namesake->IsAKindOf("LYRCmdStarter"))
      searched->Replace(namesake, child->Clone(1));
  }
}

void LYRAccessMerge::MeetContainer(LYRCmdContainer* child, LYRCmdAccess* namesake) {
  ShareState(child, namesake);
  if (child->GetPersistence() == LYRCmdAccess::User)
    MeetUsers(child, namesake);
  else
    MeetOthers(child, namesake);
}

void LYRAccessMerge::MeetUsers(LYRCmdContainer* child, LYRCmdAccess* namesake) {
  LYRCmdContainer* holder = AsContainer(namesake->GetParent());
  if (!_flag && _signature && _inserting) {
    _previous = child;
    if (namesake->GetPersistence() != LYRCmdAccess::User) {
      holder->InsertBefore(child->Clone(1), namesake);
    } else if (LYRCmdContainer* container = AsContainer(namesake)) {
      container->Merge(child, 0);
      HideWorkshopLocalStarters(container);
      HideNoCmdStarter(container);
    }
    return;
  }
  if (PaletteOf(namesake) && child->GetPalette()) child->GetPalette()->SetPosition(PaletteOf(namesake)->GetPosition());
  LYRCmdAccess* copy = child->Clone(1);
  if (_flag) return holder->Replace(namesake, copy);
  holder->InsertBefore(copy, namesake);
  _previous = child;
}

void LYRAccessMerge::MeetOthers(LYRCmdContainer* child, LYRCmdAccess* namesake) {
  LYRCmdContainer* container = AsContainer(namesake);
  if (!_signature || !_inserting) {
    if (container) container->Merge(child, _flag);
    _previous = child;
    return;
  }
  if (namesake->GetPersistence() != LYRCmdAccess::User) {
    if (container) container->Merge(child, 0);
    return;
  }
  LYRCmdContainer* unchanged = AsContainer(namesake->GetUnchanged());
  if (!BelongsIntoNamesake(child, namesake)) {
    if (unchanged) unchanged->Merge(child, 0);
  } else if (container) {
    container->Merge(child, 0);
    HideNoCmdStarter(container);
    if (unchanged && unchanged->GetPersistence() == LYRCmdAccess::Default) unchanged->Merge(child, 0);
  }
}

bool LYRAccessMerge::BelongsIntoNamesake(const LYRCmdAccess* child, const LYRCmdAccess* namesake) const {
  if (namesake->IsLocal(LYRCmdAccess::Workshop) && child->IsLocal(LYRCmdAccess::Config)) return true;
  if (namesake->IsLocal(LYRCmdAccess::Config) && child->IsLocal(LYRCmdAccess::Workshop)) return true;
  if (!IsLocal(child)) return IsLocal(namesake);
  return !IsLocal(namesake) && (!_previous || _previous->GetName() != child->GetName());
}

void LYRAccessMerge::Insert(LYRCmdAccess* child, LYRCmdContainer* searched) {
  _previous = child;
  if (!LYRAfrIsGlobalAccessAuthorized(child->GetName())) return;
  LYRString anchor = child->GetAnchorName();
  if (anchor.IsEmpty() && _target.GetChild("EXIT")) anchor = "EXIT";
  LYRCmdContainer* holder = anchor.IsEmpty() ? searched : &_target;
  LYRCmdAccess* place = anchor.IsEmpty() ? nullptr : holder->GetChild(anchor);
  LYRCmdAccess* copy = child->Clone(1);
  ShareState(child, copy);
  if (!place && holder->GetChild() && _inserting && IsOfWorkbench(child))
    InsertAmongToolbars(child, copy, holder);
  else
    holder->InsertBefore(copy, place);
}

// Inserts toolbars of a workbench in front of the others, in their own order. Those that the user has made go to the end.
void LYRAccessMerge::InsertAmongToolbars(LYRCmdAccess* child, LYRCmdAccess* copy, LYRCmdContainer* holder) {
  const auto insertBehind = [](LYRCmdAccess* place, LYRCmdAccess* access) {
    AsContainer(place->GetParent())->InsertBehind(access, place);
  };
  if (child->GetPersistence() == LYRCmdAccess::User && !child->GetUnchanged()) {
    holder->InsertBefore(copy, nullptr);
  } else if (!_oneRoot || IsForActionBar(child)) {
    LYRCmdContainer* actionBar = ActionBar();
    if (_lastClone)
      insertBehind(_lastClone.Get(), copy);
    else
      (actionBar ? actionBar : &_target)->InsertBehind(copy, nullptr);
    _lastClone = copy;
  } else {
    if (_lastAppended)
      insertBehind(_lastAppended.Get(), copy);
    else
      _target.InsertBehind(copy, nullptr);
    _lastAppended = copy;
  }
}

// A section of a workbench and the copy that the frame shows open and close together.
void LYRAccessMerge::ShareState(LYRCmdAccess* child, LYRCmdAccess* shown) const {
  if (!IsOfWorkbench(child)) return;
  const LYRString& type = child->GetRepresentationType();
  if (!Contains(type, "ActionBar") && !Contains(type, "AfrActionPadSection")) return;
  const char* const state = _oneRoot ? "State" : "Active";
  LYRSYP::Connect(child, state, shown, state, 1);
  LYRSYP::Connect(shown, state, child, state, 0);
}

bool LYRAccessMerge::IsForActionBar(LYRCmdAccess* child) const {
  if (!_signature || child->GetName() == "LYRAfrSignatureMenuBar") return false;
  const LYRString& type = child->GetRepresentationType();
  return type.IsEmpty() ? child->LYRAfrModelBase::GetRepresentationType() != "AfrDialogRepType" : Contains(type, "ActionBar");
}
