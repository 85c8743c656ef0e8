#pragma once

#include "LYRDlgDialog.h"
#include "LYRDlgFile.h"
#include "LYRDlgNotify.h"

// Boxes over the application's window. Those made over the frame's main window belong to the commands of the current editor: its
// running command hears them, and they rest with it.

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
