#pragma once

#include "LYRDialog.h"
#include "LYRList.h"

// A list of lines; with LYRDlgSeveral more than one can be selected.
class LYRDlgSelectorList : public LYRDialog {
  LYR_CLASS(LYRDlgSelectorList)
 public:
  LYRDlgSelectorList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetLine(const LYRUnicodeString& text, int position = -1);
  void ClearLine();                 // all
  LYRRawCollint GetSelect() const;  // rows from 0, upwards
  void SetSelect(int row, int notify = 0);
  void SetSelect(const LYRRawCollint& rows, int notify = 0);
  void ClearSelect();
  void ShowLine(int row);       // scrolls to it
  void SetOpaque(int on);       // 0: the lines stand on the background of the window. 1 when new
  void SetSelectedAsInViews();  // its lines are objects: the selected ones have the colour that they have in the views
  void SetEmptyText(const LYRUnicodeString& text);  // shows in grey while there is no line
  void SetVisibleTextWidth(int characters);
  void SetVisibleTextHeight(int lines);

  LYR_SENDS(ListSelect)
  LYR_SENDS(ListActivate)
  LYR_SENDS(ListClick)  // on a line, also on one that was selected before

 protected:
  struct WithColumns {};
  // The derived class gives the rest.
  LYRDlgSelectorList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, WithColumns);
};

// With columns.
class LYRDlgMultiList : public LYRDlgSelectorList {
  LYR_CLASS(LYRDlgMultiList)
 public:
  LYRDlgMultiList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, int columns, const LYRUnicodeString* titles);

  // The row -1 is the next free one of this column.
  void SetColumnItem(int column, const LYRUnicodeString& text, int row = -1, const LYRString& icon = "");
  void SetLevel(int row, int level);  // how deep the line stands in a tree: its first column is indented
  void SetGrey(int row);  // looks impossible, and can still be selected: the box says why. Until its cells are set again
  void SetColumnTextWidth(int column, int characters);
  void SetVisibleColumnCount(int count);
};
