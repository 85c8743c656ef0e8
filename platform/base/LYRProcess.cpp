/*
 * Ends the process in two ways that share one ProcessState. LYRExit stores the code, runs the
 * hooks, flushes the streams and leaves through _exit. A fatal signal enters OnFatalSignal, which
 * writes the text of the current LYRAbendInfo and the call stack to standard error and to
 * abend.txt. The static crashHandler installs that handler and keeps the former actions.
 */
#include "LYRProcess.h"

#include <execinfo.h>
#include <fcntl.h>
#include <link.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstring>
#include <vector>

#include "LYRAddonGuard.h"
#include "LYRTempPath.h"

namespace {

struct ProcessState {
  std::vector<void (*)()> hooks;
  int exitCode = 0;
  LYRAbendInfo* abendInfo = nullptr;
};
// Never freed, so hooks and the signal handler can still use it while static objects are
// destroyed.
ProcessState& State() {
  static auto* const state = new ProcessState;
  return *state;
}

}  // namespace

void LYRCallOnExit(void (*hook)()) { State().hooks.push_back(hook); }

void LYRRunExitHooks() {
  std::vector<void (*)()>& hooks = State().hooks;
  while (!hooks.empty()) {
    void (*latest)() = hooks.back();
    // Taken off before the call, so a hook may add hooks or call LYRExit without running twice.
    hooks.pop_back();
    latest();
  }
}

void LYRExit(int code) {
  State().exitCode = code;
  LYRRunExitHooks();
  fflush(nullptr);
  // The parent sees only the low 8 bits: 256 arrives as 0, while exitCode keeps 256.
  _exit(code);
}

int LYRGetExitCode(int& code) {
  code = State().exitCode;
  return 0;
}

// The report of a crash. The functions that a fatal signal calls must not allocate or lock.
namespace {

constexpr int kFatalSignals[] = {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT};
struct sigaction formerActions[std::size(kFatalSignals)];

void WriteReport(int file, const char* title, const char* information) {
  for (const char* text : {title, information ? information : "", "\n"}) {
    if (write(file, text, strlen(text)) < 0) return;
  }
  void* addresses[256];
  backtrace_symbols_fd(addresses, backtrace(addresses, 256), file);
}

int OpenReportFile() {
  char path[PATH_MAX];
  if (!LYRMakeTempFolder(path)) return -1;
  strncat(path, "/abend.txt", sizeof path - strlen(path) - 1);
  return open(path, O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW | O_CLOEXEC, 0600);
}

void OnFatalSignal(int signal, siginfo_t* cause, void*) {
  // Comes first, so that the signal repeated at the end reaches the former action and not this
  // handler.
  for (size_t i = 0; i < std::size(kFatalSignals); ++i) sigaction(kFatalSignals[i], &formerActions[i], nullptr);
  // A code of 0 or less means sent, as by kill. abort() sends too, but with our own pid, so it
  // counts as a crash.
  const bool isSentByOthers = cause->si_code <= 0 && cause->si_pid != getpid();
  if (!isSentByOthers) LYRAddonGuard::NoteCrash();

  const char* information = State().abendInfo ? State().abendInfo->Dump() : nullptr;
  WriteReport(STDERR_FILENO, "Abnormal end of the process\n", information);
  const int file = OpenReportFile();
  if (file >= 0) {
    WriteReport(file, "Abnormal end of the process\n", information);
    close(file);
  }
  if (cause->si_code <= 0) raise(signal);  // it was sent; a fault of the code happens again by itself when this handler returns
}

struct CrashHandler {
  CrashHandler() {
    // Creates the state now, since its first use allocates and the handler must not.
    State();
    void* address;
    backtrace(&address, 1);  // the first call loads a library

    stack_t stack;
    if (sigaltstack(nullptr, &stack) == 0 && (stack.ss_flags & SS_DISABLE)) {  // a stack overflow is reported too
      static char spare[64 * 1024];
      stack = {spare, 0, sizeof spare};
      sigaltstack(&stack, nullptr);
    }
    struct sigaction action {};
    action.sa_sigaction = &OnFatalSignal;
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    for (size_t i = 0; i < std::size(kFatalSignals); ++i) sigaction(kFatalSignals[i], &action, &formerActions[i]);
    std::atexit(&LYRAddonGuard::NoteCrash);  // an add-on that calls exit() while it is loaded does the same harm
  }
} crashHandler;

}  // namespace

LYRAbendInfo::~LYRAbendInfo() = default;
void LYRAbendInfo::SetAbendInfo(LYRAbendInfo* info) { State().abendInfo = info; }
LYRAbendInfo* LYRAbendInfo::GetAbendInfo() { return State().abendInfo; }

void LYRGetLoadedLibraries(LYRListValLYRString& names) {
  names.RemoveAll();
  dl_iterate_phdr(
      [](dl_phdr_info* info, size_t, void* list) {
        const char* slash = strrchr(info->dlpi_name, '/');
        const LYRString file(slash ? slash + 1 : info->dlpi_name);
        const int ending = file.SearchSubString(".so");
        // In "libm.so.6" the ending is at 4, so one character from 3 is kept: "m".
        if (file.SearchSubString("lib") == 0 && ending > 0) {
          static_cast<LYRListValLYRString*>(list)->Append(file.SubString(3, ending - 3));
        }
        // Another value would stop the iteration.
        return 0;
      },
      &names);
}
