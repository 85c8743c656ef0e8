#pragma once

#include "LYRCmdRep.h"

class LYRCmdStarter;
class LYRCommandHeader;

// Shows a starter, and starts its command when the user clicks: the road from a click to a command begins here.
//
// Derived classes make the widget and give it to SetDialog. From then on the widget shows what the header says, and a click on
// it starts the command. If it shows whether the command runs, derived classes override Press and ReleaseButton.
class LYRCmdStarterRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdStarterRep)
 public:
  LYRCmdStarterRep(LYRCmdStarter* starter, LYRCommand* parent, LYRCommandHeader* headerOrNull);  // null: Start looks for it

  virtual LYRCommandHeader* GetHeader() const;       // null once it is gone
  void SetHeader(LYRCommandHeader* headerOrNull);    // to show it, call Dress and ShowCommandState
  void SetDialog(LYRDialog* widgetOrNull) override;  // gives it all that header and starter say, and becomes its father

  virtual void Press() {}  // shows that the command runs
  virtual void ReleaseButton() {}
  virtual int Pressed() { return 1; }  // asked after a click; 0: the user wants to stop the command
  virtual void SetMnemonic(LYRUnicodeChar character);

  void Start();  // starts or stops the command, as after a click
  void DoStartDrag(LYRCommand* from, LYRNotification* n) override;

  static LYRUnicodeString GetShortcutHelp(LYRCommandHeader* headerOrNull);  // what to type to start it: "c:Undo"

 protected:
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  void TakeClick(LYRDialog* widgetOrNull);        // calls Clicked, and lets the widget show the header's state again
  virtual void Clicked(LYRDialog* widgetOrNull);  // calls Start. Null: a component view was clicked
  virtual void DoubleClicked() {}
  virtual void BeforeStart() {}  // called by Start, before the command starts

  virtual void ActivateCB();  // its command became active
  virtual void SetUserAliasCB();

  LYRCmdStarter* GetStarter() const;
  void Dress();
  void ShowCommandState();
  void ShowAvailability();
  // Show on the widget what the header has now.
  virtual void ShowTexts();
  virtual void ShowIcon();
  virtual void ShowAccelerator();

 private:
  void ClickedWhileCustomising();
  struct HeaderEvents;
  void HeaderCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void CommandEnded();
  void ShowAgain();
  void CheckStateChanged();
  void AcceleratorChanged(LYRNotification* n);
  bool IsInBar() const;
  bool IsNoCommand() const;  // "NoCmd", which only keeps a place in an empty toolbar

  LYRWeak<LYRCommandHeader> _header;
  bool _runs = false;  // the command runs. For a command in the background, GetCmdState of the header stays Idle
};
