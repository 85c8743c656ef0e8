#pragma once

#include <sys/resource.h>

#include <csignal>

// No file can grow beyond the limit while this lives, as on a full disk.
class FullDisk {
 public:
  explicit FullDisk(rlim_t limit) : _handler(signal(SIGXFSZ, SIG_IGN)) {
    getrlimit(RLIMIT_FSIZE, &_before);
    const rlimit small{limit, _before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
  }
  ~FullDisk() {
    setrlimit(RLIMIT_FSIZE, &_before);
    signal(SIGXFSZ, _handler);
  }

 private:
  rlimit _before;
  void (*_handler)(int);
};
