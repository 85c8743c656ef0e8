#pragma once

class LYRDlgDialog;
class LYRDlgFrame;

// The part of a document window in which its viewer stands. To the left of it there is room for a column of the window's own.
LYRDlgFrame* LYRFrmMakeViewerFrame(LYRDlgDialog* window, const char* name);  // a number makes the name unique
void LYRFrmPlaceViewerFrame(LYRDlgDialog* window, LYRDlgFrame* frame);
