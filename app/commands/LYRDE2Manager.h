#pragma once
#include "LYRCommand.h"

class LYRCmdAccess;
class LYRDlgContextualMenu;
class LYRFrmEditor;
class LYRPathElement;

// The selection command, which runs in each document while no other does: the header "Select" starts it. It puts what the user
// clicks into the CSO of its editor, and what is under the pointer into the PSO. A double click on an object starts the
// command "FrmActivate", which enters or edits it. A double click beside the objects leaves the active one.
// The header "SelectRotate" starts it with the argument "TargetArg" = "Rotate": then a drag beside the objects turns the view.
class LYRDE2Manager : public LYRCommand {
  LYR_CLASS(LYRDE2Manager)
 public:
  LYRDE2Manager();                               // in the current editor
  explicit LYRDE2Manager(LYRFrmEditor* editor);  // ignores "TargetArg"

  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;
  LYRStatusChangeRC Desactivate(LYRCommand* from, LYRNotification* n) override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  int LogicalDeath() override;

 private:
  void EnteredCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  LYRUnicodeString GetPrompt() const;
  void ShowPrompt(const LYRUnicodeString& text);
  void LetDragsTurnView(bool on);
  void Pick(LYRPathElement* pathOrNull, bool adds);
  void Preselect(LYRPathElement* pathOrNull);
  void EnterOrLeave(bool something);
  void FillMenu(LYRCommand* viewer, bool overObject);
  void FillFromEditor(LYRDlgContextualMenu* menu);
  void OnMenuVisibility(LYRCommand* menu, LYRNotification* n, void* clientData);
  void EmptyMenu();

  LYRWeak<LYRFrmEditor> _editor;
  LYRHandle<LYRCmdAccess> _menu;  // first entry of the contextual menu, while that is open
  bool _turnsView = false;
};
