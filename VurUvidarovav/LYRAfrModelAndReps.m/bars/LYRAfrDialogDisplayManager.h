#pragma once

#include "LYRCommand.h"
#include "LYRList.h"

class LYRCmdContainer;
struct LYRAfrPanel;

// Fills the submenu "Display" of LYRAfrCtxMenuServices: entries for the status bar and the panels, then a submenu with one for
// each toolbar that the user may choose, by title. Their commands are headers of the class LYRAfrDialogDisplayCheckHeader.
//
// The frame has one where no menu lists the toolbars. It rebuilds the entries whenever it changes the workshop or workbench, and
// before a menu shows them; nobody has to tell it of changes in the tree.
class LYRAfrDialogDisplayManager : public LYRCommand {
  LYR_CLASS(LYRAfrDialogDisplayManager)
 public:
  LYRAfrDialogDisplayManager();                     // once the frame's headers are there
  void Rebuild();                                   // also shows and hides the toolbars as the current workbench wants them
  static void Refresh();                            // that of the frame's, when it has one
  static void LinkPanel(const LYRAfrPanel& panel);  // its command in the current table of headers

 protected:
  ~LYRAfrDialogDisplayManager() override;

 private:
  void AddToolbar(LYRCmdContainer& toolbar);
  LYRListValLYRString RemoveToolbars();  // names of their entries
  void FollowEmptyToolbars();
  void FilledCB(LYRCallbackEvent event, void* toolbar, LYRNotification* n, void* clientData, LYRCallback id);

  LYRListValLYRString _toolbars;  // names of their entries
};
