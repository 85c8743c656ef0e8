#pragma once

#include "LYRCommand.h"

class LYRCommandHeader;
class LYRViewer;

// The command that most headers of view commands start: it calls LYRFrmWindow::ExecuteCommand of the current window, if that has
// a viewer. For "Rotate", "Zoom" and others it runs until the user has dragged the mouse; for the rest it ends at once.
class LYRFrmViewCmd : public LYRCommand {
  LYR_CLASS(LYRFrmViewCmd)
 public:
  explicit LYRFrmViewCmd(LYRString* nameOrNull);  // null or empty: the argument of the header that was started last
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;
  LYRStatusChangeRC Desactivate(LYRCommand* from, LYRNotification*) override;
  LYRStatusChangeRC Cancel(LYRCommand* from, LYRNotification*) override;

 private:
  void ViewCB(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
  void StopFreeFlight();
  bool IsDrag() const;
  LYRStatusChangeRC End();

  LYRString _name;
  LYRWeak<LYRViewer> _viewer;
  LYRWeak<LYRCommandHeader> _switch;  // on while this command flies or walks. Home has another one of the same ID
  bool _ended = false;
};

// Switches from the projection that the view shows to the other one.
class LYRParallelPerspectiveCmd : public LYRCommand {
  LYR_CLASS(LYRParallelPerspectiveCmd)
 public:
  LYRParallelPerspectiveCmd() : LYRCommand(nullptr, "LYRParallelPerspectiveCmd", LYRCommandShared) {}
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;
};
