#pragma once

#include "LYRCommand.h"
#include "LYRDlgDialog.h"

// A command that asks in a panel with OK and Cancel. The panel shows when the command starts, and ends with it.
//   class RenameTally : public LYRPanelCommand {
//     LYR_CLASS(RenameTally)
//    public:
//     RenameTally() : LYRPanelCommand("RenameTally") { _name = new LYRDlgEditor(MakePanel("Tally"), "Name"); }
//    private:
//     bool Apply() override { ... _name->GetText() ... }
//     LYRDlgEditor* _name;
//   };
// A preview of what it will do stands in LYRFrmEditor::GetISO(), not in the document, for the next command may begin before this
// one has ended; LogicalDeath takes it away.
class LYRPanelCommand : public LYRCommand {
  LYR_CLASS(LYRPanelCommand)
 public:
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;
  LYRStatusChangeRC Cancel(LYRCommand* from, LYRNotification*) override;
  int LogicalDeath() override;

 protected:
  explicit LYRPanelCommand(const LYRString& name, int mode = LYRCommandExclusive) : LYRCommand(nullptr, name, mode) {}
  // In the constructor. Its texts stand in that catalog: its title as name + ".Title", those of its controls as theirs.
  LYRDlgDialog* MakePanel(const LYRString& catalog, LYRDlgStyle buttons = LYRDlgOK | LYRDlgCancel);
  LYRDlgDialog* GetPanel() const { return _panel.Get(); }  // null: none was made, or it is gone

  virtual bool Apply() = 0;  // does what the panel says: for OK, and for Apply where there is one. false: OK leaves it open
  void OnOK(LYRCommand* from, LYRNotification*, void* clientData);

 private:
  void OnApply(LYRCommand* from, LYRNotification*, void* clientData);
  void OnCancel(LYRCommand* from, LYRNotification*, void* clientData);

  LYRWeak<LYRDlgDialog> _panel;
};
