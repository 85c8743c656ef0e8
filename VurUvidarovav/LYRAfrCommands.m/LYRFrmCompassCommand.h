#pragma once

#include "LYRCommand.h"

// Holds a weak reference to the compass that an add-on has passed to LYRFrmEditor::SetCompass. The compass of apps is something
// else.
class LYRFrmCompassCommand : public LYRCommand {
  LYR_CLASS(LYRFrmCompassCommand)
 public:
  explicit LYRFrmCompassCommand(LYRCommand* editor);

  // level: 0 or 1, which mean the same. SetCompass(nullptr, -1) takes the compass away; until then, another one is refused.
  void SetCompass(LYRBaseUnknown* compass, int level);
  LYRBaseUnknown* GetCompass(int level) const;
  void DestroyCompass();  // forgets the compass; if that is a command, also cancels and deletes it

 private:
  LYRBaseUnknown_WR _compass;
};
