#include "LYRUndoRedoHistoryHeader.h"

#include <algorithm>
#include <vector>

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRDiaNoEngine.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRUndoNotifications.h"
#include "LYRUndoRequest.h"

typedef LYRAfrUIUndoRedoManager History;

namespace {

LYRUnicodeString Text(const char* key, const char* otherwise) {
  return LYRMsgCatalog::BuildMessage("UndoRedo", key, nullptr, 0, otherwise);
}

// The steps that can be undone and, beside them, those that can be done again, the latest first. Choosing one takes all before it
// along.
class LYRUndoRedoHistoryDlg : public LYRDlgDialog {
 public:
  explicit LYRUndoRedoHistoryDlg(LYRDialog* parent);
  void Refresh();

 private:
  struct Side {
    LYRDlgPushButton* button;
    LYRDlgSelectorList* steps;
  };
  Side MakeSide(int column, const char* button, const char* list, const LYRUnicodeString& title, const char* icon);
  static void Fill(LYRDlgSelectorList* list, const char* sign, LYRUndoRequest* last, int (*number)(const LYRUndoRequest*),
                   LYRUndoRequest* (*find)(int), bool undo);

  void HistoryCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    if (GetVisibility() == LYRDlgShown) Refresh();
  }
  void OnSelect(LYRCommand* list, LYRNotification*, void*);
  void OnActivate(LYRCommand*, LYRNotification*, void* side);
  void OnFlush(LYRCommand*, LYRNotification*, void*);
  void OnClose(LYRCommand*, LYRNotification*, void*);

  LYRDlgEditor* _document;
  Side _undo, _redo;
};

// One box for all headers, made when it is first wanted.
struct Overview {
  std::vector<LYRUndoRedoHistoryHeader*> headers;
  LYRWeak<LYRUndoRedoHistoryDlg> box;

  static Overview& Get() {
    static auto* const overview = new Overview;
    return *overview;
  }
  bool IsShown() const { return box && box.Get()->GetVisibility() == LYRDlgShown; }
  void Show(bool shown, const LYRCommandHeader* asked) {  // the header that asked switches itself
    if (!box && shown) box = new LYRUndoRedoHistoryDlg(LYRApplicationFrame::GetFrame()->GetApplicationDocument());
    if (shown) box.Get()->Refresh();
    if (box) box.Get()->SetVisibility(shown ? LYRDlgShown : LYRDlgHidden);
    constexpr int kPressed = 3;
    for (LYRUndoRedoHistoryHeader* header : headers)
      if (header != asked) header->SetCmdState(shown ? kPressed : 0);
  }
};

}  // namespace

// The header, and the command that it starts

LYR_DEFINE_CLASS(LYRUndoRedoHistoryHeader, LYRCommandHeader)

LYRUndoRedoHistoryHeader::LYRUndoRedoHistoryHeader(const LYRString& id)
    : LYRCommandHeader(id, "LYRVurUvidarovav", "LYRUndoRedoHistoryCmd", nullptr, 1) {
  Register();
}
LYRUndoRedoHistoryHeader::LYRUndoRedoHistoryHeader(const LYRUndoRedoHistoryHeader& source) : LYRCommandHeader(source) {
  Register();
}

void LYRUndoRedoHistoryHeader::Register() {
  if (!LYRAfrIsSessionUndoActive()) return;
  SetBehavior(LYRAfrHeaderCheck);
  Overview::Get().headers.push_back(this);
  if (Overview::Get().IsShown()) SetCmdState(3);
}

LYRUndoRedoHistoryHeader::~LYRUndoRedoHistoryHeader() {
  Overview& overview = Overview::Get();
  std::erase(overview.headers, this);
  if (overview.headers.empty() && overview.box) overview.box.Get()->RequestDelayedDestruction();
}

LYRString LYRUndoRedoHistoryHeader::GetResourceFile(int level) {
  return level <= 0 ? "LYRFrameHeader" : LYRCommandHeader::GetResourceFile(level - 1);
}

class LYRUndoRedoHistoryCmd : public LYRCommand {
  LYR_CLASS(LYRUndoRedoHistoryCmd)
 public:
  LYRUndoRedoHistoryCmd() : LYRCommand(nullptr, "LYRUndoRedoHistoryCmd", LYRCommandBackground) {
    const LYRCommandHeader* asked = LYRCommandHeader::GetHeaderFromList("UndoRedoHistory", 1);
    Overview::Get().Show(!Overview::Get().IsShown(), asked);
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(LYRUndoRedoHistoryCmd, LYRCommand)
LYR_CREATOR(LYRUndoRedoHistoryCmd)

// The box

LYRUndoRedoHistoryDlg::LYRUndoRedoHistoryDlg(LYRDialog* parent) : LYRDlgDialog(parent, "DlgUndoRedo", LYRDlgClose) {
  SetTitle(Text("UndoRedo.DlgUndoRedo.Title", "Undo/Redo"));
  _document = new LYRDlgEditor(this, "docEdt", LYRDlgReadOnly);
  _document->SetGridConstraints(0, 0, 2, 1, 0);
  _undo = MakeSide(0, "undoBtn", "undoList", Text("UndoRedo.DlgUndo.Title.", "Undo OverView"), "I_Undo");
  _redo = MakeSide(1, "redoBtn", "redoList", Text("UndoRedo.DlgRedo.Title", "Redo OverView"), "I_Redo");
  auto* flush = new LYRDlgPushButton(this, "flushBtn");
  flush->SetTitle(Text("UndoRedo.DlgUndo.flushBtn.Title", "Flush"));
  flush->SetGridConstraints(3, 0, 2, 1, 0);
  SetGridRowResizable(2, 1);

  LYRCallbackManager* history = History::GetUIUndoRedoCallbackManager();
  for (const LYRCallbackEvent event :
       {LYRStackUndoNotif::ClassName(), LYRUnstackUndoNotif::ClassName(), LYRDeleteAllUndoNotif::ClassName(),
        LYRStackRedoNotif::ClassName(), LYRUnstackRedoNotif::ClassName(), LYRDeleteAllRedoNotif::ClassName(),
        LYRChangeDoAvailabilityNotif::ClassName(), LYRChangeDoTitleNotif::ClassName()})
    AddCallback(this, history, event, &LYRUndoRedoHistoryDlg::HistoryCB);
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) {
    for (const LYRCallbackEvent event : {LYRFrmEditor::EDITOR_ACTIVATED(), LYRFrmEditor::EDITOR_DEACTIVATED()})
      AddCallback(this, layout, event, &LYRUndoRedoHistoryDlg::HistoryCB);
  }
  AddAnalyseNotificationCB(flush, LYRDlgPushButton::GetPushBActivateNotification(), &LYRUndoRedoHistoryDlg::OnFlush);
  AddAnalyseNotificationCB(this, GetDiaCLOSENotification(), &LYRUndoRedoHistoryDlg::OnClose);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRUndoRedoHistoryDlg::OnClose);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRUndoRedoHistoryDlg::OnClose);
}

LYRUndoRedoHistoryDlg::Side LYRUndoRedoHistoryDlg::MakeSide(int column, const char* button, const char* list,
                                                            const LYRUnicodeString& title, const char* icon) {
  const Side side = {new LYRDlgPushButton(this, button), new LYRDlgSelectorList(this, list, LYRDlgSeveral)};
  side.button->SetTitle(title);
  side.button->SetIconName(icon);
  side.button->SetGridConstraints(1, column, 1, 1, 0);
  side.steps->SetVisibleTextWidth(24);
  side.steps->SetVisibleTextHeight(10);
  side.steps->SetGridConstraints(2, column, 1, 1, 0);
  SetGridColumnResizable(column, 1);
  void* const undo = column ? nullptr : this;
  AddAnalyseNotificationCB(side.button, LYRDlgPushButton::GetPushBActivateNotification(), &LYRUndoRedoHistoryDlg::OnActivate,
                           undo);
  AddAnalyseNotificationCB(side.steps, LYRDlgSelectorList::GetListActivateNotification(), &LYRUndoRedoHistoryDlg::OnActivate,
                           undo);
  AddAnalyseNotificationCB(side.steps, LYRDlgSelectorList::GetListSelectNotification(), &LYRUndoRedoHistoryDlg::OnSelect);
  return side;
}

void LYRUndoRedoHistoryDlg::Refresh() {
  LYRDiaNoEngine* engine = LYRDiaNoEngine::GetNoEngine();
  const LYRListValLYRUnicodeString path = LYRGetMembers(engine ? engine->GetDocumentName() : LYRUnicodeString(), "/\\");
  _document->SetText(path.Size() ? path[path.Size()] : LYRUnicodeString());
  Fill(_undo.steps, "-", History::GetLastUndoRequest(), &History::GetUndoNumber, &History::GetUndoByNum, true);
  Fill(_redo.steps, "+", History::GetLastRedoRequest(), &History::GetRedoNumber, &History::GetRedoByNum, false);
  SetSensitivity(History::GetAvailability() ? LYRDlgSensitive : LYRDlgInsensitive);
}

void LYRUndoRedoHistoryDlg::Fill(LYRDlgSelectorList* list, const char* sign, LYRUndoRequest* last,
                                 int (*number)(const LYRUndoRequest*), LYRUndoRequest* (*find)(int), bool undo) {
  list->ClearLine();
  int line = 0;
  for (int slot = last ? number(last) : -1; slot >= 0; --slot) {
    LYRUndoRequest* step = find(slot);
    if (!step) continue;
    if (undo && step == History::GetFirstHiddenUndo()) break;
    LYRUnicodeString text =
        sign + LYRUnicodeString::BuildFromNum(++line) + "." + (undo ? step->GetUndoTitle() : step->GetRedoTitle());
    if (step->IsAKindOf("LYRStateUndoRequest")) text += "...";
    list->SetLine(text);
  }
  if (line) list->SetSelect(0);
}

void LYRUndoRedoHistoryDlg::OnSelect(LYRCommand* sender, LYRNotification*, void*) {
  auto* list = static_cast<LYRDlgSelectorList*>(sender);
  const LYRRawCollint selected = list->GetSelect();
  LYRRawCollint all;
  for (int row = 0; selected.Size() && row <= selected[selected.Size()]; ++row) all.Append(row);
  if (all.Size()) list->SetSelect(all);
}

void LYRUndoRedoHistoryDlg::OnActivate(LYRCommand*, LYRNotification*, void* undo) {
  LYRApplicationFrame::SetBusyCursor();
  for (int steps = (undo ? _undo : _redo).steps->GetSelect().Size(); steps > 0; --steps)
    undo ? History::ExecuteUndo(1, 1) : History::ExecuteRedo();
}

void LYRUndoRedoHistoryDlg::OnFlush(LYRCommand*, LYRNotification*, void*) {
  LYRAfrEmptyRedoStack();
  LYRAfrFlushPurgeableUndoSteps();
}

void LYRUndoRedoHistoryDlg::OnClose(LYRCommand*, LYRNotification*, void*) { Overview::Get().Show(false, nullptr); }
