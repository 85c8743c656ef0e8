#pragma once
#include "LYRDlgPlainControls.h"
#include "LYRList.h"

class LYRCommandHeader;
class LYRDlgEditor;
class LYRDlgMultiList;

// The commands that the current editor may use, in a table, with a field that finds them by their titles and one that explains
// the selected one. Sends its father the notifications ListSelect and ListActivate, as a list does.
class LYRCommandTable : public LYRDlgFrame {
  LYR_CLASS(LYRCommandTable)
 public:
  LYRCommandTable(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);  // style of the list

  LYRListValLYRString GetSelected() const;  // IDs of their headers
  LYRCommandHeader* GetHeader() const;      // of the first one selected, or null
  void Select(const LYRString& headerId);   // clears the search when that hides the command
  LYRDialog* GetList() const;               // the LYRDlgMultiList inside
  void SetForStart();                       // what cannot be started now is grey, and says so
  void Refresh();                           // commands, texts or shortcuts have changed; the selection stays
  void SetFirstRow(const LYRString& id, const LYRUnicodeString& title,
                   const LYRString& icon);  // a row that is no command; GetSelected answers its id

 private:
  void Fill();
  void Explain();
  void SearchCB(LYRCommand*, LYRNotification*, void*);
  void ClearCB(LYRCommand*, LYRNotification*, void*);
  void SelectCB(LYRCommand*, LYRNotification* notification, void*);
  void ActivateCB(LYRCommand*, LYRNotification* notification, void*);

  bool _forStart = false;
  LYRString _firstRow, _firstIcon;
  LYRUnicodeString _firstTitle;
  LYRListValLYRString _all;
  LYRListValLYRString _shown;  // IDs of the rows, from the top
  LYRDlgMultiList* _list;
  LYRDlgEditor *_search, *_help;
};
