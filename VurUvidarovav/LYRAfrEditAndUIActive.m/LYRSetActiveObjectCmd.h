#pragma once

#include "LYRCommand.h"
#include "LYRPathElement.h"

class LYRFrmEditor;

// Makes a path the active path of the editor, then ends. `new` is enough: the constructor asks the command selector for its turn.
class LYRSetActiveObjectCmd : public LYRCommand {
  LYR_CLASS(LYRSetActiveObjectCmd)
 public:
  LYRSetActiveObjectCmd(LYRFrmEditor* editor, const LYRPathElement& path);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRWeak<LYRFrmEditor> _editor;
  LYRPathElement _path;
};
