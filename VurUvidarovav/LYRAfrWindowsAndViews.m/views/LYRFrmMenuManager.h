#pragma once

#include "LYRCommand.h"

class LYRFrmLayout;
class LYRFrmWindow;
class LYRViewer;
class LYRViewpoint;
class LYRXSO;

// Runs view commands, and keeps their headers in line with the current viewer. The layout makes it.
class LYRFrmMenuManager : public LYRCommand {
  LYR_CLASS(LYRFrmMenuManager)
 public:
  explicit LYRFrmMenuManager(LYRFrmLayout* layout);

  virtual void SetWindowList();                         // makes the list of windows in the Window menu anew
  virtual void UpdateWindowList(LYRFrmWindow* window);  // marks this window in the list as the current one

  // Runs the view command `name`, such as "Reframe". LYRFrmMenuManagerActions.cpp and LYRFrmAmbianceManager list the names. An
  // unknown name does nothing.
  static void ExecuteCommand(LYRViewer* viewer, const LYRString& name);
  static void ReframeOnCommands(LYRViewer* viewer, LYRXSO* set);  // shows the objects of the set as large as the viewer allows
  static void UpdateCommand(LYRViewer* viewer);                   // sets the headers for this viewer: available or not, on or off

 private:
  void WindowCB(LYRCallbackEvent event, void* sender, LYRNotification* n, void* clientData, LYRCallback id);
  void ViewpointCB(LYRCallbackEvent event, void* viewpoint, LYRNotification* n, void* clientData, LYRCallback id);
  void FollowViewpoint(LYRViewpoint* viewpointOrNull);

  LYRWeak<LYRViewpoint> _viewpoint;  // of the current viewer
};
