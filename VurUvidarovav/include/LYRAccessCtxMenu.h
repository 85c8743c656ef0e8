#pragma once

#include "LYRCmdContainer.h"
#include "LYRDlgMenus.h"

// A contextual menu that shows accesses. They are put together at each opening and end when it has closed.
class LYRAccessCtxMenu : public LYRDlgContextualMenu {
 public:
  void EndWithClosing() { _endsWithClosing = true; }
  int LogicalDeath() override;

 protected:
  LYRAccessCtxMenu(LYRDialog* parent, const LYRString& name);
  virtual void Fill(LYRCmdContainer& entries) = 0;
  virtual void Closed() {}
  // An application may do without the command: then there is no entry.
  static void Add(LYRCmdContainer& entries, const LYRString& name, const LYRString& headerId);
  static void AddSeparator(LYRCmdContainer& entries, const LYRString& name);

 private:
  void VisibilityCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void ShowEntries();
  void EndEntries();

  LYRHandle<LYRCmdContainer> _entries;  // while it is open
  bool _endsWithClosing = false;
};
