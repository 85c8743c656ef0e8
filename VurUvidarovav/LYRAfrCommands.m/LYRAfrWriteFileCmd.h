#pragma once

#include "LYRPanelCommand.h"

// Base of commands that write an XML file which helps to find faults. fileOrNull is its path. Null or empty: the user chooses
// one, and `proposal` is the name that he is offered.
class LYRAfrWriteFileCmd : public LYRPanelCommand {
  LYR_CLASS(LYRAfrWriteFileCmd)
 protected:
  LYRAfrWriteFileCmd(const LYRString& name, const LYRUnicodeString* fileOrNull, const LYRUnicodeString& proposal);
  virtual HRESULT Write(const LYRUnicodeString& file) = 0;  // E_FAIL: the user is told that the file was not written

 private:
  void Begin() override;
  bool Apply() override;
  void Finish(const LYRUnicodeString& file);

  LYRUnicodeString _file, _proposal;
};
