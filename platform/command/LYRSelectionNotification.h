#pragma once

#include "LYRBase.h"

// What a viewer or a component adapter sends when something is picked. It is made once and sent again and again; the
// receiver asks the sender for the object by SendCommandSpecificObject.
class LYRSelectionNotification : public LYRNotification {
  LYR_CLASS(LYRSelectionNotification)
 public:
  void SetDeviceEvent(LYRNotification* n) { _deviceEvent = n; }
  LYRNotification* GetDeviceEvent() const { return _deviceEvent.Get(); }  // the last device event of the viewer, or null
  void SetDataNotification(LYRNotification* n) { _data = n; }
  LYRNotification* GetDataNotification() const { return _data.Get(); }  // what a viewer adds, or null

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
