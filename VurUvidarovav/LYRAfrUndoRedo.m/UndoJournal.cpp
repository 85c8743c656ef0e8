/*
 * Ties logged articles to undo transactions, so that undo and redo can mark them. The journal
 * hears the log and passes each notification to the current editor; the manager subscribed to that
 * editor then files the log's current article under _current. One journal exists at a time,
 * between Begin and End, and without it undo and redo fail.
 */
#include "UndoJournal.h"

#include <algorithm>

#include "LYRAfrUndoServices.h"
#include "LYRFrmEditor.h"

static UndoJournal* journal = nullptr;

UndoJournal* UndoJournal::Begin(LYRIExecLog* log) {
  // While a journal exists, a further call returns it and ignores the new log.
  if (!journal && LYR_CHECK(log)) journal = new UndoJournal(log);
  return journal;
}

void UndoJournal::End() {
  if (journal) std::exchange(journal, nullptr)->Release();
}

LYRIExecLog* UndoJournal::GetLog() { return journal ? journal->_log.Get() : nullptr; }

UndoJournal::UndoJournal(LYRIExecLog* log) : _log(log) {
  AddCallback(this, log, LYRLoggingNotification::ClassName(), &UndoJournal::NewArticle);
}

void UndoJournal::NewArticle(LYRCallbackEvent, void*, LYRNotification* logged, void*, LYRCallback) {
  if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) editor->Announce(logged);
}

// What was logged in each transaction

LYR_DEFINE_CLASS(LYRAfrModelUndoRedoManagerForJournaling, LYRIModelUndoRedoManager)
LYR_ADAPTER(LYRIModelUndoRedoManager, LYRAfrModelUndoRedoManagerForJournaling)

typedef LYRAfrModelUndoRedoManagerForJournaling Manager;

Manager::LYRAfrModelUndoRedoManagerForJournaling(LYRFrmEditor* editor) {
  AddCallback(this, editor, LYRLoggingNotification::ClassName(), &Manager::NewArticleSMCB);
  AddCallback(this, editor, LYRCommand::Delete(), &Manager::EditorDeletedSMCB);
}

void Manager::NewArticleSMCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRIExecLog* log = UndoJournal::GetLog();
  LYRIExecArticle* article = nullptr;
  // Nothing is filed while _current is 0, that is, outside a numbered transaction.
  if (_current && log && SUCCEEDED(log->GetCurrentArticle(&article)) && article)  // not all that is logged has an article
    _articles[_current].push_back(LYRIExecArticle_var::Adopt(article));
}

void Manager::EditorDeletedSMCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRAfrRemoveFromUndoRedoManagement(this);
}

int Manager::NewTransaction(OmbUndoRedoContext&, OmbUndoRedoErrorId&) {
  // Without a journal the old articles are of no more use, but the numbering goes on, so a number
  // is not given twice.
  if (!UndoJournal::GetLog()) _articles.clear();
  _current = ++_lastTransaction;
  return int(_current);
}

HRESULT Manager::UndoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId&) {
  if (!UndoJournal::GetLog()) return E_FAIL;
  const auto& articles = _articles[transaction];
  // Marked from the last article to the first, the reverse of RedoTransactions.
  std::for_each(articles.rbegin(), articles.rend(), [](const LYRIExecArticle_var& article) { article->MarkUndone(); });
  return S_OK;
}

HRESULT Manager::RedoTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId&) {
  if (!UndoJournal::GetLog()) return E_FAIL;
  for (const LYRIExecArticle_var& article : _articles[transaction]) article->MarkRedone();
  return S_OK;
}

HRESULT Manager::ConcatenateTransactions(unsigned later, unsigned earlier, OmbUndoRedoErrorId&) {
  // Done before the check of the log, so that later articles go to the surviving transaction in
  // either case.
  if (later == _current) _current = earlier;
  if (!UndoJournal::GetLog()) return E_FAIL;
  // With 4 holding a and 5 holding b, c, joining 5 to 4 leaves 4 with a, b, c, still in logged
  // order.
  const std::vector<LYRIExecArticle_var> moved = std::move(_articles[later]);
  _articles.erase(later);
  _articles[earlier].insert(_articles[earlier].end(), moved.begin(), moved.end());
  return S_OK;
}

HRESULT Manager::DeleteTransactions(unsigned transaction, unsigned, OmbUndoRedoErrorId&) {
  _articles.erase(transaction);
  return S_OK;
}
