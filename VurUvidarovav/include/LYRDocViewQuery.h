#pragma once

#include "LYRCommand.h"

class LYRDialog;
class LYRDlgFile;
class LYRInteractiveApplication;

// Lets the user say in which folder the documentation is. It shows itself, and ends when the user has answered.
class LYRDocViewQuery : public LYRCommand {
  LYR_CLASS(LYRDocViewQuery)
 public:
  explicit LYRDocViewQuery(LYRDialog* parent);
  explicit LYRDocViewQuery(LYRInteractiveApplication* parent);
  static LYRDocViewQuery* Ask();      // over the main window; the one that is open, when there is one
  static LYRDocViewQuery* GetOpen();  // or null

  LYR_EVENT(HELP_LOCATION_SET)  // answered, one way or the other; from here and on the layout

 private:
  void Build(LYRCommand* parent);
  void OKFileBox(LYRCommand* from, LYRNotification* n, void* clientData);
  void CloseFileBox(LYRCommand* from, LYRNotification* n, void* clientData);

  LYRWeak<LYRDlgFile> _fileBox;
};

// For libraries that have asked for the folder themselves: help commands that wait for it try again.
class LYRHelpNotification : public LYRNotification {
  LYR_CLASS(LYRHelpNotification)
 public:
  LYRHelpNotification() = default;
};
