#pragma once

#include "LYRBase.h"
#include "LYRMath.h"

class LYRDialog;
class LYRPathElement;
class LYRViewer;

// The selection is being dragged, and this is where.
class LYRSelectionDrag : public LYRNotification {
  LYR_CLASS(LYRSelectionDrag)
 public:
  LYRSelectionDrag(LYRViewer* viewer = nullptr, const LYRMathPoint2Df& point = {}) : _viewer(viewer), _point(point) {}
  LYRViewer* GetViewer() const { return _viewer; }            // the one under the pointer; good during the call
  const LYRMathPoint2Df& GetPoint() const { return _point; }  // in its pixels

 private:
  LYRViewer* _viewer;
  LYRMathPoint2Df _point;
};
class LYRBeginPreDrop : public LYRSelectionDrag {  // has begun ...
  LYR_CLASS(LYRBeginPreDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};
class LYRPreDrop : public LYRSelectionDrag {  // ... moves ...
  LYR_CLASS(LYRPreDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};
class LYREndPreDrop : public LYRSelectionDrag {  // ... leaves ...
  LYR_CLASS(LYREndPreDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};
class LYRDrop : public LYRSelectionDrag {  // ... is dropped
  LYR_CLASS(LYRDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};

// What is dragged over a viewer comes here: DragEnter, then DragOver or, over an object, DragOverRep as the pointer moves,
// then one of Drop, DropOverRep, DragLeave, CancelDrag; the notification first, when the selection itself is dragged. `area`
// is the viewer's LYRVizViewer.
class LYRViewerDropTarget : public LYREventSubscriber {
  LYR_CLASS(LYRViewerDropTarget)
 public:
  typedef unsigned long Bits;  // keys and effects have the dialog library's values
  virtual HRESULT DragEnter(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) = 0;
  virtual HRESULT DragOver(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) = 0;
  virtual HRESULT Drop(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) = 0;
  virtual HRESULT DragLeave(LYRDialog* area) = 0;
  virtual HRESULT DragOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) = 0;
  virtual HRESULT DropOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) = 0;
  virtual void CancelDrag(LYRNotification* cancel) = 0;
  virtual bool TakesSelection() { return true; }  // else the user cannot drag it
  virtual void SetDragBeginNotif(LYRBeginPreDrop* begin) = 0;
  virtual void SetDragNotif(LYRPreDrop* move) = 0;
  virtual void SetDragEndNotif(LYREndPreDrop* end) = 0;
  virtual void SetDropNotif(LYRDrop* drop) = 0;
};

// The frame gives it once: the target of the viewer's editor, or null.
void LYRSetViewerDropTarget(LYRViewerDropTarget* (*find)(LYRViewer* viewer));
