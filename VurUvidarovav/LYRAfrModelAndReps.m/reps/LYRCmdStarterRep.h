#pragma once

#include "LYRCmdRep.h"

class LYRCmdStarter;
class LYRCommandHeader;

// Shows a starter, follows its header, and starts it: the road from a click to a command begins here.
//
// The header owns all state; the rep applies it to the widget and tells the header what the user did. This class dresses any
// widget, and hears those that the rep is the father of. Derived ones make the widget and say how it shows that the command runs.
class LYRCmdStarterRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdStarterRep)
 public:
  LYRCmdStarterRep(LYRCmdStarter* starter, LYRCommand* parent, LYRCommandHeader* headerOrNull);

  virtual LYRCommandHeader* GetHeader() const;  // null once it is gone
  void SetHeader(LYRCommandHeader* headerOrNull);
  void SetDialog(LYRDialog* widgetOrNull) override;              // dresses it
  void SetEventType(LYRNotification* click) { _click = click; }  // what the widget sends when the user wants the command

  virtual void Press() {}  // the command runs
  virtual void ReleaseButton() {}
  virtual int Pressed() { return 1; }  // after a click; 0: it was meant to stop the command
  virtual void SetMnemonic(LYRUnicodeChar character);

  void ActivateCommandCB(LYRCommand* from, LYRNotification* n, void* clientData);  // the user wants the command
  void DoStartDrag(LYRCommand* from, LYRNotification* n) override;
  void DoEndDrop(LYRCommand* from, LYRNotification* n) override;

  static LYRUnicodeString GetShortcutHelp(LYRCommandHeader* headerOrNull);  // what to type to start it: "c:Undo"

  LYRCommand* CreateStarterView(LYRCommand* parent);  // answers its widget; null: there is no such view
  void DeleteStarterView();

 protected:
  ~LYRCmdStarterRep() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  virtual void Clicked(LYRNotification* n);  // by default ActivateCommandCB
  virtual void DoubleClicked() {}

  virtual void ActivateCB();  // its command became active
  virtual void SetUserAliasCB();
  virtual void CheckedCB();

  LYRCmdStarter* GetStarter() const;
  bool IsInBar() const;           // its widget is a button of a toolbar or icon box
  void Dress(LYRDialog* widget);  // texts, icons, shortcut, availability, father: all that header and starter say
  void ShowCommandState();        // pressed, and usable, as its command is
  void SetShortHelp(LYRDialog* widget);
  void SetIcon(LYRDialog* widget);

 private:
  struct HeaderEvent;
  void HeaderCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void AvailabilityChanged(LYRNotification* n);
  void CommandEnded(LYRNotification* n);
  void IconChanged(LYRNotification* n);
  void TitleChanged(LYRNotification* n);
  void AcceleratorChanged(LYRNotification* n);

  LYRWeak<LYRCommandHeader> _header;
  LYRNotification* _click = nullptr;
};
