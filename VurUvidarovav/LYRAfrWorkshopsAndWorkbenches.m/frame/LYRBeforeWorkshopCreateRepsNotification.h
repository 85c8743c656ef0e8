#pragma once

#include "LYRBase.h"

// Announced on the frame before the menus and toolbars of a workshop that has become current are made.
class LYRBeforeWorkshopCreateRepsNotification : public LYRNotification {
  LYR_CLASS(LYRBeforeWorkshopCreateRepsNotification)
};
