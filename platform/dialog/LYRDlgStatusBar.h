#pragma once

#include "LYRDialog.h"
#include "LYRList.h"

// The line at the foot of the main window. It shows the text of SetStatusBarText or SetTitle. While the pointer is on a widget,
// the help of the widget covers that text, until SetStatusBarText gives a new one.
class LYRDlgStatusBar : public LYRDialog {
  LYR_CLASS(LYRDlgStatusBar)
 public:
  LYRDlgStatusBar(LYRDialog* mainWindow, const LYRString& name, LYRDlgStyle style = 0);

  void SetStatusBarText(const LYRUnicodeString& text);
  void SetPowerInputMode(int on);  // 1: shows the power input, a field for commands, with a label before it
  int EnterPowerInput();           // gives the power input the keyboard focus; answers 0 when it is hidden
  LYRUnicodeString GetPowerInputText() const;
  LYRUnicodeString GetPowerInputLabel() const;
  void SetPowerInputLabel(const LYRUnicodeString& label);  // blank: none shown
  void SetPowerInputHint(const LYRUnicodeString& hint);    // shows while nothing is typed
  // `texts` is asked for proposals each time the user comes to the power input. While he types, a list shows those that fit. It
  // may highlight the first one, but not if isToBeChosen answers true for it. When the user types "remo" and presses Enter, the
  // handler of EditModify gets "remo" from GetPowerInputText, even if "Remove" is highlighted. So it has to find the proposal.
  void SetPowerInputProposals(LYRListValLYRUnicodeString (*texts)(),
                              bool (*isToBeChosen)(const LYRUnicodeString& text) = nullptr);

  LYR_SENDS(EditModify)  // Enter was pressed in the power input
};
