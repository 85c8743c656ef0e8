#pragma once

#include "LYRDialog.h"

bool LYRDlgIsShortcut(const LYRUnicodeString& keys);  // whether somebody can press them: "Ctrl+Shift+S", in any case and order

// A field that takes a key combination by being pressed. Keys that write, move on or leave a box do so here too.
class LYRDlgShortcut : public LYRDialog {
  LYR_CLASS(LYRDlgShortcut)
 public:
  LYRDlgShortcut(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetKeys(const LYRUnicodeString& keys);  // "Ctrl+Shift+S"; empty: none
  LYRUnicodeString GetKeys() const;

  LYR_SENDS(EditModify)  // the user has pressed one
};
