/*
 * Reports failed checks, turns exceptions into text, prints traces and names the functions on the
 * call stack. A failed check goes to the innermost living LYRCheckReports, or to stderr when there
 * is none, and the program goes on; a failed assertion aborts it. Traces of the same name share
 * one channel, whose state comes from the environment.
 */
#include "LYRChecks.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdarg>
#include <cstdlib>
#include <cstring>
#include <exception>
#include <unordered_map>

#include "LYRCatalogs.h"
#include "LYREnvironment.h"
#include "LYRReset.h"

LYR_DEFINE_CLASS(LYRError, LYRBaseUnknown)

namespace {

LYRCheckReports* collector = nullptr;

void Report(const char* text, const char* file, int line) {
  const char* slash = strrchr(file, '/');
  fprintf(stderr, "%s:%d: %s\n", slash ? slash + 1 : file, line, text);
}

}  // namespace

void LYRCheckFailed(const char* text, const char* file, int line) {
  if (collector) {
    collector->texts.Append(text);
  } else {
    Report(text, file, line);
  }
}

void LYRAssertionFailed(const char* text, const char* file, int line) {
  Report(text, file, line);
  abort();
}

// Collectors nest: the destructor puts the outer one back, so they must die in reverse order of
// creation.
LYRCheckReports::LYRCheckReports() : _outer(collector) { collector = this; }
LYRCheckReports::~LYRCheckReports() { collector = _outer; }

LYRError::LYRError(const LYRString& name, unsigned id, const LYRUnicodeString& message)
    : _name(name), _id(id), _message(message) {}

LYRString LYRTakeError() {
  try {
    // Throws the current exception again to learn its type. Call this only while one is being
    // handled; otherwise the program terminates.
    throw;
  } catch (LYRError* error) {
    const LYRString text = error->GetName() + ": " + LYRString(error->GetMessageText());
    // The error came as a pointer, and the handler gives its reference back once the text is
    // copied.
    error->Release();
    return text;
  } catch (const std::exception& error) {
    return error.what();
  } catch (...) {
    return "unknown error";
  }
}

LYRUnicodeString LYRError::GetCatalogText(const char* part) const {
  // For id 12 and part "X" the key is "12.X"; a missing catalog or key gives an empty text.
  return LYRMsgCatalog::BuildMessage(_name, LYRString(std::to_string(_id).c_str()) + "." + part);
}

// Never destroyed: traces are static objects, and still print at the end.
struct LYRTraceChannels {
  std::unordered_map<LYRString, LYRTrace::Channel> byName;

  static LYRTraceChannels& Get() {
    static auto* const channels = new LYRTraceChannels;
    return *channels;
  }
  static void Forget() {
    // The entries must stay, since static traces hold pointers to them.
    for (auto& [name, channel] : Get().byName) channel.active = -1;
  }
};
static LYRResetHook forgetTraces(&LYRTraceChannels::Forget);

LYRTrace::LYRTrace(const char* name, const char* description) : _channel(&LYRTraceChannels::Get().byName[name]) {
  _channel->name = name;
  if (*description) _channel->description = description;
}

int LYRTrace::ReadActive() const {
  _channel->active = 0;
  if (LYRDevelopmentStage()) {
    const LYRListValLYRUnicodeString wanted = LYRGetMembers(LYRGetEnv("LYRTraces"), ";");
    _channel->active = wanted.Locate("*") || wanted.Locate(_channel->name);
  }
  return _channel->active;
}

void LYRTrace::Print(const char* format, ...) {
  if (!IsActive()) return;
  va_list arguments;
  va_start(arguments, format);
  vfprintf(stderr, format, arguments);
  va_end(arguments);
}

void LYRTrace::PutLine(const char* text) {
  if (IsActive()) fprintf(stderr, "%s\n", text);
}

LYRListValLYRString LYRGetCallStack(int first, int count) {
  void* addresses[256];
  const int depth = backtrace(addresses, 256);
  LYRListValLYRString names;
  // Index 0 is this function, so first = 1 also skips its caller, here LYRPrintStackTrace.
  for (int i = first + 1; i < depth && names.Size() < count; ++i) {
    Dl_info info{};
    dladdr(addresses[i], &info);
    const char* place = info.dli_sname ? info.dli_sname : info.dli_fname ? info.dli_fname : "?";
    // Answers null for a name that is not mangled, such as a file path; that one is kept as it is.
    char* readable = abi::__cxa_demangle(place, nullptr, nullptr, nullptr);
    names.Append(readable ? readable : place);
    free(readable);
  }
  return names;
}

void LYRPrintStackTrace(FILE* out) {
  for (const LYRString& name : LYRGetCallStack(1, 256)) fprintf(out, "%s\n", name.CastToCharPtr());
}
