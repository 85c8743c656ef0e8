#include "LYRFrmLayout.h"

#include "LYRAfrFlags.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRPathElement.h"
#include "LYRScopedValue.h"

namespace {
LYRFrmLayout* currentLayout = nullptr;
}

LYRFrmLayout::LYRFrmLayout(LYRDialog* viewerFrame) : LYRDlgFrame(viewerFrame, "LYRFrmLayoutFrame") { currentLayout = this; }
LYRFrmLayout::~LYRFrmLayout() {
  if (currentLayout == this) currentLayout = nullptr;
}
LYRFrmLayout* LYRFrmLayout::GetCurrentLayout() { return currentLayout; }

void LYRFrmLayout::ActivateEditor(LYRFrmEditor* editorOrNull) {
  if (!editorOrNull || editorOrNull == LYRFrmEditor::GetCurrentEditor() || editorOrNull->GetClosingStatus()) return;
  const LYRFrmContext::Hold oneChange(LYRFrmContext::GetContext());
  const LYRScopedValue<bool> again(EditorReactivationFlag, true);
  editorOrNull->Activate();
  const LYRPathElement path = editorOrNull->GetActivePath();
  if (path.GetSize() > 0) editorOrNull->SetActivePath(path);
}
