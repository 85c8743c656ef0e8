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
  // delay 1: Activate only makes a second LYRFrmDefaultCommand, and the default command starts when that one gets its turn.
  // editorOrNull: the editor that `father` belongs to. Null: LYRFrmRollAvailability does not learn that the default command runs.
  LYRFrmDefaultCommand(LYRCommand* father, const LYRString& headerId, int delay, LYRCommandHeader* headerOrNull,
                       LYRFrmEditor* editorOrNull);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRCommand* Start();
  void LeaveInBackground(LYRFrmEditor* editor, LYRCommand* command);  // lets it run on while another editor is current

  LYRString _headerId;
  int _delay;
  bool _byHeader;
  LYRWeak<LYRCommandHeader> _header;
  LYRWeak<LYRFrmEditor> _editor;
};
