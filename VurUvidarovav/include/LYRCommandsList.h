#pragma once
#include "LYRFrmDialogs.h"
#include "LYRList.h"

class LYRCommandTable;

// A box that lists every command. Mode 0: it starts the one that the user chooses, and ends.
// Mode 1: the user can choose several, and the box starts none. Its father gets a notification at the end, so call SetFather:
// - OK (GetDiaOKNotification) or a double click (LYRDlgSelectorList::GetListActivateNotification): the father can read
//   ReturnSelectedNames, and has to delete the box.
// - Cancel (GetDiaCANCELNotification) or the close button (GetWindCloseNotification): the box deletes itself.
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
