#pragma once

#include "LYRPanelCommand.h"

// Base of commands that write one file for whoever looks for a fault: the one that they are given, else one that the user names.
class LYRAfrWriteFileCmd : public LYRPanelCommand {
  LYR_CLASS(LYRAfrWriteFileCmd)
 protected:
  LYRAfrWriteFileCmd(const LYRString& name, const LYRUnicodeString* fileOrNull, const LYRUnicodeString& proposal);
  virtual HRESULT Write(const LYRUnicodeString& file) = 0;

 private:
  void Begin() override;
  bool Apply() override;
  void Finish(const LYRUnicodeString& file);

  LYRUnicodeString _file, _proposal;
};
