#pragma once

#include "LYRCommand.h"
#include "LYRList.h"

class LYRCmdContainer;
struct LYRAfrPanel;

// Fills the submenu "Display" of LYRAfrCtxMenuServices with an entry for the status bar, one for each panel, and a submenu of
// the toolbars that the user may choose, sorted by title. The header of each entry is an LYRAfrDialogDisplayCheckHeader.
//
// The frame has one in the new look, whose View menu does not list the toolbars. The frame calls Rebuild whenever the workshop
// or workbench changes, and before a menu shows the entries.
class LYRAfrDialogDisplayManager : public LYRCommand {
  LYR_CLASS(LYRAfrDialogDisplayManager)
 public:
  LYRAfrDialogDisplayManager();  // needs the headers of the frame
  void Rebuild();                // also shows and hides the toolbars as the current workbench wants them
  static void Refresh();         // calls Rebuild of the frame's object, if it has one
  // Lets the panel's command show and hide the panel. If the panel is empty, the command becomes unavailable.
  static void LinkPanel(const LYRAfrPanel& panel);

 protected:
  ~LYRAfrDialogDisplayManager() override;

 private:
  void AddToolbar(LYRCmdContainer& toolbar);
  LYRListValLYRString RemoveToolbars();  // answers the names of the removed entries
  void FollowEmptyToolbars();
  void FilledCB(LYRCallbackEvent event, void* toolbar, LYRNotification* n, void* clientData, LYRCallback id);

  LYRListValLYRString _toolbars;  // names of their entries
};
