#pragma once

#include <vector>

#include "LYRBase.h"
#include "LYRVisManager.h"

class LYRPathElement;
class LYRViewer;
class LYRViewerDropTarget;
class LYRXSO;

// What all viewers of the process have in common. Made on first use, never destroyed.
struct LYRVisuState {
  static LYRVisuState& Get();
  void Reset();

  void ScenesChanged();  // something may look different: every viewer paints anew
  void SetsChanged();    // other objects are highlighted or preselected
  void Forget(std::vector<LYRXSO*>& sets, const LYRXSO* set);

  LYRWeak<LYRViewer> currentViewer;
  std::vector<LYRViewer*> viewers;                // all that live
  std::vector<LYRXSO*> highlighted, preselected;  // all LYRHSO and LYRPSO that live
  LYRVisManager manager;
  LYRHandle<LYRPathElement> contextualSelection;                    // LYRVisContextualManager::GetSelection
  LYRViewerDropTarget* (*dropTarget)(LYRViewer* viewer) = nullptr;  // see LYRSetViewerDropTarget
  // selectionDragged: right now. selectionDropped: the last drag ended on a viewer.
  bool selectionDragged = false, selectionDropped = false;
  bool turnAboutTarget = false;  // LYRVisu3DViewpointAnimation::SetAnimationMode
};
