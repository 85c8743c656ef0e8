#include "LYRDlgEndSignals.h"

#include <fcntl.h>
#include <time.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <csignal>
#include <cstdint>

namespace {

constexpr int kEndSignals[] = {SIGTERM, SIGINT, SIGHUP};
constexpr int64_t kOneRequest = 500;  // milliseconds: a terminal that closes sends its signal twice
constexpr unsigned kPatience = 5;     // seconds in which the program can keep its work

int question[2] = {-1, -1};
std::atomic<int64_t> askedAt = 0;  // 0: no question is open

int64_t Now() {
  timespec now;
  clock_gettime(CLOCK_MONOTONIC, &now);
  return int64_t(now.tv_sec) * 1000 + now.tv_nsec / 1000000 + 1;
}

void OnEndSignal(int signal) {
  const int errorBefore = errno;
  int64_t open = 0;
  if (askedAt.compare_exchange_strong(open, Now())) {
    if (write(question[1], "", 1) != 1) askedAt = 0;
  } else if (Now() - open > kOneRequest) {
    const char last = char(signal);
    if (write(question[1], &last, 1) != 1) LYRDlgEndBy(signal);
    if (const unsigned left = alarm(kPatience)) alarm(left);  // a further signal does not prolong it
  }
  errno = errorBefore;
}

}  // namespace

int LYRDlgCatchEndSignals() {
  if (question[0] < 0 && pipe2(question, O_CLOEXEC | O_NONBLOCK) != 0) return -1;
  for (const int signal : kEndSignals) {
    struct sigaction action {
    }, former{};
    action.sa_handler = &OnEndSignal;
    action.sa_flags = SA_RESTART;
    if (sigaction(signal, nullptr, &former) == 0 && former.sa_handler != SIG_IGN) sigaction(signal, &action, nullptr);
  }
  return question[0];
}

void LYRDlgEndSignalAnswered() { askedAt = 0; }

void LYRDlgEndBy(int signal) {
  std::signal(signal, SIG_DFL);
  raise(signal);
}
