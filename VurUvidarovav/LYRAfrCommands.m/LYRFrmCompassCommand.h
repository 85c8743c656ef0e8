#pragma once

#include "LYRCommand.h"

// Holds the compass of an editor, which is a command of an add-on.
class LYRFrmCompassCommand : public LYRCommand {
  LYR_CLASS(LYRFrmCompassCommand)
 public:
  explicit LYRFrmCompassCommand(LYRCommand* editor);

  void SetCompass(LYRBaseUnknown* compass, int level);  // the first one stays, until null with level -1. Above 1: nothing
  LYRBaseUnknown* GetCompass(int level) const;          // null for a level above 1
  void DestroyCompass();

 private:
  LYRBaseUnknown_WR _compass;
};
