/*
 * Shows a row for each workbench and lets the controls below the list act on the selected row. The
 * favourites and the hidden titles are held by LYRWorkbench; the box keeps names and titles in
 * _rows, in the order of the lines in _list, so that a line number is also an index. A handler
 * that changes something hands it to LYRWorkbench and then calls Fill, which rebuilds rows and
 * lines and ends in ShowSelected, where the controls get their states. Workbenches are looked up
 * by name each time, so the box stores no pointers to them.
 */
#include "LYRWorkbenchesBox.h"

#include <algorithm>
#include <utility>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrUserToolbars.h"
#include "LYRCatalogs.h"
#include "LYRCmdStarter.h"
#include "LYRDlgButtons.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgShortcut.h"
#include "LYRShortcutHolder.h"
#include "LYRUserWorkbenches.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchServices.h"

LYR_DEFINE_CLASS(LYRWorkbenchesBox, LYRDlgDialog)

namespace {

constexpr char kCatalog[] = "LYRDnDCustomize";
// Fill writes the cells by column number, 0 to 3, so a change of this order must be made there
// too.
constexpr const char* kColumns[] = {"WorkbenchColumn.Title", "FavoriteColumn.Title", "StartColumn.Title", "KeysColumn.Title"};

LYRUnicodeString Text(const char* key) { return LYRMsgCatalog::BuildMessage(kCatalog, key); }
bool IsFavourite(LYRWorkbench* workbench) { return workbench && LYRWorkbench::GetFavWorkbenches().Locate(workbench); }
bool IsHidden(const LYRUnicodeString& title) { return LYRWorkbench::GetCurrentListOfForbiddenWkbs().Locate(title); }
void Enable(LYRDialog* control, bool on) { control->SetSensitivity(on ? LYRDlgSensitive : LYRDlgInsensitive); }

// A name that is free here and in the settings, where another running program of the user may have stored new workbenches.
LYRString NewName() {
  LYRString name;
  LYRUserWorkbench::Keep([&name](const std::vector<LYRUserWorkbench>& stored) {
    const auto isTaken = [&] {
      return LYRWorkbench::GetWorkbench(name) || std::ranges::find(stored, name, &LYRUserWorkbench::name) != stored.end();
    };
    int number = 0;
    // The name is built afresh on each turn: with UserWorkbench1 and UserWorkbench2 taken, the
    // third turn gives UserWorkbench3 and the loop ends.
    do name = LYRString("UserWorkbench").Append(++number);
    while (isTaken());
  });
  return name;
}

// Makes a workbench of the user and enters it. It has a toolbar to drop commands into.
void MakeWorkbench(const LYRUnicodeString& title) {
  const LYRString name = NewName();
  LYRCmdWorkbench* workbench = CreateUserWorkbench(name, title, "", "");
  if (!workbench) return;
  auto* place = new LYRCmdStarter("CustoButton001", LYRCmdAccess::User);
  place->SetCommand("NoCmd");
  auto* toolbar = new LYRCmdContainer(name + "Toolbar", LYRCmdAccess::User);
  toolbar->SetTitle(title);
  toolbar->AddChild(place);
  toolbar->AddView(0, LYRCmdContainer::Top);
  workbench->AddChild(toolbar);
  LYRAfrUserToolbars(*l_LYRApplicationFrame::GetFrame()).Save();
  LYRWorkbench::DoTransition(name);
}

}  // namespace

void LYRWorkbenchesBox::Open(LYRDialog* parent) {
  // The weak pointer is empty before the first call and again once a closed box has been
  // destroyed; a new box is made then.
  if (!box) box = new LYRWorkbenchesBox(parent);
  box.Get()->BringToFront();
}

const char* LYRWorkbenchesBox::GetResourceFilename(int level) {
  // Level 0 is this class, and higher levels go to the base class, less one: level 1 here is level
  // 0 there.
  return level <= 0 ? kCatalog : LYRDlgDialog::GetResourceFilename(level - 1);
}

LYRWorkbenchesBox::LYRWorkbenchesBox(LYRDialog* parent) : LYRDlgDialog(parent, "WorkbenchesBox", LYRDlgClose) {
  SetGridRowResizable(0, 1);
  SetGridColumnResizable(0, 1);
  MakeList();
  MakeChoices();
  MakeOwn();
  AddAnalyseNotificationCB(this, GetDiaCLOSENotification(), &LYRWorkbenchesBox::OnClose);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRWorkbenchesBox::OnClose);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRWorkbenchesBox::OnClose);
  // The three Make methods must have run by now: Fill and ShowSelected use the controls, whose
  // pointers are not set before. With no title to look for, the box opens without a selection.
  Fill("");
  SetVisibility(LYRDlgShown);
}

void LYRWorkbenchesBox::MakeList() {
  std::vector<LYRUnicodeString> titles;
  for (const char* key : kColumns) titles.push_back(Text(key));
  _list = new LYRDlgMultiList(this, "WorkbenchList", 0, int(titles.size()), titles.data());
  _list->SetGridConstraints(0, 0, 1, 1, 0);
  _list->SetVisibleTextHeight(12);
  for (int column = 0; column < int(titles.size()); ++column) _list->SetColumnTextWidth(column, column ? 12 : 30);
  AddAnalyseNotificationCB(_list, LYRDlgSelectorList::GetListSelectNotification(), &LYRWorkbenchesBox::OnSelect);
}

void LYRWorkbenchesBox::MakeChoices() {
  auto* area = new LYRDlgFrame(this, "ChoiceArea");
  area->SetGridConstraints(1, 0, 1, 1, 0);
  // Column 5 is the field for the keys, counted from 0 in the order of the calls to add below. A
  // control put in before it shifts this number.
  area->SetGridColumnResizable(5, 1);
  int column = 0;
  const auto add = [&column](auto* control) {
    control->SetGridConstraints(0, column++, 1, 1, 0);
    return control;
  };
  _favourite = add(new LYRDlgCheckButton(area, "FavoriteWorkbench"));
  _up = add(new LYRDlgPushButton(area, "WorkbenchUp"));
  _down = add(new LYRDlgPushButton(area, "WorkbenchDown"));
  _shown = add(new LYRDlgCheckButton(area, "ShownWorkbench"));
  add(new LYRDlgLabel(area, "ShortcutLabel"));
  _keys = add(new LYRDlgShortcut(area, "WorkbenchShortcut"));
  _removeKeys = add(new LYRDlgPushButton(area, "RemoveShortcut"));
  AddAnalyseNotificationCB(_favourite, LYRDlgCheckButton::GetChkBModifyNotification(), &LYRWorkbenchesBox::OnFavourite);
  AddAnalyseNotificationCB(_up, LYRDlgPushButton::GetPushBActivateNotification(), &LYRWorkbenchesBox::OnUp);
  AddAnalyseNotificationCB(_down, LYRDlgPushButton::GetPushBActivateNotification(), &LYRWorkbenchesBox::OnDown);
  AddAnalyseNotificationCB(_shown, LYRDlgCheckButton::GetChkBModifyNotification(), &LYRWorkbenchesBox::OnShown);
  AddAnalyseNotificationCB(_keys, LYRDlgShortcut::GetEditModifyNotification(), &LYRWorkbenchesBox::OnKeys);
  AddAnalyseNotificationCB(_removeKeys, LYRDlgPushButton::GetPushBActivateNotification(), &LYRWorkbenchesBox::OnRemoveKeys);
}

void LYRWorkbenchesBox::MakeOwn() {
  auto* area = new LYRDlgFrame(this, "OwnArea");
  area->SetGridConstraints(2, 0, 1, 1, 0);
  area->SetGridColumnResizable(1, 1);
  (new LYRDlgLabel(area, "NewWorkbenchLabel"))->SetGridConstraints(0, 0, 1, 1, 0);
  _title = new LYRDlgEditor(area, "NewWorkbenchTitle");
  _title->SetGridConstraints(0, 1, 1, 1, 0);
  _new = new LYRDlgPushButton(area, "NewWorkbench");
  _new->SetGridConstraints(0, 2, 1, 1, 0);
  _delete = new LYRDlgPushButton(area, "DeleteWorkbench");
  _delete->SetGridConstraints(0, 3, 1, 1, 0);
  AddAnalyseNotificationCB(_title, LYRDlgEditor::GetEditModifyExtNotification(), &LYRWorkbenchesBox::OnTitle);
  AddAnalyseNotificationCB(_new, LYRDlgPushButton::GetPushBActivateNotification(), &LYRWorkbenchesBox::OnNew);
  AddAnalyseNotificationCB(_delete, LYRDlgPushButton::GetPushBActivateNotification(), &LYRWorkbenchesBox::OnDelete);
}

// The favourites in their order, then the others, then those that are hidden.
void LYRWorkbenchesBox::Fill(const LYRUnicodeString& selected) {
  LYRList<LYRWorkbench*> workbenches(LYRWorkbench::GetFavWorkbenches());
  workbenches.Append(LYRWorkbench::GetWorkbenches());
  // A favourite may stand in both lists. Its first place must stay, or the favourites would not
  // lead the rows.
  workbenches.RemoveDuplicates();
  // The old rows are still needed: a title that was hidden at the start and has just been taken
  // off the hidden list is found nowhere else.
  const std::vector<Row> former = std::exchange(_rows, {});
  for (LYRWorkbench* workbench : workbenches) _rows.push_back({workbench->GetName(), workbench->GetTitle()});
  const auto addHidden = [this](const LYRUnicodeString& title) {
    if (std::ranges::none_of(_rows, [&](const Row& row) { return row.title == title; })) _rows.push_back({"", title});
  };
  for (const Row& row : former)
    if (row.name.IsEmpty()) addHidden(row.title);  // also one that the user wants again: it shows from the next start on
  for (const LYRUnicodeString& title : LYRWorkbench::GetCurrentListOfForbiddenWkbs()) addHidden(title);

  _list->ClearLine();
  int position = -1;
  for (const Row& row : _rows) {
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(row.name);
    // The distance from the first row is the index, so the loop must go by reference: the third
    // row gives 2. If several rows have the title, the last one wins.
    if (row.title == selected) position = int(&row - _rows.data());
    _list->SetColumnItem(0, row.title, -1, workbench ? workbench->GetIconName(LYRWorkbench::NormalRep) : LYRString());
    _list->SetColumnItem(1, IsFavourite(workbench) ? Text("Yes.Title") : LYRUnicodeString());
    _list->SetColumnItem(2, IsHidden(row.title) ? LYRUnicodeString() : Text("Yes.Title"));
    _list->SetColumnItem(3, workbench ? LYRUnicodeString(workbench->GetAccelerator()) : LYRUnicodeString());
  }
  if (position >= 0) _list->SetSelect(position);
  ShowSelected();
}

const LYRWorkbenchesBox::Row* LYRWorkbenchesBox::GetSelected() const {
  const LYRRawCollint rows = _list->GetSelect();
  // The selection is a list that counts from 1, but its values are row numbers from 0. The pointer
  // leads into _rows and must not be used after the next Fill.
  return rows.Size() ? &_rows[size_t(rows[1])] : nullptr;
}

LYRWorkbench* LYRWorkbenchesBox::GetWorkbench() const {
  const Row* row = GetSelected();
  return row ? LYRWorkbench::GetWorkbench(row->name) : nullptr;
}

void LYRWorkbenchesBox::ShowSelected() {
  const Row* row = GetSelected();
  LYRWorkbench* workbench = GetWorkbench();
  const LYRList<LYRWorkbench*>& favourites = LYRWorkbench::GetFavWorkbenches();
  // Places count from 1, and 0 means no favourite. With three favourites, place 1 allows only
  // Down, place 2 both, and place 3 only Up.
  const int place = workbench ? favourites.Locate(workbench) : 0;
  _favourite->SetState(place ? LYRDlgCheckOn : LYRDlgCheckOff);
  Enable(_favourite, workbench);
  Enable(_up, place > 1);
  Enable(_down, place && place < favourites.Size());
  _shown->SetState(row && !IsHidden(row->title) ? LYRDlgCheckOn : LYRDlgCheckOff);
  Enable(_shown, row);
  _keys->SetKeys(workbench ? LYRUnicodeString(workbench->GetAccelerator()) : LYRUnicodeString());
  Enable(_keys, place);  // they are kept with the favourites
  Enable(_removeKeys, place && !workbench->GetAccelerator().IsEmpty());

  const LYRUnicodeString title = _title->GetText().Strip();
  // Hiding and reselecting go by title, so a new one must differ from those of all rows, hidden
  // ones included. OnNew does not check again: the state of its button is what keeps this rule.
  const bool isNew = std::ranges::none_of(_rows, [&](const Row& other) { return other.title == title; });
  Enable(_new, !title.IsEmpty() && isNew && l_LYRApplicationFrame::GetFrame()->GetCurrentWorkshop());
  Enable(_delete, workbench && workbench->IsUser());
}

void LYRWorkbenchesBox::OnFavourite(LYRCommand*, LYRNotification*, void*) {
  LYRWorkbench* workbench = GetWorkbench();
  if (!workbench) return;
  LYRList<LYRWorkbench*> favourites(LYRWorkbench::GetFavWorkbenches());
  // Switches both ways: what cannot be removed was no favourite and is added as the last one.
  if (!favourites.RemoveValue(workbench)) favourites.Append(workbench);
  LYRWorkbench::SetFavWorkbenches(favourites);
  Fill(workbench->GetTitle());
}

void LYRWorkbenchesBox::Move(int step) {
  LYRWorkbench* workbench = GetWorkbench();
  LYRList<LYRWorkbench*> favourites(LYRWorkbench::GetFavWorkbenches());
  const int place = favourites.Locate(workbench);
  // Nothing moves past the ends: place 1 with step -1 would give 0, and place 3 of 3 with step 1
  // would give 4.
  if (!place || place + step < 1 || place + step > favourites.Size()) return;
  std::swap(favourites[place], favourites[place + step]);
  LYRWorkbench::SetFavWorkbenches(favourites);
  Fill(workbench->GetTitle());
}

void LYRWorkbenchesBox::OnShown(LYRCommand*, LYRNotification*, void*) {
  if (!GetSelected()) return;
  // Goes by title and not by workbench, because a row hidden since the start has none.
  const LYRUnicodeString title = GetSelected()->title;
  LYRListValLYRUnicodeString hidden = LYRWorkbench::GetCurrentListOfForbiddenWkbs();
  if (!hidden.RemoveValue(title)) hidden.Append(title);
  LYRWorkbench::SetCurrentListOfForbiddenWkbs(hidden);
  LYRWorkbench::WriteForbiddenWkbsInSettings();
  Fill(title);
}

void LYRWorkbenchesBox::OnKeys(LYRCommand*, LYRNotification*, void*) {
  LYRWorkbench* workbench = GetWorkbench();
  if (!workbench) return;
  const LYRUnicodeString keys = _keys->GetKeys();
  const LYRShortcutHolder holder(keys, workbench->GetName());
  // GivesWay frees the keys of another workbench and ClearCommand those of a command; only then
  // are they set here. Empty keys have no holder, so they are set without a question.
  if (holder.GivesWay(this, workbench->GetTitle())) {
    holder.ClearCommand();
    workbench->SetAccelerator(LYRString(keys), 1);
  }
  // Also after a no: ShowSelected then puts the keys that the workbench still has back into the
  // field.
  Fill(workbench->GetTitle());
}

void LYRWorkbenchesBox::OnRemoveKeys(LYRCommand*, LYRNotification*, void*) {
  LYRWorkbench* workbench = GetWorkbench();
  if (!workbench) return;
  workbench->SetAccelerator("", 1);
  Fill(workbench->GetTitle());
}

void LYRWorkbenchesBox::OnNew(LYRCommand*, LYRNotification*, void*) {
  const LYRUnicodeString title = _title->GetText().Strip();
  // Emptied after the title is read but before Fill, so that ShowSelected finds no title and
  // switches the button off.
  _title->SetText("");
  MakeWorkbench(title);
  Fill(title);
}

void LYRWorkbenchesBox::OnDelete(LYRCommand*, LYRNotification*, void*) {
  if (!GetWorkbench()) return;
  // Name and title are copied first, so that the question and the destruction do not depend on
  // strings inside the workbench.
  const LYRString name = GetWorkbench()->GetName();
  const LYRUnicodeString title = GetWorkbench()->GetTitle();
  if (!LYRAskToCustomize(this, "ReallyDelete", &title, 1)) return;
  LYRWorkbench::DestroyUserWorkbench(name);
  Fill("");
}
