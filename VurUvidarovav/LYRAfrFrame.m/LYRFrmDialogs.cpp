/*
 * Dialog, file and notification boxes that join the command tree of the current editor when they
 * are opened on the main window. Each constructor builds its base box first and then lets
 * PutBelowCurrentEditor change the father.
 */
#include "LYRFrmDialogs.h"

#include "l_LYRApplicationFrame.h"
#include "LYRCommandSelector.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRFrmDialog, LYRDlgDialog)
LYR_DEFINE_CLASS(LYRFrmFile, LYRDlgFile)
LYR_DEFINE_CLASS(LYRFrmNotify, LYRDlgNotify)

namespace {

void PutBelowCurrentEditor(LYRCommand* box, const LYRDialog* parent) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // Boxes on another parent keep the father they have, as do all boxes while there is no editor or
  // selector.
  if (!frame || !parent || parent != frame->GetMainWindow()) return;
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (LYRCommandSelector* selector = editor ? editor->GetCommandSelector() : nullptr) box->SetFather(selector);
}

}  // namespace

LYRFrmDialog::LYRFrmDialog(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDlgDialog(parent, name, style) {
  PutBelowCurrentEditor(this, parent);
}

LYRFrmFile::LYRFrmFile(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDlgFile(parent, name, style) {
  PutBelowCurrentEditor(this, parent);
}

LYRFrmNotify::LYRFrmNotify(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDlgNotify(parent, name, style) {
  PutBelowCurrentEditor(this, parent);
}
