#pragma once

#include "LYRDialog.h"

// A widget that stands on screen by itself; hidden at first. When the user closes it, it only sends WindClose: the handler hides
// or ends the window.
class LYRDlgWindow : public LYRDialog {
  LYR_CLASS(LYRDlgWindow)
 public:
  void BringToFront();        // above the program's other windows, with the focus; a hidden window stays hidden
  int GetRoomBeside() const;  // from the window's right edge to that of its screen, in pixels; at least 0
  void QueryHelpOnContext();  // program-wide help mode: the next click asks for help and does not act; Escape leaves it

  LYR_SENDS(WindClose)
  LYR_SENDS(WindMove)
  LYR_SENDS(WindSize)
  LYR_SENDS(ContextHelp)  // a widget of this window was clicked in help mode. Also sent when the widget has no help ID

 protected:
  LYRDlgWindow(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style);  // parent: a dialog or the application
};
