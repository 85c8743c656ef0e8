#pragma once

#include "LYRBase.h"

// Announced on l_LYRApplicationFrame when another workshop, or none, has become current, before menus and toolbars are made.
// A change of the workbench and LYRAfrForceRepCreation make menus and toolbars without this notification.
class LYRBeforeWorkshopCreateRepsNotification : public LYRNotification {
  LYR_CLASS(LYRBeforeWorkshopCreateRepsNotification)
};
