// Bases for add-ons that take files dropped on the main window. Which names they extend: LYRAfrDropInterfaces.h.
#pragma once

#include "LYRAfrDropInterfaces.h"

// Takes every file that it is offered, by ManageDropOnApplication. Only extensions of a workbench or the application are asked.
class LYRExtIAfrDropOnApplication : public LYRIAfrDropOnApplication {
  LYR_CLASS(LYRExtIAfrDropOnApplication)
 public:
  void ManageDropOnApplication(LYRNotification* n) override;
  int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) override;
};

// Says for each file, by DropOnApplication, whether it takes it. As it stands, it leaves all files to the next one.
class LYRExtIAfrDropExternalObject : public LYRIAfrDropExternalObject {
  LYR_CLASS(LYRExtIAfrDropExternalObject)
 public:
  void ManageDropOnApplication(LYRNotification* n) override;
  int DropOnApplication(LYRNotification* n, LYRUnicodeString& message) override;
};
