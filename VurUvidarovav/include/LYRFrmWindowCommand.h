#pragma once

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdStarter;

enum LYRFrmItemType {
  LYRFrmCommandItem = 0,  // starts the header of its name, which from now on has that name as its argument
  LYRFrmSubMenuItem = 1,  // a menu of its name
  LYRFrmRadioItem = 2,    // stands for a header that offers several
  LYRFrmListItem = 4      // a flyout of commands
};

// One entry that a document window has in the menus and bars of the frame while it is the current one. What names a header that
// does not exist stays away.
class LYRFrmWindowCommand {
 public:
  // menu: a container of the menu bar, at any depth. before: the sibling in front of which it goes while the new bars show.
  // separator: with one in front of it, unless it comes first.
  LYRFrmWindowCommand(const LYRString& name, const LYRString& menu, LYRFrmItemType type, int separator,
                      const LYRString& before = "");
  LYRFrmWindowCommand(const LYRString& name, const LYRString& menu, const LYRString& subMenu, int separator);
  LYRFrmWindowCommand(const LYRString& name, const LYRListValLYRString& commands, const LYRString& menu, const LYRString& before,
                      int separator);

  const LYRString& GetName() const { return _name; }
  void SetAsToolsBarItem(const LYRString& toolbar, int alsoInMenu);
  void SetSecondaryCommand() { _secondary = true; }
  void AddToMenu(const LYRString* beforeOrNull = nullptr);
  void RemoveFromMenu();
  void RemoveIfEmpty();        // a menu in which nothing stands
  void SetStatus(int status);  // of a command: 0 unavailable, 1 available, 2 the selected one of its menu

  // The first one of that name in the container and below it, the nearest level first.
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
