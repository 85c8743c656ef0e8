#include "LYRFrmDragAndDrop.h"

#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRFrmDropSource, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRFrmDropTarget, LYRBaseUnknown)

LYRFrmDropTarget::LYRFrmDropTarget(LYRFrmEditor* editor) : _editor(editor) {}
LYRFrmEditor* LYRFrmDropTarget::GetEditor() const { return _editor.Get(); }
