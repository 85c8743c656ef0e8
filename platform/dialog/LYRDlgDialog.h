#pragma once

#include "LYRCreation.h"
#include "LYRDlgWindow.h"

// A panel for tools: it shows without taking the keyboard. Its minimize button sends MDIMinimize; the panel stays as it is.
constexpr LYRDlgStyle LYRDlgPanel = 0x1000000;

// A box, a panel or, with LYRDlgMDIChild, a document window. It never blocks, and its buttons only send their notifications: the
// program hides or ends the box.
class LYRDlgDialog : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDialog)
 public:
  // Pass a widget as parent, usually LYRApplicationFrame::FindMainWindow(). With a command that is no widget, the main window may
  // cover the box.
  LYRDlgDialog(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style = 0);

  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification*) override;  // shows it; called after RequestStatusChange

  void SetDefaultButton(LYRDialog* buttonOrNull);  // pressed by Enter; at first the standard OK
  void SetOKSensitivity(int sensitivity);          // LYRDlgSensitive or LYRDlgInsensitive
  void SetApplySensitivity(int sensitivity);
  void SetApplyTitle(const LYRUnicodeString& title);
  void SetCancelTitle(const LYRUnicodeString& title);

  void SetChangedMark(int changed);  // 1: '*' before the title of a document window, wherever that shows

  LYR_SENDS(DiaOK)
  LYR_SENDS(DiaAPPLY)
  LYR_SENDS(DiaCANCEL)  // also by Escape; in a box without the button Cancel, Escape sends WindClose
  LYR_SENDS(DiaCLOSE)   // the button Close; that of the title bar sends WindClose
  // What the user does with a document window
  LYR_SENDS(MDIActivate)
  LYR_SENDS(MDIRestore)
  LYR_SENDS(MDIMinimize)
  LYR_SENDS(MDIMaximize)
};

struct LYRDlgDialogProtected {
  static void SetViewer(LYRDlgDialog* dialog, LYRDialog* viewerOrNull);  // gets the keyboard when the window becomes active
  // Fills the area of the viewer until that has painted for the first time.
  static void SetViewerBackgroundColor(LYRDlgDialog* dialog, unsigned char red, unsigned char green, unsigned char blue);
};

// Makes an X, a command that is a box or has one. An X that is still open ends first: it may stand over another document, where
// nobody sees it.
template <class X, class... A>
X* LYRMakeOnlyBox(const A&... arguments) {
  static auto* const open = new LYRWeak<X>;
  LYRCommandDeletion(open->Get());
  X* made = new X(arguments...);
  *open = made;
  return made;
}
// Like LYR_CREATOR, but LYRMakeOnlyBox makes the command. If X is an LYRDlgDialog, call
// SetVisibility(LYRDlgShown) at the end of its constructor: nobody else shows the box.
#define LYR_BOX_CREATOR(X) \
  LYR_AT_LOAD((LYRRegisterCreator(#X " ", [](void*) -> LYRBaseUnknown* { return LYRMakeOnlyBox<X>(); }), 0))
