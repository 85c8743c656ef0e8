#pragma once

#include "LYRCommand.h"
#include "LYRPathElement.h"

class LYRFrmEditor;

// Calls LYRFrmEditor::SetActivePath after the current event, beside the running command, then ends. `new` is enough.
class LYRSetActiveObjectCmd : public LYRCommand {
  LYR_CLASS(LYRSetActiveObjectCmd)
 public:
  LYRSetActiveObjectCmd(LYRFrmEditor* editor, const LYRPathElement& path);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRWeak<LYRFrmEditor> _editor;
  LYRPathElement _path;
};
