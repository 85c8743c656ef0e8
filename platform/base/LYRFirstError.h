#pragma once

#include <cstdio>
#include <exception>
#include <utility>

#include "LYRChecks.h"

// For several steps that must all run, even when one of them throws. Throw then throws the first error again; further ones were
// written to standard error.
class LYRFirstError {
 public:
  template <class F>
  void Try(F&& body) {
    try {
      body();
    } catch (...) {
      if (_error)
        std::fprintf(stderr, "Further error: %s\n", LYRTakeError().CastToCharPtr());
      else
        _error = std::current_exception();
    }
  }
  void Throw() {  // does nothing when there was no error
    if (_error) std::rethrow_exception(std::exchange(_error, nullptr));
  }

 private:
  std::exception_ptr _error;
};
