#pragma once

#include "LYRDlgMenus.h"

// Contextual menu of the application's logo. It offers nothing yet, so it does not open.
class LYRAfrLogoCtxMenu : public LYRDlgContextualMenu {
 public:
  explicit LYRAfrLogoCtxMenu(LYRDialog* parent) : LYRDlgContextualMenu(parent, "AfrLogoContextualMenu") {}
};
