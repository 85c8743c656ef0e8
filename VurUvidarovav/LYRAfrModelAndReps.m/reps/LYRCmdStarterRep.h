#pragma once

#include "LYRCmdRep.h"

class LYRCmdStarter;
class LYRCommandHeader;

// Shows a starter, follows its header, and starts it: the road from a click to a command begins here.
//
// The header owns all state. The rep applies it to the widget, and tells the header what the user did. This class does so for any
// widget of which the rep is the father; derived ones make the widget, and know how it shows that the command runs.
class LYRCmdStarterRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdStarterRep)
 public:
  LYRCmdStarterRep(LYRCmdStarter* starter, LYRCommand* parent, LYRCommandHeader* headerOrNull);

  virtual LYRCommandHeader* GetHeader() const;  // null once it is gone
  void SetHeader(LYRCommandHeader* headerOrNull);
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
  void TakeClick(LYRDialog* widgetOrNull);  // which shows the header's state afterwards, whatever the click did to it
  virtual void Clicked(LYRDialog* widget);  // whatever kind of item or button it is
  virtual void DoubleClicked() {}
  virtual void BeforeStart() {}  // of the header's command, after a click

  virtual void ActivateCB();  // its command became active
  virtual void SetUserAliasCB();

  LYRCmdStarter* GetStarter() const;
  void Dress();
  void ShowCommandState();
  void ShowAvailability();
  virtual void ShowTexts();  // this and the next two: on the widget, as the header has it now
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
  bool IsInBar() const;      // among buttons, not in a menu
  bool IsNoCommand() const;  // a button that only looks like one

  LYRWeak<LYRCommandHeader> _header;
  bool _runs = false;  // its command: one that works beside the others, such as a box, leaves the header's state as it is
};
