/*
 * Turns all that was done inside an object into one undo step. After MayBegin has agreed, Begin
 * opens a transaction and subscribes to the history, and the callbacks collect the steps made from
 * then on. End takes these steps out of the history, joins their transactions and hands one new
 * step to LYRUIActiveUndoManager. The sign of _transaction is the state: positive while an edition
 * runs, negative once it has ended. Begin does not test the manager, so it relies on MayBegin
 * having found one.
 */
#include "LYREditionUndo.h"

#include <algorithm>
#include <cstdlib>

#include "LYRActiveObjectUndo.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRCatalogs.h"
#include "LYRCommandGlobalUndo.h"
#include "LYRDiaNoEngine.h"
#include "LYRExtIUIActivate.h"
#include "LYRFrmEditor.h"
#include "LYRUIActiveUndoManager.h"
#include "LYRUndoCommand.h"
#include "LYRUndoNotifications.h"

namespace {

// Null without an editor or engine, and also when the engine has created the other kind of
// activation manager.
LYRUIActiveUndoManager* UndoManager() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
  const LYRDiaNoEngine* engine = editor ? editor->GetNoEngine() : nullptr;
  return engine ? engine->GetUIActiveUndoRedoManager() : nullptr;
}

int OpenTransaction() {
  OmbUndoRedoContext context;
  return History::NewTransaction("KEEP LYRExtIUIActivate::UIActivate", context, 0, 1);
}

// With this global undo, a step can be redone even if the model has not changed.
LYRCommandGlobalUndo* MakeGlobalUndo() {
  auto* undo = new LYRCommandGlobalUndo;
  undo->SetRedoObject(undo);
  return undo;
}

}  // namespace

bool LYREditionUndo::MayBegin(bool edited) {
  LYRUIActiveUndoManager* manager = History::IsActive() ? UndoManager() : nullptr;
  if (!manager) return false;
  if (!edited) {
    manager->Unplug();
    return false;
  }
  LYRFrmEditor* editor = LYRFrmEditor::GetEditorAtWork();
  const LYRInPlaceSite_var site = editor ? editor->GetDeactivationSite() : nullptr;
  // A positive number means that an edition is running already, so a second one does not begin
  // inside it.
  if (_transaction > 0 || !site) return false;
  const LYRBaseUnknown* outermost = editor->GetUIActiveObject()[1];
  if (!outermost || !outermost->IsEqual(site.Get())) return true;
  // The document itself is no edition. Its first change needs an open transaction all the same.
  _transaction = 0;
  if (!History::GetUndoRedoMode()) OpenTransaction();
  return false;
}

void LYREditionUndo::Begin() {
  LYRCallbackManager* history = History::GetUIUndoRedoCallbackManager();
  AddCallback(this, history, LYRStackUndoNotif::ClassName(), &LYREditionUndo::StackUndoCB);
  AddCallback(this, history, LYRUnstackUndoNotif::ClassName(), &LYREditionUndo::UnstackUndoCB);
  AddCallback(this, history, LYRDeleteAllUndoNotif::ClassName(), &LYREditionUndo::DeleteAllUndoCB);

  LYRUIActiveUndoManager* manager = UndoManager();
  // The manager reads this mode in ChangeCompleted: during an undo or redo it follows the history
  // instead of making a step.
  manager->SetUndoRedoMode(History::GetUndoRedoMode());
  if (History::GetUndoRedoMode()) {  // the former edition goes on
    // End has negated the number; -7 becomes 7 again, and no new transaction is opened.
    _transaction = std::abs(_transaction);
    return;
  }
  _transaction = OpenTransaction();
  if (manager->GetFirstTransaction() < 1) manager->SetFirstTransaction(_transaction);
}

bool LYREditionUndo::End(LYRExtIUIActivate* object, bool edited) {
  LYRUIActiveUndoManager* manager = UndoManager();
  if (!manager) return false;
  if (!edited) {
    manager->Unplug();
    return false;
  }
  manager->Plug();
  manager->SetUndoRedoMode(History::GetUndoRedoMode());
  if (History::GetUndoRedoMode()) {
    // ChangeCompleted returns early for 0 when levels are in effect. During an undo or redo it
    // does not use the number otherwise, so any but 0 will do.
    manager->SetFirstTransaction(1);
  } else {
    // On false the subscriptions, _steps and _transaction stay as they are, and the edition goes
    // on.
    if (!DropSteps()) return false;
    FindBegin();
    // Needs the number that FindBegin has found. Negative tells the manager that the user is
    // leaving; a number that is negative already is kept, so the first object left decides.
    if (manager->GetFirstTransaction() >= 0) manager->SetFirstTransaction(-_transaction);
    MakeStep(object);
  }
  RemoveSubscriberCallbacks(this, History::GetUIUndoRedoCallbackManager());  // later steps are no part of the edition
  _steps.clear();
  _forgotten = false;
  _transaction = -_transaction;
  return true;
}

// Takes the steps out of the history. Their changes stay in the transactions, which become those of the edition. False: nothing
// was done, for a command is in the middle of its steps.
bool LYREditionUndo::DropSteps() {
  const auto isUnfinished = [](const LYRUndoRequest* step) { return step->IsAKindOf("LYRFirstStateUndoRequest"); };
  // Checked before the first removal, so that either all steps are taken out or none.
  if (std::any_of(_steps.begin(), _steps.end(), isUnfinished)) return false;
  while (!_steps.empty()) {
    const int slot = History::GetUndoNumber(_steps.back());
    // Leaves _steps before the history lets go of the step, so no pointer to a released step
    // remains here.
    _steps.pop_back();
    LYRHandle<LYRUndoRequest>::Adopt(History::RemoveUndo(slot));
  }
  return true;
}

// Moves _transaction to the first transaction of the edition that is not undone.
void LYREditionUndo::FindBegin() {
  const int current = History::GetCurrentTransaction();
  // LYRUITransactionList::Empty starts the numbers again from 1, so the old number means nothing
  // any more.
  if (_forgotten) _transaction = 1;
  while (_transaction > 0 && _transaction < current && !History::IsAliveTransaction(_transaction)) ++_transaction;
  // The search may stop at the current transaction without finding a live one. After the history
  // was emptied, 0 then stands for no transaction.
  if (_forgotten && !History::IsAliveTransaction(_transaction)) _transaction = 0;
}

void LYREditionUndo::MakeStep(LYRExtIUIActivate* object) {
  LYRCommandGlobalUndo* globalUndo = object->GetGlobalUndo();
  OmbUndoRedoContext context;
  // A global undo of the object itself takes precedence. Otherwise the later transactions are
  // joined to the first, as 8 to 10 to 7, and a global undo is made only if the result is not
  // empty. An edition without changes thus leaves no step.
  if (!globalUndo && _transaction) {
    History::CommitTransaction(_transaction + 1, History::GetCurrentTransaction());
    if (History::IsEmptyTransaction(_transaction)) {
      History::NewTransaction("LYRExtIUIActivate::UIDeactivate (No Global Undo required)", context, 1, 1);
    } else {
      globalUndo = MakeGlobalUndo();
    }
  }
  if (!globalUndo) return;

  LYRUIActiveUndoManager* manager = UndoManager();
  if (manager->GetFirstUIDeactivatedObject().IsEmpty()) {
    manager->SetFirstUIDeactivatedObject(LYRActiveObjectUndo::Describe(object->GetImpl()));
  }
  static const LYRUnicodeString edition = LYRMsgCatalog::BuildMessage("UndoRedo", "UndoRedo.UIEditionTxt", nullptr, 0, "Edition");
  const LYRUnicodeString what = manager->GetFirstUIDeactivatedObject();
  LYRUndoRequest* step = LYRUndoCommand::Create(what.IsEmpty() ? edition : edition + " : " + what, globalUndo, context, 1);
  if (!step) return;
  // With a global undo of the object, _transaction may be 0 or no longer alive; the step is then
  // made without it.
  if (_transaction && History::IsAliveTransaction(_transaction)) step->AddTransaction(_transaction);
  // When the manager later gathers earlier steps into the one for entering an object, it stops at
  // this step, so the edition stays a step of its own.
  manager->SetGlobalUndo(step);
}

// Steps that the history gets and loses during the edition

void LYREditionUndo::StackUndoCB(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  LYRUndoRequest* step = static_cast<LYRStackUndoNotif*>(n)->request;
  // The same step can be announced again; it is kept once, since DropSteps takes each entry out of
  // the history.
  if (std::find(_steps.begin(), _steps.end(), step) == _steps.end()) _steps.push_back(step);
}

void LYREditionUndo::UnstackUndoCB(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  std::erase(_steps, static_cast<LYRUnstackUndoNotif*>(n)->request);
}

void LYREditionUndo::DeleteAllUndoCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // The history owns the steps, so the pointers must not be used after it was emptied.
  _steps.clear();
  _forgotten = true;
}
