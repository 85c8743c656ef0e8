#pragma once

#include "LYRCmdContainer.h"

// The top bar of the new look; in the classic one a toolbar at the bottom, for what add-ins put beside the status bar.
class LYRAfrBottomToolbar : public LYRCmdContainer {
  LYR_CLASS(LYRAfrBottomToolbar)
 public:
  LYRAfrBottomToolbar();
  LYRAfrBottomToolbar(LYRAfrBottomToolbar& source) = default;

  static bool IsNewSignatureActive();             // there is a top bar
  static LYRAfrBottomToolbar* GetSignatureBar();  // that one; null in the classic look

  void Init() {}  // its menus and the compass are not built
  void DeleteViewers() {}
  int FillViews(LYRDialog* parent) override;
  void ClearViews(int flag) override;
  LYRCmdAccess* Clone(int onlyThis) override;
};
