#pragma once
#include "LYRFrmDialogs.h"
#include "LYRList.h"

class LYRCommandTable;

// A box that lists every command, and starts the one that the user chooses. With mode 1 it starts nothing, and lets him choose
// several. Call SetFather: OK and Cancel go to the father of the box. After OK he reads ReturnSelectedNames and deletes the box;
// after Cancel it deletes itself.
class LYRCommandsList : public LYRFrmDialog {
  LYR_CLASS(LYRCommandsList)
 public:
  explicit LYRCommandsList(int mode = 0);
  const char* GetResourceFilename(int level) override;
  void ReturnSelectedNames(LYRListValLYRString& ids) const;

 private:
  bool CanRun() const;
  void SelectCB(LYRCommand*, LYRNotification*, void*);
  void RunCB(LYRCommand*, LYRNotification* notification, void*);
  void CancelCB(LYRCommand*, LYRNotification* notification, void*);

  const int _mode;
  LYRCommandTable* _commands;
};
