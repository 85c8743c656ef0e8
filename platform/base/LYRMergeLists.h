#pragma once

#include <algorithm>
#include <functional>
#include <vector>

// Merges two edited copies of the list `former`. What `mine` has changed wins. If it has changed anything, its order wins,
// too. All else is as in `theirs`. Elements with the same `name` are versions of one element.
template <class T, class Name = std::identity>
std::vector<T> LYRMergeLists(std::vector<T> mine, const std::vector<T>& former, const std::vector<T>& theirs, Name name = {}) {
  if (mine == former) return theirs;
  const auto find = [&name](auto& list, const T& element) { return std::ranges::find(list, std::invoke(name, element), name); };
  std::vector<T> merged;
  for (const T& element : mine) {
    const auto before = find(former, element), now = find(theirs, element);
    if (before == former.end() || !(*before == element)) {
      merged.push_back(element);
    } else if (now != theirs.end()) {
      merged.push_back(*now);
    }
  }
  for (auto added = theirs.rbegin(); added != theirs.rend(); ++added) {  // each in front of the element that follows it in theirs
    if (find(former, *added) != former.end() || find(merged, *added) != merged.end()) continue;
    auto place = merged.end();
    for (auto next = added.base(); next != theirs.end() && place == merged.end(); ++next) place = find(merged, *next);
    merged.insert(place, *added);
  }
  return merged;
}
