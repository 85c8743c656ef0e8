#pragma once

#include "LYRDialog.h"

// A bar of buttons that the user can move, dock, float and close.
class LYRDlgToolBar : public LYRDialog {
  LYR_CLASS(LYRDlgToolBar)
 public:
  LYRDlgToolBar(LYRDialog* parent, const LYRString& name, LYRDlgStyle style = 0);

  void SetDockState(unsigned long state);
  unsigned long GetDockState() const;  // where it is now
  int GetNumIconPerRow() const;
  void SetNumIconPerRow(int number);                   // kept; rows break by themselves
  void SetDockMode(int mode);                          // 0: as usual; else it stays where it is
  void CleanSettings();                                // forgets its stored places
  static void ForgetPlaces(const LYRString& context);  // of all toolbars there: the context goes
  static void ForgetPlacesOf(const LYRString& name);   // of that toolbar everywhere: it goes
  static void KeepRoomOf(LYRDialog* button);           // also while it is hidden: the others stay where they are
  static int ToolBarsAreLocked();                      // setting "ToolBarsLocked" of "Dialog": the user cannot move or close any

  static void GetColor(float& red, float& green, float& blue);  // behind the buttons; for what lies among them and draws itself

  LYR_SENDS(WindClose)
  LYR_SENDS(WindDock)

 private:
  void SettingsUpdated(LYRCallbackEvent, void* publisher, LYRNotification*, void* clientData, LYRCallback);

  int _iconsPerRow = 0;
};

struct LYRDlgToolBarProtected {
  static void ForceVisibility(LYRDlgToolBar* toolbar);   // shows it, also when it was asked before and something hid it
  static int IsActuallyVisible(LYRDlgToolBar* toolbar);  // on screen
};
