// Bases for add-ons that take what is dropped on the main window. As they stand, they leave it to the next one.
#pragma once

#include "LYRAfrDropInterfaces.h"

class LYRExtIAfrDropOnApplication : public LYRIAfrDropOnApplication {
  LYR_CLASS(LYRExtIAfrDropOnApplication)
 public:
  void ManageDropOnApplication(LYRNotification* n) override;
  int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) override;
};

class LYRExtIAfrDropExternalObject : public LYRIAfrDropExternalObject {
  LYR_CLASS(LYRExtIAfrDropExternalObject)
 public:
  void ManageDropOnApplication(LYRNotification* n) override;
  int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) override;
};
