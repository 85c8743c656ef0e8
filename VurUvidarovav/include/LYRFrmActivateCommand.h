#pragma once

#include "LYRCommand.h"

class LYRFrmEditor;
class LYRIEdit;
class LYRPathElement;

// Enters the one selected object. If that changes nothing, starts the command that edits it. Then ends.
class LYRFrmActivateCommand : public LYRCommand {
  LYR_CLASS(LYRFrmActivateCommand)
 public:
  LYRFrmActivateCommand();
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 protected:
  ~LYRFrmActivateCommand() override;

 private:
  static void Edit(LYRFrmEditor& editor, LYRPathElement& path, LYRBaseUnknown* object, LYRIEdit* edit);
};
inline unsigned char LYRFrmActivateCommandIsActive = 0;  // 1 while there is an LYRFrmActivateCommand

// Leaves the UI-active object of the current editor, then ends. It does not leave an object that is directly in the document:
// to do that, call LYRFrmEditor::SetActivePath with the path of the document.
class LYRFrmDeactivateCommand : public LYRCommand {
  LYR_CLASS(LYRFrmDeactivateCommand)
 public:
  explicit LYRFrmDeactivateCommand(int mode = LYRCommandExclusive);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;
};
