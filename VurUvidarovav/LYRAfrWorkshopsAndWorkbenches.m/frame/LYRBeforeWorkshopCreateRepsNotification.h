#pragma once

#include "LYRBase.h"

// Announced on l_LYRApplicationFrame when another workshop, or none, has become current, before menus and toolbars are made. It
// does not come while LYRAfrRepCreation(false) holds, nor later for those that LYRAfrForceRepCreation makes.
class LYRBeforeWorkshopCreateRepsNotification : public LYRNotification {
  LYR_CLASS(LYRBeforeWorkshopCreateRepsNotification)
};
