/*
 * Keeps steps at fixed slots while they are taken from any place. Take trims empty slots at the
 * top and moves _first past those at the bottom. CountPurgeable resumes at _counted, so steps
 * already counted are not asked again until PurgeableChanged resets both numbers.
 */
#include "LYRUndoStack.h"

#include <algorithm>

#include "LYRUndoRequest.h"

int LYRUndoStack::Push(LYRUndoRequest* step) {
  _slots.push_back(step);
  ++_count;
  return GetSlotCount() - 1;
}

LYRUndoRequest* LYRUndoStack::Take(int slot) {
  LYRUndoRequest* step = Get(slot);
  if (!step) return nullptr;
  _slots[size_t(slot)] = nullptr;
  --_count;
  // Only steps below _counted are part of _purgeable.
  if (slot < _counted) --_purgeable;
  while (!_slots.empty() && !_slots.back()) _slots.pop_back();
  while (_first < GetSlotCount() && !_slots[size_t(_first)]) ++_first;
  _first = std::min(_first, GetSlotCount());
  _counted = std::min(_counted, GetSlotCount());
  return step;
}

int LYRUndoStack::Find(const LYRUndoRequest* step) const {
  int slot = GetSlotCount() - 1;
  while (slot >= 0 && _slots[size_t(slot)] != step) --slot;
  return slot;
}

int LYRUndoStack::CountPurgeable() {
  for (_counted = std::max(_counted, _first); _counted < GetSlotCount(); ++_counted) {
    const LYRUndoRequest* step = Get(_counted);
    if (!step) continue;
    if (!step->IsPurgeable()) break;
    ++_purgeable;
  }
  return _purgeable;
}
