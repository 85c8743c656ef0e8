#pragma once
#include "LYRFrmDialogs.h"
#include "LYRList.h"

class LYRCommandTable;

// A box that lists every command. Mode 0: it starts the one that the user chooses, and ends. Mode 1: the user can choose several,
// and the father of the box gets its notifications: call SetFather.
// - GetDiaOKNotification, or after a double click LYRDlgSelectorList::GetListActivateNotification: the father reads
//   ReturnSelectedNames and deletes the box.
// - GetDiaCANCELNotification, or from the title bar GetWindCloseNotification: the box deletes itself.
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
