#pragma once

#include <cstdio>
#include <exception>
#include <utility>

#include "LYRChecks.h"

// For several things of which each must be done, whatever becomes of the others. The first error comes out at the end, further
// ones are written to standard error.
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
  void Throw() {  // when there is one
    if (_error) std::rethrow_exception(std::exchange(_error, nullptr));
  }

 private:
  std::exception_ptr _error;
};
