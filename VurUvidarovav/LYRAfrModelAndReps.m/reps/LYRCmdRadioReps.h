// Reps of radio headers. In each menu and toolbar, one rep shows all items of the header.
#pragma once

#include "LYRCmdListRep.h"

class LYRDlgIconBox;
class LYRRadioHeader;

class LYRCmdRadioRep : public LYRCmdListRep {
  LYR_CLASS(LYRCmdRadioRep)
 public:
  LYRCmdRadioRep(LYRCmdStarter* starter, LYRDialog* parent, LYRRadioHeader* header);
  virtual void SetSelect() = 0;                            // shows what the header has selected
  virtual void SetState(int /*state*/) {}                  // sets the selected item's button to LYRDlgCheckOn or LYRDlgCheckOff
  virtual void SetItemSensitivity(int item, bool usable);  // item 0: all of them
  void Free() override;
  void Freeze() override { SetItemSensitivity(0, false); }

 protected:
  LYRRadioHeader* GetRadioHeader() const;       // null also when its ID was declared again for a header of another kind
  void DressItem(LYRDialog* widget, int item);  // calls AddItem, and gives the widget its texts and icon
  void Choose(int item);
};

class LYRCmdRadioRepMenu : public LYRCmdRadioRep {  // radio items in the menu itself
  LYR_CLASS(LYRCmdRadioRepMenu)
 public:
  LYRCmdRadioRepMenu(LYRCmdStarter* starter, LYRDialog* parent, LYRRadioHeader* header);
  void SetSelect() override;

 protected:
  void Clicked(LYRDialog* widget) override;
};

class LYRCmdRadioRepTBar : public LYRCmdRadioRep {  // an icon box that shows the selected one
  LYR_CLASS(LYRCmdRadioRepTBar)
 public:
  LYRCmdRadioRepTBar(LYRCmdStarter* starter, LYRDialog* parent, LYRRadioHeader* header);
  void SetSelect() override;
  void SetState(int state) override;
  LYRDialog* GetButton(int item) const { return GetItem(item); }

 protected:
  ~LYRCmdRadioRepTBar() override;
  void Clicked(LYRDialog* widget) override;

 private:
  LYRDlgIconBox* GetBox() const;
  void SetRadioIconCB(LYRCallbackEvent event, void* header, LYRNotification* n, void* clientData, LYRCallback id);
};
