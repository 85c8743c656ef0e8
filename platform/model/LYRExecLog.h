#pragma once
#include "LYRBase.h"

class LYRIExecArticle : public LYRBaseUnknown {
 public:
  virtual void MarkUndone() = 0;
  virtual void MarkRedone() = 0;
};
LYR_INTERFACE(LYRIExecArticle)

class LYRIExecLog : public LYRBaseUnknown {
 public:
  virtual HRESULT GetCurrentArticle(LYRIExecArticle** out) = 0;  // of the action logged last, one reference; null: it has none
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

class LYRExecLog : public LYRIExecLog {  // the list of what was logged
  LYR_CLASS(LYRExecLog)
 public:
  HRESULT GetCurrentArticle(LYRIExecArticle** out) override;
  void Log(const LYRUnicodeString& line);       // a new article, then the notification on itself
  LYRListValLYRUnicodeString GetLines() const;  // what is still in effect, in order

 private:
  LYRList<LYRHandle<LYRExecArticle>> _articles;
};
