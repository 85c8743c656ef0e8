#pragma once

#include "LYRCommand.h"

// Holds the compass of an editor. An add-on brings the compass, as a command.
class LYRFrmCompassCommand : public LYRCommand {
  LYR_CLASS(LYRFrmCompassCommand)
 public:
  explicit LYRFrmCompassCommand(LYRCommand* editor);

  // A compass that is set stays until SetCompass(nullptr, -1) takes it away. A level above 1 changes nothing.
  void SetCompass(LYRBaseUnknown* compass, int level);
  LYRBaseUnknown* GetCompass(int level) const;  // null for a level above 1
  void DestroyCompass();

 private:
  LYRBaseUnknown_WR _compass;
};
