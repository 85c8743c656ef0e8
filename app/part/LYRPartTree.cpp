/*
 * Keeps a list of rows in step with the boxes of a part and with the editor's selection. Callbacks
 * only note what is out of date and ask for Update, which refills the tree or shows single rows
 * anew, and then marks the selected ones. A pick by the user goes the other way, through
 * LYRPartSelection. Row r belongs to _boxes[r + 1] and _shown[r], and _rows leads from a box back
 * to r, so these three have to be filled and emptied together.
 */
#include "LYRPartTree.h"

#include "LYRApplication.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRFrmTreeBackgroundHeader.h"
#include "LYRFrmWindow.h"
#include "LYRIFrmEditorCtxMenu.h"
#include "LYRPartColours.h"
#include "LYRPartSelection.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRPartTree, LYRDlgMultiList)
LYR_DEFINE_EVENT(LYRPartTree, Clicked)

LYRPartTree::LYRPartTree(LYRFrmWindow* window, LYRPart* part)
    : LYRDlgMultiList(window, "Tree", LYRDlgSeveral, 1, nullptr), _window(window), _part(part) {
  constexpr int kNaturalWidth = 24;
  SetVisibleTextWidth(kNaturalWidth);
  SetTitle(LYRMsgCatalog::BuildMessage("BoxWorkshop", "Tree.Title"));
  SetEmptyText(LYRMsgCatalog::BuildMessage("BoxWorkshop", "Tree.Empty"));
  SetSelectedAsInViews();
  AddAnalyseNotificationCB(this, GetListSelectNotification(), &LYRPartTree::OnPicked);
  AddAnalyseNotificationCB(this, GetListClickNotification(), &LYRPartTree::OnClicked);
  AddAnalyseNotificationCB(this, GetListActivateNotification(), &LYRPartTree::OnActivated);
  AddCallback(this, part, LYRPartNotification::ClassName(), &LYRPartTree::OnPartChanged);
  AddCallback(this, window->GetEditor()->GetCSO(), LYRCSOChangeNotification::ClassName(), &LYRPartTree::OnSelectionChanged);
  auto* background = LYRFrmTreeBackgroundManager::GetTreeBackgroundManager();
  AddCallback(this, background, LYRFrmTreeBackgroundManager::STATE_CHANGED(), &LYRPartTree::OnBackground);
  // The callback reports only later changes, so the present state is read here.
  SetOpaque(background->GetState() != 0);
  LYRAddCtxMenuOf(window->GetEditor(), this);  // the click has selected the box below the pointer
  // _stale starts as true, so the first Update that gets through fills the whole tree.
  UpdateWhenIdle();
}

void LYRPartTree::SetVisibility(int visibility) {
  LYRDlgMultiList::SetVisibility(visibility);
  if (visibility == LYRDlgShown) Update();  // at once: a message box may stand over a part that has just been opened
}

void LYRPartTree::OnBackground(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetOpaque(LYRFrmTreeBackgroundManager::GetTreeBackgroundManager()->GetState() != 0);
}

void LYRPartTree::OnPartChanged(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  const auto& change = static_cast<const LYRPartNotification&>(*notification);
  // The coming refill reads all values anew, so single rows need no note.
  if (_stale) return;
  if (change.kind == LYRPartNotification::Changed) {
    const auto row = _rows.find(change.box);
    const LYRPartBoxValues& values = change.box->GetValues();
    // Compares with what the row shows now, not with the box's former values. A box without a row
    // is passed over too.
    if (row == _rows.end() || _shown[row->second] == Look{values.name, values.colour}) return;  // moved or resized
    _changed.push_back(row->second);
  } else {
    // Other kinds of change can shift the row numbers, so all rows are built again.
    _stale = true;
  }
  UpdateWhenIdle();
}

void LYRPartTree::OnSelectionChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { UpdateWhenIdle(); }

// Update runs once for all changes of a step. Not at once, for an editor that ends announces a last change of its selection.
void LYRPartTree::UpdateWhenIdle() { LYRWhenIdle<&LYRPartTree::Update>(this); }

void LYRPartTree::Update() {
  // Leaves before _stale and _changed are taken: a hidden tree keeps its notes until it is shown.
  if (!_part || !_window || !_window.Get()->GetEditor() || GetVisibility() != LYRDlgShown) return;
  if (std::exchange(_stale, false)) {
    _boxes.RemoveAll();
    _rows.clear();
    _shown.clear();
    _changed.clear();
    ClearLine();
    Fill(*_part.Get()->GetRoot(), 0);
  }
  for (int row : std::exchange(_changed, {})) ShowRow(row);
  ShowSelection();
}

// Goes depth first, and the next row number is the count of rows so far. If A contains B and C
// follows A, they get rows 0, 1 and 2 at depths 0, 1 and 0. The root passed in first gets no row.
void LYRPartTree::Fill(const LYRPartBox& above, int depth) {
  for (const LYRHandle<LYRPartBox>& box : above.GetBoxes()) {
    const int row = int(_shown.size());
    _rows[box.Get()] = row;
    _boxes.Append(box);
    // An empty entry first, because ShowRow writes to _shown by index.
    _shown.emplace_back();
    ShowRow(row);
    if (depth) SetLevel(row, depth);
    Fill(*box.Get(), depth + 1);
  }
}

void LYRPartTree::ShowRow(int row) {
  const LYRPartBoxValues& values = _boxes[row + 1]->GetValues();
  _shown[row] = {values.name, values.colour};
  // A box with a workshop gets the group icon in place of its colour.
  SetColumnItem(0, values.name, row, values.workshop.IsEmpty() ? LYRPartGetColourIcon(values.colour) : "object-group");
}

void LYRPartTree::ShowSelection() {
  const LYRCSO& selection = *_window.Get()->GetEditor()->GetCSO();
  std::vector<int> selected;
  for (int i = 1; i <= selection.GetSize(); ++i) {
    const auto* path = LYRSysDynamicCast<LYRPathElement>(selection.GetElement(i));
    // A leaf that is no box becomes null, which _rows never contains, so it selects no row.
    const auto row = path ? _rows.find(LYRSysDynamicCast<LYRPartBox>(path->GetLeaf())) : _rows.end();
    if (row != _rows.end()) selected.push_back(row->second);
  }
  // The selection has its own order: rows 5 and 2 become 2 and 5 before the comparison with the
  // list.
  std::ranges::sort(selected);
  LYRRawCollint rows;
  for (int row : selected) rows.Append(row);
  // After a pick in the tree the rows already match, and the list is left alone.
  if (!(rows == GetSelect())) SetSelect(rows);
}

void LYRPartTree::OnPicked(LYRCommand*, LYRNotification*, void*) {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!_window || !layout) return;
  // Select works on the current document, so the tree's window has to become the current one
  // first.
  if (layout->GetCurrentWindow() != _window.Get()) layout->SetCurrentWindow(_window.Get());
  LYRPartSelection::Boxes picked;
  for (int row : GetSelect()) picked.Append(_boxes[row + 1]);
  LYRPartSelection::Select(picked);
}

void LYRPartTree::OnClicked(LYRCommand*, LYRNotification*, void*) {
  LYRFrmEditor* editor = _window ? _window.Get()->GetEditor() : nullptr;
  if (editor) editor->Announce(Clicked());
}

// A double click enters an assembly, as in the view.
void LYRPartTree::OnActivated(LYRCommand*, LYRNotification*, void*) {
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("FrmActivate", 1)) header->StartCommand();
}

void LYRPartTree::ScrollTo(LYRPathElement* pathOrNull) {
  const auto row = pathOrNull ? _rows.find(LYRSysDynamicCast<LYRPartBox>(pathOrNull->GetLeaf())) : _rows.end();
  if (row != _rows.end()) ShowLine(row->second);
}
