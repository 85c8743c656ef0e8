#pragma once

#include "LYRUndoRequest.h"

class LYRCommandGlobalUndo;

inline unsigned char LYRAfrActiveStateCommand = 0;  // 1: steps made from now on are undone while their command runs

// The step of a command that has changed something. Every such command leaves one:
//   OmbUndoRedoContext context;
//   LYRUndoCommand::Create("Pad", nullptr, context, 1);
class LYRUndoCommand : public LYRUndoRequest {
  LYR_CLASS(LYRUndoCommand)
 public:
  // The global undo brings back what is not in the model; its reference goes to the step. Null: undo is off.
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
