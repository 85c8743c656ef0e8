#pragma once

#include <utility>

// Sets a value for the length of a scope and puts the former one back on every way out, an error included.
//   LYRScopedValue<bool> calling(inCall, true);
template <class T>
class LYRScopedValue {
 public:
  LYRScopedValue(T& place, T value) : _place(place), _former(std::exchange(place, std::move(value))) {}
  ~LYRScopedValue() { _place = std::move(_former); }
  LYRScopedValue(const LYRScopedValue&) = delete;
  LYRScopedValue& operator=(const LYRScopedValue&) = delete;

 private:
  T& _place;
  T _former;
};
