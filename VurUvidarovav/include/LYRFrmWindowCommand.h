#pragma once

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdStarter;

enum LYRFrmItemType {
  // Starts the header whose ID is the entry's name. AddToMenu calls SetArgument of this header with the same name.
  LYRFrmCommandItem = 0,
  LYRFrmSubMenuItem = 1,  // a menu of the entry's name
  LYRFrmRadioItem = 2,    // shows a radio header, whose ID is the entry's name
  LYRFrmListItem = 4      // a flyout of commands
};

// One entry that a document window has in the menus and bars of the frame while it is the current one. In your window, keep it
// as a member. Override AddCommand: call LYRFrmWindow::AddCommand, then AddToMenu. Override RemoveCommand: call RemoveFromMenu,
// then LYRFrmWindow::RemoveCommand. An entry whose header does not exist is left out.
class LYRFrmWindowCommand {
 public:
  // menu: name of a container of the menu bar, at any depth, such as "VIEW". before: the sibling in front of which the entry
  // goes while the new bars show. For classic menus, pass it to AddToMenu, too. separator 1: in the menu there is a separator in
  // front of the entry, unless the menu is still empty.
  LYRFrmWindowCommand(const LYRString& name, const LYRString& menu, LYRFrmItemType type, int separator,
                      const LYRString& before = "");
  // A command in the submenu `subMenu` of `menu`, or with "" in `menu` itself. A submenu that is missing is made.
  LYRFrmWindowCommand(const LYRString& name, const LYRString& menu, const LYRString& subMenu, int separator);
  // A flyout with several commands.
  LYRFrmWindowCommand(const LYRString& name, const LYRListValLYRString& commands, const LYRString& menu, const LYRString& before,
                      int separator);

  const LYRString& GetName() const { return _name; }
  // toolbar: its name or, while the new bars show, that of a container in the section AfrViewSection.
  void SetAsToolsBarItem(const LYRString& toolbar, int alsoInMenu);
  void SetSecondaryCommand() { _secondary = true; }  // in its toolbar, the entry goes behind the others
  // beforeOrNull: the sibling in front of which the entry goes. An entry in the menu also gets SetStatus(1).
  void AddToMenu(const LYRString* beforeOrNull = nullptr);
  void RemoveFromMenu();
  void RemoveIfEmpty();  // RemoveFromMenu, if the entry is an LYRFrmSubMenuItem in which nothing stands
  // Only for an LYRFrmCommandItem. 0: its command becomes unavailable, 1: available. 2: makes LYRCmdContainer::GetSelect of
  // the menu answer the position of the entry.
  void SetStatus(int status);

  // The first one of that name: the container's own entries, then those below each of them.
  static LYRCmdStarter* GetItem(LYRCmdContainer* containerOrNull, const LYRString& name);
  static LYRCmdContainer* GetMenu(LYRCmdContainer* containerOrNull, const LYRString& name);

 private:
  LYRCmdContainer* GetTargetMenu() const;
  LYRCmdContainer* GetTargetToolbar() const;
  bool IsSpreadInToolbar() const;
  void AddTo(LYRCmdContainer* container, const LYRString& before, bool inToolbar) const;
  LYRCmdAccess* MakeAccess() const;  // null: nothing to start

  LYRString _name, _menu, _subMenu, _toolbar, _before;
  LYRListValLYRString _commands;
  LYRFrmItemType _type;
  bool _separator, _inToolbar = false, _inMenu = true, _secondary = false;
};
