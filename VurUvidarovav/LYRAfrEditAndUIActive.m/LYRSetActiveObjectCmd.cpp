#include "LYRSetActiveObjectCmd.h"

#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRSetActiveObjectCmd, LYRCommand)

LYRSetActiveObjectCmd::LYRSetActiveObjectCmd(LYRFrmEditor* editor, const LYRPathElement& path)
    : LYRCommand(nullptr, ClassName()), _editor(editor), _path(path) {
  RequestStatusChange(LYRCommandTakeOver);
}

LYRStatusChangeRC LYRSetActiveObjectCmd::Activate(LYRCommand*, LYRNotification*) {
  if (_editor) _editor.Get()->SetActivePath(&_path, 1);
  RequestDelayedDestruction();
  return 0;
}
