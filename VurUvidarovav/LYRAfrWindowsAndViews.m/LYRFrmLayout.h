#pragma once

#include "LYRDlgPlainControls.h"

class LYRFrmWindow;

// The document windows.
class LYRFrmLayout : public LYRDlgFrame {
 public:
  explicit LYRFrmLayout(LYRDialog* viewerFrame) : LYRDlgFrame(viewerFrame, "LYRFrmLayoutFrame") {}
  static LYRFrmLayout* GetCurrentLayout() { return nullptr; }  // null before the main window is built
  LYRFrmWindow* GetCurrentWindow() const;
  void SetCurrentWindow(LYRFrmWindow* windowOrNull);
  // filter 0 all, 1 not minimised, 2 minimised; order 0 as stored, 1 oldest activation first, 2 latest first.
  const LYRList<LYRFrmWindow*>& GetWindowList(int filter, int order);
};
