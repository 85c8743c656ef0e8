// What objects derive from that bring a contextual menu, or a part of one.
#pragma once

#include "LYRAfrObjectInterfaces.h"

// The whole menu, as long as the user works inside the object: a document, or what he has entered.
class LYRExtIContextualMenu : public LYRIContextualMenu {
  LYR_CLASS(LYRExtIContextualMenu)
 public:
  HRESULT GetContextualMenu(LYRCmdContainer*& menu) override;

 protected:
  LYRHandle<LYRCmdContainer> _menu;  // that of every active object, unless the derived class puts its own here
};

// What a selected object adds: entries of the submenu that is called after it. It needs a name
// (LYRIAlias.h), unless it can be entered or edited.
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
