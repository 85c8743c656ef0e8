#pragma once

#include "LYRPathElement.h"

class LYRFrmEditor;
class LYRNotificationDispatcher;

// Shows what an editor works in. An object that was entered gets lighter. In windows with low-light mode, all is pale except the
// product that this object belongs to. LYRActiveObject makes one.
class LYRActiveObjectVisuController : public LYREventSubscriber {
  LYR_CLASS(LYRActiveObjectVisuController)
 public:
  explicit LYRActiveObjectVisuController(LYRFrmEditor* editorOrNull);  // null: it does nothing

 private:
  void OnUIActiveChangeCompleted(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
  void OnModelEvent(LYRCallbackEvent event, void* dispatcher, LYRNotification* n, void* clientData, LYRCallback id);
  void OnWindowActivated(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  void FollowModelOf(LYRBaseUnknown* objectOrNull);
  void UpdateLook();  // shows what the editor works in now
  void MakeLighter(const LYRPathElement& path);
  void ApplyLowlight(const LYRPathElement& path);

  LYRWeak<LYRFrmEditor> _editor;
  int _outermost = 0;                     // length of the path that the editor opened with: only objects below it get lighter
  LYRBaseUnknown_WR _lighter;             // the object that was entered
  int _lightness = 0;                     // that MakeLighter gave to _lighter
  LYRPathElement _lowlightPath{nullptr};  // the path given to ApplyLowlight; empty outside the low-light mode
  LYRHandle<LYRNotificationDispatcher> _dispatcher;
};
