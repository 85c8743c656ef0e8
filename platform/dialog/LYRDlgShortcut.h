#pragma once

#include "LYRDialog.h"

// Whether this is a key combination that can be pressed: "Ctrl+Shift+S", modifiers in any order, in upper or lower case.
bool LYRDlgIsShortcut(const LYRUnicodeString& keys);

// A field that shows the key combination that the user presses in it. It does not take letters and other characters without Ctrl
// or Alt; Tab, Enter and Escape do what they do in other fields. Delete and Backspace are taken as keys, so the user can't empty
// the field: a button beside it has to.
class LYRDlgShortcut : public LYRDialog {
  LYR_CLASS(LYRDlgShortcut)
 public:
  LYRDlgShortcut(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetKeys(const LYRUnicodeString& keys);  // "Ctrl+Shift+S"; empty: none
  LYRUnicodeString GetKeys() const;

  LYR_SENDS(EditModify)  // the user has pressed a key combination
};
