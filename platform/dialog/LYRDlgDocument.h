#pragma once

#include "LYRDlgWindow.h"

class LYRDlgDialog;
class LYRInteractiveApplication;

// The main window. Its middle is the area of the document windows.
class LYRDlgDocument : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDocument)
 public:
  LYRDlgDocument(LYRInteractiveApplication* application, const LYRString& name, LYRDlgStyle style);

  void SetStatusBarText(const LYRUnicodeString& prompt);  // in the status bar, to the left of the text of LYRDlgStatusBar
  void Maximize();
  int IsMaximized() const;
  // Shown in the middle while no document window shows; asked at each painting.
  virtual LYRUnicodeString GetTextWhenEmpty() { return ""; }
  virtual LYRListValLYRUnicodeString GetOffersWhenEmpty() { return {}; }  // words of that text that can be clicked
  virtual void TakeOfferWhenEmpty(const LYRUnicodeString& /*offer*/) {}   // the user has clicked an offer

  int GetEndOfDocuments() const;  // lower edge of the area of the document windows, from the top of this window

  // Document windows. Of these functions only MDINext and MDIPrevious notify: the window that they activate sends MDIActivate.
  void MDIActivate(LYRDlgDialog* child);
  LYRDlgDialog* GetMDIActiveChild() const;  // the one in front; null: there is none
  void MDICascade(int mode);                // mode has no effect
  void MDITile(int mode);                   // 0 one under the other, 1 side by side, 2 in a grid
  void MDIIconArrange();
  void MDIMaximize(LYRDlgDialog* child);  // from then on each document window that becomes active shows maximized
  void MDIMinimize(LYRDlgDialog* child);  // MDIMinimize and MDIRestore also end the maximized state of the others
  void MDIRestore(LYRDlgDialog* child);
  void MDINext(LYRDlgDialog* child);  // activates the window after the active one, not after `child`. Null: does nothing
  void MDIPrevious(LYRDlgDialog* child);

  LYR_SENDS(DropFile)  // for each file that is dropped anywhere in the window, unless the widget there takes it
  LYR_SENDS(Escape)    // the key, when nothing else wants it
  LYR_SENDS(Logo)      // the logo in the menu bar was clicked
  LYR_SENDS(Session)   // the desktop is ending the session: answer by LYRInteractiveApplication::GetSession
};

struct LYRDlgDocumentProtected {
  // Sent before the focused control sees a key, unless it is a field that edits with that key.
  static LYRNotification* GetKeyboardEarlyNotification(LYRDlgDocument* window);
  static LYRUnicodeString GetCurrentKeyboardCombination(LYRDlgDocument* window);     // of that notification: "Ctrl+Shift+S"
  static void SetKeyboardEventConsumedStatus(LYRDlgDocument* window, int consumed);  // 1: nobody else gets the key

  // Moves the toolbars to their places in `context`, a workshop or workbench. One without a place does not move.
  static void ChangeToolBarContext(LYRDlgDocument* window, LYRDialog** toolbars, int count, const LYRString& context);

  // The zone kept free at the upper left. 0 changes nothing.
  static void SetCompassBarWidth(LYRDlgDocument* window, int width);
  static void SetCompassBarHeight(LYRDlgDocument* window, int height);
  static void MDITabNewGroup(LYRDlgDocument* window, int vertical);  // the same as window->MDITile(vertical)
};
