// Broken preconditions, errors that are thrown, traces, the call stack.
#pragma once

#include <cstdio>

#include "LYRBaseUnknown.h"
#include "LYRUnicodeString.h"

// Reports go to standard error, with the file's bare name.
void LYRCheckFailed(const char* text, const char* file, int line);                   // reports and returns; never throws
[[noreturn]] void LYRAssertionFailed(const char* text, const char* file, int line);  // reports, then ends the process by abort()

constexpr const char* LYRCheckText(const char* expression, const char* text = nullptr) { return text ? text : expression; }

// if (!LYR_CHECK(frame)) return E_FAIL;      reports "ExpressionCheck:frame"; a second argument is reported in its place
#define LYR_CHECK(condition, ...) \
  ((condition)                    \
       ? true                     \
       : (LYRCheckFailed(LYRCheckText("ExpressionCheck:" #condition __VA_OPT__(, ) __VA_ARGS__), __FILE__, __LINE__), false))
#define LYR_ASSERT(condition) \
  ((condition) ? static_cast<void>(0) : LYRAssertionFailed("AssertionFailed:" #condition, __FILE__, __LINE__))

// For tests: collects the texts of LYRCheckFailed while it lives. They do not go to standard error then.
struct LYRCheckReports {
  LYRCheckReports();
  ~LYRCheckReports();
  LYRCheckReports(const LYRCheckReports&) = delete;
  LYRCheckReports& operator=(const LYRCheckReports&) = delete;
  LYRListValLYRString texts;

 private:
  LYRCheckReports* _outer;
};

// Thrown as a pointer; who catches it releases it.
class LYRError : public LYRBaseUnknown {
  LYR_CLASS(LYRError)
 public:
  LYRError(const LYRString& name, unsigned id, const LYRUnicodeString& message);
  LYRString GetName() const { return _name; }
  unsigned GetId() const { return _id; }
  LYRUnicodeString GetMessageText() const { return _message; }  // may be empty
  // From the message catalog named like the error: the keys "<id>.Request", "<id>.Diagnostic" and "<id>.Advice".
  LYRUnicodeString GetRequest() const { return GetCatalogText("Request"); }
  LYRUnicodeString GetDiagnostic() const { return GetCatalogText("Diagnostic"); }
  LYRUnicodeString GetAdvice() const { return GetCatalogText("Advice"); }

 private:
  LYRUnicodeString GetCatalogText(const char* part) const;

  LYRString _name;
  unsigned _id;
  LYRUnicodeString _message;
};

LYRString LYRTakeError();  // call it in a catch (...): releases the error, and answers its text

// Several objects of one name are one channel. It is active in the development stage when the variable LYRTraces names it
// ("FRAME;LYRCSO", or "*"), and writes to standard error.
class LYRTrace {
 public:
  explicit LYRTrace(const char* name, const char* description = "");
  int IsActive() const { return _channel->active < 0 ? ReadActive() : _channel->active; }
  void Print(const char* format, ...) __attribute__((format(printf, 2, 3)));
  void PutLine(const char* text);

 private:
  struct Channel {
    LYRString name;
    const char* description;
    int active = -1;  // not read yet
  };
  friend struct LYRTraceChannels;
  int ReadActive() const;
  Channel* _channel;
};

LYRListValLYRString LYRGetCallStack(int first, int count);  // readable names; 0 is the caller
void LYRPrintStackTrace(FILE* out);
