#pragma once

#include "LYRCommandSelector.h"
#include "LYRPathElement.h"

class LYRCommandHeaderList;
class LYRFrmEditor;
class LYRStackableCommandSet;

// Stacks an object: the user edits it on top of another one in the same editor, in a workbench of its own. Even in that
// workbench he can start only the commands given to Install, and he can enter no other object. Meanwhile a second
// LYRCommandSelector runs the commands.
//
// Only LYRActiveObject calls Install and Dispose. Others call LYRActiveObject::StackObject and UnstackObject.
class LYRActivationContext : public LYREventSubscriber {
  LYR_CLASS(LYRActivationContext)
 public:
  explicit LYRActivationContext(LYRFrmEditor* editor);

  LYR_EVENT(ObjectStacked)    // announced on the editor
  LYR_EVENT(ObjectUnstacked)  // announced on the editor

  // Stacks the last object of the path. `stackable` are the commands that stay available; null: none. If the object is edited in
  // the current workshop, only the workbench changes, and the active object stays the same. Answers false, and changes nothing,
  // when another object is stacked, entering this one is refused, or the editor is not the current one.
  bool Install(LYRPathElement* path, LYRStackableCommandSet* stackable, const LYRString& workbench);
  bool Dispose();  // back to what the user was doing; false: nothing was stacked, or not the current editor
  void Cancel();   // ends the command that ran when the object was stacked. An editor that closes calls it
  bool IsStacked() const { return _isStacked; }
  virtual HRESULT CheckPathToActivate(LYRPathElement* path);  // S_OK: no object is stacked, or `path` leads to the stacked one

 protected:
  ~LYRActivationContext() override;

 private:
  bool Enter(LYRPathElement& path, const LYRString& workbench);
  void PutSelectorOnTop();
  void TakeSelectorAway();
  void EndCommandIn(LYRCommandSelector* selector);
  void LockHeaders(const LYRStackableCommandSet* butThese);
  void OnPostInstall(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback);

  LYRWeak<LYRFrmEditor> _editor;
  LYRWeak<LYRCommandSelector> _selector, _selectorBelow;
  LYRWeak<LYRCommand> _commandBelow;
  LYRPathElement _pathBelow, _stackedPath;
  LYRString _workshop;        // of the stacked object
  LYRString _workbenchBelow;  // Dispose goes back to this workbench; when it is empty, to _pathBelow
  LYRCallback _afterChange = 0;
  bool _isStacked = false, _isCancelled = false;
};
