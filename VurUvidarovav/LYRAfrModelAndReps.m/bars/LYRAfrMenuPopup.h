#pragma once

#include "LYRAccessCtxMenu.h"

// A menu of the top bar, open below its button as a classic menu: with the headers of the current document, their shortcuts and
// marks. It shows copies of the entries, for a choice may end the workbench that brought them.
class LYRAfrMenuPopup : public LYRAccessCtxMenu {
 public:
  static bool Opens(LYRCmdContainer& menu);  // false: the content of the menu unfolds in the bar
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
