/*
 * Turns the changes of the current transaction, or a given global undo, into a step of the undo
 * history. Create decides whether there is anything to record, and the constructor notes whether
 * the step begins a run of a repeated command. Later the hooks around undo and redo combine the
 * global undo with the base class.
 */
#include "LYRUndoCommand.h"

#include "LYRAfrMissingUndoTitles.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRCommandGlobalUndo.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRUndoCommand, LYRUndoRequest)

namespace {
// The string is never deleted, so it can still be used while other static objects are destroyed at
// exit.
LYRString& LastRepeatedCommand() {
  static auto* const headerId = new LYRString;
  return *headerId;
}

void NoteMissingTitle() {
  const LYRCommand* command = LYRSysGetLastActiveCommand();
  LYRAfrAddTraceForMissingCmdUndoTitle(command ? command->GetName() : LYRString(), 1);
}

}  // namespace

void LYRUndoCommand::SetLastRepeatedCommand(const LYRString& headerId) { LastRepeatedCommand() = headerId; }

LYRUndoCommand* LYRUndoCommand::Create(const LYRUnicodeString& title, LYRCommandGlobalUndo* globalUndoOrNull,
                                       OmbUndoRedoContext& context, unsigned char localSave) {
  const bool changed = !LYRAfrUIUndoRedoManager::IsEmptyTransaction(LYRAfrUIUndoRedoManager::GetCurrentTransaction());
  // Returning here loses no reference: globalUndoOrNull is null, and any other value is adopted by
  // the constructor.
  if (!changed && !globalUndoOrNull) return nullptr;
  if (title.IsEmpty()) NoteMissingTitle();
  auto* step = new LYRUndoCommand(title, globalUndoOrNull);
  step->SetLocalSave(localSave != 0);
  return step->EnterHistory(context) ? step : nullptr;
}

LYRUndoCommand::LYRUndoCommand(const LYRUnicodeString& title, LYRCommandGlobalUndo* globalUndoOrNull)
    : LYRUndoRequest(title), _globalUndo(LYRHandle<LYRCommandGlobalUndo>::Adopt(globalUndoOrNull)) {
  SetExclusive(!LYRAfrActiveStateCommand);
  // Must follow SetExclusive, because NoteRepetition asks IsExclusive.
  NoteRepetition();
}

void LYRUndoCommand::NoteRepetition() {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const LYRString* repeated = editor ? editor->GetRepeatedCommand() : nullptr;
  const LYRString headerId = repeated ? *repeated : "";
  // Marks only the first step of a repetition. If a command is repeated three times, steps two and
  // three find its id already stored. A step without repetition stores an empty id, so the next
  // run is marked again.
  if (IsExclusive() && !headerId.IsEmpty() && headerId != LastRepeatedCommand()) SetUndoOfRepeatedCommand(headerId);
  SetLastRepeatedCommand(headerId);
}

void LYRUndoCommand::BeforeUndoCommand() {
  if (_globalUndo) _globalUndo->BeforeUndo();
  LYRUndoRequest::BeforeUndoCommand();
}

void LYRUndoCommand::AfterUndoCommand() {
  if (_globalUndo) _globalUndo->AfterUndo();
  LYRUndoRequest::AfterUndoCommand();
}

void LYRUndoCommand::BeforeRedoCommand() {
  // Redo calls the base class first and the global undo second, the reverse of the order in undo.
  LYRUndoRequest::BeforeRedoCommand();
  if (_globalUndo) _globalUndo->BeforeRedo();
}

void LYRUndoCommand::AfterRedoCommand() {
  LYRUndoRequest::AfterRedoCommand();
  if (_globalUndo) _globalUndo->AfterRedo();
}

int LYRUndoCommand::RedoRegistered() { return (_globalUndo && _globalUndo->GetRedoObject()) || LYRUndoRequest::RedoRegistered(); }
