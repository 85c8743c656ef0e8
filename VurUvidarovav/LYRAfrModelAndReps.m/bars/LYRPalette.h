#pragma once

#include "LYRCmdContainer.h"
#include "LYRCommand.h"

class LYRCmdRep;
class LYRDlgToolBar;
class LYRFrmToolBar;
class LYRPaletteCustomiser;

// 1 while the user switches a toolbar on. LYRPalette::Show then also calls LYRDlgToolBarProtected::ForceVisibility.
inline int LYRFrmForceToolbarVisibility = 0;

// Shows a container as a toolbar. LYRCmdContainer::AddView makes a palette, or takes over one that you made. The palette ends
// with its container. The toolbar on screen comes and goes with the workshops.
//
// Whether the user hid the toolbar is kept in the setting repository "AfrToolbarVisibility", by the name of the container. Only
// what he does himself counts: hiding or showing it by program, and a main window that is minimised, do not.
class LYRPalette : public LYRCommand {
  LYR_CLASS(LYRPalette)
 public:
  typedef LYRCmdContainer::ComponentPosition ComponentPosition;
  enum HiddenState { HiddenByWorkbench = -1, Shown = 0, HiddenByUser = 1, HiddenBySystem = 2 };

  LYRPalette() : LYRPalette(0, LYRCmdContainer::Top) {}
  LYRPalette(int columns, ComponentPosition position);  // columns -1: HiddenByUser
  LYRPalette(LYRPalette& source);                       // place, columns and hidden state; no container, no toolbar
  void SetModel(LYRCmdContainer* container);            // takes its name, and reads what is stored under it
  LYRCmdContainer* GetModel() const;

  void Show(LYRDialog* parent);
  void Hide(int state);                                          // HiddenBySystem remembers whether the user had hidden it
  int IsHidden() const { return _hidden; }                       // HiddenState
  int GetInitialVisibility() const { return _initialHidden; }    // HiddenState before the user chooses
  void SetInitialVisibility(int visible);                        // 0: HiddenByUser. Counts until the user chooses
  int GetPreviousVisibility() const { return _previousHidden; }  // before HiddenBySystem: Shown or HiddenByUser
  int IsReallyDisplayed() const;                                 // 1: on the screen, or will be once it is made

  ComponentPosition GetPosition();  // where the user has put it
  void SetPosition(ComponentPosition position);
  // Columns and buttons in a row have no effect: a toolbar arranges its buttons by itself.
  int GetNbColumns() const { return _columns; }
  void SetNbColumns(int columns) { _columns = columns; }
  int GetNumPerRow() const;
  void SetNumPerRow(int number);
  void SetPaletteVisualIdentity();                           // lets the user move and close the toolbar, which has to exist
  void CleanDialogSettings();                                // forgets where he has put it
  void SetAsTheBottomToolbar() { _isBottomToolbar = true; }  // the frame's own one, with its logo

  // Makes the toolbar, or gives the buttons of an existing one their current headers. Shows the toolbar, unless IsHidden.
  // adopted: puts the buttons into that toolbar instead of a new one, and never ends it.
  void CreateButtons(LYRDialog* parent, LYRDlgToolBar* adopted = nullptr);
  // Ends the toolbar. full 0 is for a change of workshop or workbench: if all buttons can get other headers, the toolbar is
  // hidden instead (see LYRCmdRep::ContextCanChange).
  void DeleteButtons(int full);
  void ButtonsChanged();  // call it when buttons came or went: only while the user customises, an empty toolbar or icon box shows
  LYRFrmToolBar* GetToolbarFromWeakRef() const;  // null: not made, or gone

  void ReadPreferences();
  void SavePreferences();  // does nothing unless LYRByUser is true

  // While the user customises: see LYRPaletteCustomiser.
  void SetDragDropMode(LYRCmdRep* button);
  void UnsetDragDropMode(LYRCmdRep* button);
  void SetDragDropMode();  // of all buttons
  void UnsetDragDropMode();

 protected:
  ~LYRPalette() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;

 private:
  void MakeToolbar(LYRDialog* parent);
  void ShowUnlessEmpty(const LYRCmdContainer& container);
  void EndToolbar(LYRCmdContainer* container);
  void AddStartButton(LYRDlgToolBar* toolbar);
  void AddCorner(LYRDlgToolBar* toolbar);
  void ClosedByUser();
  void CornerCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void DeleteCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void RefreshPosition();
  LYRPaletteCustomiser& GetCustomiser();

  LYRWeak<LYRCmdContainer> _model;
  LYRWeak<LYRDlgToolBar> _toolbar;
  LYRWeak<LYRPaletteCustomiser> _customiser;  // made when the user first customises
  LYRString _key;                             // in the settings
  ComponentPosition _position;
  int _columns;
  int _hidden, _initialHidden, _previousHidden = Shown;
  bool _isBottomToolbar = false;
  bool _waitsForButtons = false;  // the toolbar is hidden because it has none
  bool _adopted = false;          // the toolbar was given to CreateButtons, and is not ended here
};
