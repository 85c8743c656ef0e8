/*
 * Keeps a log in memory to which Log adds articles. An undone article is only marked and stays in
 * the list.
 */
#include "LYRExecLog.h"

LYR_DEFINE_CLASS(LYRLoggingNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRExecLog, LYRIExecLog)
LYR_ADAPTER(LYRIExecLog, LYRExecLog)

LYRExecArticle::LYRExecArticle(const LYRUnicodeString& line) : _line(line) {}
LYR_DEFINE_CLASS(LYRExecArticle, LYRIExecArticle)
LYR_ADAPTER(LYRIExecArticle, LYRExecArticle)

HRESULT LYRExecLog::GetCurrentArticle(LYRIExecArticle** out) {
  *out = _articles.Size() ? LYRIExecArticle_var(_articles[_articles.Size()].Get()).Detach() : nullptr;
  return *out ? S_OK : E_FAIL;
}

void LYRExecLog::Log(const LYRUnicodeString& line) {
  _articles.Append(LYRNew<LYRExecArticle>(line));
  LYRLoggingNotification logged;
  // Comes after the append, so a listener that calls GetCurrentArticle gets the new entry.
  Announce(&logged);
}

LYRListValLYRUnicodeString LYRExecLog::GetLines() const {
  LYRListValLYRUnicodeString lines;
  for (const LYRHandle<LYRExecArticle>& article : _articles) {
    // Skipping instead of deleting lets a redone line return to its old place.
    if (!article->IsUndone()) lines.Append(article->GetLine());
  }
  return lines;
}
