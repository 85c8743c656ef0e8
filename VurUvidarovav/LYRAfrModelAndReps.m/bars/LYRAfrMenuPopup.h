#pragma once

#include "LYRAccessCtxMenu.h"

// A menu of the top bar, open below its button. It looks like a classic menu, with shortcuts and check marks. Its entries are
// copies: the command that the user chooses may leave the workbench, and that deletes the originals.
class LYRAfrMenuPopup : public LYRAccessCtxMenu {
 public:
  static bool Opens(LYRCmdContainer& menu);  // true: a click on the menu's button opens an LYRAfrMenuPopup
  static void Open(LYRCmdContainer& menu, LYRDialog* button);

 protected:
  void Fill(LYRCmdContainer& entries) override;
  void Closed() override;

 private:
  LYRAfrMenuPopup(LYRCmdContainer& menu, LYRDialog* button);
  void Add(LYRCmdContainer& entries, LYRCmdAccess* first);
  bool OpenSubmenu(LYRCmdContainer& submenu);
  void PointerCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void ChosenCB(LYRCallbackEvent event, void* container, LYRNotification* args, void* clientData, LYRCallback id);

  LYRHandle<LYRCmdContainer> _menu;
  std::vector<LYRHandle<LYRCmdContainer>> _submenus;
  LYRWeak<LYRDialog> _next;  // the button whose menu opens when this one closes
};
