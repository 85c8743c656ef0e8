// Bases for extensions of objects that bring a contextual menu, or a part of one.
#pragma once

#include "LYRAfrObjectInterfaces.h"

// The whole menu, as long as the user works inside the object: a document, or an object that he has entered.
class LYRExtIContextualMenu : public LYRIContextualMenu {
  LYR_CLASS(LYRExtIContextualMenu)
 public:
  HRESULT GetContextualMenu(LYRCmdContainer*& menu) override;

 protected:
  LYRHandle<LYRCmdContainer> _menu;  // set by the derived class; else the usual one, with Cut, Copy, Paste and the like
};

// What a selected object adds: entries of the submenu that is called after the object. The object needs a name (LYRIAlias.h),
// unless it can be entered or edited.
//   NoteMenu() {
//     auto* edit = new LYRCmdStarter("EditNoteEntry", LYRCmdAccess::Code);
//     edit->SetCommand("EditNote");
//     _subMenu = LYRHandle<LYRCmdAccess>::Adopt(edit);
//   }
class LYRExtIContextualSubMenu : public LYRIContextualSubMenu {
  LYR_CLASS(LYRExtIContextualSubMenu)
 public:
  LYRCmdAccess* GetContextualSubMenu() override;
  void ChangeComponentState(int from, int to) override;

 protected:
  LYRHandle<LYRCmdAccess> _subMenu;  // first entry, made by the derived class
};
