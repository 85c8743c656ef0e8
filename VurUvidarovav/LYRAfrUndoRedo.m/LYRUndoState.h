// The data of the undo history, only for the sources of LYRAfrUIUndoRedoManager and LYRAfrUndoServices.h.
#pragma once

#include <optional>
#include <vector>

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRAfrUndoRedoController.h"
#include "LYRUITransactionList.h"
#include "LYRUndoRequest.h"
#include "LYRUndoStack.h"
#include "LYRUndoTempCommand.h"

class LYRSession;

struct LYRUndoState {
  static LYRUndoState& Get();  // made on first use, never destroyed
  bool Serves() const { return manager && !locked; }

  LYRHandle<LYRAfrUIUndoRedoManager> manager;  // hears and announces the events; null while inactive
  bool ended = false;                          // the process is ending: the history does not start again
  unsigned char locked = 0;                    // 1: the history is switched off, see LockTransactions
  LYRWeak<LYRSession> session;                 // the session whose events `manager` hears

  // Steps
  LYRUndoStack undo, redo;
  int limit = 10;
  bool infinite = false;                                      // new steps do not heed the limit
  int warning = 0;                                            // not 0: the user wants to know when the limit is reached
  int status = 0;                                             // see LYRChangeStackStatusNotif
  unsigned char stepRemoved = 0, flushedWithoutSave = 0;      // see LYRChangeStackStatusNotif
  bool saved = false;                                         // a document was saved since the history was last emptied
  bool undoClearingWaits = false, redoClearingWaits = false;  // true: DeleteAllUndo or DeleteAllRedo is due when the undo ends
  unsigned char availability = 1;                             // 0: the user may neither undo nor redo
  struct HiddenSteps {
    const LYRBaseUnknown* who;  // only compared
    int age;                    // LYRUndoRequest::GetAge of the last hidden step
  };
  std::vector<HiddenSteps> hidden;  // one for each caller of HideUndoStack
  bool hadSteps = false;            // since the program has begun

  // Undo and redo
  LYRAfrUndoRedoMode mode = LYRAfrNoUndoRedo;
  LYRWeak<LYRUndoTempCommand> undoCommand, redoCommand;  // the ones that wait to undo or redo, or are doing it; null: none

  // Transactions
  LYRUITransactionList transactions;
  bool opensTransactions = true;

  // Since the program was last idle
  unsigned char undone = 0;   // 1: ExecuteUndo was called for a step
  bool endsWithUndo = false;  // a step was undone, and since then none was made or redone
  int currentAtIdle = 0;      // GetCurrentTransaction at that time

  // Who takes part, in this order
  enum Group { BeforeModels, Models, AfterModels };
  struct Client {
    Group group;
    LYRIModelUndoRedoManager_var model;
    LYRBaseUnknown_WR client;  // what AddToUndoRedoManagement was called with
  };
  std::vector<Client> clients;
  LYRAfrUITransaction::Models GetModels() const;
  std::vector<LYRDiaNoEngine*> engines;
  LYRHandle<LYRAfrUndoRedoController> controller;
  std::optional<bool> foldsEditions;            // what FoldsEditions has answered; empty: nobody has asked yet
  OmbUndoRedoErrorId error = OMBUNDO_NO_ERROR;  // the last one that a model reported
};

// True: the user must be told of the error.
inline bool LYRIsUndoErrorForUser(OmbUndoRedoErrorId error) {
  return error >= OMBUNDO_REVERSIBLE_ERROR && error <= OMBUNDO_IRREVERSIBLE_EDITABILITY_ERROR;
}

// Announces a notification of that class, which lives as long as the call.
template <class N, class... Arguments>
void LYRAnnounceUndo(Arguments... arguments) {
  N notification(arguments...);
  LYRAfrUIUndoRedoManager::DispatchNotification(&notification);
}
