#pragma once

#include <vector>

#include "LYRBase.h"

class LYRExtIUIActivate;
class LYRUndoRequest;

// What was done in an object while it was entered, as one step: "Edition : Part Design Wheel". The older way, see
// LYRAfrIsOldUIActivationManagementActive.
class LYREditionUndo : public LYREventSubscriber {
 public:
  bool MayBegin(bool edited);                        // false: nothing is to be recorded, or it has begun already
  void Begin();                                      // when the document takes part in undo
  bool End(LYRExtIUIActivate* object, bool edited);  // false: it goes on, or has never begun

 private:
  void StackUndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  void UnstackUndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  void DeleteAllUndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  bool DropSteps();
  void FindBegin();
  void MakeStep(LYRExtIUIActivate* object);

  std::vector<LYRUndoRequest*> _steps;  // made since it has begun. In the history, which owns them
  bool _forgotten = false;              // the history was emptied meanwhile
  int _transaction = 0;                 // with which it has begun; negative once it has ended
};
