#pragma once

#include "LYRCmdContainer.h"
#include "LYRDlgMenus.h"

// A contextual menu whose entries are LYRCmdAccess objects. It opens with a right click on its parent, or by
// SetVisibility(LYRDlgShown). Each opening calls Fill, in which derived classes add the entries. The entries end when the menu
// closes.
class LYRAccessCtxMenu : public LYRDlgContextualMenu {
 public:
  void EndWithClosing() { _endsWithClosing = true; }  // the menu is deleted when it closes
  int LogicalDeath() override;

 protected:
  LYRAccessCtxMenu(LYRDialog* parent, const LYRString& name);
  virtual void Fill(LYRCmdContainer& entries) = 0;
  virtual void Closed() {}  // called when the menu has closed and its entries have ended
  // Adds a starter for the header. Without such a header in the current table there is no entry.
  static void Add(LYRCmdContainer& entries, const LYRString& name, const LYRString& headerId);
  static void AddSeparator(LYRCmdContainer& entries, const LYRString& name);

 private:
  void VisibilityCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void ShowEntries();
  void EndEntries();

  LYRHandle<LYRCmdContainer> _entries;  // while it is open
  bool _endsWithClosing = false;
};
