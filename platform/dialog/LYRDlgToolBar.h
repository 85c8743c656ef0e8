#pragma once

#include "LYRDialog.h"

// A bar of buttons that the user can move, dock, float and close.
class LYRDlgToolBar : public LYRDialog {
  LYR_CLASS(LYRDlgToolBar)
 public:
  LYRDlgToolBar(LYRDialog* mainWindow, const LYRString& name, LYRDlgStyle style = 0);

  void SetDockState(unsigned long state);  // LYRDlgTop, LYRDlgBottom, LYRDlgLeft, LYRDlgRight or LYRDlgFloating
  unsigned long GetDockState() const;      // one of these: where the toolbar is now
  int GetNumIconPerRow() const;
  void SetNumIconPerRow(int number);                   // GetNumIconPerRow answers it; on screen it changes nothing
  void SetDockMode(int mode);                          // 0: the user can move and close the toolbar; else he cannot
  void CleanSettings();                                // forgets all places of the toolbar, without moving it
  static void ForgetPlaces(const LYRString& context);  // call it when the workshop or workbench `context` is removed
  static void ForgetPlacesOf(const LYRString& name);   // call it when the toolbar of this name is removed for good
  static void KeepRoomOf(LYRDialog* button);           // while the button is hidden, its place stays empty
  static int ToolBarsAreLocked();  // 1: the user cannot move or close any toolbar (setting "ToolBarsLocked" of "Dialog")

  static void GetColor(float& red, float& green, float& blue);  // of toolbars, 0 to 1; for widgets that draw their own background

  LYR_SENDS(WindClose)  // the user wants to close the toolbar; the handler hides it
  LYR_SENDS(WindDock)   // the user has moved the toolbar

 private:
  void SettingsUpdated(LYRCallbackEvent, void* publisher, LYRNotification*, void* clientData, LYRCallback);

  int _iconsPerRow = 0;
};

struct LYRDlgToolBarProtected {
  static void ForceVisibility(LYRDlgToolBar* toolbar);   // shows it, even if GetVisibility says that it is shown already
  static int IsActuallyVisible(LYRDlgToolBar* toolbar);  // on screen
};
