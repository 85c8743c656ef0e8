#pragma once

#include "LYRCommand.h"
#include "LYRUnicodeString.h"

// Starts the app of a workbench, or with a title. Where there is none, standard output lists the titles that there are.
class LYRAfrStartAppCmd : public LYRCommand {
  LYR_CLASS(LYRAfrStartAppCmd)
 public:
  explicit LYRAfrStartAppCmd(LYRUnicodeString* workbenchOrTitle);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

  static void StartApp(const LYRUnicodeString& workbenchOrTitle);  // at once

 private:
  const LYRUnicodeString _app;
};
