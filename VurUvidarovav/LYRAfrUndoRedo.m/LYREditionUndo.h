#pragma once

#include <vector>

#include "LYRBase.h"

class LYRExtIUIActivate;
class LYRUndoRequest;

// Makes one undo step of all that the user does inside an object. Its title names the workshop and the object, as in
// "Edition : Part Design Wheel". Used only while LYRAfrIsOldUIActivationManagementActive answers 1.
class LYREditionUndo : public LYREventSubscriber {
 public:
  // edited false: no undo step shall be made (see LYRIUIActivate::ObjectEdition). MayBegin and End answer false then.
  bool MayBegin(bool edited);                        // true: call Begin; false: the edition has begun, or shall not be recorded
  void Begin();                                      // after MayBegin, and after LYRExtIUIActivate::EnterUndoManagement
  bool End(LYRExtIUIActivate* object, bool edited);  // true: call LeaveUndoManagement next

 private:
  void StackUndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  void UnstackUndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  void DeleteAllUndoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  bool DropSteps();
  void FindBegin();
  void MakeStep(LYRExtIUIActivate* object);

  std::vector<LYRUndoRequest*> _steps;  // made since the edition has begun; the history owns them
  bool _forgotten = false;              // the history was emptied meanwhile: End looks for _transaction anew
  int _transaction = 0;                 // number of the first transaction of the edition; negated once the edition has ended
};
