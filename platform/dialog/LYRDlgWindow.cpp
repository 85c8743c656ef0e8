#include "LYRDlgWindow.h"

#include <QWhatsThis>

#include "LYRDlgWindowFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgWindow, LYRDialog)

LYRDlgWindow::LYRDlgWindow(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(parentOrNull, name, style) {
  LYRDialogData::Of(this).visibility = LYRDlgHidden;
}

void LYRDlgWindow::BringToFront() {
  auto* face = LYRDlgFaceOf<LYRDlgWindowFace>(this);
  if (face && face->Widget() && face->Widget()->isVisible()) face->BringToFront();
}

void LYRDlgWindow::QueryHelpOnContext() { QWhatsThis::enterWhatsThisMode(); }
