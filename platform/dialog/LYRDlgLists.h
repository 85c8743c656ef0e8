#pragma once

#include "LYRDialog.h"
#include "LYRList.h"

// A list of lines; with LYRDlgSeveral more than one can be selected, with LYRDlgDraggable it sends DragButton.
class LYRDlgSelectorList : public LYRDialog {
  LYR_CLASS(LYRDlgSelectorList)
 public:
  LYRDlgSelectorList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetLine(const LYRUnicodeString& text, int position = -1);  // inserts it there; -1: at the end
  void ClearLine();                                               // removes all lines
  // Numbers of the selected rows, from top to bottom. The top row of the list is 0. The first number is GetSelect()[1].
  LYRRawCollint GetSelect() const;
  void SetSelect(int row, int notify = 0);
  void SetSelect(const LYRRawCollint& rows, int notify = 0);
  void ClearSelect();
  void ShowLine(int row);       // scrolls to it
  void SetOpaque(int on);       // 0: the lines stand on the background of the window. 1 when new
  void SetSelectedAsInViews();  // for lines that stand for objects: selected ones get the colour that they have in the views
  void SetEmptyText(const LYRUnicodeString& text);  // shows in grey while there is no line
  void SetVisibleTextWidth(int characters);
  void SetVisibleTextHeight(int lines);

  LYR_SENDS(ListSelect)    // the user has selected other lines; also sent by SetSelect with notify 1
  LYR_SENDS(ListActivate)  // double click; also Enter, when the window has no default button
  LYR_SENDS(ListClick)     // on a line, also on one that was selected before

 protected:
  struct WithColumns {};
  // Only for LYRDlgMultiList, which makes its Qt object by itself.
  LYRDlgSelectorList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, WithColumns);
};

// A list with columns. titles: one for each column; null: no header.
class LYRDlgMultiList : public LYRDlgSelectorList {
  LYR_CLASS(LYRDlgMultiList)
 public:
  LYRDlgMultiList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, int columns, const LYRUnicodeString* titles);

  // Row -1: the next free one of this column. Missing rows are added.
  void SetColumnItem(int column, const LYRUnicodeString& text, int row = -1, const LYRString& icon = "");
  void SetLevel(int row, int level);  // how deep the line stands in a tree: its first column is indented
  void SetGrey(int row);              // looks insensitive until its cells are set again; the user can still select it
  void SetColumnTextWidth(int column, int characters);
  void SetVisibleColumnCount(int count);  // makes the list as wide as its first columns; the others are scrolled to
};
