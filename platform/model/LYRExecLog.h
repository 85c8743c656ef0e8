#pragma once
#include "LYRBase.h"

// An entry in the log of what the user does. The frame marks it when he undoes or redoes that.
class LYRIExecArticle : public LYRBaseUnknown {
 public:
  virtual void MarkUndone() = 0;
  virtual void MarkRedone() = 0;
};
LYR_INTERFACE(LYRIExecArticle)

// A log for UndoJournal::Begin. It must announce LYRLoggingNotification after each entry.
class LYRIExecLog : public LYRBaseUnknown {
 public:
  virtual HRESULT GetCurrentArticle(LYRIExecArticle** out) = 0;  // the last entry, for the caller to release; E_FAIL: none
};
LYR_INTERFACE(LYRIExecLog)

class LYRExecArticle : public LYRIExecArticle {
  LYR_CLASS(LYRExecArticle)
 public:
  explicit LYRExecArticle(const LYRUnicodeString& line);
  void MarkUndone() override { _undone = true; }
  void MarkRedone() override { _undone = false; }
  const LYRUnicodeString& GetLine() const { return _line; }
  bool IsUndone() const { return _undone; }

 private:
  LYRUnicodeString _line;
  bool _undone = false;
};

class LYRLoggingNotification : public LYRNotification {
  LYR_CLASS(LYRLoggingNotification)
};

class LYRExecLog : public LYRIExecLog {  // a log in memory
  LYR_CLASS(LYRExecLog)
 public:
  HRESULT GetCurrentArticle(LYRIExecArticle** out) override;
  void Log(const LYRUnicodeString& line);       // adds an article, then announces LYRLoggingNotification on the log
  LYRListValLYRUnicodeString GetLines() const;  // without what was undone

 private:
  LYRList<LYRHandle<LYRExecArticle>> _articles;
};
