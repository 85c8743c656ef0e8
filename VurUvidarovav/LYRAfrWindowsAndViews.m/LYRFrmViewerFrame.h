#pragma once

class LYRDlgDialog;
class LYRDlgFrame;

// The frame for the viewer of a document window or an auxiliary window, not placed yet
LYRDlgFrame* LYRFrmMakeViewerFrame(LYRDlgDialog* window, const char* name);  // adds a number to the name
// Puts the frame into column 1 of the window's grid. Column 0 stays free for other widgets.
void LYRFrmPlaceViewerFrame(LYRDlgDialog* window, LYRDlgFrame* frame);
