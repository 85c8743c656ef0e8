#pragma once

#include "LYRBase.h"
#include "LYRMath.h"

class LYRDialog;
class LYRPathElement;
class LYRViewer;

class LYRBeginPreDrop : public LYRNotification {  // the selection is being dragged: has begun ...
  LYR_CLASS(LYRBeginPreDrop)
};
class LYRPreDrop : public LYRNotification {  // ... moves ...
  LYR_CLASS(LYRPreDrop)
};
class LYREndPreDrop : public LYRNotification {  // ... leaves ...
  LYR_CLASS(LYREndPreDrop)
};
class LYRDrop : public LYRNotification {  // ... is dropped
  LYR_CLASS(LYRDrop)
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

void LYRSetViewerDropTarget(
    LYRViewerDropTarget* (*find)(LYRViewer* viewer));  // the frame gives it once: the target of the viewer's editor, or null
