#pragma once

#include "LYRCmdListRep.h"

class LYRCmdContainer;
class LYRDlgCheckItem;

// What the user can show and hide: check items for the status bar, for the panels if LYRAfrIsToolbarsBoxOn, and for each toolbar
// of the frame, of the current workshop and of its workbench. The toolbars are sorted by title.
class LYRCmdTlbRep : public LYRCmdListRep {
 public:
  LYRCmdTlbRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header);
  static LYRCallbackEvent Statusbar_Visibility_Change_Event();  // the same event as in LYRAfrDialogDisplayCheckHeader

 protected:
  void CreateItems() override;
  void Clicked(LYRDialog* item) override;

 private:
  struct Line {
    LYRWeak<LYRDlgCheckItem> item;
    LYRWeak<LYRBaseUnknown> shown;  // the container of a toolbar, the status bar, or the box of a panel
  };
  LYRDlgCheckItem* AddLine(LYRBaseUnknown* what, const LYRString& name, const LYRUnicodeString& title);
  void AddStatusBar();
  void AddPanels();
  void FollowToolbars();
  void SetState(const void* what, bool isShown);
  void ToolbarCB(LYRCallbackEvent event, void* toolbar, LYRNotification* n, void* clientData, LYRCallback id);
  void StatusBarCB(LYRCallbackEvent event, void* statusBar, LYRNotification* n, void* clientData, LYRCallback id);
  void PanelCB(LYRCallbackEvent event, void* box, LYRNotification* n, void* clientData, LYRCallback id);
  void LockCB(LYRCallbackEvent event, void* layout, LYRNotification* n, void* clientData, LYRCallback id);

  std::vector<Line> _lines;
  std::vector<LYRWeak<LYRCmdContainer>> _followed;
};
