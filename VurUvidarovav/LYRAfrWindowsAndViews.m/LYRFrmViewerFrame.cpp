/*
 * Makes the frame for a window's viewer and attaches it to the window's grid, in two steps, so
 * that a caller can work on the frame in between.
 */
#include "LYRFrmViewerFrame.h"

#include "LYRAfrWindowPrivateServices.h"
#include "LYRDlgDialog.h"
#include "LYRDlgPlainControls.h"

LYRDlgFrame* LYRFrmMakeViewerFrame(LYRDlgDialog* window, const char* name) {
  return new LYRDlgFrame(window, LYRString(name).Append(int(LYRAfrWindowPrivateServices::GenerateNewUniqueWindowID())));
}

void LYRFrmPlaceViewerFrame(LYRDlgDialog* window, LYRDlgFrame* frame) {
  window->SetHorizontalAttachment(1, 1, frame);
  window->SetHorizontalAttachment(2, 4, frame);
  window->SetVerticalAttachment(0, 1, frame);
  window->SetVerticalAttachment(1, 4, frame);
}
