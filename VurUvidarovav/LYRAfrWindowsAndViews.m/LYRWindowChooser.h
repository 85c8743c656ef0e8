#pragma once

#include "LYRCmdListRep.h"
#include "LYRDlgDialog.h"
#include "LYRDlgLists.h"
#include "LYRMenuOnlyHeader.h"

class LYRDlgCheckItem;
class LYRFrmWindow;

typedef std::vector<LYRWeak<LYRDlgDialog>> LYRFrmWindowChoices;

// The header "WindowList": it shows the open windows in the Window menu.
class LYRWindowChooserHeader : public LYRMenuOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRWindowChooserHeader, LYRCommandHeader)
 public:
  explicit LYRWindowChooserHeader(const LYRString& id) : LYRMenuOnlyHeader(id, 1) {}

  void SetWindowList();                          // call it when windows have come, gone or got another name
  void UpdateWindowList(LYRFrmWindow* current);  // moves the check mark to this window. The list stays as it is

  LYRCommand* StartCommand() override { return nullptr; }
  using LYRCommandHeader::StartCommand;
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override;

 private:
  void AuxWindowCB(LYRCallbackEvent event, void* window, LYRNotification* n, void* clientData, LYRCallback id);
  std::vector<LYRWeak<LYRCmdRep>> _reps;
};

// Calls ExecuteCommand of the current LYRFrmWindow with the argument, such as "Zoom". state 0: unavailable at first.
class LYRWindowHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRWindowHeader, LYRCommandHeader)
 public:
  LYRWindowHeader(const LYRString& id, const LYRString& argument, int state);
};

// Shows a numbered check item for each of the first nine windows. If there are more, another item opens the list of all.
// Auxiliary windows stand in a submenu.
class LYRCmdWindowChooserRep : public LYRCmdListRep {
  LYR_CLASS(LYRCmdWindowChooserRep)
 public:
  LYRCmdWindowChooserRep(LYRCmdStarter* starter, LYRDialog* parent, LYRWindowChooserHeader* header);
  void Build() { Rebuild(); }
  void SetCheck(LYRFrmWindow* currentOrNull);
  void Free() override { SetSensitivity(LYRDlgSensitive); }
  void Freeze() override { SetSensitivity(LYRDlgInsensitive); }

 protected:
  void CreateItems() override;
  void Clicked(LYRDialog* widget) override;

 private:
  struct Line {
    LYRWeak<LYRDlgCheckItem> item;
    LYRFrmWindowChoices windows;  // more than one: the item opens their list
  };
  void AddLines(LYRDialog* menu, const LYRFrmWindowChoices& windows);
  void AddLine(LYRDialog* menu, int number, const LYRUnicodeString& title, const LYRUnicodeString& mnemonic,
               LYRFrmWindowChoices windows);
  void SetSensitivity(unsigned long sensitivity);

  std::vector<Line> _lines;
};

// Makes a document window the current one, or an auxiliary window the active one.
class LYRWindowChooserItemCmd : public LYRCommand {
  LYR_CLASS(LYRWindowChooserItemCmd)
 public:
  explicit LYRWindowChooserItemCmd(LYRDlgDialog* window);
};

// A box with a list of windows, for the user to choose one. It shows itself, and ends with the choice.
class LYRCmdWindowSelector : public LYRDlgDialog {
  LYR_CLASS(LYRCmdWindowSelector)
 public:
  explicit LYRCmdWindowSelector(const LYRFrmWindowChoices& windows);
  const char* GetResourceFilename(int level) override;
  int LogicalDeath() override;

 protected:
  virtual void Choose(LYRDlgDialog* window);  // starts LYRWindowChooserItemCmd

 private:
  void ChooseCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void EndCB(LYRCommand* from, LYRNotification* notification, void* clientData);

  LYRDlgSelectorList* _list;
  LYRFrmWindowChoices _windows;
};
