#pragma once

#include <algorithm>

#include "LYRHandle.h"
#include "LYRList.h"

// Answers the position of an object in a long list, 0 when absent. The search begins at `last`, the position found before, and
// goes on to both sides. So it is fast when you look for one object after the other in the order of the list.
template <class T>
int LYRPlaceNear(const LYRList<LYRHandle<T>>& list, const T* object, int& last) {
  const int size = list.Size(), start = std::clamp(last, 1, std::max(size, 1));
  for (int distance = 0; distance < size; ++distance) {
    for (const int place : {start - distance, start + distance})
      if (place >= 1 && place <= size && list.begin()[place - 1].Get() == object) return last = place;
  }
  return 0;
}
