/*
 * Builds a box with an undo list and a redo list side by side, and runs the steps chosen there.
 * Both sides share the same code: each Side points to its entry in kRows, which supplies the texts
 * and the history functions. Notices from the history and the layout lead to HistoryCB, which puts
 * off the refresh until the program is idle, and Fill then rebuilds the lists. Activating a list
 * or its button runs as many steps as there are selected lines.
 */
#include "LYRUndoRedoHistoryDlg.h"

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRDiaNoEngine.h"
#include "LYRDlgButtons.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRUndoNotifications.h"
#include "LYRUndoRequest.h"

struct LYRUndoRedoHistoryDlg::Row {
  const char *button, *list, *titleKey, *title, *icon;
  const char* sign;  // before the number of a step
  int (*getNumber)(const LYRUndoRequest*);
  LYRUndoRequest* (*getStep)(int);
  LYRUndoRequest* (*getLast)();
  LYRUndoRequest* (*getFirstHidden)();  // the list ends before it
  const LYRUnicodeString& (LYRUndoRequest::*getTitle)() const;
  void (*execute)();
};

// The index is also the grid column and the place in _sides: 0 for undo, 1 for redo. Redo has no
// hidden steps, so its getFirstHidden answers null and its list runs to the end.
const LYRUndoRedoHistoryDlg::Row LYRUndoRedoHistoryDlg::kRows[] = {
    {"undoBtn", "undoList", "UndoRedo.DlgUndo.Title.", "Undo OverView", "I_Undo", "-", &History::GetUndoNumber,
     &History::GetUndoByNum, &History::GetLastUndoRequest, &History::GetFirstHiddenUndo, &LYRUndoRequest::GetUndoTitle,
     [] { History::ExecuteUndo(1, 1); }},
    {"redoBtn", "redoList", "UndoRedo.DlgRedo.Title", "Redo OverView", "I_Redo", "+", &History::GetRedoNumber,
     &History::GetRedoByNum, &History::GetLastRedoRequest, [] { return static_cast<LYRUndoRequest*>(nullptr); },
     &LYRUndoRequest::GetRedoTitle, &History::ExecuteRedo},
};

static LYRUnicodeString Text(const char* key, const char* otherwise) {
  return LYRMsgCatalog::BuildMessage("UndoRedo", key, nullptr, 0, otherwise);
}

LYRUndoRedoHistoryDlg::LYRUndoRedoHistoryDlg(LYRDialog* parent, std::function<void()> onClose)
    : LYRDlgDialog(parent, "DlgUndoRedo", LYRDlgClose), _onClose(std::move(onClose)) {
  SetTitle(Text("UndoRedo.DlgUndoRedo.Title", "Undo/Redo"));
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("UndoRedoHistory", 1))
    SetLongHelpId(header->GetContextualHelp());
  _document = new LYRDlgEditor(this, "docEdt", LYRDlgReadOnly);
  _document->SetTitle(Text("UndoRedo.DlgUndoRedo.docEdt.Title", "Document"));
  _document->SetGridConstraints(0, 0, 2, 1, 0);
  MakeSide(0);
  MakeSide(1);
  auto* flush = new LYRDlgPushButton(this, "flushBtn");
  flush->SetTitle(Text("UndoRedo.DlgUndo.flushBtn.Title", "Flush"));
  flush->SetGridConstraints(3, 0, 2, 1, 0);
  // Row 2 holds the two lists, so they take up the extra height when the box grows.
  SetGridRowResizable(2, 1);

  LYRCallbackManager* history = History::GetUIUndoRedoCallbackManager();
  // The status notice is left out, as the box shows nothing about the limit.
  for (const LYRCallbackEvent event :
       {LYRStackUndoNotif::ClassName(), LYRUnstackUndoNotif::ClassName(), LYRDeleteAllUndoNotif::ClassName(),
        LYRStackRedoNotif::ClassName(), LYRUnstackRedoNotif::ClassName(), LYRDeleteAllRedoNotif::ClassName(),
        LYRChangeDoAvailabilityNotif::ClassName(), LYRChangeDoTitleNotif::ClassName()})
    AddCallback(this, history, event, &LYRUndoRedoHistoryDlg::HistoryCB);
  // The box shows the document's name, so it must also follow a change of the active editor.
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) {
    for (const LYRCallbackEvent event : {LYRFrmEditor::EDITOR_ACTIVATED(), LYRFrmEditor::EDITOR_DEACTIVATED()})
      AddCallback(this, layout, event, &LYRUndoRedoHistoryDlg::HistoryCB);
  }
  AddAnalyseNotificationCB(flush, LYRDlgPushButton::GetPushBActivateNotification(), &LYRUndoRedoHistoryDlg::OnFlush);
  // All three ways to close end in _onClose. The box does not hide or destroy itself.
  AddAnalyseNotificationCB(this, GetDiaCLOSENotification(), &LYRUndoRedoHistoryDlg::OnClose);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRUndoRedoHistoryDlg::OnClose);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRUndoRedoHistoryDlg::OnClose);
}

// The address of the Side goes to the callbacks as client data, so it must be the member in _sides
// and not a local copy.
void LYRUndoRedoHistoryDlg::MakeSide(int column) {
  const Row& row = kRows[column];
  Side& side = _sides[column];
  side = {&row, new LYRDlgPushButton(this, row.button), new LYRDlgSelectorList(this, row.list, LYRDlgSeveral)};
  side.button->SetTitle(Text(row.titleKey, row.title));
  side.button->SetIconName(row.icon);
  side.button->SetGridConstraints(1, column, 1, 1, 0);
  side.steps->SetTitle(side.button->GetTitle());
  side.steps->SetVisibleTextWidth(24);
  side.steps->SetVisibleTextHeight(10);
  side.steps->SetGridConstraints(2, column, 1, 1, 0);
  SetGridColumnResizable(column, 1);
  const auto activate = &LYRUndoRedoHistoryDlg::OnActivate;
  AddAnalyseNotificationCB(side.button, LYRDlgPushButton::GetPushBActivateNotification(), activate, &side);
  // A list line and the button above it do the same: both run the current selection of that side.
  AddAnalyseNotificationCB(side.steps, LYRDlgSelectorList::GetListActivateNotification(), activate, &side);
  AddAnalyseNotificationCB(side.steps, LYRDlgSelectorList::GetListSelectNotification(), &LYRUndoRedoHistoryDlg::OnSelect);
}

void LYRUndoRedoHistoryDlg::Refresh() {
  LYRDiaNoEngine* engine = LYRDiaNoEngine::GetNoEngine();
  const LYRListValLYRUnicodeString path = LYRGetMembers(engine ? engine->GetDocumentName() : LYRUnicodeString(), "/\\");
  // The last part of the path is the file name, and these lists count from 1: a path with three
  // parts gives path[3]. Without an engine the path is empty and so is the text.
  _document->SetText(path.Size() ? path[path.Size()] : LYRUnicodeString());
  for (const Side& side : _sides) Fill(side);
  SetSensitivity(History::GetAvailability() ? LYRDlgSensitive : LYRDlgInsensitive);
}

// Rebuilds one list, newest step first. Numbers count the lines and not the slots: with steps in
// slots 4, 2 and 1, the undo side shows -1, -2 and -3.
void LYRUndoRedoHistoryDlg::Fill(const Side& side) {
  const Row& row = *side.row;
  side.steps->ClearLine();
  const LYRUndoRequest* firstHidden = row.getFirstHidden();
  int line = 0;
  // For an empty stack getLast gives null, getNumber then gives -1, and the loop does not start.
  for (int slot = row.getNumber(row.getLast()); slot >= 0; --slot) {
    LYRUndoRequest* step = row.getStep(slot);
    if (!step) continue;
    // All steps below the first hidden one are at least as old in the stack, so the list can stop
    // here.
    if (step == firstHidden) break;
    LYRUnicodeString text = row.sign + LYRUnicodeString::BuildFromNum(++line) + "." + (step->*row.getTitle)();
    if (step->IsAKindOf("LYRStateUndoRequest")) text += "...";
    side.steps->SetLine(text);
  }
  // Rows count from 0. Selecting the first one lets the button run a single step without a choice
  // by the user.
  if (line) side.steps->SetSelect(0);
  side.button->SetSensitivity(line ? LYRDlgSensitive : LYRDlgInsensitive);
}

void LYRUndoRedoHistoryDlg::HistoryCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRWhenIdle<&LYRUndoRedoHistoryDlg::RefreshIfShown>(this);
}

// The box may have been hidden since the notice came. A hidden box needs no update, because it is
// refreshed before it shows again.
void LYRUndoRedoHistoryDlg::RefreshIfShown() {
  if (GetVisibility() == LYRDlgShown) Refresh();
}

// Steps can only run in order, so the selection is widened to reach from the top to the last
// selected row: choosing row 3 selects rows 0 to 3, which means four steps. The collection counts
// from 1, its rows from 0, and an empty selection is left alone.
void LYRUndoRedoHistoryDlg::OnSelect(LYRCommand* sender, LYRNotification*, void*) {
  auto* list = static_cast<LYRDlgSelectorList*>(sender);
  const LYRRawCollint selected = list->GetSelect();
  LYRRawCollint all;
  for (int row = 0; selected.Size() && row <= selected[selected.Size()]; ++row) all.Append(row);
  if (all.Size()) list->SetSelect(all);
}

void LYRUndoRedoHistoryDlg::OnActivate(LYRCommand*, LYRNotification*, void* chosenSide) {
  LYRApplicationFrame::SetBusyCursor();
  const Side& side = *static_cast<const Side*>(chosenSide);
  // Only the number of selected lines matters, since OnSelect leaves no gaps above them. It is
  // read once, before the first step changes the history.
  for (int steps = side.steps->GetSelect().Size(); steps > 0; --steps) side.row->execute();
}

void LYRUndoRedoHistoryDlg::OnFlush(LYRCommand*, LYRNotification*, void*) {
  // The lists are not updated here; the notices of the history do that.
  LYRAfrEmptyRedoStack();
  LYRAfrFlushPurgeableUndoSteps();
}

void LYRUndoRedoHistoryDlg::OnClose(LYRCommand*, LYRNotification*, void*) { _onClose(); }
