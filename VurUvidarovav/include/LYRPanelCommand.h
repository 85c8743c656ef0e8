#pragma once

#include "LYRCommand.h"
#include "LYRDlgDialog.h"
#include "LYRDlgFile.h"

// A command that asks in a panel with OK and Cancel, or for a file. The panel shows when the command starts, and ends with it.
//   class RenameTally : public LYRPanelCommand {
//     LYR_CLASS(RenameTally)
//    public:
//     RenameTally() : LYRPanelCommand("RenameTally") { _name = new LYRDlgEditor(MakePanel("Tally"), "Name"); }
//    private:
//     bool Apply() override { ... _name->GetText() ... }
//     LYRDlgEditor* _name;
//   };
// Show a preview by LYRFrmEditor::GetISO(), and take it away in an override of LogicalDeath. Call LYRPanelCommand::LogicalDeath
// there, too: it closes the panel. Do not change the document for a preview: the next command may begin before this one has
// ended.
class LYRPanelCommand : public LYRCommand {
  LYR_CLASS(LYRPanelCommand)
 public:
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;
  LYRStatusChangeRC Cancel(LYRCommand* from, LYRNotification*) override;
  int LogicalDeath() override;

 protected:
  explicit LYRPanelCommand(const LYRString& name, int mode = LYRCommandExclusive, LYRCommand* father = nullptr)
      : LYRCommand(father, name, mode) {}
  // Call MakePanel or MakeFileBox in the constructor or in Begin. The texts of the panel stand in the catalog: its title under
  // the command's name ("RenameTally.Title"), those of controls under the names of the controls ("Name.Title").
  LYRDlgDialog* MakePanel(const LYRString& catalog, LYRDlgStyle buttons = LYRDlgOK | LYRDlgCancel);
  LYRDlgDialog* GetPanel() const { return LYRSysDynamicCast<LYRDlgDialog>(_panel.Get()); }  // null: none was made, or it is gone
  // Apply is called when the user has chosen a file. The title of the box stands in a catalog, too. With
  // box->AddResourcePath("Tally", "SaveBox") it is the text of SaveBox.Title in the catalog Tally.
  LYRDlgFile* MakeFileBox(const LYRString& name, LYRDlgStyle style = 0);
  LYRDlgFile* GetFileBox() const { return LYRSysDynamicCast<LYRDlgFile>(_panel.Get()); }

  // Called once, when the command starts. Activate is called again after each command that suspends this one, such as Rotate.
  // When there is nothing to ask, call RequestDelayedDestruction. Otherwise the command goes on without a panel.
  virtual void Begin() {}
  virtual bool Apply() = 0;  // does what the panel says. Called for the buttons OK and Apply. False: OK leaves the panel open
  void OnOK(LYRCommand* from, LYRNotification*, void* clientData);  // does what the button OK does, say for a double click

 private:
  void Follow(LYRDlgWindow* panel, LYRNotification* ok, LYRNotification* cancel);
  void OnApply(LYRCommand* from, LYRNotification*, void* clientData);
  void OnCancel(LYRCommand* from, LYRNotification*, void* clientData);

  LYRWeak<LYRDlgWindow> _panel;
  bool _hasBegun = false;
};
