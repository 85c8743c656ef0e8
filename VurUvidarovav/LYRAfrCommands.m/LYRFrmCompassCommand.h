#pragma once

#include "LYRCommand.h"

// Holds the compass of an editor. An add-on brings the compass, as a command.
class LYRFrmCompassCommand : public LYRCommand {
  LYR_CLASS(LYRFrmCompassCommand)
 public:
  explicit LYRFrmCompassCommand(LYRCommand* editor);

  // The levels 0 and 1 have the same compass, higher ones none. SetCompass(nullptr, -1) takes it away: until then no other one
  // can be set.
  void SetCompass(LYRBaseUnknown* compass, int level);
  LYRBaseUnknown* GetCompass(int level) const;
  void DestroyCompass();  // takes it away and ends its command

 private:
  LYRBaseUnknown_WR _compass;
};
