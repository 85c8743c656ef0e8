/*
 * Holds the selection as an ordered list and gathers what changes in _pending until DispatchChange
 * sends it as one notification. Additions pass through Append, removals through RemoveIf or
 * RemoveAll; these update the list, _pending and the highlighted set together, so a new operation
 * should go through them too. Single elements are looked up by Locate, whereas AddSO uses a hash
 * table for long sets. After the subscribers have been called, the context bar is refreshed.
 */
#include "LYRCSO.h"

#include <unordered_set>

#include "LYRAfrBarInterfaces.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplicationFrame.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRHashTable.h"
#include "LYRPathElement.h"
#include "LYRRecord.h"

LYR_DEFINE_CLASS(LYRCSO, LYRCallbackManager)
LYR_DEFINE_CLASS(LYRCSOChangeNotification, LYRNotification)

namespace {

constexpr int kLongSet = 11;  // sets of this size and more are merged through a hash table

const LYRPathElement* AsPath(const LYRBaseUnknown* element) {
  return LYRSysDynamicCast<LYRPathElement>(const_cast<LYRBaseUnknown*>(element));
}

// When just one path has a subelement, its leaf is cut from a clone, which leaves the original
// path untouched, and the rest is compared. Two faces of one part therefore still differ, but a
// face equals its part.
bool SamePathIgnoringSubElement(const LYRPathElement& a, const LYRPathElement& b) {
  if (a.HasSubElement() == b.HasSubElement()) return a == b;
  const LYRHandle<LYRPathElement> part = (a.HasSubElement() ? a : b).Clone();
  part->RemoveElement(part->GetLeaf());
  return *part.Get() == (a.HasSubElement() ? b : a);
}

LYRListPtrLYRBaseUnknown PointersOf(const std::vector<LYRBaseUnknown_var>& elements) {
  LYRListPtrLYRBaseUnknown pointers;
  for (const LYRBaseUnknown_var& element : elements) pointers.Append(element.Get());
  return pointers;
}

bool MayRefreshContextBar() {
  if (isFromContext_CSO && !LYRGetEnv("LYRAfrNewInfraCtxMenu")) return false;
  const LYRRecord* record = LYRRecord::GetMain();
  // During replay or capture the bar stays as it is, unless one of the two settings below allows
  // the refresh.
  return !(record->IsReplay() || record->IsCapture()) ||
         LYRAfrSwitchLevel("LYRAfrQ3Signature", "LYRAfrKorvaneAuthorizedPWVSForCtxBar") == 1 ||
         GetAfrVersionningRecordLevel("BuildingBarNotDisplayInRecordMode") != 0;
}

void RefreshContextBar() {
  if (MayRefreshContextBar()) {
    if (const auto bar = LYRHandle<LYRIAfrCtxBarManager>::Adopt(GetAfrCtxBarManager())) {
      bar->UpdateContextComponent("CSO_CtxId", !isFromLYRSelect, 0);
    }
  }
  // Reset even when the bar was not refreshed, for the flags describe one change only.
  isFromContext_CSO = isFromLYRSelect = 0;
}

}  // namespace

unsigned LYRCSOGetKey(const LYRBaseUnknown* element) {
  const LYRPathElement* path = AsPath(element);
  // Hashes the address of the leaf, or of the element itself if it is no path. The shift drops the
  // low three bits, which are alike in addresses aligned to 8: 0x1000 gives 0x200. Different paths
  // to one leaf share a key, and the compare function tells them apart.
  return unsigned(reinterpret_cast<uintptr_t>(path ? path->GetLeaf() : element) >> 3);
}

bool LYRCSOCompare(const LYRBaseUnknown* a, const LYRBaseUnknown* b) {
  if (a == b) return true;
  const LYRPathElement *pathA = AsPath(a), *pathB = AsPath(b);
  return pathA && pathB && *pathA == *pathB;
}

bool LYRCSOCompareWithoutSubElement(const LYRBaseUnknown* a, const LYRBaseUnknown* b) {
  if (a == b) return true;
  const LYRPathElement *pathA = AsPath(a), *pathB = AsPath(b);
  return pathA && pathB && SamePathIgnoringSubElement(*pathA, *pathB);
}

LYRCSO::LYRCSO(LYRHSO* highlightOrNull) : _highlight(highlightOrNull) {}

LYRCSO::~LYRCSO() {
  Empty(1);
  RemoveFromUndoRedoManagement();
}

LYRBaseUnknown* LYRCSO::GetElement(int position) const {
  return position >= 1 && position <= GetSize() ? _elements[position - 1].Get() : nullptr;
}

LYRBaseUnknown* LYRCSO::NextElement() { return _cursor < GetSize() ? _elements[_cursor++].Get() : nullptr; }

unsigned char LYRCSO::Contains(const LYRBaseUnknown* element) const {
  for (const LYRBaseUnknown_var& member : _elements) {
    if (member.Get() == element) return 1;
  }
  return 0;
}

int LYRCSO::Locate(const LYRBaseUnknown* element) const {
  if (!element) return 0;
  for (int i = 0; i < GetSize(); ++i) {
    if (_elements[i].Get() == element) return i + 1;
  }
  // The very object is sought first, so it wins over an equal path that stands earlier in the
  // list. Only then are paths compared with paths, and other objects by IsEqual; a path never
  // matches an object that is not one.
  const LYRPathElement* path = AsPath(element);
  for (int i = 0; i < GetSize(); ++i) {
    const LYRPathElement* other = AsPath(_elements[i].Get());
    if (path ? other && SamePathIgnoringSubElement(*path, *other) : !other && element->IsEqual(_elements[i].Get())) return i + 1;
  }
  return 0;
}

int LYRCSO::SetCheckDuplicates(int check) { return std::exchange(_checkDuplicates, check); }

void LYRCSO::AddElement(LYRBaseUnknown* element, int dispatch) {
  if (!element) return;
  if (!Locate(element)) Append(element);
  // With dispatch 0 the change waits in _pending, but the highlighted set gets its closing call
  // now.
  if (dispatch) {
    DispatchChange();
  } else if (_highlight) {
    _highlight->EndAddElements();
  }
}

void LYRCSO::RemoveElement(LYRBaseUnknown* element, int dispatch) {
  if (!element) return;
  // Locate may find an equal path that is another object than `element`. The member found is what
  // the list and the highlighted set hold, so that one is removed.
  if (const LYRBaseUnknown* member = GetElement(Locate(element))) {
    RemoveIf([member](const LYRBaseUnknown* other) { return other == member; });
  }
  if (dispatch) {
    DispatchChange();
  } else if (_highlight) {
    _highlight->EndRemoveElements();
  }
}

void LYRCSO::Empty(int dispatch) {
  if (_elements.empty()) return;
  RemoveAll();
  if (dispatch) {
    DispatchChange();
  } else if (_highlight) {
    _highlight->EndRemoveElements();
  }
}

void LYRCSO::AddSO(LYRSO* set, AddSOType mode) {
  if (!set) return;
  LYRApplicationFrame::SetBusyCursor();
  LYRSO highlighted;  // a copy, for _highlight changes while it is read
  if (set == _highlight.Get()) {
    highlighted.Gather(*set);
    set = &highlighted;
  }
  if (mode == Replace) {
    ReplaceBy(*set);
  } else {
    Merge(*set, mode == Toggle);
  }
  DispatchChange();
}

void LYRCSO::Merge(LYRSO& set, bool toggle) {
  // A set of 10 is looked up one by one; from 11 on the table saves a walk through the whole
  // selection for each element.
  if (set.GetSize() < kLongSet) {
    for (int i = 0; i < set.GetSize(); ++i) {
      LYRBaseUnknown* member = GetElement(Locate(set[i]));
      if (!member) {
        Append(set[i]);
      } else if (toggle) {
        RemoveIf([member](const LYRBaseUnknown* other) { return other == member; });
      }
    }
    return;
  }
  LYRHashTable<LYRBaseUnknown> present(&LYRCSOGetKey, toggle ? &LYRCSOCompareWithoutSubElement : &LYRCSOCompare);
  for (const LYRBaseUnknown_var& member : _elements) present.Insert(member.Get());
  // Members to remove are only noted here, so the table stays valid during the loop and one pass
  // of RemoveIf is enough. Toggling 11 elements, one selected already and ten new, on a selection
  // of two leaves one old member followed by the ten.
  std::unordered_set<const LYRBaseUnknown*> leaving;
  std::vector<LYRBaseUnknown*> joining;
  for (int i = 0; i < set.GetSize(); ++i) {
    if (const LYRBaseUnknown* member = present.Locate(set[i])) {
      leaving.insert(member);
    } else {
      joining.push_back(set[i]);
    }
  }
  if (toggle && !leaving.empty()) RemoveIf([&leaving](const LYRBaseUnknown* member) { return leaving.count(member) != 0; });
  for (LYRBaseUnknown* element : joining) Append(element);
}

void LYRCSO::ReplaceBy(LYRSO& set) {
  // An element that was selected and is in the new set too is listed both as removed and as added.
  if (!_elements.empty()) RemoveAll();
  const bool hashed = set.GetSize() >= kLongSet;
  LYRHashTable<LYRBaseUnknown> present(&LYRCSOGetKey, &LYRCSOCompare);
  // _checkDuplicates counts only when there is a highlighted set. In that case only equal paths
  // are duplicates, so a face and its part can both be selected; without one, Locate treats them
  // as the same.
  const auto isIn = [&](LYRBaseUnknown* element) {
    if (!_highlight) return Locate(element) != 0;
    if (!_checkDuplicates) return false;
    if (hashed) return present.Locate(element) != nullptr;
    for (const LYRBaseUnknown_var& member : _elements) {
      if (LYRCSOCompare(member.Get(), element)) return true;
    }
    return false;
  };
  for (int i = 0; i < set.GetSize(); ++i) {
    if (isIn(set[i])) continue;
    Append(set[i]);
    if (hashed && set[i]) present.Insert(set[i]);
  }
}

void LYRCSO::Append(LYRBaseUnknown* element) {
  if (!element) return;
  _elements.push_back(element);
  _pending.added.push_back(element);
  if (_highlight) _highlight->AddElements(element);
}

// Removes from the end, where the highlighted set begins its search.
template <class Leaves>
void LYRCSO::RemoveIf(Leaves leaves) {
  for (size_t i = _elements.size(); i-- > 0;) {
    if (!leaves(_elements[i].Get())) continue;
    // Must come before the move, which leaves the slot null; the null slots are erased after the
    // loop. Removing A and C from A, B, C lists C, then A as removed and keeps B.
    if (_highlight) _highlight->RemoveElements(_elements[i].Get());
    _pending.removed.push_back(std::move(_elements[i]));
  }
  std::erase_if(_elements, [](const LYRBaseUnknown_var& member) { return !member; });
}

void LYRCSO::RemoveAll() {
  LYRApplicationFrame::SetBusyCursor();
  // Equal sizes are taken to mean that only the selection is highlighted, so all can be emptied at
  // once. Otherwise the members are taken out singly, and whatever else is highlighted stays.
  if (!_highlight || _highlight->GetSize() != GetSize()) {
    RemoveIf([](const LYRBaseUnknown*) { return true; });
    return;
  }
  std::move(_elements.begin(), _elements.end(), std::back_inserter(_pending.removed));
  _elements.clear();
  _highlight->Empty();
}

void LYRCSO::DispatchChange() {
  // Emptied before the callbacks, so a subscriber that changes the selection starts a new set of
  // changes. The local copy keeps the references, for the notification carries bare pointers and
  // removed elements may have no other owner.
  const Changes changes = std::exchange(_pending, {});
  if (_highlight && !changes.added.empty()) _highlight->EndAddElements();
  if (_highlight && !changes.removed.empty()) _highlight->EndRemoveElements();
  static LYRTrace trace("LYRCSO", "LYRCSO");
  trace.Print("LYRCSO: %zu added, %zu removed, %d selected\n", changes.added.size(), changes.removed.size(), GetSize());
  // With no current editor the changes are not kept for later, as _pending is empty by now.
  if ((changes.added.empty() && changes.removed.empty()) || !LYRFrmEditor::GetCurrentEditor()) return;

  const auto notification = LYRNew<LYRCSOChangeNotification>();
  notification->_AddedElements = PointersOf(changes.added);
  notification->_RemovedElements = PointersOf(changes.removed);
  DispatchCallbacks(notification.Get(), this);
  RefreshContextBar();
}

void LYRCSO::AddToUndoRedoManagement() {
  if (_inUndoManagement) return;
  _inUndoManagement = true;
  if (LYRAfrIsSessionUndoActive()) LYRAfrAddToUndoRedoManagement(this, "LYRCSO", 0, 0);
}

void LYRCSO::RemoveFromUndoRedoManagement() {
  if (!std::exchange(_inUndoManagement, false)) return;
  if (LYRAfrIsSessionUndoActive()) LYRAfrRemoveFromUndoRedoManagement(this);
}
