#pragma once

#include <cstddef>
#include <vector>

class LYRUndoRequest;

// The steps that can be undone, or redone, in slots from 0, the oldest first. Steps know their slot, so they never move: one that
// is taken out leaves an empty slot. The top slot is never empty. Push takes over a reference to the step, which Take and
// TakeLast hand to the caller. The destructor releases none.
class LYRUndoStack {
 public:
  int Push(LYRUndoRequest* step);  // its slot. Call InStack(slot) of the step next, or InRedoStack(slot) for a step to redo
  LYRUndoRequest* Take(int slot);  // null: nothing there
  LYRUndoRequest* TakeLast() { return Take(GetSlotCount() - 1); }

  LYRUndoRequest* Get(int slot) const { return slot >= 0 && slot < GetSlotCount() ? _slots[size_t(slot)] : nullptr; }
  LYRUndoRequest* GetLast() const { return Get(GetSlotCount() - 1); }
  int Find(const LYRUndoRequest* step) const;  // its slot, or -1. The step need not exist any more
  int GetSlotCount() const { return int(_slots.size()); }
  int GetCount() const { return _count; }

  int GetFirstSlot() const { return _first; }  // of the oldest step; the number of slots when there is none
  int CountPurgeable();                        // how many of the oldest steps may be dropped, one after the other
  void PurgeableChanged() { _counted = _purgeable = 0; }

 private:
  std::vector<LYRUndoRequest*> _slots;
  int _count = 0, _first = 0;
  int _counted = 0, _purgeable = 0;  // all steps in the slots below _counted may be dropped; there are _purgeable of them
};
