#pragma once

#include "LYRDlgNotify.h"

// One walks and flies with a perspective only: asks whether to switch to one. It ends with the answer.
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
