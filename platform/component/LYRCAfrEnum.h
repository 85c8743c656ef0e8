#pragma once
#include "LYRBoxedValue.h"

// Types of LYRSYP properties, beside numbers and texts.
struct LYRCAfrEnum {
  enum ContainerState : uint64_t { None = 0, Active = 1, Pinned = 2 };  // of action bar sections. Active: open. Pinned: no effect
};
constexpr LYRCAfrEnum::ContainerState operator|(LYRCAfrEnum::ContainerState a, LYRCAfrEnum::ContainerState b) {
  return LYRCAfrEnum::ContainerState(uint64_t(a) | uint64_t(b));
}
constexpr LYRCAfrEnum::ContainerState operator&(LYRCAfrEnum::ContainerState a, LYRCAfrEnum::ContainerState b) {
  return LYRCAfrEnum::ContainerState(uint64_t(a) & uint64_t(b));
}
constexpr LYRCAfrEnum::ContainerState operator~(LYRCAfrEnum::ContainerState a) {
  return LYRCAfrEnum::ContainerState(~uint64_t(a));
}
LYR_BOXED(LYRCAfrEnum::ContainerState)

struct LYRAfrPoint {  // a place on the screen
  float x = 0, y = 0;
  bool operator==(const LYRAfrPoint& other) const = default;
};
LYR_BOXED(LYRAfrPoint)
