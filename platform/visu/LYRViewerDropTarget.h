#pragma once

#include "LYRBase.h"
#include "LYRMath.h"

class LYRDialog;
class LYRPathElement;
class LYRViewer;

// Tells an LYRViewerDropTarget where the selection is being dragged.
class LYRSelectionDrag : public LYRNotification {
  LYR_CLASS(LYRSelectionDrag)
 public:
  LYRSelectionDrag(LYRViewer* viewer = nullptr, const LYRMathPoint2Df& point = {}) : _viewer(viewer), _point(point) {}
  LYRViewer* GetViewer() const { return _viewer; }            // the viewer under the pointer. Do not store it: the viewer may die
  const LYRMathPoint2Df& GetPoint() const { return _point; }  // in pixels of that viewer; 0, 0 in LYREndPreDrop

 private:
  LYRViewer* _viewer;
  LYRMathPoint2Df _point;
};
class LYRBeginPreDrop : public LYRSelectionDrag {  // the pointer enters the viewer
  LYR_CLASS(LYRBeginPreDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};
class LYRPreDrop : public LYRSelectionDrag {  // the pointer moves there
  LYR_CLASS(LYRPreDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};
class LYREndPreDrop : public LYRSelectionDrag {  // the pointer leaves the viewer
  LYR_CLASS(LYREndPreDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};
class LYRDrop : public LYRSelectionDrag {  // the selection is dropped there
  LYR_CLASS(LYRDrop)
 public:
  using LYRSelectionDrag::LYRSelectionDrag;
};

// Takes what is dragged over a viewer: the selection, or LYRInteractiveApplication::GetDragDataObject. The viewer calls
// DragEnter, then DragOver or, over an object, DragOverRep as the pointer moves, then Drop, DropOverRep or DragLeave. Only
// DragOver and DragOverRep have to set `effect`: what a drop would do there. `area` is the viewer's LYRVizViewer. While the
// selection is dragged, the viewer first calls a Set...Notif function, such as SetDragBeginNotif before DragEnter. Keep a
// reference to the notification if DragEnter uses it.
// Add-ons derive from LYRFrmDropTarget, and set theirs by LYRFrmEditor::SetDropTarget.
class LYRViewerDropTarget : public LYREventSubscriber {
  LYR_CLASS(LYRViewerDropTarget)
 public:
  typedef unsigned long Bits;  // keys: LYRDlgShift and so on; effects: LYRDropCopy, LYRDropMove
  virtual HRESULT DragEnter(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) = 0;
  virtual HRESULT DragOver(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) = 0;
  virtual HRESULT Drop(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) = 0;
  virtual HRESULT DragLeave(LYRDialog* area) = 0;
  virtual HRESULT DragOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) = 0;
  virtual HRESULT DropOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) = 0;
  virtual void CancelDrag(LYRNotification* cancel) = 0;  // the selection was dropped on no viewer; cancel is null
  virtual bool TakesSelection() { return true; }         // false: no drag of the selection begins here
  virtual void SetDragBeginNotif(LYRBeginPreDrop* begin) = 0;
  virtual void SetDragNotif(LYRPreDrop* move) = 0;
  virtual void SetDragEndNotif(LYREndPreDrop* end) = 0;
  virtual void SetDropNotif(LYRDrop* drop) = 0;
};

// Called once by the frame. `find` answers the drop target of the viewer's LYRFrmEditor, or null.
void LYRSetViewerDropTarget(LYRViewerDropTarget* (*find)(LYRViewer* viewer));
