/*
 * Fills a table with the collected commands whose titles match the search, and explains the
 * selected one. _all holds the collected IDs; Fill writes the matching rows and puts their IDs
 * into _shown in the same order, which is how a selected row leads back to its command. A change
 * of the search field reaches Fill through SearchCB, and events of the list are passed on to the
 * father. Rows of the list count from 0 but positions in _shown from 1, so each step between them
 * adds or subtracts one.
 */
#include "LYRCommandTable.h"

#include <vector>

#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRDlgButtons.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRListedCommands.h"

LYR_DEFINE_CLASS(LYRCommandTable, LYRDlgFrame)

namespace {

constexpr char kBlank[] = "I_AFBlank";  // an empty icon, so that all titles begin in the same column
constexpr int kRows = 16;
struct Column {
  const char *key, *title;
  int width;  // in characters
};
// Fill writes to these columns by their numbers 0, 1 and 2, so a new order here needs the same
// change there.
constexpr Column kColumns[] = {
    {"TitleColumn.Title", "Title", 48}, {"CategoryColumn.Title", "Category", 16}, {"AccelColumn.Title", "Accelerator", 16}};

LYRDlgMultiList* MakeList(LYRDialog* parent, LYRDlgStyle style) {
  std::vector<LYRUnicodeString> titles;
  for (const Column& column : kColumns)
    titles.push_back(LYRMsgCatalog::BuildMessage("LYRCommandsList", column.key, nullptr, 0, column.title));
  auto* list = new LYRDlgMultiList(parent, "ListOfCommands", style, int(titles.size()), titles.data());
  list->SetTitle(LYRMsgCatalog::BuildMessage("LYRCommandsList", "ListOfCommands.Title"));
  for (int i = 0; i < int(titles.size()); ++i) list->SetColumnTextWidth(i, kColumns[i].width);
  list->SetVisibleColumnCount(int(titles.size()));
  list->SetVisibleTextHeight(kRows);
  return list;
}

}  // namespace

LYRCommandTable::LYRCommandTable(LYRDialog* parent, const LYRString& name, LYRDlgStyle style)
    : LYRDlgFrame(parent, name), _all(LYRListedCommands::Collect()) {
  _search = new LYRDlgEditor(this, "SearchEditor");
  _search->SetTitle(LYRMsgCatalog::BuildMessage("LYRCommandsList", "SearchEditor.Title"));
  _search->SetGridConstraints(0, 0, 1, 1, 0);
  auto* clear = new LYRDlgPushButton(this, "ClearButton");
  clear->SetIconName("I_ClearCommandList.png");
  clear->SetShortHelp(LYRMsgCatalog::BuildMessage("LYRCommandsList", "ClearButton.ShortHelp"));
  clear->SetGridConstraints(0, 1, 1, 1, LYRDlgNaturalSize);
  _list = MakeList(this, style);
  _list->SetGridConstraints(1, 0, 2, 1, 0);
  _help = new LYRDlgEditor(this, "HelpText", LYRDlgReadOnly | LYRDlgLines);
  _help->SetTitle(LYRMsgCatalog::BuildMessage("LYRCommandsList", "HelpText.Title"));  // for screen readers
  _help->SetVisibleTextHeight(2);
  _help->SetGridConstraints(2, 0, 2, 1, 0);
  // Column 0 and row 1 take the extra space: the search field and the list grow, while the button
  // keeps its width and the help its height.
  SetGridColumnResizable(0, 1);
  SetGridRowResizable(1, 1);

  AddAnalyseNotificationCB(_search, LYRDlgEditor::GetEditModifyExtNotification(), &LYRCommandTable::SearchCB);
  AddAnalyseNotificationCB(clear, LYRDlgPushButton::GetPushBActivateNotification(), &LYRCommandTable::ClearCB);
  AddAnalyseNotificationCB(_list, LYRDlgSelectorList::GetListSelectNotification(), &LYRCommandTable::SelectCB);
  AddAnalyseNotificationCB(_list, LYRDlgSelectorList::GetListActivateNotification(), &LYRCommandTable::ActivateCB);
  // Comes last, because it reads the search field and writes to both the list and the help.
  Fill();
}

void LYRCommandTable::Fill() {
  const LYRUnicodeString search = _search->GetText();
  _shown.RemoveAll();
  _list->ClearLine();
  // The extra row obeys the search as the commands do. It must enter _shown too, or each row below
  // it would lead to the wrong ID.
  if (!_firstRow.IsEmpty() && LYRListedCommands::Matches(_firstTitle, search)) {
    _shown.Append(_firstRow);
    _list->SetColumnItem(0, _firstTitle, -1, _firstIcon);
    _list->SetColumnItem(1, "");
    _list->SetColumnItem(2, "");
  }
  for (const LYRString& id : _all) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
    // A command that is left out here gets neither a row nor a place in _shown, so the two stay in
    // step.
    if (!header || !LYRListedCommands::Matches(header->GetTitle(), search)) continue;
    _shown.Append(id);
    const LYRString icon = header->GetIconName();
    _list->SetColumnItem(0, header->GetTitle(), -1, icon.IsEmpty() ? kBlank : icon);
    _list->SetColumnItem(1, header->GetCategory2());
    _list->SetColumnItem(2, header->GetAccelerator());
    // The row just written is the last one, and _shown already counts it: with 5 IDs it is row 4.
    if (_forStart && !header->IsAvailable()) _list->SetGrey(_shown.Size() - 1);
  }
  // The rows were written anew, so the help of the former selection must go.
  Explain();
}

void LYRCommandTable::Select(const LYRString& headerId) {
  // Fill is not called here. The emptied field sends its notification, SearchCB fills the table
  // again, and only then can the second Locate find the row. An ID that still has no row selects
  // nothing.
  if (!_shown.Locate(headerId)) _search->SetText("");
  if (const int position = _shown.Locate(headerId)) _list->SetSelect(position - 1, 1);
}

LYRDialog* LYRCommandTable::GetList() const { return _list; }

// An empty id takes the extra row away again, since Fill then skips it.
void LYRCommandTable::SetFirstRow(const LYRString& id, const LYRUnicodeString& title, const LYRString& icon) {
  _firstRow = id;
  _firstTitle = title;
  _firstIcon = icon;
  Fill();
}

void LYRCommandTable::SetForStart() {
  _forStart = true;
  Fill();
}

void LYRCommandTable::Refresh() {
  // Remembered as IDs, because row numbers do not survive Fill: a command in row 4 may be in row 6
  // afterwards. Commands that are no longer shown drop out of the selection.
  const LYRListValLYRString selected = GetSelected();
  _all = LYRListedCommands::Collect();
  Fill();
  LYRRawCollint rows;
  for (const LYRString& id : selected)
    if (const int position = _shown.Locate(id)) rows.Append(position - 1);
  _list->SetSelect(rows);
  // Fill has already called this, but before the selection was restored.
  Explain();
}

LYRListValLYRString LYRCommandTable::GetSelected() const {
  LYRListValLYRString ids;
  // Row 2 stands for _shown[3]. A row past the end of _shown is left out.
  for (const int row : _list->GetSelect())
    if (row < _shown.Size()) ids.Append(_shown[row + 1]);
  return ids;
}

LYRCommandHeader* LYRCommandTable::GetHeader() const {
  const LYRListValLYRString ids = GetSelected();
  return ids.Size() ? LYRCommandHeader::GetHeaderFromList(ids[1], 1) : nullptr;
}

void LYRCommandTable::Explain() {
  LYRCommandHeader* header = GetHeader();
  if (!header) return _help->SetText("");
  const LYRUnicodeString& longHelp = header->GetDialogLongHelp();
  // The long help for dialogs comes first; the ordinary help stands in when it is empty.
  const LYRUnicodeString help = longHelp.IsEmpty() ? header->GetHelp() : longHelp;
  if (!_forStart || header->IsAvailable()) return _help->SetText(help);
  _help->SetText(header->GetTitle() + LYRMsgCatalog::BuildMessage("LYRCommandHeader", "impossible") + "\n" + help);
}

void LYRCommandTable::SearchCB(LYRCommand*, LYRNotification*, void*) {
  Fill();
  SendNotification(GetFather(), LYRDlgSelectorList::GetListSelectNotification());  // nothing is selected any more
}
// Only empties the field; the table follows through SearchCB.
void LYRCommandTable::ClearCB(LYRCommand*, LYRNotification*, void*) { _search->SetText(""); }
void LYRCommandTable::SelectCB(LYRCommand*, LYRNotification* notification, void*) {
  Explain();
  SendNotification(GetFather(), notification);
}
void LYRCommandTable::ActivateCB(LYRCommand*, LYRNotification* notification, void*) {
  SendNotification(GetFather(), notification);
}
