#pragma once

#include "LYRDialog.h"
#include "LYRList.h"

// The line at the foot of the main window. It shows the help of the widget under the pointer until it is given a text, else its
// own text. SetTitle gives its first text.
class LYRDlgStatusBar : public LYRDialog {
  LYR_CLASS(LYRDlgStatusBar)
 public:
  LYRDlgStatusBar(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetStatusBarText(const LYRUnicodeString& text);
  void SetPowerInputMode(int on);  // an edit field with a label before it
  int EnterPowerInput();           // the field gets the keys, until Enter or Escape; 0: it does not show
  LYRUnicodeString GetPowerInputText() const;
  LYRUnicodeString GetPowerInputLabel() const;
  void SetPowerInputLabel(const LYRUnicodeString& label);  // blank: none shown
  void SetPowerInputHint(const LYRUnicodeString& hint);    // shows while nothing is typed
  // Asked each time the user comes to the field. The first that fits is marked, as what Enter means, unless it has to be chosen.
  void SetPowerInputProposals(LYRListValLYRUnicodeString (*texts)(),
                              bool (*isToBeChosen)(const LYRUnicodeString& text) = nullptr);

  LYR_SENDS(EditModify)
};
