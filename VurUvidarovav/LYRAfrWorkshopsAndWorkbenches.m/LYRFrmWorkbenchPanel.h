#pragma once

#include "LYRDlgDialog.h"

class LYRDlgCheckButton;

// Box with a button for each favourite workbench. The constructor shows it.
class LYRFrmWorkbenchPanel : public LYRDlgDialog {
  LYR_CLASS(LYRFrmWorkbenchPanel)
 public:
  LYRFrmWorkbenchPanel();
  const char* GetResourceFilename(int level) override;

 private:
  void AddWorkbenches(LYRDialog* frame);
  void WorkbenchCB(LYRCommand* button, LYRNotification* n, void* clientData);
  void CloseCB(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRDlgCheckButton* _noShowAtStart = nullptr;
};
