// Both ends of a drag over the viewers of an editor.
#pragma once

#include "LYRViewerDropTarget.h"

class LYRCommandHeader;
class LYRFrmEditor;

// The frame asks nothing of it. Add-ons may put their own in its place.
class LYRFrmDropSource : public LYRBaseUnknown {
  LYR_CLASS(LYRFrmDropSource)
 public:
  explicit LYRFrmDropSource(LYRFrmEditor*) {}
};

// Takes three kinds of things. Files go to whoever waits for them: an object under the pointer, the workbench, the workshop, the
// application. A command from a toolbar starts on the object that it is dropped on. The selection, dragged into the empty part of
// the viewer, is relayed to the first selected object that answers LYRIDroppableInViewerEmptiness and wants it.
class LYRFrmDropTarget : public LYRViewerDropTarget {
  LYR_CLASS(LYRFrmDropTarget)
 public:
  explicit LYRFrmDropTarget(LYRFrmEditor* editor);
  LYRFrmEditor* GetEditor() const;

  static LYRViewerDropTarget* Find(LYRViewer* viewer);                           // of the editor that the viewer shows
  static LYRString GetUniqueExtension(const LYRListValLYRUnicodeString& files);  // "part"; empty when they have none in common

  HRESULT DragEnter(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) override;
  HRESULT DragOver(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) override;
  HRESULT DragOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) override;
  HRESULT DragLeave(LYRDialog* area) override;
  HRESULT Drop(LYRDialog* area, Bits keys, const LYRMathPoint2Df& point, Bits allowed, Bits& effect) override;
  HRESULT DropOverRep(LYRDialog* area, Bits keys, LYRPathElement* path, Bits allowed, Bits& effect) override;
  void CancelDrag(LYRNotification* cancel) override;
  bool TakesSelection() override;

  void SetDragBeginNotif(LYRBeginPreDrop* begin) override;
  void SetDragNotif(LYRPreDrop* move) override;
  void SetDragEndNotif(LYREndPreDrop* end) override;
  void SetDropNotif(LYRDrop* drop) override;

 private:
  void Begin(Bits keys);  // once a drag
  void End();

  LYRWeak<LYRFrmEditor> _editor;
  bool _begun = false, _textWanted = false;
  LYRWeak<LYRCommandHeader> _header;        // whose ID is dragged
  LYRHandle<LYRNotification> _ofSelection;  // the latest, while the selection itself is dragged
};
inline int LYRNoEffectOnPurpose = 0;  // 1: a command is dragged over an editor that is not the current one
