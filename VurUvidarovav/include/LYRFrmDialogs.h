#pragma once

#include "LYRDlgDialog.h"
#include "LYRDlgFile.h"
#include "LYRDlgNotify.h"

// Boxes over the application's window. When the parent is LYRApplicationFrame::GetMainWindow, notifications that the box does
// not handle go to the running command of the editor that was current when the box was made.

class LYRFrmDialog : public LYRDlgDialog {
  LYR_CLASS(LYRFrmDialog)
 public:
  LYRFrmDialog(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};

class LYRFrmFile : public LYRDlgFile {
  LYR_CLASS(LYRFrmFile)
 public:
  LYRFrmFile(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};

class LYRFrmNotify : public LYRDlgNotify {
  LYR_CLASS(LYRFrmNotify)
 public:
  LYRFrmNotify(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};
