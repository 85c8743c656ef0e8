#pragma once

#include "LYRCommand.h"

class LYRCommandHeader;
class LYRFrmEditor;

// Starts the command of an editor that runs when nothing else does, from inside the command framework; then it ends.
class LYRFrmDefaultCommand : public LYRCommand {
  LYR_CLASS(LYRFrmDefaultCommand)
 public:
  // father: the editor's selector. delay 1: one activation later. Without a header the ID is looked up.
  LYRFrmDefaultCommand(LYRCommand* father, const LYRString& headerId, int delay, LYRCommandHeader* headerOrNull,
                       LYRFrmEditor* editorOrNull);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRCommand* Start();
  void LeaveInBackground(LYRFrmEditor* editor, LYRCommand* command);

  LYRString _headerId;
  int _delay;
  bool _byHeader;
  LYRWeak<LYRCommandHeader> _header;
  LYRWeak<LYRFrmEditor> _editor;
};
