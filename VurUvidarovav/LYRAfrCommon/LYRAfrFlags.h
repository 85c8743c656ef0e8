#pragma once

// What the frame is doing at this moment. Raised with LYRScopedValue by whoever does it, read everywhere.
inline int LYRFrmCustomizeMode = 0;               // the user rearranges the toolbars; 1: a drag may move as well as copy
inline bool FrameDestroyingFlag = false;          // from the first step of the frame's end on
inline bool MainWindowDestroyingFlag = false;     // from the first step of the main window's end on
inline bool _insertingWorkbenchToolbars = false;  // a workbench merges its toolbars into the frame's
inline bool _insertingWorkshopToolbars = false;   // a workshop and its current workbench do
inline bool _mergingActionPad = false;            // the frame merges the trees of a whole workshop
inline int _extractingToolbars = 0;               // above 0 while toolbars are taken out of the frame's

inline bool LYRAfrIsInsertingToolbars() { return _insertingWorkbenchToolbars || _insertingWorkshopToolbars; }
