#pragma once

#include "LYRDialog.h"

// What stands on screen by itself. Hidden at first. Closing is a request of the user: no window hides or dies by it, the handler
// of WindClose does that.
class LYRDlgWindow : public LYRDialog {
  LYR_CLASS(LYRDlgWindow)
 public:
  void BringToFront();        // above the program's other windows, with the focus; shows nothing that is hidden
  int GetRoomBeside() const;  // from its right edge to that of its screen, in pixels; at least 0
  void QueryHelpOnContext();  // help mode: the next click asks for help and does not act; Escape leaves it

  LYR_SENDS(WindClose)
  LYR_SENDS(WindMove)
  LYR_SENDS(WindSize)
  LYR_SENDS(ContextHelp)

 protected:
  LYRDlgWindow(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style);  // a dialog or the application
};
