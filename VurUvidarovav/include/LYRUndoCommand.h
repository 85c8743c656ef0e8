#pragma once

#include "LYRUndoRequest.h"

class LYRCommandGlobalUndo;

// While this is 1, new LYRUndoCommands are not exclusive: their undo and redo do not end the running command.
inline unsigned char LYRAfrActiveStateCommand = 0;

// The undo step of a command that has changed something. Commands that change documents use LYRUndoStep, which makes this one.
class LYRUndoCommand : public LYRUndoRequest {
  LYR_CLASS(LYRUndoCommand)
 public:
  // Makes a step of what was changed since the last step or LYRAfrNewTransaction. The history owns it: the answer carries no
  // reference. Null: undo is off, or there is neither a change nor a global undo. Create always takes over your reference to the
  // global undo, which brings back what is not in the model. context may be an empty one; localSave has no effect.
  static LYRUndoCommand* Create(const LYRUnicodeString& title, LYRCommandGlobalUndo* globalUndoOrNull,
                                OmbUndoRedoContext& context, unsigned char localSave);

  void BeforeUndoCommand() override;
  void BeforeRedoCommand() override;
  void AfterUndoCommand() override;
  void AfterRedoCommand() override;
  int RedoRegistered() override;

  // Called only by new steps and by LYRFrmEditor. headerId: what the editor repeats (LYRFrmEditor::GetRepeatedCommand).
  static void SetLastRepeatedCommand(const LYRString& headerId);
  static void ResetLastRepeatedCommand() { SetLastRepeatedCommand(""); }

 private:
  LYRUndoCommand(const LYRUnicodeString& title, LYRCommandGlobalUndo* globalUndoOrNull);
  void NoteRepetition();

  LYRHandle<LYRCommandGlobalUndo> _globalUndo;
};
