#include "LYRUndoRequest.h"

#include <algorithm>

#include "LYRAfrTraces.h"
#include "LYRAfrUILevelManager.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRFirstError.h"
#include "LYRFrmEditor.h"
#include "LYROmbUndoRedoController.h"
#include "LYRProcess.h"
#include "LYRUndoNotifications.h"

LYR_DEFINE_CLASS(LYRUndoRequest, LYRBaseUnknown)

namespace {

// The steps that nobody owns: new ones, and those that the history refused. A command may go on using what it gave to a refused
// step, so such a step stays until the process ends.
class UnownedSteps {
 public:
  static void Add(LYRUndoRequest* step) {
    if (!std::exchange(willEnd, true)) LYRCallOnExit(&End);
    steps.push_back(step);
  }
  static void Remove(LYRUndoRequest* step) {
    const auto found = std::find(steps.rbegin(), steps.rend(), step);
    if (found != steps.rend()) steps.erase(std::next(found).base());
  }

 private:
  static void End() {
    willEnd = false;
    while (!steps.empty()) {
      LYRUndoRequest* step = steps.back();
      steps.pop_back();
      while (step->Release()) continue;
    }
  }
  static std::vector<LYRUndoRequest*>& steps;
  static inline bool willEnd = false;
};
std::vector<LYRUndoRequest*>& UnownedSteps::steps = *new std::vector<LYRUndoRequest*>;

}  // namespace

LYRUndoRequest* LYRUndoRequest::Create(const LYRUnicodeString& title, OmbUndoRedoContext& context) {
  auto* step = new LYRUndoRequest(title);
  return step->EnterHistory(context) ? step : nullptr;
}

static int lastAge = 0;

LYRUndoRequest::LYRUndoRequest(const LYRUnicodeString& title) : _age(++lastAge), _undoTitle(title), _redoTitle(title) {
  UnownedSteps::Add(this);
}

LYRUndoRequest::~LYRUndoRequest() {
  UnownedSteps::Remove(this);
  SetTransactionNumber(0);
  LeaveHistory();
  for (const LYRHandle<LYRUndoRequest>& part : _parts) part->SetUndoParent(nullptr);
}

void LYRUndoRequest::LeaveHistory() {
  if (_parent) return _parent->RemoveUndoFromList(this);
  if (_inRedoStack && _redoSlot >= 0) {
    if (History::GetRedoByNum(_redoSlot) == this) History::RemoveRedo(_redoSlot);
  } else if (_slot >= 0) {
    if (History::GetUndoByNum(_slot) == this) {
      History::RemoveUndo(_slot);
    } else {
      LYRUnstackUndoNotif withdrawn(this);
      History::DispatchNotification(&withdrawn);
    }
  }
}

// Entering the history

bool LYRUndoRequest::EnterHistory(OmbUndoRedoContext& context) {
  HRESULT answer = Manage(context);
  if (answer == S_FALSE) answer = Manage(context);  // an error that the models reported has emptied the history
  if (answer == S_OK) return true;
  Release();
  return false;
}

// The changes are in the open transaction, which gets its step here; then the next one opens.
HRESULT LYRUndoRequest::Manage(OmbUndoRedoContext& context) {
  AddRef();  // the history may drop the step at once
  SetTransactionNumber(History::GetCurrentTransaction());
  if (!_editor) SetEditor(History::FindEditorOfChanges(GetFirstTransaction()));
  LYROmbTransactionsStatsMakerAccess::RecordCommandNamePair(context._name, _undoTitle);
  History::StackUndo(this);
  if (!IsInHistory()) return S_FALSE;
  History::DeleteAllRedo();
  static const LYRUnicodeString begin = "after new LYRUndoRequest[", end = "]";
  History::NewTransaction(begin + _undoTitle + end, context, 1, 1);
  if (!IsInHistory()) return S_FALSE;
  Release();
  UnownedSteps::Remove(this);
  return S_OK;
}

bool LYRUndoRequest::IsInHistory() const { return _parent || History::GetUndoByNum(_slot) == this; }

// Undo and redo

void LYRUndoRequest::Undo() {
  if (_ofRepeatedCommand && LYRAfrUILevelManager::IsPhase2UILevelOn()) {
    LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    if (editor && editor->GetRepeatedCommand()) editor->UnsetRepeatedCommand();
  }
  RunWhole(&LYRUndoRequest::BeforeUndoCommand, &History::UndoTransaction, &LYRUndoRequest::AfterUndoCommand);
}

void LYRUndoRequest::Redo() {
  RunWhole(&LYRUndoRequest::BeforeRedoCommand, &History::RedoTransaction, &LYRUndoRequest::AfterRedoCommand);
}

// Runs all three parts, even if one of them throws an error: the rest of a step could not be undone or redone later.
void LYRUndoRequest::RunWhole(void (LYRUndoRequest::*before)(), int (*change)(int transaction), void (LYRUndoRequest::*after)()) {
  LYRFirstError error;
  error.Try([&] { (this->*before)(); });
  error.Try([&] {
    if (const int transaction = GetFirstTransaction()) change(transaction);
  });
  error.Try([&] { (this->*after)(); });
  error.Throw();
}

void LYRUndoRequest::BeforeUndoCommand() { TellParts(&LYRUndoRequest::BeforeUndoCommand, true); }
void LYRUndoRequest::AfterUndoCommand() { TellParts(&LYRUndoRequest::AfterUndoCommand, true); }
void LYRUndoRequest::BeforeRedoCommand() { TellParts(&LYRUndoRequest::BeforeRedoCommand, false); }
void LYRUndoRequest::AfterRedoCommand() { TellParts(&LYRUndoRequest::AfterRedoCommand, false); }

// Calls a hook of all absorbed steps. Their changes are in the transaction of this step, so they need nothing else.
void LYRUndoRequest::TellParts(void (LYRUndoRequest::*hook)(), bool lastFirst) {
  std::vector<LYRHandle<LYRUndoRequest>> parts = _parts;
  if (!lastFirst) std::reverse(parts.begin(), parts.end());
  for (const LYRHandle<LYRUndoRequest>& part : parts) (part.Get()->*hook)();
}

int LYRUndoRequest::RedoRegistered() {
  const int transaction = GetFirstTransaction();
  return transaction && !History::IsEmptyTransaction(transaction);
}

// Transactions

int LYRUndoRequest::GetFirstTransaction() const {
  return _transactionSet == History::GetCurrentTransactionSet() ? _transaction : 0;
}

void LYRUndoRequest::SetTransactionNumber(int transaction) {
  if (const int former = GetFirstTransaction()) History::UnsetBusyTransaction(former);
  _transaction = transaction;
  _transactionSet = History::GetCurrentTransactionSet();
  if (transaction) History::SetBusyTransaction(transaction);
}

void LYRUndoRequest::AddTransaction(int transaction) {
  if (!transaction) return SetTransactionNumber(0);
  const int former = GetFirstTransaction();
  if (transaction < 1 || transaction >= former) return;
  SetTransactionNumber(transaction);
  History::CommitTransaction(transaction + 1, former);
  AddUndoUntilNum(FindFirstSharing());
}

void LYRUndoRequest::AddUndoUntilNum(int slot) {
  while (Absorb(slot)) slot = FindFirstSharing();
}

// Absorbs the steps from firstSlot up to this one. False: there were none, or no transaction belongs to them or to this step.
bool LYRUndoRequest::Absorb(int firstSlot) {
  if (firstSlot < 0) return false;
  const size_t before = _parts.size();
  int first = GetFirstTransaction(), last = first;
  for (int slot = _slot - 1; slot >= firstSlot; --slot) {
    LYRUndoRequest* part = History::RemoveUndo(slot);
    if (!part) continue;
    _parts.push_back(LYRHandle<LYRUndoRequest>::Adopt(part));
    part->InStack(_slot);
    part->SetUndoParent(this);
    if (const int transaction = part->GetFirstTransaction()) {
      first = first ? std::min(first, transaction) : transaction;
      last = std::max(last, transaction);
      part->SetTransactionNumber(0);
    }
  }
  if (_parts.size() == before || !first) return false;
  SetTransactionNumber(first);
  if (last > first) History::CommitTransaction(first + 1, last);
  return true;
}

// The lowest slot from which on all steps have their changes in this step's transaction by now; its own slot: no other step has.
int LYRUndoRequest::FindFirstSharing() const {
  int first = _slot;
  for (int slot = _slot - 1; slot >= 0; --slot) {
    const LYRUndoRequest* step = History::GetUndoByNum(slot);
    if (!step) continue;
    if (step->GetFirstTransaction() < GetFirstTransaction()) break;
    first = slot;
  }
  return first;
}

void LYRUndoRequest::RemoveUndoFromList(LYRUndoRequest* part) {
  const auto found = std::find_if(_parts.begin(), _parts.end(), [part](const auto& other) { return other.Get() == part; });
  if (found == _parts.end()) return;
  found->Detach();  // the part is in its destructor
  _parts.erase(found);
}

// Texts and flags

LYRFrmEditor* LYRUndoRequest::GetEditor() const { return _editor.Get(); }
void LYRUndoRequest::SetEditor(LYRFrmEditor* editor) {
  _editor = editor;
  _document = editor ? editor->GetDocument() : nullptr;
}

void LYRUndoRequest::SetTitle(const LYRUnicodeString& undo, const LYRUnicodeString& redo) {
  _undoTitle = undo;
  _redoTitle = redo;
  History::ChangeUndoRedoTitle();
}

void LYRUndoRequest::SetPurgeable(int purgeable) {
  _purgeable = purgeable;
  History::PurgeableChanged();
}

void LYRUndoRequest::SetUndoOfRepeatedCommand(const LYRString& headerId) {
  _ofRepeatedCommand = 1;
  _repeatedCommand = headerId;
}

// The slot, which absorbed steps have in common with this one

void LYRUndoRequest::InStack(int slot) {
  _inRedoStack = false;
  _slot = slot;
  for (const LYRHandle<LYRUndoRequest>& part : _parts) part->InStack(slot);
}

void LYRUndoRequest::InRedoStack(int slot) {
  _inRedoStack = true;
  _redoSlot = slot;
  for (const LYRHandle<LYRUndoRequest>& part : _parts) part->InRedoStack(slot);
}

void LYRUndoRequest::ResetNumInStack() {
  _slot = -1;
  for (const LYRHandle<LYRUndoRequest>& part : _parts) part->ResetNumInStack();
}

void LYRUndoRequest::ResetNumInRedoStack() {
  _redoSlot = -1;
  for (const LYRHandle<LYRUndoRequest>& part : _parts) part->ResetNumInRedoStack();
}

void LYRUndoRequest::Dump(int slot) const {
  LYRAfrUndoTrace.Print(" %4d %s: transaction %d%s%s, %d parts\n", slot, _undoTitle.ConvertToChar(), GetFirstTransaction(),
                        _exclusive ? ", exclusive" : "", _purgeable ? "" : ", stays", int(_parts.size()));
}
