#pragma once

#include "LYRDialog.h"

// A field that opens a list; with LYRDlgEditable one can type in it too.
class LYRDlgCombo : public LYRDialog {
  LYR_CLASS(LYRDlgCombo)
 public:
  LYRDlgCombo(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
  void SetEditable();  // as if it had been made so

  int SetLine(const LYRUnicodeString& text, int position = -1, const LYRString& icon = "");  // 0; beyond the end appends
  int GetLineCount() const;
  int GetLine(LYRUnicodeString& text, int position) const;  // 0; -1 when there is no such line
  void ClearLine(int position);
  void ClearLine();  // all
  void SetField(const LYRUnicodeString& text);
  void GetField(LYRUnicodeString& text) const;
  void ClearField();
  int SetSelect(int position, int notify = 0);
  int SetSelect(const LYRUnicodeString& line, int notify = 0);
  int GetSelect() const;  // -1: none, also after the first line was added
  void ClearSelect();
  void SetHint(const LYRUnicodeString& hint);  // pale in the empty field
  void SetVisibleTextWidth(int characters);
  void SetVisibleTextHeight(int lines);
  int GetVisibleTextHeight() const;
  void SetDropDownTextWidth(int characters);
  // 0 refuses what was typed: the field returns to its former text.
  void SetInputCallback(int (*check)(const LYRUnicodeString& text, void* data), void* data);

  LYR_SENDS(ComboSelect)
  LYR_SENDS(ComboModify)
  LYR_SENDS(ComboModifyExt)
  LYR_SENDS(ComboEditModify)
};
