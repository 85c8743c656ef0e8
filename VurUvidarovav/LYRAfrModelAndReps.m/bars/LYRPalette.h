#pragma once

#include "LYRCommand.h"

class LYRCmdRep;
class LYRFrmToolBar;

// Shows a container as a toolbar.
class LYRPalette : public LYRCommand {
 public:
  void SetDragDropMode(LYRCmdRep*) {}  // toolbars cannot be rearranged by dragging
  void UnsetDragDropMode(LYRCmdRep*) {}
  LYRFrmToolBar* GetToolbarFromWeakRef() const;  // null: not shown
};
