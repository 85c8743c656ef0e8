#include "LYRAfrUserToolbars.h"

#include <algorithm>
#include <iterator>
#include <tuple>
#include <vector>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRCmdStarter.h"
#include "LYRMergeLists.h"
#include "LYRPaletteCustomiser.h"
#include "LYRReset.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"

static LYRSettingRepository* Configuration() { return LYRSettingRepository::GetRepository("FrameConfig"); }
static constexpr char kTree[] = "FrameConfiguration";
static constexpr int kTreeVersion = 15;

namespace {

// One thing that the user has changed: a toolbar or, when that is null, a workbench of his own. Programs that run at the same
// time merge what each of them has changed.
struct Change {
  LYRString workshop, workbench;  // without a workbench: the workshop's own
  LYRUnicodeString title;         // of the workbench
  LYRHandle<LYRCmdAccess> toolbar;
  LYRBinary form;                        // of the toolbar or the menu
  LYRHandle<LYRCmdContainer> menu = {};  // of the workbench, where code has made one

  auto GetPlace() const { return std::tuple(workshop, workbench, toolbar ? toolbar->GetName() : LYRString()); }
  bool operator==(const Change& other) const {
    return GetPlace() == other.GetPlace() && title == other.title && form == other.form;
  }
};
typedef std::vector<Change> Changes;

void AddToolbars(Changes& changes, const LYRString& workshop, const LYRString& workbench, const LYRCmdWorkbench& from) {
  for (LYRCmdAccess* access = from.GetChild(); access; access = access->GetNext()) {
    const auto toolbar = LYRHandle<LYRCmdAccess>::Adopt(access->Clone(1));
    changes.push_back({workshop, workbench, "", toolbar, LYRSettingRepository::GetStoredForm(toolbar.Get())});
  }
}

LYRHandle<LYRCmdContainer> CopyMenu(const LYRCmdWorkbench& workbench) {
  LYRCmdContainer* menu = workbench.GetMenu();
  return LYRHandle<LYRCmdContainer>::Adopt(menu ? static_cast<LYRCmdContainer*>(menu->Clone(1)) : nullptr);
}

Changes Split(LYRCmdWorkshop* first) {
  Changes changes;
  for (LYRCmdWorkshop* workshop = first; workshop; workshop = l_LYRApplicationFrame::NextWorkshop(workshop)) {
    AddToolbars(changes, workshop->GetName(), "", *workshop);
    for (LYRCmdAccess* access = workshop->GetWorkbench(); access; access = access->GetNext()) {
      auto* workbench = static_cast<LYRCmdWorkbench*>(access);
      if (workbench->HasTitle()) {
        const auto menu = CopyMenu(*workbench);
        changes.push_back({workshop->GetName(),
                           workbench->GetName(),
                           workbench->GetTitle(),
                           {},
                           menu ? LYRSettingRepository::GetStoredForm(menu.Get()) : LYRBinary(),
                           menu});
      }
      AddToolbars(changes, workshop->GetName(), workbench->GetName(), *workbench);
    }
  }
  return changes;
}

LYRHandle<LYRCmdWorkshop> Join(const Changes& changes) {
  LYRHandle<LYRCmdWorkshop> first;
  for (const Change& change : changes) {
    LYRCmdWorkshop* workshop = l_LYRApplicationFrame::GetWorkshop(first.Get(), change.workshop);
    if (!workshop) {
      const auto added = LYRNew<LYRCmdWorkshop>(change.workshop, LYRCmdAccess::Default);
      workshop = added.Get();
      LYRCmdAccess* last = first.Get();
      while (last && last->GetNext()) last = last->GetNext();
      if (last) {
        last->SetNext(LYRHandle<LYRCmdWorkshop>(added).Detach());
      } else {
        first = added;
      }
    }
    LYRCmdWorkbench* place = change.workbench.IsEmpty() ? workshop : workshop->FindWorkbench(change.workbench);
    if (!place) workshop->AppendWorkbench(place = new LYRCmdWorkbench(change.workbench, LYRCmdAccess::Default));
    if (change.toolbar) {
      place->AddChild(change.toolbar->Clone(1));
    } else {
      place->SetTitle(change.title);
      if (change.menu) place->SetMenu(static_cast<LYRCmdContainer*>(change.menu->Clone(1)));
    }
  }
  return first;
}

Changes ReadStored() {
  if (!Configuration()->IsPresent(kTree, LYRCmdWorkshop::ClassName())) return {};
  const auto tree = LYRNew<LYRCmdWorkshop>("Preferences", LYRCmdAccess::Default);
  return SUCCEEDED(Configuration()->ReadObject(kTree, tree.Get())) ? Split(tree.Get()) : Changes();
}

void WriteStored(const Changes& changes) {
  Configuration()->Set("Version", kTreeVersion);
  Configuration()->WriteObject(kTree, Join(changes).Get());
}

// A button in a toolbar. Buttons are compared by command, not by name: two programs give their new buttons the same names.
struct Button {
  LYRHandle<LYRCmdAccess> access;
  LYRString command;  // of an icon box: all that it holds
  bool operator==(const Button& other) const { return command == other.command; }
};

LYRString GetCommands(LYRCmdAccess* access) {
  if (const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(access)) return starter->GetCommand();
  if (!access->GetChild()) return access->GetName();
  LYRString commands;
  for (LYRCmdAccess* child = access->GetChild(); child; child = child->GetNext()) commands += GetCommands(child) + " ";
  return commands;
}

std::vector<Button> GetButtons(const LYRCmdAccess* toolbarOrNull) {
  std::vector<Button> buttons;
  for (LYRCmdAccess* child = toolbarOrNull ? toolbarOrNull->GetChild() : nullptr; child; child = child->GetNext())
    buttons.push_back({child, GetCommands(child)});
  return buttons;
}

// Another program has changed the same toolbar since both had it as formerOrNull: adds its changes to `mine`.
void AddTheirs(Change& mine, const LYRCmdAccess* formerOrNull, const Change& theirs) {
  std::vector<LYRHandle<LYRCmdAccess>> buttons;
  for (const Button& button : LYRMergeLists(GetButtons(mine.toolbar.Get()), GetButtons(formerOrNull),
                                            GetButtons(theirs.toolbar.Get()), &Button::command))
    buttons.push_back(button.access);
  auto* toolbar = static_cast<LYRCmdContainer*>(mine.toolbar->Clone(1));
  LYRPaletteCustomiser::SetButtons(*toolbar, buttons);
  mine.toolbar = LYRHandle<LYRCmdAccess>::Adopt(toolbar);
  mine.form = LYRSettingRepository::GetStoredForm(toolbar);
}

// The stored changes that show in this program. Other programs may have saved more, which this one must not take for deleted.
Changes& Shown() {
  static auto* const shown = new Changes;
  return *shown;
}
LYRResetHook forget([] { Shown().clear(); });

}  // namespace

void LYRAfrUserToolbars::Read() {
  Shown() = ReadStored();
  if (Shown().empty()) return;
  _frame.SetPreferences(Join(Shown()).Get());
  Merge(&_frame);
}

// With the new bars, the frame also holds toolbars of the current workshop. Those are stored with the workshop.
static void CopyUserToolbars(LYRCmdWorkbench& from, LYRCmdWorkbench& into) {
  const bool isFrame = &from == l_LYRApplicationFrame::GetFrame();
  for (LYRCmdAccess* toolbar = from.GetChild(); toolbar; toolbar = toolbar->GetNext()) {
    const bool isGuest = isFrame && (toolbar->IsLocal(LYRCmdAccess::Workshop) || toolbar->IsLocal(LYRCmdAccess::Config));
    if (toolbar->GetPersistence() == LYRCmdAccess::User && toolbar->GetChild() && !isGuest) into.AddChild(toolbar->Clone(1));
  }
}

// Marks the buttons as made by the user. Such ones wait for their commands, which may stand in a workshop that is not built yet.
static void GiveButtonsToUser(LYRCmdAccess* first) {
  for (LYRCmdAccess* access = first; access; access = access->GetNext()) {
    GiveButtonsToUser(access->GetChild());
    if (!access->GetChild()) access->SetPersistence(LYRCmdAccess::User);
  }
}

static LYRHandle<LYRCmdWorkshop> GetChanges(LYRCmdWorkshop& workshop) {
  const auto changes = LYRNew<LYRCmdWorkshop>(workshop.GetName(), LYRCmdAccess::Default);
  CopyUserToolbars(workshop, *changes.Get());
  for (LYRCmdAccess* access = workshop.GetWorkbench(); access; access = access->GetNext()) {
    auto* workbench = static_cast<LYRCmdWorkbench*>(access);
    if (workbench->GetPersistence() == LYRCmdAccess::User) {  // his own, with all that he or code has put there
      GiveButtonsToUser(workbench->GetChild());
      GiveButtonsToUser(workbench->GetMenu());
      changes->AppendWorkbench(static_cast<LYRCmdWorkbench*>(workbench->Clone(1)));
      continue;
    }
    const auto copy = LYRNew<LYRCmdWorkbench>(workbench->GetName(), LYRCmdAccess::Default);
    CopyUserToolbars(*workbench, *copy.Get());
    if (copy->GetChild()) changes->AppendWorkbench(LYRHandle<LYRCmdWorkbench>(copy).Detach());
  }
  return changes->GetChild() || changes->GetWorkbench() ? changes : nullptr;
}

// The user's changes in toolbars that the frame has only in another look. They wait until he uses that look again.
static Changes GetWaiting(l_LYRApplicationFrame& frame) {
  LYRCmdWorkshop* stored = frame.GetWorkshop(frame.GetPreferences(), frame.GetName());
  if (!stored) return {};
  Changes waiting = Split(LYRHandle<LYRCmdWorkshop>::Adopt(static_cast<LYRCmdWorkshop*>(stored->Clone(1))).Get());
  std::erase_if(waiting, [&frame](const Change& change) { return !change.toolbar || frame.GetChild(change.toolbar->GetName()); });
  return waiting;
}

void LYRAfrUserToolbars::Merge(LYRCmdWorkshop* workshop) {
  LYRCmdWorkshop* stored = _frame.GetWorkshop(_frame.GetPreferences(), workshop->GetName());
  if (!stored || !(stored->GetChild() || stored->GetMenu() || stored->GetWorkbench())) return;
  const auto changes = LYRHandle<LYRCmdWorkshop>::Adopt(static_cast<LYRCmdWorkshop*>(stored->Clone(1)));
  const Changes waiting = workshop == &_frame ? GetWaiting(_frame) : Changes();
  for (const Change& change : waiting) changes->RemoveChild(change.toolbar->GetName());
  changes->CreateHeaders();
  {
    const LYRScopedValue<bool> merging(_mergingActionPad, true);
    workshop->Merge(changes.Get(), 0);
  }
  std::erase_if(Shown(), [workshop](const Change& change) { return change.workshop == workshop->GetName(); });
  std::ranges::copy(Split(GetChanges(*workshop).Get()), std::back_inserter(Shown()));
  std::ranges::copy(waiting, std::back_inserter(Shown()));
}

void LYRAfrUserToolbars::ForAllStored(const std::function<void(LYRCmdContainer&)>& visit) {
  _frame.ForAllToolbars(visit);
  for (LYRCmdWorkshop* workshop = _frame.GetPreferences(); workshop; workshop = l_LYRApplicationFrame::NextWorkshop(workshop)) {
    workshop->ForOwnToolbars(visit);
  }
}

// The changes in all toolbars as they are now, and those that wait for their workshop or look.
static Changes GetAllChanges(l_LYRApplicationFrame& frame) {
  typedef l_LYRApplicationFrame Frame;
  Changes all;
  const auto add = [&all](LYRCmdWorkshop* changes) { std::ranges::copy(Split(changes), std::back_inserter(all)); };
  for (LYRCmdWorkshop* workshop = &frame; workshop; workshop = Frame::NextWorkshop(workshop)) add(GetChanges(*workshop).Get());
  for (LYRCmdWorkshop* stored = frame.GetPreferences(); stored; stored = Frame::NextWorkshop(stored)) {
    if (Frame::GetWorkshop(&frame, stored->GetName())) continue;
    add(LYRHandle<LYRCmdWorkshop>::Adopt(static_cast<LYRCmdWorkshop*>(stored->Clone(1))).Get());
  }
  std::ranges::copy(GetWaiting(frame), std::back_inserter(all));
  return all;
}

static LYRCmdAccess* FindUnchanged(l_LYRApplicationFrame& frame, const Change& change) {
  LYRCmdWorkbench* place = l_LYRApplicationFrame::GetWorkshop(&frame, change.workshop);
  if (place && !change.workbench.IsEmpty()) place = static_cast<LYRCmdWorkshop*>(place)->FindWorkbench(change.workbench);
  const LYRCmdAccess* users = place ? place->GetChild(change.toolbar->GetName()) : nullptr;
  return users ? users->GetUnchanged() : nullptr;
}

int LYRAfrUserToolbars::Save() {
  Changes mine = GetAllChanges(_frame);
  if (std::ranges::is_permutation(mine, Shown())) mine = Shown();  // only their order has changed
  const Changes all = Configuration()->KeepAll({"Version", kTree}, &ReadStored, &WriteStored, [&](Changes& stored) {
    for (Change& change : mine) {
      const auto former = std::ranges::find(Shown(), change.GetPlace(), &Change::GetPlace);
      const auto theirs = std::ranges::find(stored, change.GetPlace(), &Change::GetPlace);
      const bool isKnown = former != Shown().end();
      if (!change.toolbar || theirs == stored.end() || (isKnown && (*former == change || *former == *theirs))) continue;
      AddTheirs(change, isKnown ? former->toolbar.Get() : FindUnchanged(_frame, change), *theirs);
    }
    stored = LYRMergeLists(mine, Shown(), stored, &Change::GetPlace);
  });
  _frame.SetPreferences(Join(all).Get());
  Shown() = GetAllChanges(_frame);
  return SUCCEEDED(Configuration()->SaveRepository());
}
