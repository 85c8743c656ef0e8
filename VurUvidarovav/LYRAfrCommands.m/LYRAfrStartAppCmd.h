#pragma once

#include "LYRCommand.h"
#include "LYRUnicodeString.h"

// Starts an app by the name of its workbench or by its title, such as "Planner(Web)": see l_LYRAfrApp::GetDisplayedTitle.
// If that fails, standard output lists these titles.
class LYRAfrStartAppCmd : public LYRCommand {
  LYR_CLASS(LYRAfrStartAppCmd)
 public:
  explicit LYRAfrStartAppCmd(LYRUnicodeString* workbenchOrTitle);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

  static void StartApp(const LYRUnicodeString& workbenchOrTitle);

 private:
  const LYRUnicodeString _app;
};
