#pragma once

#include "LYRFrmDialogs.h"

// The box that says which release runs. It ends when the user closes it.
class LYRHelpAboutCommand : public LYRFrmDialog {
  LYR_CLASS(LYRHelpAboutCommand)
 public:
  LYRHelpAboutCommand();
  const char* GetResourceFilename(int level) override;

 private:
  void Fill(const LYRString& splashScreen);
  void CloseCB(LYRCommand* from, LYRNotification* n, void* clientData);
};
