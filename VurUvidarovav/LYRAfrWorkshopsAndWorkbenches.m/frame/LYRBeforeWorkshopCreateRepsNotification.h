#pragma once

#include "LYRBase.h"

// Announced on l_LYRApplicationFrame when another workshop, or none, has become current, before menus and toolbars are made.
// To subscribe, call AddCallback with the event LYRBeforeWorkshopCreateRepsNotification::ClassName().
// Not announced when only the workbench changes, nor when LYRAfrForceRepCreation makes menus and toolbars.
class LYRBeforeWorkshopCreateRepsNotification : public LYRNotification {
  LYR_CLASS(LYRBeforeWorkshopCreateRepsNotification)
};
