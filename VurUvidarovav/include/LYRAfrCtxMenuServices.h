#pragma once

#include "LYRCmdContainer.h"

class LYRDlgContextualMenu;
class LYRViewer;

// A submenu of a contextual menu. It does not show while it is empty.
class LYRCmdContainerCtxMenu : public LYRCmdContainer {
  LYR_CLASS(LYRCmdContainerCtxMenu)
 public:
  explicit LYRCmdContainerCtxMenu(const LYRString& name) : LYRCmdContainer(name, Code) {}
  LYRCmdRep* CreateCtxMenuRep(LYRDialog* parent) override {
    return GetChild() ? LYRCmdContainer::CreateCtxMenuRep(parent) : nullptr;
  }
};

// The contextual menu of the top bar, which only the new look has. The menu begins with the submenu
// "Display_LYRAfrCtxMenuServices", which shows and hides the parts of the main window.
class LYRAfrCtxMenuServices : public LYREventSubscriber {
  LYR_CLASS(LYRAfrCtxMenuServices)
 public:
  // Announced each time before the menu opens. Items that subscribers add to it end when it closes.
  class AfrGlobalCtxMenuNotification : public LYRNotification {
    LYR_CLASS(AfrGlobalCtxMenuNotification)
   public:
    explicit AfrGlobalCtxMenuNotification(LYRDlgContextualMenu* menu) : _menu(menu) {}
    LYRDlgContextualMenu* GetCtxMenu() const { return _menu; }

   private:
    LYRDlgContextualMenu* _menu;
  };

  static LYRAfrCtxMenuServices* GetCtxMenuServicesInstance();  // made on first use; ends with the frame
  static void EndInstance();

  // Each entry has a name that no other one has, at any depth. It goes in front of the entry `before`; when that is empty, to the
  // end of the submenu `parent`, or of the menu. With `before` you need no `parent`. All viewers share one menu, so the viewer is
  // not looked at.
  // 0: done. 1: nothing has changed: the name is taken, `before` or `parent` is unknown, or `before` is not in `parent`.
  static int AddCtxButton(const LYRString& name, const LYRString& headerId, LYRViewer* viewer = nullptr,
                          const LYRString& before = "", const LYRString& parent = "");
  static int AddCtxSeparator(const LYRString& name, LYRViewer* viewer = nullptr, const LYRString& before = "",
                             const LYRString& parent = "");
  static int AddCtxSubMenu(const LYRString& name, const LYRUnicodeString& title, LYRViewer* viewer = nullptr,
                           const LYRString& before = "", const LYRString& parent = "");
  // Removes an entry of any kind. 0: done; 1: it is a submenu with entries, or there is no menu yet; -1: no such entry.
  static int RemoveCtxButton(const LYRString& name, LYRViewer* viewer = nullptr);

  template <class M>
  static LYRCallback SubscribeToGlobalCtxMenuNotification(LYRBaseUnknown* subscriber, M method) {
    return AddCallback(subscriber, GetCtxMenuServicesInstance(), AfrGlobalCtxMenuNotification::ClassName(), method);
  }
  static void UnsubscribeToGlobalCtxMenuNotification(LYRBaseUnknown* subscriber, LYRCallback id);

  void FollowTopBar();  // called when the viewer of the top bar has been made

  // Makes menu entries that show and hide the status bar, panels and toolbars. Answers the first one, which the caller owns; the
  // others follow by GetNext. Null: there are none.
  LYRCmdAccess* GetDialogDisplayModel();

 protected:
  ~LYRAfrCtxMenuServices() override;

 private:
  LYRAfrCtxMenuServices();
  static int Add(LYRCmdAccess* entry, const LYRString& before, const LYRString& parent);
  void BuildCtxMenuRepCB(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);

  LYRHandle<LYRCmdContainer> _menu;
  LYRWeak<LYRViewer> _topBar;
};
