#pragma once

#include "LYRDlgPlainControls.h"

class LYRFrmEditor;
class LYRFrmWindow;

// The document windows. Their events, and those of editors, are announced on it. There are no windows yet.
class LYRFrmLayout : public LYRDlgFrame {
 public:
  explicit LYRFrmLayout(LYRDialog* viewerFrame);
  static LYRFrmLayout* GetCurrentLayout();  // null before the main window is built

  LYRFrmWindow* GetCurrentWindow() const { return nullptr; }
  void SetCurrentWindow(LYRFrmWindow* /*windowOrNull*/) {}
  // filter 0 all, 1 not minimised, 2 minimised; order 0 as stored, 1 oldest activation first, 2 latest first.
  const LYRList<LYRFrmWindow*>& GetWindowList(int /*filter*/, int /*order*/) { return _windows; }

  // For a window that becomes the current one: its editor does too, with what was active in it. Announced as one change.
  void ActivateEditor(LYRFrmEditor* editorOrNull);

 protected:
  ~LYRFrmLayout() override;

 private:
  LYRList<LYRFrmWindow*> _windows;
};
