#pragma once

#include "LYRCmdContainer.h"

class LYRICAfrMenuEntryPoint;

// A menu in a bar of the new look. If its RegisteredFlag is 1, menu files fill it: for the menu LYRAfrTopBarHelpMenu, those in
// the folder AfrMenus/LYRAfrTopBarHelpMenu (see LYRMenuFiles). A menu file can have code that adds entries, too: for
// Standard.xml, the LYRICAfrMenuEntryPoint that extends "Standard".
class LYRCAfrMenu : public LYRCmdContainer {
  LYR_CLASS(LYRCAfrMenu)
 public:
  LYRCAfrMenu();
  LYRCAfrMenu(LYRCAfrMenu& source);

  LYR_EVENT(MenuDeployed)  // the user opens the menu, even if its controller keeps it closed

  static void LoadMenuHeader();  // makes the headers of all menu files in the current table

  // Adds an entry or a component. Components stand behind all entries, and show while the menu is open.
  // If the menu has an entry of the same name, that one stays and gets the command of `element`. A submenu also gets the texts of
  // `element`, and the entries that it lacks. Then `element` is released.
  // E_FAIL: nothing was added, and `element` is still yours. This happens, for instance, when a separator would come first, or
  // when the entry of the same name is of another kind.
  HRESULT AddChildElement(LYRAfrModelBase* element) override;
  LYRAfrModelBase* GetFirstChildElement() const override;
  LYRAfrModelBase* GetChildElement(const LYRString& name) const override;  // an entry or a component
  LYRAfrModelBase* GetFirstComponent() const { return LYRAfrModelBase::GetFirstChildElement(); }
  // An LYRICAfrMenuEntryPoint removes only what it and its file have added. E_FAIL: the menu was empty.
  HRESULT RemoveAll();
  bool UseNewMenuInfra() const;              // true: there are files for this menu
  LYRAfrModelBase* GetSelectedItem() const;  // what was chosen, while LYRAfrModelRoot::ItemSelected is announced; else null

  bool GetUsefulFlag();  // worth a place in a bar: it holds something, starts a command, or is filled when it opens
  const LYRUnicodeString& GetLongTooltip() const { return _longTooltip; }
  void SetLongTooltip(const LYRUnicodeString& text);
  const unsigned char& GetEnableFlag() const { return _enabled; }  // 0: the menu's own command (GetHeader) is not available
  void SetEnableFlag(const unsigned char& available);
  const unsigned char& GetActivatedFlag() const { return _activated; }  // 1: the menu's own command runs
  void SetActivatedFlag(const unsigned char& running);

  const unsigned char& GetContentVisibleFlag() const { return _contentVisible; }  // 1: the menu is open
  // visible 0: closes the menu and its submenus; 1: only notes that it is open. notify 1: its components show or hide, too.
  void SetContentVisibleFlag(unsigned char visible, unsigned char notify);

  void OnOpen() override;
  void OnClose() override;
  // Call it when the menu's own command has been started. Sends the menu's controller the action "MenuAction" with the sender as
  // value, and closes the menus.
  void OnOwnCommand(LYRBaseUnknown* senderOrNull = nullptr);
  void BeginDump() { OnOpen(); }  // see LYRICAfrDumpCallback
  void EndDump(long) { OnClose(); }

  LYRCmdAccess* Clone(int onlyThis) override;
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override;
  void GenericRepDeletion() override;
  LYRCmdRep* CreateCtxMenuRep(LYRDialog* parent) override;

 private:
  friend struct LYRCAfrMenuSYPMembers;
  void Init();
  LYRCmdAccess* GetLastChild() const;
  HRESULT AddComponent(LYRAfrModelBase* component);
  template <class Chosen>
  void RemoveComponents(Chosen&& isChosen);
  void TakeOut(LYRAfrModelBase* child) override;
  bool IsRemovable(LYRAfrModelBase& element) const;
  bool HasSomethingToSeparate() const;
  void RemoveWithoutCommand();
  void Order(const std::vector<LYRString>& names);
  LYRCAfrMenu* GetOriginalMenu() { return static_cast<LYRCAfrMenu*>(GetOriginal()); }
  bool Open();  // false: its controller keeps it closed
  bool Agrees(const char* action, LYRBaseUnknown* senderOrNull = nullptr);
  void CloseWithItem(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback);

  // For events of an add-on's view.
  void HandleEventMenuDeployed(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { OnOpen(); }
  void HandleEventMenuHidden(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { OnClose(); }
  void HandleEventItemSelected(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback);
  void HandleEventSelectText(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback);
  void HandleEventTextActivated(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback);
  void HandleActionEvent(LYRCallbackEvent, void* sender, LYRNotification*, void*, LYRCallback);

  template <class F>
  void CallEntryPoints(F&& call);

  LYRUnicodeString _loadingFile;     // the menu file that is being loaded, or whose code is being called
  LYRWeak<LYRNotification> _choice;  // lives as long as it is announced
  LYRUnicodeString _longTooltip;
  unsigned char _contentVisible = 0, _enabled = 1, _activated = 0;
  bool _initialised = false;
  bool _filledWhenOpened = false;
};
