/*
 * Implements a header with an on/off state that its menu items and toolbar check buttons show.
 * SetCheck is the centre: it runs the start if asked to, stores the state, has ShowState bring the
 * reps into line and calls the hooks for the new state last. StartCommand toggles by calling
 * SetCheck again without a start. The reps are held weakly in a list that the create methods fill
 * and the destroy methods empty.
 */
#include "LYRCheckHeader.h"

#include <algorithm>

#include "LYRCmdCheckRepMenu.h"
#include "LYRCmdCheckRepTBar.h"
#include "LYRCmdStarter.h"
#include "LYRDlgButtons.h"
#include "LYRDlgIconBox.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCheckHeader, LYRCommandHeader)
LYR_MEMBERS(LYRCheckHeader, LYRCommandHeader) { Creator(); }

LYRCheckHeader::LYRCheckHeader(const LYRString& id, LYRString resourcePrefix)
    : LYRCommandHeader(id, "NotUsed", 1), _resourcePrefix(std::move(resourcePrefix)) {}

LYRCheckHeader::LYRCheckHeader(const LYRCheckHeader& source)
    : LYRCommandHeader(source),
      _resourcePrefix(source._resourcePrefix),
      _checked(source._checked),
      _iconBoxAutoSelect(source._iconBoxAutoSelect),
      _contextCanChange(source._contextCanChange) {
  SetSwitchedOn(_checked);
}

LYRCommandHeader* LYRCheckHeader::Clone() { return new LYRCheckHeader(*this); }
const char* LYRCheckHeader::GetFW() const { return LYR_FRAMEWORK; }
LYRString LYRCheckHeader::GetSpecialResourcesFile(const LYRString& suffix) { return _resourcePrefix + suffix; }
LYRString LYRCheckHeader::GetResourceFile(int level) {
  // Level 0 is this class's own catalog and each class takes one level off: level 1 reaches the
  // base class as level 0.
  return level <= 0 ? _resourcePrefix + "CheckHeader" : LYRCommandHeader::GetResourceFile(level - 1);
}

// State

int LYRCheckHeader::IsChecked() { return _checked; }

// With start set, an ordinary header first gets the opposite of the wanted state, because
// StartCommand toggles. For checked 1, _checked becomes 0, StartCommand calls SetCheck(1, 0), and
// the match afterwards shows that the start went through. If it was refused, the state from before
// comes back and is shown again. Headers in findsNewState get the wanted state at once and go on
// to the common end.
void LYRCheckHeader::SetCheck(int checked, int start) {
  // The start and the hooks run other code, which may drop the last reference while members are
  // still needed here.
  const LYRHandle<LYRCheckHeader> self(this);
  if (start) {
    // These kinds, of other libraries, want to find the new state already when they are started. All others switch by themselves.
    const bool findsNewState = IsAKindOf("LYRTPSCheckItemHeader") || IsAKindOf("LYRDrwCheckItemHeader") ||
                               IsAKindOf("LYRTPSCurrentStateHeader") || IsAKindOf("LYRTPSActiveViewHeader");
    const unsigned char before = _checked;
    _checked = findsNewState == (checked != 0);
    // The second click of a double click starts once more. A derived class that keeps its state elsewhere would switch back then.
    if (_doubleClick && !findsNewState && (IsChecked() != 0) == (checked != 0)) return SetCheck(checked, 0);
    StartCommand();
    if (!findsNewState) {
      if (_checked == (checked != 0)) return;
      _checked = before;  // the start was refused: what the user clicked goes back, too
      return ShowState();
    }
  }
  _checked = checked != 0;
  ShowState();
  SetSwitchedOn(_checked);
  if (checked) {
    SetChecked();
  } else {
    SetUnChecked();
  }
}

void LYRCheckHeader::ShowState() {
  std::erase_if(_reps, [](const LYRWeak<LYRCmdRep>& rep) { return !rep; });
  // The loop runs over a copy, since a call below may lead to reps being added or removed, which
  // would invalidate the iteration. The weak references reveal a rep that died meanwhile.
  const std::vector<LYRWeak<LYRCmdRep>> reps = _reps;
  for (const auto& weak : reps) {
    LYRCmdRep* rep = weak.Get();
    if (!rep) continue;
    if (auto* item = LYRSysDynamicCast<LYRCmdCheckRepMenu>(rep)) {
      if (_checked) {
        item->SetChecked();
      } else {
        item->SetUnChecked();
      }
    } else if (auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(rep->GetDialog())) {
      button->SetState(_checked ? LYRDlgCheckOn : LYRDlgCheckOff);
      if (_checked) SelectInIconBox(rep);
    }
  }
}

void LYRCheckHeader::SelectInIconBox(LYRCmdRep* rep) {
  if (!_iconBoxAutoSelect || !rep->GetDialog()) return;
  if (auto* box = LYRSysDynamicCast<LYRDlgIconBox>(rep->GetParent())) box->SetSelect(rep->GetDialog()->GetName(), 0);
}

void LYRCheckHeader::SetCheckFromRep(unsigned char checked, unsigned char start, unsigned char doubleClick) {
  const LYRHandle<LYRCheckHeader> self(this);
  _doubleClick = doubleClick;
  SetCheck(checked, start);
  _doubleClick = 0;
}

LYRCommand* LYRCheckHeader::StartCommand() {
  // Toggling is all that happens, so there is no command object to return.
  if (IsAvailable() && BeginStart()) SetCheck(!IsChecked(), 0);
  return nullptr;
}

// Reps

void LYRCheckHeader::AddRepToList(LYRCmdRep* rep) {
  if (rep && std::find(_reps.begin(), _reps.end(), LYRWeak<LYRCmdRep>(rep)) == _reps.end()) _reps.push_back(rep);
}
void LYRCheckHeader::RemoveRepFromList(LYRCmdRep* rep) { std::erase(_reps, LYRWeak<LYRCmdRep>(rep)); }

LYRCmdRep* LYRCheckHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = new LYRCmdCheckRepMenu(starter, parent, this);
  AddRepToList(rep);
  return rep;
}
LYRCmdRep* LYRCheckHeader::CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) { return CreateMenuRep(starter, parent); }

LYRCmdRep* LYRCheckHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = new LYRCmdCheckRepTBar(starter, parent, this, _contextCanChange);
  AddRepToList(rep);
  SelectInIconBox(rep);
  SetDragDropModeForCommand(parent, rep);
  return rep;
}

// Cuts the rep out of the list and out of its starter before the caller deletes it, so that
// neither still refers to it. Null if there is no starter or no rep.
LYRCmdRep* LYRCheckHeader::TakeRep(LYRCmdStarter* item) {
  LYRCmdRep* rep = LYR_CHECK(item) ? item->GetRep() : nullptr;
  if (!rep) return nullptr;
  RemoveRepFromList(rep);
  item->SetRep(nullptr);
  return rep;
}

void LYRCheckHeader::DestroyMenuRep(LYRCmdStarter* starter) { LYRCommandDeletion(TakeRep(starter)); }
void LYRCheckHeader::DestroyCtxMenuRep(LYRCmdStarter* starter) { DestroyMenuRep(starter); }

void LYRCheckHeader::DestroyToolbarRep(LYRCmdStarter* starter) {
  LYRCmdRep* rep = TakeRep(starter);
  if (!rep) return;
  UnsetDragDropModeForCommand(rep);
  LYRDialogProtected::Deletion(rep->GetDialog());  // now: the toolbar may be filled anew in the same turn
  LYRCommandDeletion(rep);
}
