/*
 * Starts the default or repeated command of an editor when the selector activates this one, then
 * reports it to LYRFrmRollAvailability. With a delay, it first makes a successor without one, so
 * the start waits for another activation. Editor and header are held weakly, since either can
 * vanish before the start.
 */
#include "LYRFrmDefaultCommand.h"

#include "LYRActiveObject.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRCommandHeader.h"
#include "LYRCommandSelector.h"
#include "LYRFrmEditor.h"
#include "LYRFrmRollAvailability.h"

LYR_DEFINE_CLASS(LYRFrmDefaultCommand, LYRCommand)

LYRFrmDefaultCommand::LYRFrmDefaultCommand(LYRCommand* father, const LYRString& headerId, int delay,
                                           LYRCommandHeader* headerOrNull, LYRFrmEditor* editorOrNull)
    : LYRCommand(father, "FrmDefaultCommandInitializer", LYRCommandExclusive),
      _headerId(headerId),
      _delay(delay),
      _byHeader(headerOrNull != nullptr),
      _header(headerOrNull),
      _editor(editorOrNull) {}

LYRStatusChangeRC LYRFrmDefaultCommand::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  if (_delay) {
    new LYRFrmDefaultCommand(GetFather(), _headerId, 0, _header.Get(), _editor.Get());
    return 0;
  }
  LYRActiveObject* active = _editor ? _editor.Get()->InternalGetActiveObject() : nullptr;
  if (active && active->HasUIActiveObjectChanged()) active->NotifyNewUIActiveObject();

  LYRCommand* command = Start();
  LYRFrmEditor* editor = _editor.Get();  // it may be gone now
  if (!editor) return 0;
  if (LYRFrmRollAvailability* availability = LYRFrmRollAvailability::GetInstance()) {
    // `command` is null here when nothing could be started.
    availability->SetRunningCommand(editor, command);
  }
  if (command && editor != LYRFrmEditor::GetCurrentEditor()) LeaveInBackground(editor, command);
  return 0;
}

LYRCommand* LYRFrmDefaultCommand::Start() {
  // _byHeader tells a header that was deleted in the meantime from one that was never given. In
  // the first case nothing starts; the ID might mean another header in the current editor.
  if (!_byHeader) return LYRCommandHeader::StartCommand(_headerId);
  return _header ? _header.Get()->StartCommand() : nullptr;
}

void LYRFrmDefaultCommand::LeaveInBackground(LYRFrmEditor* editor, LYRCommand* command) {
  editor->SetStartDefaultCmd(0);
  const LYRIInteractiveCommand_var interactive = command;
  if (interactive && editor->GetCommandSelector()) {
    editor->GetCommandSelector()->SetSelectorMode(interactive->TestFlags(2) ? 1 : 2);
  }
}
