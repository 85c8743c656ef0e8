// Undo and redo, and the transactions that they take back.
#include "LYRActiveObject.h"
#include "LYRAfrTraces.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRCSO.h"
#include "LYRDiaNoEngine.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYROmbUndoRedoController.h"
#include "LYRScopedValue.h"
#include "LYRUndoBoxes.h"
#include "LYRUndoHistory.h"
#include "LYRUndoNotifications.h"

typedef LYRAfrUIUndoRedoManager Manager;
typedef LYROmbTransactionsStatsMakerAccess Statistics;

namespace {

const LYRUnicodeString kAfterUndo = "LYRAfrUIUndoRedoManager::ExecuteUndo", kAfterRedo = "LYRAfrUIUndoRedoManager::ExecuteRedo",
                       kAfterCommand = "LYRUndoTempCommand::Activate";

void Tell(const LYRUnicodeString& text) {
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->SetMessage(LYRApplicationFrame::CommandState, text);
}

// Before the step runs: what it does happens in the editor that is current.
void ShowWindowOf(const LYRUndoRequest& step, LYRAfrUndoRedoMode mode) {
  const LYRScopedValue running(LYRUndoHistory::Get().mode, mode);
  LYRFrmEditor* editor = step.GetEditor();
  if (editor && editor != LYRFrmEditor::GetCurrentEditor()) editor->ActivateByWindow();
}

// What the user has entered or left is a step already, even if the command that did it still runs.
void CompleteActivations() {
  for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
}

void EmptySelection() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (LYRCSO* selected = editor ? editor->GetCSO() : nullptr) selected->Empty(1);
}

// Runs an undo or redo. Whatever comes out of it, the user's next changes need an open transaction.
template <class F>
void Execute(const LYRUnicodeString& title, F&& deed) {
  const auto openNext = [&title] {
    OmbUndoRedoContext context;
    Manager::NewTransaction(title, context, 0, 1);
  };
  try {
    deed();
  } catch (...) {
    openNext();
    throw;
  }
  openNext();
}

// False: the step has withdrawn itself, and is gone.
bool Run(LYRUndoRequest* request, LYRAfrUndoRedoMode mode) {
  const LYRHandle<LYRUndoRequest> step(request);
  const LYRScopedValue running(LYRUndoHistory::Get().mode, mode);
  const bool undo = mode == LYRAfrUndoRuns;
  undo ? LYRAnnounceUndo<LYRBeforeUndoNotif>(request) : LYRAnnounceUndo<LYRBeforeRedoNotif>(request);
  try {
    undo ? request->Undo() : request->Redo();
  } catch (LYRError* error) {
    LYRShowUndoError(mode, error);
  }
  return step->GetRefCount() > 1;
}

// With a command, the one that was running has ended for it, and the selection goes too.
void UndoLast(const LYRUndoTempCommand* commandOrNull, bool keepRedo) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  Manager::CommitLastTransactions(LYRAfrUndoRuns);
  auto step = LYRHandle<LYRUndoRequest>::Adopt(Manager::UnstackUndo());
  if (!step) return;
  LYRUndoRequest* request = step.Get();
  Tell(commandOrNull ? "Undo" : request->GetUndoTitle());
  const int transaction = request->GetFirstTransaction(), set = Manager::GetCurrentTransactionSet();
  const bool redoable = keepRedo && request->RedoRegistered();
  if (redoable) Manager::StackRedo(step.Detach());
  ShowWindowOf(*request, LYRAfrUndoRuns);
  if (commandOrNull) EmptySelection();
  if (!Run(request, LYRAfrUndoRuns)) step.Detach();
  if (!redoable && set == Manager::GetCurrentTransactionSet()) Manager::DeleteTransaction(transaction);
  step = nullptr;
  if (commandOrNull && !(redoable && commandOrNull->KeepsRedo())) Manager::DeleteAllRedo();
  LYRAnnounceUndo<LYRAfterUndoNotif>();
  if (history.undoClearingWaits) Manager::DeleteAllUndo();
  if (history.redoClearingWaits) Manager::DeleteAllRedo();
  Manager::CheckStackSize();
}

void RedoLast(const LYRUndoTempCommand* commandOrNull) {
  Manager::CommitLastTransactions(LYRAfrRedoRuns);
  auto step = LYRHandle<LYRUndoRequest>::Adopt(Manager::UnstackRedo());
  if (!step) return;
  Tell(commandOrNull ? "Redo" : step->GetRedoTitle());
  ShowWindowOf(*step.Get(), LYRAfrRedoRuns);
  if (commandOrNull) EmptySelection();
  const bool alive = Run(step.Get(), LYRAfrRedoRuns);
  LYRUndoRequest* request = step.Detach();
  if (alive) Manager::StackUndo(request);
  LYRAnnounceUndo<LYRAfterRedoNotif>();
}

}  // namespace

void Manager::ExecuteUndo(unsigned char clean, unsigned char keepRedo) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.Serves() || history.mode) return;
  CompleteActivations();
  DumpHistory();
  const LYRUndoRequest* step = GetLastUndoRequest();
  if (!step) return LYRAfrWarningTrace.PutLine("  !!! Undo is not allowed");
  Statistics::ExecuteUndo(step->GetUndoTitle());
  if (clean && step->IsExclusive()) {
    history.undoCommand = new LYRUndoTempCommand(LYRAfrUndoRuns, keepRedo);
  } else {
    Execute(kAfterUndo, [keepRedo] { UndoLast(nullptr, keepRedo); });
  }
  history.undone = 1;
}

void Manager::ExecuteRedo() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.Serves() || history.mode) return;
  CompleteActivations();
  DumpHistory();
  const LYRUndoRequest* step = GetLastRedoRequest();
  if (!step) return LYRAfrWarningTrace.PutLine("  !!! Redo is not allowed");
  Statistics::ExecuteRedo(step->GetUndoTitle());
  if (step->IsExclusive()) {
    history.redoCommand = new LYRUndoTempCommand(LYRAfrRedoRuns);
  } else {
    Execute(kAfterRedo, [] { RedoLast(nullptr); });
  }
}

void Manager::ExecuteExclusive(LYRUndoTempCommand* command) {
  Execute(kAfterCommand, [command] {
    command->GetMode() == LYRAfrUndoRuns ? UndoLast(command, command->KeepsRedo()) : RedoLast(command);
    LYRUndoHistory& history = LYRUndoHistory::Get();
    for (LYRWeak<LYRUndoTempCommand>* waiting : {&history.undoCommand, &history.redoCommand}) {
      if (waiting->Get() == command) *waiting = nullptr;
    }
  });
}

LYRAfrUndoRedoMode Manager::GetUndoRedoMode() { return LYRUndoHistory::Get().mode; }
unsigned char Manager::IsUndoPending() { return LYRUndoHistory::Get().undoCommand ? 1 : 0; }
unsigned char Manager::IsRedoPending() { return LYRUndoHistory::Get().redoCommand ? 1 : 0; }
unsigned char Manager::IsUndoPerformedSinceLastIdle() { return LYRUndoHistory::Get().undone; }
LYRUndoTempCommand* Manager::GetUndoTempCommand() { return LYRUndoHistory::Get().undoCommand.Get(); }

void Manager::ManageUndoErrorCaught(LYRError* errorOrNull) { LYRShowUndoError(LYRAfrUndoRuns, errorOrNull); }
void Manager::ManageRedoErrorCaught(LYRError* errorOrNull) { LYRShowUndoError(LYRAfrRedoRuns, errorOrNull); }

// Opening transactions

int Manager::NewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                            unsigned char checkErrors) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.Serves()) return 0;
  for (size_t i = 0; i < history.engines.size(); ++i) history.engines[i]->CheckFirstTransaction();
  FollowSession();
  if (LYRApplication* application = LYRApplication::MainApplication()) application->Subscribe(2, history.manager.Get(), &OnIdle);
  if (history.clients.empty()) return 0;

  LYRUITransactionList& transactions = history.transactions;
  if (!history.opensTransactions) return transactions.GetLength();
  const LYRAfrUITransaction::Models models = history.GetModels();
  if (forced) {
    CommitLastTransactions(LYRAfrNoUndoRedo);
  } else if (const LYRAfrUITransaction* last = transactions.Find(transactions.GetLength()); last && last->IsUsable(models)) {
    return transactions.GetLength();
  }
  static const LYRUnicodeString keep = "KEEP ";  // begins the title when the caller wants it so
  const bool kept = history.currentAtIdle == transactions.GetLength() || !title.SearchSubString(keep);
  context._name = title;
  const int number = transactions.Open(models, context, title, kept);
  DumpHistory();
  LYRAnnounceUndo<LYRNewTransactionNotif>(forced, number);
  if (!checkErrors) return number;

  const OmbUndoRedoErrorId error = PullError();
  if (error == OMBUNDO_IRREVERSIBLE_OPERATION) {
    Empty();
    return NewTransaction("After Irreversible Operation", context, 1, 0);
  }
  if (LYRIsUndoErrorForUser(error)) PushError(error);  // by who opened the transaction, or when the program has time
  return number;
}

void Manager::EnableNewTransaction() { LYRUndoHistory::Get().opensTransactions = true; }
void Manager::DisableNewTransaction() { LYRUndoHistory::Get().opensTransactions = false; }

// What was opened since the last step becomes a part of what came before, if there is anything before. Changes made after an undo
// are the exception: with them, the undone steps cannot be done again.
void Manager::CommitLastTransactions(UndoRedoMode mode) {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  if (!history.Serves()) return;
  if (mode == LYRAfrRedoRuns && !GetLastRedoRequest()) return;
  if (mode == LYRAfrUndoRuns && !GetLastUndoRequest()) return;
  LYRUITransactionList& transactions = history.transactions;
  bool undoneAbove = false;
  const int first = transactions.GetFirst();
  for (int number = transactions.GetBelow(transactions.GetLength() + 1); number > first;) {
    const LYRAfrUITransaction* transaction = transactions.Find(number);
    undoneAbove |= transaction->IsUndone();
    if (transaction->IsBusy()) {
      if (mode == LYRAfrRedoRuns || !transaction->IsUndone()) return;
      number = transactions.GetFreeBelow(number);
      continue;
    }
    if (mode == LYRAfrNoUndoRedo && !transaction->IsPassing()) return;
    if (transaction->IsUndone() || (mode == LYRAfrRedoRuns && transaction->IsEmpty())) {
      transactions.Delete(number);
      number = transactions.GetBelow(number);
    } else if (undoneAbove || !GetLastRedoRequest() || transaction->IsEmpty()) {
      number = transactions.Merge(number);
    } else {
      return DeleteAllRedo();
    }
  }
}

// By number

namespace {
LYRUITransactionList* Serving() {
  LYRUndoHistory& history = LYRUndoHistory::Get();
  return history.Serves() ? &history.transactions : nullptr;
}
const LYRAfrUITransaction* Find(int number) { return Serving() ? Serving()->Find(number) : nullptr; }
}  // namespace

void Manager::CommitTransaction(int from, int to) {
  if (Serving()) Serving()->Commit(from, to);
}
void Manager::DeleteTransaction(int number) {
  if (Serving()) Serving()->Delete(number);
}
int Manager::UndoTransaction(int number) { return Serving() ? Serving()->Undo(number) : 0; }
int Manager::RedoTransaction(int number) { return Serving() ? Serving()->Redo(number) : 0; }
void Manager::SetBusyTransaction(int number) {
  if (Serving()) Serving()->Hold(number);
}
void Manager::UnsetBusyTransaction(int number) {
  if (Serving()) Serving()->LetGo(number);
}

int Manager::IsAliveTransaction(int number) {
  const LYRAfrUITransaction* transaction = Find(number);
  return transaction && !transaction->IsUndone();
}
int Manager::IsAvailableTransaction(int number) {
  const LYRAfrUITransaction* transaction = Find(number);
  return transaction && !transaction->IsUndone() && !transaction->IsBusy();
}
int Manager::IsEmptyTransaction(int number) {
  const LYRAfrUITransaction* transaction = Find(number);
  return !transaction || transaction->IsEmpty();
}
int Manager::IsEmptyLocalTransaction(int number) {
  const LYRScopedValue<unsigned char> local(_EmptyLocalTrans, 1);
  return IsEmptyTransaction(number);
}

int Manager::GetCurrentTransaction() { return Serving() ? Serving()->GetCurrent() : 0; }
int Manager::GetCurrentTransaction(const LYRIModelUndoRedoManager* model) {
  const LYRAfrUITransaction* current = Find(GetCurrentTransaction());
  return current ? current->GetModelTransaction(model) : 0;
}
int Manager::GetCurrentTransactionSet() { return LYRUndoHistory::Get().transactions.GetSet(); }

void Manager::DumpHistory() {
  if (!LYRAfrUndoTrace.IsActive()) return;
  const LYRUndoHistory& history = LYRUndoHistory::Get();
  LYRAfrUndoTrace.Print("Transactions, set %d\n", history.transactions.GetSet());
  for (int number = 1; number <= history.transactions.GetLength(); ++number) {
    if (const LYRAfrUITransaction* transaction = history.transactions.Find(number)) transaction->Dump(number);
  }
  for (const LYRUndoStack* stack : {&history.undo, &history.redo}) {
    LYRAfrUndoTrace.PutLine(stack == &history.undo ? "Undo" : "Redo");
    for (int slot = 0; slot < stack->GetSlotCount(); ++slot) {
      if (const LYRUndoRequest* step = stack->Get(slot)) step->Dump(slot);
    }
  }
}
