#pragma once

#include "LYRDlgDialog.h"

// Warns that an element is being edited in another editor already.
class LYRFrmActivateNotify : public LYRDlgDialog {
  LYR_CLASS(LYRFrmActivateNotify)
 public:
  static void ShowWarning();  // nothing before there is a main window
  const char* GetResourceFilename(int level) override;

 private:
  explicit LYRFrmActivateNotify(LYRDialog* mainWindow);
  void CloseCB(LYRCommand* from, LYRNotification* n, void* clientData);
};
