#include "LYRPartTree.h"

#include "LYRApplication.h"
#include "LYRCommandHeader.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRFrmTreeBackgroundHeader.h"
#include "LYRFrmWindow.h"
#include "LYRIFrmEditorCtxMenu.h"
#include "LYRPartSelection.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRPartTree, LYRDlgMultiList)

LYRPartTree::LYRPartTree(LYRFrmWindow* window, LYRPart* part)
    : LYRDlgMultiList(window, "Tree", LYRDlgSeveral, 1, nullptr), _window(window), _part(part) {
  constexpr int kNaturalWidth = 20;
  SetVisibleTextWidth(kNaturalWidth);
  SetSelectedAsInViews();
  AddAnalyseNotificationCB(this, GetListSelectNotification(), &LYRPartTree::OnPicked);
  AddAnalyseNotificationCB(this, GetListActivateNotification(), &LYRPartTree::OnActivated);
  AddCallback(this, part, LYRPartNotification::ClassName(), &LYRPartTree::OnPartChanged);
  AddCallback(this, window->GetEditor()->GetCSO(), LYRCSOChangeNotification::ClassName(), &LYRPartTree::OnSelectionChanged);
  auto* background = LYRFrmTreeBackgroundManager::GetTreeBackgroundManager();
  AddCallback(this, background, LYRFrmTreeBackgroundManager::STATE_CHANGED(), &LYRPartTree::OnBackground);
  SetOpaque(background->GetState() != 0);
  LYRAddCtxMenuOf(window->GetEditor(), this);  // the click has selected the box below the pointer
  UpdateWhenIdle();
}

void LYRPartTree::SetVisibility(int visibility) {
  LYRDlgMultiList::SetVisibility(visibility);
  if (visibility == LYRDlgShown) UpdateWhenIdle();
}

void LYRPartTree::OnBackground(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetOpaque(LYRFrmTreeBackgroundManager::GetTreeBackgroundManager()->GetState() != 0);
}

void LYRPartTree::OnPartChanged(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  const auto& change = static_cast<const LYRPartNotification&>(*notification);
  if (_stale || (change.kind == LYRPartNotification::Changed && !_rows.contains(change.box))) return;
  // A new colour or place does not show here.
  const bool renamed = change.kind != LYRPartNotification::Changed || _names[_rows[change.box]] != change.box->GetValues().name;
  if (!renamed) return;
  _stale = true;
  UpdateWhenIdle();
}

void LYRPartTree::OnSelectionChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { UpdateWhenIdle(); }

// Once for all changes of a step. The editor announces its last selection when it ends, before the window does.
void LYRPartTree::UpdateWhenIdle() {
  LYRApplication::MainApplication()->Subscribe(1, this, [](LYRBaseUnknown* tree, void*) {
    LYRApplication::MainApplication()->RemoveSubscribe(1, tree);
    static_cast<LYRPartTree*>(tree)->Update();
  });
}

void LYRPartTree::Update() {
  if (!_part || !_window || !_window.Get()->GetEditor() || GetVisibility() != LYRDlgShown) return;
  if (std::exchange(_stale, false)) {
    _boxes.RemoveAll();
    _rows.clear();
    _names.clear();
    ClearLine();
    Fill(*_part.Get()->GetRoot(), 0);
  }
  ShowSelection();
}

void LYRPartTree::Fill(const LYRPartBox& above, int depth) {
  for (const LYRHandle<LYRPartBox>& box : above.GetBoxes()) {
    LYRUnicodeString text;
    for (int i = 0; i < depth; ++i) text += "      ";
    _rows[box.Get()] = int(_names.size());
    _names.push_back(box->GetValues().name);
    _boxes.Append(box);
    SetColumnItem(0, text + box->GetValues().name);
    Fill(*box.Get(), depth + 1);
  }
}

void LYRPartTree::ShowSelection() {
  const LYRCSO& selection = *_window.Get()->GetEditor()->GetCSO();
  std::vector<int> selected;
  for (int i = 1; i <= selection.GetSize(); ++i) {
    const auto* path = LYRSysDynamicCast<LYRPathElement>(selection.GetElement(i));
    const auto row = path ? _rows.find(static_cast<const LYRPartBox*>(path->GetLeaf())) : _rows.end();
    if (row != _rows.end()) selected.push_back(row->second);
  }
  std::ranges::sort(selected);
  LYRRawCollint rows;
  for (int row : selected) rows.Append(row);
  if (!(rows == GetSelect())) SetSelect(rows);
}

void LYRPartTree::OnPicked(LYRCommand*, LYRNotification*, void*) {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!_window || !layout) return;
  if (layout->GetCurrentWindow() != _window.Get()) layout->SetCurrentWindow(_window.Get());
  LYRPartSelection::Boxes picked;
  for (int row : GetSelect()) picked.Append(_boxes[row + 1]);
  LYRPartSelection::Select(picked);
}

// A double click enters an assembly, as in the view.
void LYRPartTree::OnActivated(LYRCommand*, LYRNotification*, void*) {
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("FrmActivate", 1)) header->StartCommand();
}

void LYRPartTree::ScrollTo(LYRPathElement* pathOrNull) {
  const auto row = pathOrNull ? _rows.find(static_cast<const LYRPartBox*>(pathOrNull->GetLeaf())) : _rows.end();
  if (row != _rows.end()) ShowLine(row->second);
}
