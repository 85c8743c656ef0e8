#pragma once

#include "LYRDlgMenus.h"
#include "LYRWindowChooser.h"

class LYRWorkbench;

// Contextual menu of the button that shows the current workbench. It lists the favourite workbenches, and for each the open
// windows in which it can be used.
class LYRWorkbenchCtx : public LYRDlgContextualMenu {
 public:
  explicit LYRWorkbenchCtx(LYRDialog* parent);
  static void GoTo(const LYRString& workbench, LYRFrmWindow* window);  // enters the workbench in the window; null: does nothing

 private:
  struct Entry {
    LYRWeak<LYRDialog> item;
    LYRString workbench;
    LYRFrmWindowChoices windows;  // none: the workbench finds its window; several: the user chooses in a box
  };
  void OpenCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void ChooseCB(LYRCommand* item, LYRNotification* n, void* clientData);
  void AddWindows(LYRWorkbench& workbench, const LYRFrmWindowChoices& windows);
  LYRDialog* AddEntry(LYRDialog* menu, const LYRString& name, const LYRUnicodeString& title, const LYRString& workbench,
                      LYRFrmWindowChoices windows);

  std::vector<Entry> _entries;
};

// A box with all windows of a workshop. The user goes to the one that he chooses, and enters the workbench there.
class LYRWorkbenchAndWindowSelector : public LYRCmdWindowSelector {
 public:
  LYRWorkbenchAndWindowSelector(const LYRString& workbench, const LYRFrmWindowChoices& windows);
  const char* GetResourceFilename(int level) override;

 protected:
  void Choose(LYRDlgDialog* window) override;

 private:
  LYRString _workbench;
};
