// Undo and redo, and the transactions that they take back.
#include "LYRActiveObject.h"
#include "LYRAfrTraces.h"
#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYRCSO.h"
#include "LYRDiaNoEngine.h"
#include "LYRFirstError.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYROmbUndoRedoController.h"
#include "LYRScopedValue.h"
#include "LYRUndoBoxes.h"
#include "LYRUndoNotifications.h"
#include "LYRUndoState.h"

typedef LYROmbTransactionsStatsMakerAccess Statistics;

namespace {

const LYRUnicodeString kAfterUndo = "LYRAfrUIUndoRedoManager::ExecuteUndo", kAfterRedo = "LYRAfrUIUndoRedoManager::ExecuteRedo",
                       kAfterCommand = "LYRUndoTempCommand::Activate";

void Tell(const LYRUnicodeString& text) {
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->SetMessage(LYRApplicationFrame::CommandState, text);
}

// Called before the step runs: it works in the current editor, and the user must see the window.
void ShowWindowOf(const LYRUndoRequest& step, LYRAfrUndoRedoMode mode) {
  // While the mode is set, ExecuteUndo and ExecuteRedo return at once. So whatever reacts to the
  // new active window cannot start a second step inside this one.
  const LYRScopedValue running(LYRUndoState::Get().mode, mode);
  if (LYRFrmEditor* editor = step.GetEditor()) editor->ActivateByWindow();
}

// When the user has entered or left an object, this makes the step for it now, even if the command that did it still runs.
void CompleteActivations() {
  for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
}

void EmptySelection() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (LYRCSO* selected = editor ? editor->GetCSO() : nullptr) selected->Empty(1);
}

// Runs an undo or redo, and opens a transaction for the user's next changes, also after an error.
template <class F>
void Execute(const LYRUnicodeString& title, F&& deed) {
  // Not forced: if the last transaction is still usable for the same models, it is taken again
  // instead of opening another.
  const auto openNext = [&title] {
    OmbUndoRedoContext context;
    History::NewTransaction(title, context, 0, 1);
  };
  try {
    deed();
  } catch (...) {
    openNext();
    throw;
  }
  // Stands outside the try block, so an error from openNext itself does not make it run a second
  // time.
  openNext();
}

// Undoes or redoes a step to which the caller holds a reference. False: the history's own reference is gone, for the step has
// withdrawn itself. An LYRError is shown to the user; `others` gets all else, to be thrown when the history is in order.
bool Run(LYRUndoRequest* step, LYRAfrUndoRedoMode mode, LYRFirstError& others) {
  const LYRScopedValue running(LYRUndoState::Get().mode, mode);
  const bool undo = mode == LYRAfrUndoRuns;
  if (undo) {
    LYRAnnounceUndo<LYRBeforeUndoNotif>(step);
  } else {
    LYRAnnounceUndo<LYRBeforeRedoNotif>(step);
  }
  others.Try([&] {
    // An LYRError is thrown as a pointer, and LYRShowUndoError releases it. Anything else passes
    // through to `others`.
    try {
      if (undo) {
        step->Undo();
      } else {
        step->Redo();
      }
    } catch (LYRError* error) {
      LYRShowUndoError(mode, error);
    }
  });
  // The caller's handle counts as one reference. A count of 1 therefore means that the history's
  // reference is gone and must not be released again.
  return step->GetRefCount() > 1;
}

// A subscriber that hears of this may call DeleteAllRedo. Because of the mode, that waits until the step is undone.
void StackRedoForLater(LYRUndoRequest* step) {
  const LYRScopedValue running(LYRUndoState::Get().mode, LYRAfrUndoRuns);
  History::StackRedo(step);
}

// With an LYRUndoTempCommand, which has ended the running command, the selection is emptied, too.
void UndoLast(const LYRUndoTempCommand* commandOrNull, bool keepRedo) {
  LYRUndoState& state = LYRUndoState::Get();
  // Has to come before UnstackUndo. In this mode it does nothing without a step on the undo stack,
  // so the changes since the only step would not be merged.
  History::CommitLastTransactions(LYRAfrUndoRuns);
  LYRUndoRequest* const request = History::UnstackUndo();
  if (!request) return;
  // A second reference beside the one that came off the stack. It keeps the step valid even if the
  // step withdraws itself while it runs.
  LYRHandle<LYRUndoRequest> step = request;
  Tell(commandOrNull ? "Undo" : request->GetUndoTitle());
  // Both are read before the run. Afterwards the step may have changed, or the transactions may
  // belong to a new set.
  const int transaction = request->GetFirstTransaction(), set = History::GetCurrentTransactionSet();
  const bool redoable = keepRedo && request->RedoRegistered();
  // Numbers start again with a new set, so the number alone is not enough: transaction 5 of set 1
  // must not be mistaken for transaction 5 of set 2.
  const auto isForgotten = [set] { return set != History::GetCurrentTransactionSet(); };
  if (redoable) StackRedoForLater(request);
  ShowWindowOf(*request, LYRAfrUndoRuns);
  if (commandOrNull) EmptySelection();
  LYRFirstError error;
  // If the history was emptied while the window was activated, the step is not run. It still
  // counts as alive, for the reference from the stack is then still to be released.
  const bool alive = isForgotten() || Run(request, LYRAfrUndoRuns, error);
  state.endsWithUndo = true;
  // A redoable step is not released here, since the redo stack has taken over the reference.
  if (!redoable && alive) request->Release();
  if (!redoable && !isForgotten()) History::DeleteTransaction(transaction);
  // Gives up the last local reference before subscribers are told and the stacks are cleared. The
  // step may end here, so `request` must not be used below.
  step = nullptr;
  // After an undo by command, the redo steps stay only if this step can be redone as well.
  // Otherwise the later ones would be redone without the changes they build on.
  if (commandOrNull && !(redoable && commandOrNull->KeepsRedo())) History::DeleteAllRedo();
  LYRAnnounceUndo<LYRAfterUndoNotif>();
  // Requests to clear the stacks that came in while the mode was set are carried out now that Run
  // has reset it.
  if (state.undoClearingWaits) History::DeleteAllUndo();
  if (state.redoClearingWaits) History::DeleteAllRedo();
  History::CheckStackSize();
  // Last, so that an error reaches the caller only when the stacks are in order.
  error.Throw();
}

void RedoLast(const LYRUndoTempCommand* commandOrNull) {
  // If the user has changed something since the undo, this deletes the redo steps. UnstackRedo
  // then gives null and nothing is redone.
  History::CommitLastTransactions(LYRAfrRedoRuns);
  LYRUndoRequest* const request = History::UnstackRedo();
  if (!request) return;
  const LYRHandle<LYRUndoRequest> step = request;
  Tell(commandOrNull ? "Redo" : request->GetRedoTitle());
  const int set = History::GetCurrentTransactionSet();
  ShowWindowOf(*request, LYRAfrRedoRuns);
  if (commandOrNull) EmptySelection();
  LYRFirstError error;
  if (set != History::GetCurrentTransactionSet()) {  // somebody has emptied the history meanwhile
    // The step goes onto neither stack, so the reference that came from the redo stack is
    // released.
    request->Release();
  } else if (Run(request, LYRAfrRedoRuns, error)) {
    // Takes that reference over. If Run answers false there is none left to hand on, and the step
    // is not stacked.
    History::StackUndo(request);
  }
  LYRAnnounceUndo<LYRAfterRedoNotif>();
  error.Throw();
}

}  // namespace

void History::ExecuteUndo(unsigned char clean, unsigned char keepRedo) {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.Serves() || state.mode) return;
  // Must precede GetLastUndoRequest: it may add a step, and that is then the one to undo.
  CompleteActivations();
  DumpHistory();
  const LYRUndoRequest* step = GetLastUndoRequest();
  if (!step) return LYRAfrWarningTrace.PutLine("  !!! Undo is not allowed");
  Statistics::ExecuteUndo(step->GetUndoTitle());
  // An exclusive step is left to an LYRUndoTempCommand, which comes back through ExecuteExclusive.
  // Until then IsUndoPending answers 1. With clean 0 the undo runs here at once, whatever the step
  // is.
  if (clean && step->IsExclusive()) {
    state.undoCommand = new LYRUndoTempCommand(LYRAfrUndoRuns, keepRedo);
  } else {
    Execute(kAfterUndo, [keepRedo] { UndoLast(nullptr, keepRedo); });
  }
  state.undone = 1;
}

void History::ExecuteRedo() {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.Serves() || state.mode) return;
  CompleteActivations();
  DumpHistory();
  const LYRUndoRequest* step = GetLastRedoRequest();
  if (!step) return LYRAfrWarningTrace.PutLine("  !!! Redo is not allowed");
  Statistics::ExecuteRedo(step->GetUndoTitle());
  if (step->IsExclusive()) {
    state.redoCommand = new LYRUndoTempCommand(LYRAfrRedoRuns);
  } else {
    Execute(kAfterRedo, [] { RedoLast(nullptr); });
  }
}

void History::ExecuteExclusive(LYRUndoTempCommand* command) {
  Execute(kAfterCommand, [command] {
    if (command->GetMode() == LYRAfrUndoRuns) {
      UndoLast(command, command->KeepsRedo());
    } else {
      RedoLast(command);
    }
    LYRUndoState& state = LYRUndoState::Get();
    for (LYRWeak<LYRUndoTempCommand>* waiting : {&state.undoCommand, &state.redoCommand}) {
      // Only a mark that still names this command is cleared, so a newer command stays pending.
      if (waiting->Get() == command) *waiting = nullptr;
    }
  });
}

LYRAfrUndoRedoMode History::GetUndoRedoMode() { return LYRUndoState::Get().mode; }
unsigned char History::IsUndoPending() { return LYRUndoState::Get().undoCommand ? 1 : 0; }
unsigned char History::IsRedoPending() { return LYRUndoState::Get().redoCommand ? 1 : 0; }
unsigned char History::IsUndoPerformedSinceLastIdle() { return LYRUndoState::Get().undone; }
LYRUndoTempCommand* History::GetUndoTempCommand() { return LYRUndoState::Get().undoCommand.Get(); }

void History::ManageUndoErrorCaught(LYRError* errorOrNull) { LYRShowUndoError(LYRAfrUndoRuns, errorOrNull); }
void History::ManageRedoErrorCaught(LYRError* errorOrNull) { LYRShowUndoError(LYRAfrRedoRuns, errorOrNull); }

// Opening transactions

int History::NewTransaction(const LYRUnicodeString& title, OmbUndoRedoContext& context, unsigned char forced,
                            unsigned char checkErrors) {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.Serves()) return 0;
  // The loop goes by index and reads the size each time, so it stays valid if a call adds an
  // engine.
  for (size_t i = 0; i < state.engines.size(); ++i) state.engines[i]->CheckFirstTransaction();
  FollowSession();
  if (LYRApplication* application = LYRApplication::MainApplication()) application->Subscribe(2, state.manager.Get(), &OnIdle);
  if (state.clients.empty()) return 0;

  LYRUITransactionList& transactions = state.transactions;
  // While opening is disabled, callers get the last number and go on with that transaction.
  if (!state.opensTransactions) return transactions.GetLength();
  const LYRAfrUITransaction::Models models = state.GetModels();
  if (forced) {
    // A forced call merges what it can before it opens a new transaction, even if the last one is
    // still usable.
    CommitLastTransactions(LYRAfrNoUndoRedo);
  } else if (const LYRAfrUITransaction* last = transactions.Find(transactions.GetLength()); last && last->IsUsable(models)) {
    return transactions.GetLength();
  }
  static const LYRUnicodeString keep = "KEEP ";  // begins the title when the caller wants the transaction kept
  // Position 0 means that the title begins with the word: "KEEP Pad" is kept. This is worked out
  // before Open, which raises GetLength().
  const bool kept = state.currentAtIdle == transactions.GetLength() || !title.SearchSubString(keep);
  context._name = title;
  const int number = transactions.Open(models, context, title, kept);
  DumpHistory();
  LYRAnnounceUndo<LYRNewTransactionNotif>(forced, number);
  if (!checkErrors) return number;

  if (LYRIsUndoErrorForUser(state.error)) return number;  // OnIdle shows it, unless the caller does before
  if (PullError() != OMBUNDO_IRREVERSIBLE_OPERATION) return number;
  // After an irreversible operation no earlier step can be undone, so everything is dropped and a
  // new set begins. The second call passes checkErrors 0, so it cannot come back here.
  Empty();
  return NewTransaction("After Irreversible Operation", context, 1, 0);
}

void History::EnableNewTransaction() { LYRUndoState::Get().opensTransactions = true; }
void History::DisableNewTransaction() { LYRUndoState::Get().opensTransactions = false; }

// Merges the transactions that were opened since the last step into those before them. When one of them has changes that were
// made after an undo, the steps that could be redone are deleted instead.
void History::CommitLastTransactions(UndoRedoMode mode) {
  LYRUndoState& state = LYRUndoState::Get();
  if (!state.Serves()) return;
  if (mode == LYRAfrRedoRuns && !GetLastRedoRequest()) return;
  if (mode == LYRAfrUndoRuns && !GetLastUndoRequest()) return;
  LYRUITransactionList& transactions = state.transactions;
  // Becomes true once an undone transaction has been passed. The ones below it are older than the
  // undo, so their changes do not stand in the way of a redo.
  bool undoneAbove = false;
  const int first = transactions.GetFirst();
  // Goes from the highest existing number down and leaves out the lowest, which has none before it
  // to merge into. With length 7 and number 7 deleted, it starts at 6. Without transactions it
  // starts at 0 and ends at once.
  for (int number = transactions.GetBelow(transactions.GetLength() + 1); number > first;) {
    const LYRAfrUITransaction* transaction = transactions.Find(number);
    undoneAbove |= transaction->IsUndone();
    if (transaction->IsBusy()) {
      // A transaction held by a step that is not undone is the border: all below it belongs to
      // recorded steps. Undone ones held for redo are jumped over, except before a redo, which
      // stops at any held one.
      if (mode == LYRAfrRedoRuns || !transaction->IsUndone()) return;
      number = transactions.GetFreeBelow(number);
      continue;
    }
    // Outside undo and redo, only transactions that count as passing are merged. The first other
    // one ends the walk.
    if (mode == LYRAfrNoUndoRedo && !transaction->IsPassing()) return;
    if (transaction->IsUndone() || (mode == LYRAfrRedoRuns && transaction->IsEmpty())) {
      transactions.Delete(number);
      // GetBelow also works for a number that has just been deleted.
      number = transactions.GetBelow(number);
    } else if (undoneAbove || !GetLastRedoRequest() || transaction->IsEmpty()) {
      // Goes on with the transaction that took the changes. If there was none, the answer 0 ends
      // the loop.
      number = transactions.Merge(number);
    } else {
      // Reached when steps can be redone and this transaction has newer changes. Example: 3 is
      // undone and held for redo, 4 has changes. The walk meets 4 first and deletes the redo
      // steps. Were 4 empty, it would be merged and the redo steps would stay.
      return DeleteAllRedo();
    }
  }
}

// Transactions by number

namespace {
// Null while the history does not serve. The functions below then do nothing, or answer as if the
// number were unknown.
LYRUITransactionList* Serving() {
  LYRUndoState& state = LYRUndoState::Get();
  return state.Serves() ? &state.transactions : nullptr;
}
const LYRAfrUITransaction* Find(int number) { return Serving() ? Serving()->Find(number) : nullptr; }
}  // namespace

void History::CommitTransaction(int from, int to) {
  if (Serving()) Serving()->Commit(from, to);
}
void History::DeleteTransaction(int number) {
  if (Serving()) Serving()->Delete(number);
}
int History::UndoTransaction(int number) { return Serving() ? Serving()->Undo(number) : 0; }
int History::RedoTransaction(int number) { return Serving() ? Serving()->Redo(number) : 0; }
void History::SetBusyTransaction(int number) {
  if (Serving()) Serving()->Hold(number);
}
void History::UnsetBusyTransaction(int number) {
  if (Serving()) Serving()->LetGo(number);
}

int History::IsAliveTransaction(int number) {
  const LYRAfrUITransaction* transaction = Find(number);
  return transaction && !transaction->IsUndone();
}
int History::IsAvailableTransaction(int number) {
  const LYRAfrUITransaction* transaction = Find(number);
  // Stricter than IsAliveTransaction: a transaction held by a step is alive, but not available.
  return transaction && !transaction->IsUndone() && !transaction->IsBusy();
}
int History::IsEmptyTransaction(int number) {
  const LYRAfrUITransaction* transaction = Find(number);
  // An unknown number counts as empty. So does 0, the answer of GetCurrentTransaction when there
  // is none, and LYRUndoCommand::Create then sees no changes.
  return !transaction || transaction->IsEmpty();
}
int History::IsEmptyLocalTransaction(int number) {
  // The flag is set only for the length of this call.
  const LYRScopedValue<unsigned char> local(_EmptyLocalTrans, 1);
  return IsEmptyTransaction(number);
}

int History::GetCurrentTransaction() { return Serving() ? Serving()->GetCurrent() : 0; }
int History::GetCurrentTransaction(const LYRIModelUndoRedoManager* model) {
  const LYRAfrUITransaction* current = Find(GetCurrentTransaction());
  return current ? current->GetModelTransaction(model) : 0;
}
// Works even while the history does not serve, so a set number that was noted earlier can be
// compared at any time.
int History::GetCurrentTransactionSet() { return LYRUndoState::Get().transactions.GetSet(); }

void History::DumpHistory() {
  if (!LYRAfrUndoTrace.IsActive()) return;
  const LYRUndoState& state = LYRUndoState::Get();
  LYRAfrUndoTrace.Print("Transactions, set %d\n", state.transactions.GetSet());
  for (int number = 1; number <= state.transactions.GetLength(); ++number) {
    // Deleted and merged transactions leave gaps in the numbers, which are skipped.
    if (const LYRAfrUITransaction* transaction = state.transactions.Find(number)) transaction->Dump(number);
  }
  for (const LYRUndoStack* stack : {&state.undo, &state.redo}) {
    LYRAfrUndoTrace.PutLine(stack == &state.undo ? "Undo" : "Redo");
    for (int slot = 0; slot < stack->GetSlotCount(); ++slot) {
      if (const LYRUndoRequest* step = stack->Get(slot)) step->Dump(slot);
    }
  }
}
