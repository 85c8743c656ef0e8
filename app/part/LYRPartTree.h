#pragma once
#include <unordered_map>

#include "LYRDlgLists.h"
#include "LYRPart.h"

class LYRFrmWindow;
class LYRPathElement;

// The boxes of a part at the left of its window, one a row, in their colours and indented by their depth. It follows the
// selection, and the user can select in it.
class LYRPartTree : public LYRDlgMultiList {
  LYR_CLASS(LYRPartTree)
 public:
  LYR_EVENT(Clicked)  // the user has clicked a row, and the selection is up to date. Announced on the editor
  LYRPartTree(LYRFrmWindow* window, LYRPart* part);
  void SetVisibility(int visibility) override;
  // Scrolls to the path's last box, without selecting it; null: does nothing. A new box gets its row only when the program is
  // idle. Before that, ScrollTo does not find it.
  void ScrollTo(LYRPathElement* pathOrNull);

 private:
  void OnPartChanged(LYRCallbackEvent event, void* part, LYRNotification* change, void* clientData, LYRCallback id);
  void OnSelectionChanged(LYRCallbackEvent event, void* set, LYRNotification* change, void* clientData, LYRCallback id);
  void OnBackground(LYRCallbackEvent event, void* treeBackgroundManager, LYRNotification* n, void* clientData, LYRCallback id);
  void OnPicked(LYRCommand* from, LYRNotification* n, void* clientData);
  void OnClicked(LYRCommand* from, LYRNotification* n, void* clientData);
  void OnActivated(LYRCommand* from, LYRNotification* n, void* clientData);
  void UpdateWhenIdle();
  void Update();
  void Fill(const LYRPartBox& above, int depth);
  void ShowRow(int row);
  void ShowSelection();

  const LYRWeak<LYRFrmWindow> _window;
  const LYRWeak<LYRPart> _part;
  LYRList<LYRHandle<LYRPartBox>> _boxes;  // one for each row
  struct Look {
    LYRUnicodeString name;
    uint32_t colour;
    bool operator==(const Look&) const = default;
  };
  std::vector<Look> _shown;  // what each row shows
  std::unordered_map<const LYRPartBox*, int> _rows;
  std::vector<int> _changed;  // rows that Update has to show anew
  bool _stale = true;         // Update has to fill the whole tree anew
};
