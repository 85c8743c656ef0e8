#pragma once

#include "LYRUndoRequest.h"

class LYRCommandGlobalUndo;

inline unsigned char LYRAfrActiveStateCommand = 0;  // 1: steps made from now on are undone while their command runs

// The step of a command that has changed something. Commands that change documents make it by LYRUndoStep.
class LYRUndoCommand : public LYRUndoRequest {
  LYR_CLASS(LYRUndoCommand)
 public:
  // What was changed since the open transaction began. The global undo brings back what is not in the model; its reference goes
  // to the step. Null: undo is off, or there is neither a change nor a global undo.
  static LYRUndoCommand* Create(const LYRUnicodeString& title, LYRCommandGlobalUndo* globalUndoOrNull,
                                OmbUndoRedoContext& context, unsigned char localSave);

  void BeforeUndoCommand() override;
  void BeforeRedoCommand() override;
  void AfterUndoCommand() override;
  void AfterRedoCommand() override;
  int RedoRegistered() override;

  // The command that the editor repeated when the last step was made; its next step is not the first one of the repetition.
  static void SetLastRepeatedCommand(const LYRString& headerId);
  static void ResetLastRepeatedCommand() { SetLastRepeatedCommand(""); }

 private:
  LYRUndoCommand(const LYRUnicodeString& title, LYRCommandGlobalUndo* globalUndoOrNull);
  void NoteRepetition();

  LYRHandle<LYRCommandGlobalUndo> _globalUndo;
};
