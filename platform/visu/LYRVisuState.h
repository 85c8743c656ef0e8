#pragma once

#include <vector>

#include "LYRBase.h"
#include "LYRVisManager.h"

class LYRPathElement;
class LYRViewer;
class LYRViewerDropTarget;
class LYRXSO;

// The state of the process: made on first use, never destroyed.
struct LYRVisuState {
  static LYRVisuState& Get();
  void Reset();

  void ScenesChanged();  // something may look different: every viewer paints anew
  void SetsChanged();    // only what is highlighted is another
  void Forget(std::vector<LYRXSO*>& sets, const LYRXSO* set);

  LYRWeak<LYRViewer> currentViewer;
  std::vector<LYRViewer*> viewers;                // all that live
  std::vector<LYRXSO*> highlighted, preselected;  // all sets that live
  LYRVisManager manager;
  LYRHandle<LYRPathElement> contextualSelection;
  LYRViewerDropTarget* (*dropTarget)(LYRViewer* viewer) = nullptr;
  bool selectionDragged = false, selectionDropped = false;
  bool turnAboutTarget = false;  // animations that start now
};
