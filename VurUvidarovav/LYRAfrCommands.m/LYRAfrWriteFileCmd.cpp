#include "LYRAfrWriteFileCmd.h"

#include <cstdio>

#include "Dravo.h"
#include "LYRApplicationFrame.h"
#include "LYRDlgFile.h"

LYR_DEFINE_CLASS(LYRAfrWriteFileCmd, LYRCommand)

LYRAfrWriteFileCmd::LYRAfrWriteFileCmd(const LYRString& name, const LYRUnicodeString* fileOrNull,
                                       const LYRUnicodeString& proposal)
    : LYRCommand(nullptr, name, LYRCommandExclusive), _file(fileOrNull ? *fileOrNull : LYRUnicodeString()), _proposal(proposal) {}

LYRStatusChangeRC LYRAfrWriteFileCmd::Activate(LYRCommand*, LYRNotification*) {
  if (!_file.IsEmpty()) {
    Finish(_file);
    return 0;
  }
  auto* box = new LYRDlgFile(LYRApplicationFrame::GetFrame()->GetMainWindow(), "WriteFileBox", LYRDlgSaveFile);
  box->SetFilter("*.xml");
  box->SetSelection(_proposal);
  AddAnalyseNotificationCB(box, LYRDlgFile::GetFileOKNotification(), &LYRAfrWriteFileCmd::OnFile);
  AddAnalyseNotificationCB(box, LYRDlgFile::GetFileCancelNotification(), &LYRAfrWriteFileCmd::OnCancel);
  AddAnalyseNotificationCB(box, LYRDlgFile::GetWindCloseNotification(), &LYRAfrWriteFileCmd::OnCancel);
  _box = box;
  box->SetVisibility(LYRDlgShown);
  return 0;
}

int LYRAfrWriteFileCmd::LogicalDeath() {
  if (_box) _box.Get()->RequestDelayedDestruction();
  return LYRCommand::LogicalDeath();
}

void LYRAfrWriteFileCmd::OnFile(LYRCommand*, LYRNotification*, void*) { Finish(_box.Get()->GetSelection()); }

void LYRAfrWriteFileCmd::Finish(const LYRUnicodeString& file) {
  RequestDelayedDestruction();
  const bool written = SUCCEEDED(Write(file));
  if (!written) {
    std::fprintf(stderr, "Could not be written: %s\n", file.ConvertToChar());
    Dravo::NoteFailure();
  }
  LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information,
                                              LYRUnicodeString(written ? "Written: " : "Could not be written: ") + file);
}
