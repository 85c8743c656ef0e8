#pragma once

#include "LYRDlgWindow.h"

class LYRDlgDialog;
class LYRInteractiveApplication;

// The main window. Its middle is the area of the document windows.
class LYRDlgDocument : public LYRDlgWindow {
  LYR_CLASS(LYRDlgDocument)
 public:
  LYRDlgDocument(LYRInteractiveApplication* application, const LYRString& name, LYRDlgStyle style);

  void SetStatusBarText(const LYRUnicodeString& prompt);  // left of the status bar's own text
  void Maximize();
  int IsMaximized() const;
  // Shown in the middle while there is no document window; asked at each painting.
  virtual LYRUnicodeString GetTextWhenEmpty() { return ""; }
  virtual LYRListValLYRUnicodeString GetOffersWhenEmpty() { return {}; }  // the words in it that can be clicked
  virtual void TakeOfferWhenEmpty(const LYRUnicodeString& /*offer*/) {}   // one of them was

  int GetEndOfDocuments() const;  // lower edge of their area, from the top of this window

  // Document windows. Each may be repeated without harm.
  void MDIActivate(LYRDlgDialog* child);
  LYRDlgDialog* GetMDIActiveChild() const;  // the one in front; null: there is none
  void MDICascade(int mode);
  void MDITile(int mode);  // 0 one under the other, 1 side by side, 2 in a grid
  void MDIIconArrange();
  void MDIMaximize(LYRDlgDialog* child);  // maximized means all of them: whichever becomes active then shows maximized
  void MDIMinimize(LYRDlgDialog* child);
  void MDIRestore(LYRDlgDialog* child);
  void MDINext(LYRDlgDialog* child);  // these two do notify: MDIActivate of the one that is active now
  void MDIPrevious(LYRDlgDialog* child);

  LYR_SENDS(DropFile)
  LYR_SENDS(Escape)
  LYR_SENDS(Logo)
  LYR_SENDS(Session)
};

struct LYRDlgDocumentProtected {
  static LYRNotification* GetKeyboardEarlyNotification(LYRDlgDocument* window);      // before the focused control sees the key
  static LYRUnicodeString GetCurrentKeyboardCombination(LYRDlgDocument* window);     // "Ctrl+Shift+S"; empty for a modifier alone
  static void SetKeyboardEventConsumedStatus(LYRDlgDocument* window, int consumed);  // 1: nobody else gets the key

  // Notes where the toolbars are, then puts those given where they were in the new context; one without a place stays.
  static void ChangeToolBarContext(LYRDlgDocument* window, LYRDialog** toolbars, int count, const LYRString& context);

  static void SetCompassBarWidth(LYRDlgDocument* window, int width);  // zone kept free at the upper left
  static void SetCompassBarHeight(LYRDlgDocument* window, int height);
  static void MDITabNewGroup(LYRDlgDocument* window, int vertical);  // null: nothing. Tiles the windows, side by side for 1
};
