// Both ends of a drag over the viewers of an editor.
#pragma once

#include "LYRViewerDropTarget.h"

class LYRCommandHeader;
class LYRFrmEditor;

// Kept for add-ons, which may give one to an editor (LYRFrmEditor::SetDropSource). The frame does not use it.
class LYRFrmDropSource : public LYRBaseUnknown {
  LYR_CLASS(LYRFrmDropSource)
 public:
  explicit LYRFrmDropSource(LYRFrmEditor*) {}
};

// Takes what is dragged over the viewers of an editor. Files go to the first that takes them by LYRIAfrDnDExternalObjects: an
// object under the pointer, or an add-on for the workbench, the workshop, the application or the ending of the files. A text
// names a service, whose LYRIAfrDnDExternalText gets it. A command from a toolbar starts on the object that it is dropped on. The
// selection, dragged into the empty part of a viewer, is relayed to the first selected object that wants it by
// LYRIDroppableInViewerEmptiness.
class LYRFrmDropTarget : public LYRViewerDropTarget {
  LYR_CLASS(LYRFrmDropTarget)
 public:
  explicit LYRFrmDropTarget(LYRFrmEditor* editor);
  LYRFrmEditor* GetEditor() const;

  static LYRViewerDropTarget* Find(LYRViewer* viewer);                           // that of the viewer's editor, or null
  static LYRString GetUniqueExtension(const LYRListValLYRUnicodeString& files);  // "LYRPart"; empty when they have none in common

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
  void Begin(Bits keys);  // further calls do nothing until End
  void End();

  LYRWeak<LYRFrmEditor> _editor;
  bool _begun = false, _textWanted = false;
  LYRWeak<LYRCommandHeader> _header;        // of the command that is dragged
  LYRHandle<LYRNotification> _ofSelection;  // the latest notification, while the selection itself is dragged
};
// For add-ons: 1 while a dragged command cannot start because the editor under the pointer is not the current one.
inline int LYRNoEffectOnPurpose = 0;
