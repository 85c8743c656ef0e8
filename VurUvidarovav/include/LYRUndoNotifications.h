// What the undo history announces: first on the manager that LYRAfrGetUIUndoRedoCallbackManager answers, then on the
// LYRDiaNoEngine of the current editor. Subscribe by class name. A notification is good during the call only.
#pragma once

#include "LYRBase.h"

class LYRUndoRequest;

#define LYR_UNDO_EVENT(X)            \
  class X : public LYRNotification { \
    LYR_CLASS(X)                     \
  };

// A notification with a step. The step may be in its destructor: compare the pointer with one that you know, and call nothing.
#define LYR_UNDO_STEP_EVENT(X)                          \
  class X : public LYRNotification {                    \
    LYR_CLASS(X)                                        \
   public:                                              \
    explicit X(LYRUndoRequest* step) : request(step) {} \
    LYRUndoRequest* request;                            \
  };

// Stack: there is one more step to undo or to redo; Unstack: one less. ChangeDoAvailability: what the user may undo or redo has
// changed. ChangeDoTitle: a step has a new title.
LYR_UNDO_STEP_EVENT(LYRBeforeUndoNotif)
LYR_UNDO_EVENT(LYRAfterUndoNotif)
LYR_UNDO_STEP_EVENT(LYRBeforeRedoNotif)
LYR_UNDO_EVENT(LYRAfterRedoNotif)

LYR_UNDO_STEP_EVENT(LYRStackUndoNotif)
LYR_UNDO_STEP_EVENT(LYRUnstackUndoNotif)
LYR_UNDO_EVENT(LYRDeleteAllUndoNotif)
LYR_UNDO_EVENT(LYRStackRedoNotif)
LYR_UNDO_EVENT(LYRUnstackRedoNotif)
LYR_UNDO_EVENT(LYRDeleteAllRedoNotif)

LYR_UNDO_EVENT(LYRChangeDoAvailabilityNotif)
LYR_UNDO_EVENT(LYRChangeDoTitleNotif)

class LYRChangeStackStatusNotif : public LYRNotification {
  LYR_CLASS(LYRChangeStackStatusNotif)
 public:
  LYRChangeStackStatusNotif(int newStatus, unsigned char removed, unsigned char flushed)
      : status(newStatus), stepRemoved(removed), stackFlushedWithoutSave(flushed) {}
  int status;                 // 0 empty, 1 below the limit, 2 just reached it, 3 reached it earlier, 4 the limit is 0
  unsigned char stepRemoved;  // 1: a step was dropped since the last save
  // 1: the history was emptied twice since the last save, or once before the first save.
  unsigned char stackFlushedWithoutSave;
};

// The undo history has opened a transaction, which takes the changes from now on.
class LYRNewTransactionNotif : public LYRNotification {
  LYR_CLASS(LYRNewTransactionNotif)
 public:
  LYRNewTransactionNotif(unsigned char wasForced, int number) : forced(wasForced), transaction(number) {}
  unsigned char forced;  // 1: the caller wanted a new one; 0: the transaction before could not be used any more
  int transaction;
};
