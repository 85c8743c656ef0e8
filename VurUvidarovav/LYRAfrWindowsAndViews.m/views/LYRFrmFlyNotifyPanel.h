#pragma once

#include "LYRDlgNotify.h"

// Asks whether to switch to the conic projection, without which one cannot walk and fly. Yes does so, and sets the navigation
// mode to `kind`. The panel shows itself, and ends with the answer.
class LYRFrmFlyNotifyPanel : public LYRDlgNotify {
  LYR_CLASS(LYRFrmFlyNotifyPanel)
 public:
  enum Kind { Walk = 1, Fly };
  explicit LYRFrmFlyNotifyPanel(Kind kind);
  const char* GetResourceFilename(int level) override;

 private:
  void YesCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void EndCB(LYRCommand* from, LYRNotification* notification, void* clientData);

  Kind _kind;
};
