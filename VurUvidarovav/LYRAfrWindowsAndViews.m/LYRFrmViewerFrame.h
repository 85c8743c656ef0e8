#pragma once

class LYRDlgDialog;
class LYRDlgFrame;

// The frame for the viewer of a document window. It fills the window, but for one column at the left that the window may use.
LYRDlgFrame* LYRFrmMakeViewerFrame(LYRDlgDialog* window, const char* name);  // adds a number to the name
void LYRFrmPlaceViewerFrame(LYRDlgDialog* window, LYRDlgFrame* frame);       // to call with the new frame
