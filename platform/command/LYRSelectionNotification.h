#pragma once

#include "LYRBase.h"

// What a viewer sends when the user picks something; lists and trees that show objects send it, too. The receiver asks the sender
// for the object by SendCommandSpecificObject, as LYRPicked does. SendNotification does not release this notification: make it
// by LYRNew, whose handle releases it.
class LYRSelectionNotification : public LYRNotification {
  LYR_CLASS(LYRSelectionNotification)
 public:
  void SetDeviceEvent(LYRNotification* n) { _deviceEvent = n; }
  LYRNotification* GetDeviceEvent() const { return _deviceEvent.Get(); }  // the last device event of the viewer, or null
  void SetDataNotification(LYRNotification* n) { _data = n; }
  LYRNotification* GetDataNotification() const { return _data.Get(); }  // the device event if a viewer sends this, else null

 private:
  LYRHandle<LYRNotification> _deviceEvent;
  LYRHandle<LYRNotification> _data;
};
class LYRActivate : public LYRSelectionNotification {  // picked
  LYR_CLASS(LYRActivate)
};
class LYRPreactivate : public LYRSelectionNotification {  // under the pointer
  LYR_CLASS(LYRPreactivate)
};
class LYRMultiSel : public LYRSelectionNotification {  // several at once
  LYR_CLASS(LYRMultiSel)
};
class LYRContext : public LYRSelectionNotification {  // right click
  LYR_CLASS(LYRContext)
};
