#pragma once

class LYRDlgDialog;
class LYRDlgFrame;

// The frame for the viewer of a document window, not placed yet
LYRDlgFrame* LYRFrmMakeViewerFrame(LYRDlgDialog* window, const char* name);  // adds a number to the name
// Lets the frame fill the window, but for one column at the left that the window may use.
void LYRFrmPlaceViewerFrame(LYRDlgDialog* window, LYRDlgFrame* frame);
