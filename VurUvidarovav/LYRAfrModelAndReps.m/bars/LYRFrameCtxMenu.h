#pragma once

#include "LYRAccessCtxMenu.h"

class LYRCommandHeader;

// Contextual menu of toolbars and of the area around them. In it the user shows and hides parts of the main window, customises
// toolbars, and opens the settings of the command whose button is under the pointer.
class LYRFrameCtxMenu : public LYRAccessCtxMenu {
  LYR_CLASS(LYRFrameCtxMenu)
 public:
  explicit LYRFrameCtxMenu(LYRDialog* parent);
  const char* GetResourceFilename(int level) override;

 protected:
  void Fill(LYRCmdContainer& entries) override;

 private:
  static LYRCommandHeader* FindHeaderOfButton(LYRCmdAccess* below, const LYRDialog* button);
  LYRCommandHeader* GetPointedCommand() const;
  void AddOptions(LYRCmdContainer& entries);

  enum { Undecided, Without, With } _options = Undecided;  // whether there is an entry for settings: the first opening decides
};
