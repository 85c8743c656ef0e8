#pragma once

#include "LYRCreation.h"
#include "LYRDlgWindow.h"

// For tools: takes the keyboard when clicked; minimized it stays, and sends MDIMinimize.
constexpr LYRDlgStyle LYRDlgPanel = 0x1000000;

// A box, a panel or, with LYRDlgMDIChild, a document window. It never blocks.
class LYRDlgDialog : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDialog)
 public:
  LYRDlgDialog(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style = 0);

  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;  // shows it: a box may ask for its own activation

  void SetDefaultButton(LYRDialog* buttonOrNull);  // pressed by Enter; at first the standard OK
  void SetOKSensitivity(int sensitivity);
  void SetApplySensitivity(int sensitivity);
  void SetApplyTitle(const LYRUnicodeString& title);
  void SetCancelTitle(const LYRUnicodeString& title);

  void SetChangedMark(int changed);  // of a document window: '*' before its title, wherever that shows

  LYR_SENDS(DiaOK)
  LYR_SENDS(DiaAPPLY)
  LYR_SENDS(DiaCANCEL)
  LYR_SENDS(DiaCLOSE)
  LYR_SENDS(MDIActivate)
  LYR_SENDS(MDIRestore)
  LYR_SENDS(MDIMinimize)
  LYR_SENDS(MDIMaximize)
};

struct LYRDlgDialogProtected {
  static void SetViewer(LYRDlgDialog* dialog, LYRDialog* viewerOrNull);  // gets the keyboard when the window becomes active
  // Until the viewer has painted.
  static void SetViewerBackgroundColor(LYRDlgDialog* dialog, unsigned char red, unsigned char green, unsigned char blue);
};

// Makes a command that is a box, or has one, of which only one is open at a time. The new one takes the place of the former,
// which may stand over another document, where nobody sees it.
template <class X, class... A>
X* LYRMakeOnlyBox(const A&... arguments) {
  static auto* const open = new LYRWeak<X>;
  LYRCommandDeletion(open->Get());
  X* made = new X(arguments...);
  *open = made;
  return made;
}
// In place of LYR_CREATOR for such a command.
#define LYR_BOX_CREATOR(X) \
  LYR_AT_LOAD((LYRRegisterCreator(#X " ", [](void*) -> LYRBaseUnknown* { return LYRMakeOnlyBox<X>(); }), 0))
