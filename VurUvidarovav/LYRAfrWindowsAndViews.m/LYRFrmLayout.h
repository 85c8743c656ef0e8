#pragma once

#include "LYRCommand.h"

class LYRFrmWindow;

// The document windows.
class LYRFrmLayout : public LYRCommand {
 public:
  static LYRFrmLayout* GetCurrentLayout() { return nullptr; }  // null before the main window is built
  LYRFrmWindow* GetCurrentWindow() const;
  void SetCurrentWindow(LYRFrmWindow* windowOrNull);
};
