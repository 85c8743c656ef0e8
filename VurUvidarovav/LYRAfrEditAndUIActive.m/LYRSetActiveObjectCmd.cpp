#include "LYRSetActiveObjectCmd.h"

#include "LYRActiveObject.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRSetActiveObjectCmd, LYRCommand)

LYRSetActiveObjectCmd::LYRSetActiveObjectCmd(LYRFrmEditor* editor, const LYRPathElement& path)
    : LYRCommand(nullptr, ClassName()), _editor(editor), _path(path) {
  RequestStatusChange(LYRCommandTakeOver);
}

LYRStatusChangeRC LYRSetActiveObjectCmd::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  if (const LYRHandle<LYRFrmEditor> editor = _editor.Get()) {
    editor->SetActivePath(&_path, 1);
    // This command runs beside others, so nothing else announces that the change is complete.
    editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
  }
  return 0;
}
