#pragma once

#include "LYRDialog.h"

// Base of the menus. Items stand in order of creation.
class LYRDlgMenu : public LYRDialog {
  LYR_CLASS(LYRDlgMenu)
 protected:
  using LYRDialog::LYRDialog;
};

// The menu bar of the main window.
class LYRDlgBarMenu : public LYRDlgMenu {
  LYR_CLASS(LYRDlgBarMenu)
 public:
  LYRDlgBarMenu(LYRDialog* mainWindow, const LYRString& name, LYRDlgStyle style = 0);
};

class LYRDlgSubMenu : public LYRDlgMenu {
  LYR_CLASS(LYRDlgSubMenu)
 public:
  LYRDlgSubMenu(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);
  // Call it once, to fill the menu late: from then on it sends Visibility with LYRDlgShown before it opens, and with LYRDlgHidden
  // when it closes. The menu keeps its items: at LYRDlgShown, end the old ones by LYRDialogProtected::Deletion. Do not end them
  // at LYRDlgHidden: the item that the user has clicked acts only after that.
  void TellOpenings();
};

LYR_DLG_NOTIFICATION(MenuPointer, LYRNotification)

// The menu of a right click. The constructor attaches it to its parent. Each opening sends Visibility with LYRDlgShown, whose
// handlers fill the menu; each closing sends LYRDlgHidden, after a choice has run. Then the items made since the opening end.
class LYRDlgContextualMenu : public LYRDlgMenu {
  LYR_CLASS(LYRDlgContextualMenu)
 public:
  LYRDlgContextualMenu(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetVisibility(int visibility) override;  // opens the menu at the pointer, or closes it; returns at once
  // The widget on which the menu was opened. If that is the button that an LYRDlgIconBox shows, the answer is the box.
  LYRDialog* GetMenuOrigin() const;
  LYRDialog* GetUnderPointer() const;  // the last widget outside the open menu that the pointer went to
  void ClearItems();

  LYR_SENDS(MenuPointer)  // GetUnderPointer has changed
};

// Opens the menu at x, y in its parent and returns at once. above: it stands above that point instead of below it.
void LYRDlgOpenContextualMenu(LYRDlgContextualMenu* menu, int x, int y, bool above = false);
