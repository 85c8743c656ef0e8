#pragma once

#include "LYRDialog.h"

// A field to type text in, of one line or, with LYRDlgLines, of several. A field of one line shows its title while it is empty.
class LYRDlgEditor : public LYRDialog {
  LYR_CLASS(LYRDlgEditor)
 public:
  LYRDlgEditor(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetText(const LYRUnicodeString& text);
  LYRUnicodeString GetText() const;
  // SetFloatValue writes "0,5" when the user's language has a decimal comma. GetFloatValue and ReadFloatValue also accept "0.5".
  void SetFloatValue(double value);
  double GetFloatValue() const;                                   // 0 when the text is no number
  bool ReadFloatValue(double& value) const;                       // false: the text is no number
  void SetMark(int wrong);                                        // 1: shows that what is typed cannot be used
  void SetLine(const LYRUnicodeString& text, int position = -1);  // inserts it there; 0: first line, -1: at the end
  void ClearLine(int position);
  int GetLineCount() const;
  void SetFirstVisibleLine(int position);
  void SelectAll();
  void Edit();  // gives the field the keyboard focus and selects its text
  void ClearSelection();
  void SetVisibleTextWidth(int characters);
  void SetVisibleTextHeight(int lines);
  void SetMaxCharacterWidth(int characters);  // longest text that can be typed

  LYR_SENDS(EditModify)     // the user has finished an entry: by Enter in a field of one line, or by leaving a changed field
  LYR_SENDS(EditModifyExt)  // at each change of the text, also by the program
};
