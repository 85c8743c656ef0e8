// Bases for add-ons that take files dropped on the main window. Which names they extend: LYRAfrDropInterfaces.h.
#pragma once

#include "LYRAfrDropInterfaces.h"

// Takes every file that is dropped: override ManageDropOnApplication.
class LYRExtIAfrDropOnApplication : public LYRIAfrDropOnApplication {
  LYR_CLASS(LYRExtIAfrDropOnApplication)
 public:
  void ManageDropOnApplication(LYRNotification* n) override;
  int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) override;
};

// Chooses its files: override DropOnApplication, and answer 0 for a file that is taken. Unless overridden, it leaves all files to
// the next extension.
class LYRExtIAfrDropExternalObject : public LYRIAfrDropExternalObject {
  LYR_CLASS(LYRExtIAfrDropExternalObject)
 public:
  void ManageDropOnApplication(LYRNotification* n) override;
  int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) override;
};
