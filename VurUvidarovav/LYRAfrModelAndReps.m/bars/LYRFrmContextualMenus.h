// Contextual menus around the document windows. They offer nothing yet, so none of them opens.
#pragma once

#include "LYRDlgMenus.h"

class LYRFrameCtxMenu : public LYRDlgContextualMenu {  // of toolbars and status bar
  LYR_CLASS(LYRFrameCtxMenu)
 public:
  explicit LYRFrameCtxMenu(LYRDialog* parent) : LYRDlgContextualMenu(parent, "AfrFrameContextualMenu") {}
};

class LYRAfrLogoCtxMenu : public LYRDlgContextualMenu {  // of the application's logo
  LYR_CLASS(LYRAfrLogoCtxMenu)
 public:
  explicit LYRAfrLogoCtxMenu(LYRDialog* parent) : LYRDlgContextualMenu(parent, "AfrLogoContextualMenu") {}
};
