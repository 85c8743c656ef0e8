#pragma once

#include "LYRCommand.h"

// Knows the compass of an editor. The compass is a command itself, and comes from an add-on.
class LYRFrmCompassCommand : public LYRCommand {
  LYR_CLASS(LYRFrmCompassCommand)
 public:
  explicit LYRFrmCompassCommand(LYRCommand* editor);

  // The levels 0 and 1 have the same compass, higher ones none. SetCompass(nullptr, -1) takes it away: until then no other one
  // can be set.
  void SetCompass(LYRBaseUnknown* compass, int level);
  LYRBaseUnknown* GetCompass(int level) const;
  void DestroyCompass();  // takes the compass away, cancels and ends it

 private:
  LYRBaseUnknown_WR _compass;
};
