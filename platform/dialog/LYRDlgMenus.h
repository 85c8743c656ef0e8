#pragma once

#include "LYRDialog.h"

// What holds items. They stand in order of creation.
class LYRDlgMenu : public LYRDialog {
  LYR_CLASS(LYRDlgMenu)
 protected:
  using LYRDialog::LYRDialog;
};

// Of the main window.
class LYRDlgBarMenu : public LYRDlgMenu {
  LYR_CLASS(LYRDlgBarMenu)
 public:
  LYRDlgBarMenu(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
};

class LYRDlgSubMenu : public LYRDlgMenu {
  LYR_CLASS(LYRDlgSubMenu)
 public:
  LYRDlgSubMenu(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
  void TellOpenings();  // from now on Visibility with 2 before it opens, when it can still be filled, and with 4 when it closes
};

LYR_DLG_NOTIFICATION(MenuPointer, LYRNotification)

// Its constructor attaches it to the parent. Each opening: Visibility with 2, whose handlers fill it; the choice; Visibility
// with 4; then the items made since the opening end.
class LYRDlgContextualMenu : public LYRDlgMenu {
  LYR_CLASS(LYRDlgContextualMenu)
 public:
  LYRDlgContextualMenu(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetVisibility(int visibility) override;  // opens it at the pointer, or closes it
  LYRDialog* GetMenuOrigin() const;             // widget under the pointer when it opened; an icon box, not its button
  LYRDialog* GetUnderPointer() const;           // while it is open: the last widget beside it that the pointer went to
  void ClearItems();

  LYR_SENDS(MenuPointer)  // the pointer went to another widget beside it
};

// At a place relative to its parent, below it or above. Returns while it is open.
void LYRDlgOpenContextualMenu(LYRDlgContextualMenu* menu, int x, int y, bool above = false);
