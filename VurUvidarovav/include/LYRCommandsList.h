#pragma once
#include "LYRFrmDialogs.h"
#include "LYRList.h"

class LYRCommandTable;

// Lists every command and starts the one that is chosen. An add-on may open it to let the user pick some (mode 1): then it hands
// OK and Cancel to its father command, which reads them and ends it.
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
