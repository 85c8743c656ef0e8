#pragma once

#include "LYRCmdContainer.h"

class LYR3DViewer;
class LYRDlgFrame;

// The top bar of the new look, made from "AfrRAZBar.xml"; in the classic one a toolbar at the bottom, for what add-ins put beside
// the status bar.
class LYRAfrBottomToolbar : public LYRCmdContainer {
  LYR_CLASS(LYRAfrBottomToolbar)
 public:
  LYRAfrBottomToolbar();
  LYRAfrBottomToolbar(LYRAfrBottomToolbar& source) = default;

  static bool IsNewSignatureActive();             // there is a top bar
  static LYRAfrBottomToolbar* GetSignatureBar();  // that one; null in the classic look

  void Init();           // fills its menus from their files
  void DeleteViewers();  // with all that it shows
  int FillViews(LYRDialog* parent) override;
  void ClearViews(int flag) override;
  LYRCmdAccess* Clone(int onlyThis) override;

 private:
  void CreateSignatureDialogZone(LYRDialog* mainWindow);

  LYRWeak<LYR3DViewer> _viewer;
  LYRWeak<LYRDlgFrame> _menus;
};
