#pragma once

#include "LYRDialog.h"

// A field that opens a list; with LYRDlgEditable one can type in it too.
class LYRDlgCombo : public LYRDialog {
  LYR_CLASS(LYRDlgCombo)
 public:
  LYRDlgCombo(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
  void SetEditable();  // as if made with LYRDlgEditable

  // Inserts a line; position -1, or one beyond the end: at the end. Answers 0.
  int SetLine(const LYRUnicodeString& text, int position = -1, const LYRString& icon = "");
  int GetLineCount() const;
  int GetLine(LYRUnicodeString& text, int position) const;  // answers 0, or -1 when there is no such line
  void ClearLine(int position);
  void ClearLine();                             // removes all lines
  void SetField(const LYRUnicodeString& text);  // without LYRDlgEditable: selects the line with that text
  void GetField(LYRUnicodeString& text) const;
  void ClearField();                            // does the same as ClearSelect
  int SetSelect(int position, int notify = 0);  // answers 0, or -1 when there is no such line; notify 1: sends ComboSelect
  int SetSelect(const LYRUnicodeString& line, int notify = 0);
  int GetSelect() const;  // -1: none; adding lines selects none
  void ClearSelect();
  void SetHint(const LYRUnicodeString& hint);  // pale in the empty field
  void SetVisibleTextWidth(int characters);
  void SetVisibleTextHeight(int lines);  // of the open list; further lines are scrolled to
  int GetVisibleTextHeight() const;
  void SetDropDownTextWidth(int characters);
  // check is called when the user has finished an entry. It answers 0 to refuse it: the field returns to its former text.
  void SetInputCallback(int (*check)(const LYRUnicodeString& text, void* data), void* data);

  LYR_SENDS(ComboSelect)      // the user has chosen a line
  LYR_SENDS(ComboModify)      // the user has finished an entry: by Enter, or by leaving a field in which he has typed
  LYR_SENDS(ComboModifyExt)   // follows ComboModify when he has pressed Enter
  LYR_SENDS(ComboEditModify)  // at each change that the user types
};
