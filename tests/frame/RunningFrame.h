// The application frame with its main window, as the program builds it; it ends with the object.
#pragma once

#include "l_LYRApplicationFrame.h"
#include "LYRApplicationDocument.h"
#include "LYRInteractiveApplication.h"
#include "LYRNotifier.h"

class RunningFrame {
 public:
  RunningFrame() {
    new LYRApplicationFrame(LYRInteractiveApplication::Get(), "Dravo");
    Get()->SetVisibility(LYRDlgShown);
    LYRNotifier::Settle();
  }
  ~RunningFrame() {
    const LYRWeak<LYRApplicationDocument> window = Get()->GetApplicationDocument();
    LYRApplicationFrame::GetFrame()->Destroy();
    if (window) window.Get()->RequestDelayedDestruction();  // the application closes its windows only at its first Destroy
    LYRNotifier::Settle();
  }
  l_LYRApplicationFrame* operator->() const { return Get(); }
  static l_LYRApplicationFrame* Get() { return l_LYRApplicationFrame::GetFrame(); }
};
