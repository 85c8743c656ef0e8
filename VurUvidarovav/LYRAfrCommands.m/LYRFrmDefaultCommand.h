#pragma once

#include "LYRCommand.h"

class LYRCommandHeader;
class LYRFrmEditor;

// Starts the default command of an editor, or the repeated one, when no other command runs. It is a command itself, so that the
// selector decides when; then it ends.
class LYRFrmDefaultCommand : public LYRCommand {
  LYR_CLASS(LYRFrmDefaultCommand)
 public:
  // father: the command selector of the editor.
  // headerId: of the default or repeated command. headerOrNull: its header, when the editor is not the current one.
  // delay 1: Activate only makes another LYRFrmDefaultCommand, with delay 0. That one starts the command.
  // editorOrNull: the editor that `father` belongs to.
  LYRFrmDefaultCommand(LYRCommand* father, const LYRString& headerId, int delay, LYRCommandHeader* headerOrNull,
                       LYRFrmEditor* editorOrNull);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRCommand* Start();
  // Tells `editor` not to start its default command when it becomes current: `command` runs already.
  void LeaveInBackground(LYRFrmEditor* editor, LYRCommand* command);

  LYRString _headerId;
  int _delay;
  bool _byHeader;
  LYRWeak<LYRCommandHeader> _header;
  LYRWeak<LYRFrmEditor> _editor;
};
