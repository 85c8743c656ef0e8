#pragma once

#include "LYRCommand.h"

// Base of commands that write one file for whoever looks for a fault: the one that they are given, else one that the user names.
class LYRAfrWriteFileCmd : public LYRCommand {
  LYR_CLASS(LYRAfrWriteFileCmd)
 public:
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* notification) override;
  int LogicalDeath() override;

 protected:
  LYRAfrWriteFileCmd(const LYRString& name, const LYRUnicodeString* fileOrNull, const LYRUnicodeString& proposal);
  virtual HRESULT Write(const LYRUnicodeString& file) = 0;

 private:
  void Finish(const LYRUnicodeString& file);
  void OnFile(LYRCommand*, LYRNotification*, void*);
  void OnCancel(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  LYRUnicodeString _file, _proposal;
  LYRWeak<class LYRDlgFile> _box;
};
