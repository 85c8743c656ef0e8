#pragma once

#include "LYRCmdContainer.h"
#include "LYRCommand.h"

class LYRCmdRep;
class LYRDlgToolBar;
class LYRFrmToolBar;

inline int LYRFrmForceToolbarVisibility = 0;  // raised while the user asks for a toolbar by name: it comes up whatever hid it

// Shows a container as a toolbar. The container owns it; the toolbar on screen comes and goes with the workshops.
//
// Whether the user hid the toolbar is kept in the setting repository "AfrToolbarVisibility", by the name of the container. Only
// closing it counts as that: hiding by program, and a main window that is minimised, do not.
class LYRPalette : public LYRCommand {
  LYR_CLASS(LYRPalette)
 public:
  typedef LYRCmdContainer::ComponentPosition ComponentPosition;
  enum HiddenState { HiddenByWorkbench = -1, Shown = 0, HiddenByUser = 1, HiddenBySystem = 2 };

  LYRPalette();
  LYRPalette(int columns, ComponentPosition position);  // columns -1: hidden
  LYRPalette(LYRPalette& source);                       // place, columns and hidden state; no container, no toolbar
  void SetModel(LYRCmdContainer* container);            // takes its name, and reads what is stored under it
  LYRCmdContainer* GetModel() const { return _model.Get(); }

  void Show(LYRDialog* parent);
  void Hide(int state);  // HiddenBySystem remembers the state before it
  int IsHidden() const { return _hidden; }
  int GetInitialVisibility() const { return _initialHidden; }  // hidden state that it began with
  int GetPreviousVisibility() const { return _previousHidden; }
  int IsReallyDisplayed() const;  // on screen

  ComponentPosition GetPosition();  // where the user has put it
  void SetPosition(ComponentPosition position);
  int GetNbColumns() const { return _columns; }
  void SetNbColumns(int columns) { _columns = columns; }
  int GetNumPerRow() const;
  void SetNumPerRow(int number);
  void SetPaletteVisualIdentity();
  void CleanDialogSettings();
  void SetAsTheBottomToolbar() { _isBottomToolbar = true; }

  // The buttons. The second form puts them into a toolbar that belongs to somebody else.
  void CreateButtons(LYRDialog* parent, LYRDlgToolBar* adopted = nullptr);
  void DeleteButtons(int full, int adopted = 0);  // full 0: the context changes, what can pass on to the next one stays
  LYRFrmToolBar* GetToolbarFromWeakRef() const;   // null: not made, or gone

  void ReadPreferences();
  void SavePreferences(int force = 0);

  void SetDragDropMode(LYRCmdRep*) {}  // toolbars cannot be rearranged by dragging
  void UnsetDragDropMode(LYRCmdRep*) {}

 protected:
  ~LYRPalette() override;

 private:
  void HideCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void PositionCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void CornerCB(LYRCommand* from, LYRNotification* n, void* clientData);
  void DeleteCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  LYRWeak<LYRCmdContainer> _model;
  LYRWeak<LYRDlgToolBar> _toolbar;
  ComponentPosition _position = LYRCmdContainer::Top;
  int _columns = 0;
  int _hidden = Shown, _previousHidden = Shown, _initialHidden = Shown, _savedHidden = Shown;
  bool _buttonsCreated = false, _isBottomToolbar = false, _modelDeleted = false;
};
