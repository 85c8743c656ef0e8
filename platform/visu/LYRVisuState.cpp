/*
 * Keeps the one state that the viewers share and passes changes on to them: ScenesChanged calls
 * Draw on each, SetsChanged calls PaintAgain.
 */
#include "LYRVisuState.h"

#include "LYRViewerInside.h"

LYRVisuState& LYRVisuState::Get() {
  static auto* const state = new LYRVisuState;
  return *state;
}

void LYRVisuState::ScenesChanged() {
  for (LYRViewer* viewer : viewers) viewer->Draw();
}

void LYRVisuState::SetsChanged() {
  for (LYRViewer* viewer : viewers) LYRViewerInside::Of(viewer).PaintAgain();
}

void LYRVisuState::Forget(std::vector<LYRXSO*>& sets, const LYRXSO* set) {
  // Erased before the viewers paint again, because painting reads each set in these lists.
  std::erase(sets, set);
  SetsChanged();
}

void LYRVisuState::Reset() {
  currentViewer = nullptr;
  contextualSelection = nullptr;
  dropTarget = nullptr;
  turnAboutTarget = false;
  manager.DetachAll();
}
