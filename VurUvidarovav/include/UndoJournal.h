// An add-on that logs what the user does (LYRIExecLog) calls UndoJournal::Begin. From then on the frame marks in that log what he
// undoes, so that a replay leaves it out.
#pragma once

#include <map>
#include <vector>

#include "LYRExecLog.h"
#include "LYRIModelUndoRedoManager.h"

class LYRFrmEditor;

// Listens to one log while it exists, and announces each new entry on the current editor.
class UndoJournal : public LYREventSubscriber {
 public:
  static UndoJournal* Begin(LYRIExecLog* log);  // answers the journal that exists, whatever log it follows; else a new one
  static void End();
  static LYRIExecLog* GetLog();  // null: nothing is logged

 private:
  explicit UndoJournal(LYRIExecLog* log);
  void NewArticle(LYRCallbackEvent event, void* log, LYRNotification* n, void* clientData, LYRCallback id);

  LYRIExecLog_var _log;
};

// Keeps the log entries of each transaction. Marks them as undone when the user undoes it, and as redone when he redoes it. Each
// LYRFrmEditor has one in the undo history, for the entries that come while that editor is current.
class LYRAfrModelUndoRedoManagerForJournaling : public LYRIModelUndoRedoManager {
  LYR_CLASS(LYRAfrModelUndoRedoManagerForJournaling)
 public:
  explicit LYRAfrModelUndoRedoManagerForJournaling(LYRFrmEditor* editor);

  int NewTransaction(OmbUndoRedoContext& context, OmbUndoRedoErrorId& err) override;
  HRESULT UndoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;
  HRESULT RedoTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;
  HRESULT ConcatenateTransactions(unsigned later, unsigned earlier, OmbUndoRedoErrorId& err) override;
  HRESULT DeleteTransactions(unsigned from, unsigned to, OmbUndoRedoErrorId& err) override;
  unsigned char IsEmptyTransaction(unsigned) override { return 1; }  // the log alone makes no step

 private:
  void NewArticleSMCB(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
  void EditorDeletedSMCB(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);

  std::map<unsigned, std::vector<LYRIExecArticle_var>> _articles;  // by transaction, in the order logged
  unsigned _lastTransaction = 0, _current = 0;
};
