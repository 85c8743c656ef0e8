#pragma once

#include "LYRCmdContainer.h"
#include "LYRCommand.h"

class LYRCmdRep;
class LYRFrmToolBar;

// Shows a container as a toolbar.
class LYRPalette : public LYRCommand {
  LYR_CLASS(LYRPalette)
 public:
  LYRPalette(int columns, LYRCmdContainer::ComponentPosition position);  // columns -1: hidden
  LYRPalette(LYRPalette& source);                                        // without container and toolbar

  int GetNbColumns() const;
  LYRCmdContainer::ComponentPosition GetPosition();
  void SetPosition(LYRCmdContainer::ComponentPosition position);

  void SetDragDropMode(LYRCmdRep*) {}  // toolbars cannot be rearranged by dragging
  void UnsetDragDropMode(LYRCmdRep*) {}
  LYRFrmToolBar* GetToolbarFromWeakRef() const;  // null: not shown
};
