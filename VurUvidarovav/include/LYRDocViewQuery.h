#pragma once

#include "LYRCommand.h"

class LYRDialog;
class LYRDlgFile;
class LYRInteractiveApplication;

// A box that asks the user for the folder of the documentation, where the help then looks. It shows itself, and ends when the
// user has answered.
class LYRDocViewQuery : public LYRCommand {
  LYR_CLASS(LYRDocViewQuery)
 public:
  explicit LYRDocViewQuery(LYRDialog* parent);
  explicit LYRDocViewQuery(LYRInteractiveApplication* parent);
  static LYRDocViewQuery* Ask();      // opens the box over the main window, or brings the open one to the front
  static LYRDocViewQuery* GetOpen();  // null: none is open

  // The user has chosen a folder, or cancelled. Announced on this object and on the current LYRFrmLayout.
  LYR_EVENT(HELP_LOCATION_SET)

 private:
  void Build(LYRCommand* parent);
  void OKFileBox(LYRCommand* from, LYRNotification* n, void* clientData);
  void CloseFileBox(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRWeak<LYRDlgFile> _fileBox;
};

// Tells a help command that waits for the folder to try again. Call LYRHelpIdToURL::SetLYRDocViewPath before you send it.
class LYRHelpNotification : public LYRNotification {
  LYR_CLASS(LYRHelpNotification)
 public:
  LYRHelpNotification() = default;
};
