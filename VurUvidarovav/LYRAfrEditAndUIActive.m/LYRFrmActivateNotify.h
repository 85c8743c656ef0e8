#pragma once

#include "LYRDlgDialog.h"

// Warns that the element is being edited in another editor.
class LYRFrmActivateNotify : public LYRDlgDialog {
  LYR_CLASS(LYRFrmActivateNotify)
 public:
  static void ShowWarning();

 private:
  using LYRDlgDialog::LYRDlgDialog;
};
