/*
 * Writes a file through the Write of a derived class, with or without asking for its name. A name
 * given to the constructor goes straight from Begin to Finish; otherwise Begin opens a file box,
 * and Apply passes its selection to Finish.
 */
#include "LYRAfrWriteFileCmd.h"

#include <cstdio>

#include "Dravo.h"
#include "LYRApplicationFrame.h"

LYR_DEFINE_CLASS(LYRAfrWriteFileCmd, LYRPanelCommand)

LYRAfrWriteFileCmd::LYRAfrWriteFileCmd(const LYRString& name, const LYRUnicodeString* fileOrNull,
                                       const LYRUnicodeString& proposal)
    : LYRPanelCommand(name), _file(fileOrNull ? *fileOrNull : LYRUnicodeString()), _proposal(proposal) {}

void LYRAfrWriteFileCmd::Begin() {
  if (!_file.IsEmpty()) {
    RequestDelayedDestruction();
    return Finish(_file);
  }
  LYRDlgFile* box = MakeFileBox("WriteFileBox", LYRDlgSaveFile);
  box->SetFilter("*.xml");
  box->SetSelection(_proposal);
}

bool LYRAfrWriteFileCmd::Apply() {
  Finish(GetFileBox()->GetSelection());
  return true;
}

void LYRAfrWriteFileCmd::Finish(const LYRUnicodeString& file) {
  // A failure goes to stderr and to Dravo as well as to the message of the frame, a success only
  // to the frame.
  const bool written = SUCCEEDED(Write(file));
  if (!written) {
    std::fprintf(stderr, "Could not be written: %s\n", file.ConvertToChar());
    Dravo::NoteFailure();
  }
  LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information,
                                              LYRUnicodeString(written ? "Written: " : "Could not be written: ") + file);
}
