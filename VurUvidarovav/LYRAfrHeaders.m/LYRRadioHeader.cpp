/*
 * Manages a group of radio items numbered from 1: their texts, icons, selection and sensitivity.
 * Texts and icons are read from the resources when one is first asked for. The header keeps weak
 * references to the menu and toolbar reps it makes and passes changes on to those still alive.
 * Derived classes supply the starting sensitivity of an item and what a start does.
 */
#include "LYRRadioHeader.h"

#include "LYRCmdRadioReps.h"
#include "LYRCmdStarter.h"
#include "LYRDialog.h"

LYR_DEFINE_CLASS(LYRRadioHeader, LYRCommandHeader)
LYR_DEFINE_EVENT(LYRRadioHeader, RH_MODIFIED)
LYR_DEFINE_EVENT(LYRRadioHeader, SET_RADIO_ICON)

namespace {

// Bit 2 wins over bit 4: state 6 gives the pressed icon (1), state 4 the focused one (2) and state
// 0 the normal one (0).
int IconKind(int state) { return state & 2 ? 1 : state & 4 ? 2 : 0; }

template <class T>
T ItemOf(const LYRList<T>& list, int item) {
  return item >= 1 && item <= list.Size() ? list[item] : T();
}

}  // namespace

LYRRadioHeader::LYRRadioHeader(const LYRString& id, int count) : LYRCommandHeader(id, "NotUsed", 1), _size(count) {}

// The reps are not copied, since they belong to the source; the copy starts with none.
LYRRadioHeader::LYRRadioHeader(const LYRRadioHeader& source)
    : LYRCommandHeader(source),
      _switchedOff(source._switchedOff),
      _size(source._size),
      _selected(source._selected),
      _resourcesRead(source._resourcesRead) {
  std::copy(std::begin(source._texts), std::end(source._texts), _texts);
  std::copy(std::begin(source._icons), std::end(source._icons), _icons);
}

// Items

void LYRRadioHeader::ReadResources() {
  // The flag is set before the reading, so a nested or later call returns at once.
  if (std::exchange(_resourcesRead, true)) return;
  constexpr const char *kTexts[] = {"Title.", "Help.", "ShortHelp.", "LongHelp."},
                       *kIcons[] = {"Icon.Normal.", "Icon.Pressed.", "Icon.Focused."};
  for (int item = 1; item <= _size; ++item) {
    for (int kind = 0; kind < TextCount; ++kind) {
      LYRUnicodeString text;
      // Item 2 reads "Title.2", "Help.2" and so on. Missing texts are not stored, and GetText
      // answers an empty one for items beyond the list.
      GetResourceValue(LYRString(kTexts[kind]).Append(item), text);
      if (!text.IsEmpty()) _texts[kind].InsertAt(item, text);
    }
    LYRString icon;  // without an icon, the focused state shows the normal one, and the pressed state the focused one
    // The name is carried from one kind to the next, so this order matters. If item 1 has only a
    // normal icon I_A, all three kinds get I_A.
    for (const int kind : {0, 2, 1}) {
      GetResourceValue(LYRString(kIcons[kind]).Append(item), icon);
      if (!icon.IsEmpty()) _icons[kind].InsertAt(item, icon);
    }
  }
}

const LYRUnicodeString& LYRRadioHeader::GetText(Text kind, int item) {
  // The result is a reference, so the empty text must outlive the call.
  static const auto* const none = new LYRUnicodeString;
  ReadResources();
  const LYRListValLYRUnicodeString& texts = _texts[kind];
  return item >= 1 && item <= texts.Size() ? texts[item] : *none;
}

LYRString LYRRadioHeader::GetIconName(int item, int state) {
  ReadResources();
  return ItemOf(_icons[IconKind(state)], item);
}

void LYRRadioHeader::SetIconName(const LYRString& name, int item, int state) {
  _icons[IconKind(state)].InsertAt(item, name);
  Announce(SET_RADIO_ICON());
}

void LYRRadioHeader::ForgetItem(int item) {
  const auto remove = [item](auto& lists) {
    for (auto& list : lists) {
      // A list can be shorter than the number of items, because texts and icons without a value
      // are not stored.
      if (item <= list.Size()) list.RemovePosition(item);
    }
  };
  remove(_texts);
  remove(_icons);
  std::set<int> others;
  // Later items move up by one. With 2 and 4 switched off, forgetting 3 leaves 2 and 3, and
  // forgetting 2 leaves only 3.
  for (const int other : _switchedOff)
    if (other != item) others.insert(other > item ? other - 1 : other);
  _switchedOff = others;
}

unsigned long LYRRadioHeader::GetInitialSensitivity(int) { return LYRDlgSensitive; }

// Selection and sensitivity

template <class F>
void LYRRadioHeader::ForEachRep(F f) {
  std::erase_if(_reps, [](const LYRWeak<LYRCmdRep>& rep) { return !rep; });
  // Goes over a copy, because a call may create reps and so change the list. Each weak reference
  // is tested just before use, as an earlier call may have ended that rep.
  for (const LYRWeak<LYRCmdRep>& weak : std::vector(_reps)) {
    if (auto* rep = static_cast<LYRCmdRadioRep*>(weak.Get())) f(*rep);
  }
}

void LYRRadioHeader::SetSelectedNoNotif(int item, int start) {
  const LYRHandle<LYRRadioHeader> self(this);  // the start may leave the workbench of this header
  // The new number must be set before the start, because a derived StartCommand may read the
  // selection. The reps are updated last and so show what the start has left selected.
  _selected = item;
  if (start == 1) StartCommand();
  ForEachRep([](LYRCmdRadioRep& rep) { rep.SetSelect(); });
}

void LYRRadioHeader::SetSelected(int item, int start) {
  // Needed besides the handle in SetSelectedNoNotif, which is released before the announcement.
  const LYRHandle<LYRRadioHeader> self(this);
  SetSelectedNoNotif(item, start);
  Announce(RH_MODIFIED());
}

void LYRRadioHeader::SetSensitivity(int item, unsigned long sensitivity) {
  if (sensitivity != LYRDlgSensitive && sensitivity != LYRDlgInsensitive) return;
  const bool on = sensitivity == LYRDlgSensitive;
  // A number below 1 means the whole group. Switching it off freezes the reps but leaves the set
  // of single items alone. So if item 2 was off before, it is still off after the group is
  // switched on again.
  if (item < 1 && !on) return ForEachRep([](LYRCmdRadioRep& rep) { rep.Freeze(); });
  if (on)
    _switchedOff.erase(item);
  else
    _switchedOff.insert(item);
  ShowSensitivities();
}

// Both must agree: switching an item on cannot override an initial sensitivity that is
// insensitive.
bool LYRRadioHeader::IsUsable(int item) { return !_switchedOff.contains(item) && GetInitialSensitivity(item) == LYRDlgSensitive; }

void LYRRadioHeader::ShowSensitivities() {
  ForEachRep([](LYRCmdRadioRep& rep) { rep.Free(); });
}

void LYRRadioHeader::SetState(int state) {
  ForEachRep([state](LYRCmdRadioRep& rep) { rep.SetState(state); });
}

void LYRRadioHeader::BecomeAvailable() {
  SetSensitivity(0, LYRDlgSensitive);
  LYRCommandHeader::BecomeAvailable();
}
void LYRRadioHeader::BecomeUnavailable() {
  SetSensitivity(0, LYRDlgInsensitive);
  LYRCommandHeader::BecomeUnavailable();
}

// Reps

LYRCmdRep* LYRRadioHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  // The reference is weak, so this list does not keep the rep alive. ForEachRep removes the entry
  // after the rep has gone.
  return _reps.emplace_back(new LYRCmdRadioRepMenu(starter, parent, this)).Get();
}
LYRCmdRep* LYRRadioHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return _reps.emplace_back(new LYRCmdRadioRepTBar(starter, parent, this)).Get();
}

void LYRRadioHeader::DestroyMenuRep(LYRCmdStarter* starter) { EndRep(starter); }
void LYRRadioHeader::DestroyToolbarRep(LYRCmdStarter* starter) { EndRep(starter); }
