#pragma once

#include <vector>

#include "LYRBase.h"
#include "LYRMath.h"

class LYRAfrModelBase;
class LYRCmdAccess;
class LYRICAfrComponent;
class LYRISYPIntrospectable;

// Menus.

// Makes the children of a container when it is first opened in a bar of the new look. Write an extension of the name that the
// container's GetRepresentationType answers.
class LYRIAfrDynamicCreationContainer : public LYRBaseUnknown {
 public:
  // Answers the first of the new children. The frame copies them all and releases none: keep a handle of the first in a member.
  virtual LYRCmdAccess* CreateNewChilds() { return nullptr; }
  // Called first. To take the children from a file, set all three; `component` must be a new name. templateFile: a file in
  // resources/ApplicationFrame, with its ending, such as "Shapes.xml". If this brings no new child, CreateNewChilds is called.
  virtual void CreateNewChildsByDeclarative(const LYRString& /*container*/, LYRString& /*component*/,
                                            LYRUnicodeString& /*templateName*/, LYRUnicodeString& /*templateFile*/) {}
};
LYR_INTERFACE(LYRIAfrDynamicCreationContainer)

// Code behind X.xml, a menu file: an extension of "X". Keep nothing in members: each OnMenuDeployed is called on a new object.
class LYRICAfrMenuEntryPoint : public LYRBaseUnknown {
 public:
  virtual HRESULT OnMenuHeadersLoaded() = 0;  // called once, before OnMenuCreated
  // Called once, when the menu has the entries of the file: add yours. S_OK or above: the menu stands in the bar even while it is
  // empty; a failure: only while it has entries or a command of its own.
  virtual HRESULT OnMenuCreated(LYRICAfrComponent* menu) = 0;
  virtual HRESULT OnMenuDeployed(LYRICAfrComponent* menu) = 0;  // before it opens, each time
  virtual HRESULT OnMenuItemAdded(LYRAfrModelBase* item) = 0;   // not called by the frame
};
LYR_INTERFACE(LYRICAfrMenuEntryPoint)

class LYRCAfrMenuEntryPointAdapter : public LYRICAfrMenuEntryPoint {  // to derive from: every function answers E_NOTIMPL
  LYR_CLASS(LYRCAfrMenuEntryPointAdapter)
 public:
  HRESULT OnMenuHeadersLoaded() override;
  HRESULT OnMenuCreated(LYRICAfrComponent* menu) override;
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override;
  HRESULT OnMenuItemAdded(LYRAfrModelBase* item) override;
};

// Every LYRCAfrMenu has it. Call BeginDump before you list the entries of the menu, and EndDump afterwards.
class LYRICAfrDumpCallback : public LYRBaseUnknown {
 public:
  virtual void BeginDump() = 0;           // fills the menu, as if it opened
  virtual void EndDump(long result) = 0;  // as if it closed; result is 0
};
LYR_INTERFACE(LYRICAfrDumpCallback)
template <class T>
struct LYRTie<LYRICAfrDumpCallback, T> : LYRTieTo<LYRICAfrDumpCallback, T> {
  void BeginDump() override { this->Impl()->BeginDump(); }
  void EndDump(long result) override { this->Impl()->EndDump(result); }
};

// The context bar: buttons and a menu beside the pointer. A context is a name that says what the bar is filled for. When
// the selection changes, the context is "All_CtxId", unless ActivateEventReceived has set another one.

// An actor: it fills the bar or its menu for the contexts to which it subscribes; "All_CtxId" is all of them. The frame makes a
// new object each time, so keep nothing in it. The actor "X_AfrCtxBar" need not subscribe while X is the current workbench or,
// when the workbench has no actor, the current workshop.
class LYRIAfrCtxBar : public LYRBaseUnknown {
 public:
  virtual HRESULT FillContextBar() = 0;
  virtual HRESULT FillContextBar(const LYRString& context) = 0;  // E_NOTIMPL: FillContextBar() is called in its place
  // LYRIAfrCtxBarManager calls it in UpdateContextMenuOnly, ContextEventReceived and ContextEventReceivedFromJS. A change of the
  // selection does not call it.
  virtual HRESULT FillContextMenu(const LYRString& context) = 0;
  // For the menu of a web page: its entries, as JSON, and the component that shows the page. FillContextMenu follows, on the same
  // object.
  virtual HRESULT SetCefMenuData(const LYRUnicodeString& menu, const LYRUnicodeString& component) = 0;
  virtual HRESULT PreselectedItemEventCB(LYRBaseUnknown* item) = 0;  // the pointer is over this LYRCmdStarter of the bar
};
LYR_INTERFACE(LYRIAfrCtxBar)

// To derive from. Its functions do nothing and answer S_OK; FillContextBar(context) answers E_NOTIMPL.
class LYRAdapterAfrCtxBar : public LYRIAfrCtxBar {
  LYR_CLASS(LYRAdapterAfrCtxBar)
 public:
  HRESULT FillContextBar() override;
  HRESULT FillContextBar(const LYRString& context) override;
  HRESULT FillContextMenu(const LYRString& context) override;
  HRESULT SetCefMenuData(const LYRUnicodeString& menu, const LYRUnicodeString& component) override;
  HRESULT PreselectedItemEventCB(LYRBaseUnknown* item) override;
  // Answers the part of the bar with this name: "AfrContextBarRow1", "AfrContextBarRow2", "AfrContextBarRow3" or
  // "AfrContextBarMenu". The caller releases it. E_FAIL: `part` is null.
  HRESULT GetComponent(const LYRUnicodeString& name, LYRICAfrComponent*& part);
};

// Lets add-ons fill and show the context bar. Get it by GetAfrCtxBarManager. actor: the name that the actor extends by its
// LYR_DEFINE_EXTENSION. specific 1: only actors that subscribed to this very context are asked, not those for all contexts.
class LYRIAfrCtxBarManager : public LYRBaseUnknown {
 public:
  // Empties the bar and its menu, and fills the buttons anew. Then it shows the bar, or hides it when nothing is in it. For the
  // menu, call UpdateContextMenuOnly afterwards. keepDisplay 1: the bar does not fade.
  // "CSO_CtxId" stands for the context that selections have now. With "CSO_CtxId", keepDisplay 1 has another meaning: the bar
  // shows only if an actor's FillContextBar has put entries into its menu.
  virtual void UpdateContextComponent(const LYRString& context, unsigned char keepDisplay, unsigned char specific) = 0;
  // "Subcribe" is the name that add-ons use. Subscribing to one context ends a subscription to all.
  virtual HRESULT SubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) = 0;
  virtual HRESULT UnSubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) = 0;
  virtual HRESULT SubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) = 0;
  virtual HRESULT UnSubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) = 0;
  // Sets the context for changes of the selection, until CancelContextChange or a click in the bar. specific counts
  // for the next change only.
  virtual void ActivateEventReceived(const LYRString& context, int specific) = 0;
  // Call it for a right click: fills and shows the bar and its menu. Later selections have this context, too. Does nothing unless
  // the variable LYRAfrNewInfraCtxMenu is set, or the context is "CefCtxMenu_CtxId". keepDisplay 1: the bar does not fade, and
  // the menu is filled as with specific 1.
  virtual void ContextEventReceived(const LYRString& context, int keepDisplay) = 0;
  virtual void SetFadeEffect(unsigned char on) = 0;
  virtual LYRMathPoint2Df GetBarPosition() = 0;                      // of its upper left corner on the screen
  virtual void UpdateContextMenuOnly(const LYRString& context) = 0;  // the buttons stay as they are
  virtual void CancelContextChange() = 0;                            // takes back the last ActivateEventReceived
  // The menu of a web page; for menu and component see LYRIAfrCtxBar::SetCefMenuData.
  virtual void ContextEventReceivedFromJS(const LYRString& context, const LYRUnicodeString& menu,
                                          const LYRUnicodeString& component) = 0;
  virtual void UpdateDisplay() = 0;  // shows the bar again as it is, even if it was hidden
  // For LYRIAfrCtxBar::PreselectedItemEventCB, until the bar is filled again. Call it while you fill the bar.
  virtual HRESULT SubscribePreselectedItemEvent(const LYRString& actor) = 0;
  virtual HRESULT UnSubscribePreselectedItemEvent(const LYRString& actor) = 0;
};
LYR_INTERFACE(LYRIAfrCtxBarManager)
template <class T>
struct LYRTie<LYRIAfrCtxBarManager, T> : LYRTieTo<LYRIAfrCtxBarManager, T> {
  void UpdateContextComponent(const LYRString& context, unsigned char keepDisplay, unsigned char specific) override {
    this->Impl()->UpdateContextComponent(context, keepDisplay, specific);
  }
  HRESULT SubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) override {
    return this->Impl()->SubcribeForCtxBarContent(actor, context);
  }
  HRESULT UnSubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) override {
    return this->Impl()->UnSubcribeForCtxBarContent(actor, context);
  }
  HRESULT SubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) override {
    return this->Impl()->SubcribeForCtxMenuContent(actor, context);
  }
  HRESULT UnSubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) override {
    return this->Impl()->UnSubcribeForCtxMenuContent(actor, context);
  }
  void ActivateEventReceived(const LYRString& context, int specific) override {
    this->Impl()->ActivateEventReceived(context, specific);
  }
  void ContextEventReceived(const LYRString& context, int keepDisplay) override {
    this->Impl()->ContextEventReceived(context, keepDisplay);
  }
  void SetFadeEffect(unsigned char on) override { this->Impl()->SetFadeEffect(on); }
  LYRMathPoint2Df GetBarPosition() override { return this->Impl()->GetBarPosition(); }
  void UpdateContextMenuOnly(const LYRString& context) override { this->Impl()->UpdateContextMenuOnly(context); }
  void CancelContextChange() override { this->Impl()->CancelContextChange(); }
  void ContextEventReceivedFromJS(const LYRString& context, const LYRUnicodeString& menu,
                                  const LYRUnicodeString& component) override {
    this->Impl()->ContextEventReceivedFromJS(context, menu, component);
  }
  void UpdateDisplay() override { this->Impl()->UpdateDisplay(); }
  HRESULT SubscribePreselectedItemEvent(const LYRString& actor) override {
    return this->Impl()->SubscribePreselectedItemEvent(actor);
  }
  HRESULT UnSubscribePreselectedItemEvent(const LYRString& actor) override {
    return this->Impl()->UnSubscribePreselectedItemEvent(actor);
  }
};

class LYRIAfrCtxMenuToNewInfra : public LYRBaseUnknown {  // the object that GetAfrCtxBarManager answers has it, too
 public:
  // Fills the context bar's menu with copies of the entries of `access`, a classic contextual menu (LYRCmdContainer), and shows
  // the bar. withTranslation 0: without the command EditTranslation.
  virtual void FillFromOldContextMenu(LYRBaseUnknown* access, int withTranslation) = 0;
};
LYR_INTERFACE(LYRIAfrCtxMenuToNewInfra)
template <class T>
struct LYRTie<LYRIAfrCtxMenuToNewInfra, T> : LYRTieTo<LYRIAfrCtxMenuToNewInfra, T> {
  void FillFromOldContextMenu(LYRBaseUnknown* access, int withTranslation) override {
    this->Impl()->FillFromOldContextMenu(access, withTranslation);
  }
};

// The action bar and windows.

// The frame has it: LYRExtensionOf<LYRIAfrActionBarServices>("AfrActionBarServicesImpl_latetype").
class LYRIAfrActionBarServices : public LYRBaseUnknown {
 public:
  virtual void Show(bool on) = 0;
  virtual int IsExpanded() = 0;
  virtual int IsDisplayed() = 0;
  virtual LYRCallback Register(LYRBaseUnknown* who, LYRSubscriberMethod method) = 0;  // called when the bar expands or collapses
  virtual void Unregister(LYRBaseUnknown* who, LYRCallback id) = 0;
  virtual LYRHandle<LYRISYPIntrospectable> GetController() = 0;  // the bar itself, for its properties
};
LYR_INTERFACE(LYRIAfrActionBarServices)

// An LYRIAfrWindowManager that tiles the document windows itself has this interface, too. Without it, the frame tiles them.
// mode: 0 side by side, 1 one under the other, 2 in a grid.
class LYRIAfrVIDWindowLayoutManager : public LYRBaseUnknown {
 public:
  virtual void TileEachTabPage(int mode) = 0;
  virtual void TileActiveTabPage(int mode) = 0;
  virtual void TileListInNewTabPage(LYRListPtrLYRBaseUnknown& windows, int mode) = 0;
};
LYR_INTERFACE(LYRIAfrVIDWindowLayoutManager)

// A document window that can show the tree alone. The command LYRAfrGraphViewpointCmd calls On and Off.
class LYRIAfrGraphViewpoint : public LYRBaseUnknown {
 public:
  virtual void On() = 0;
  virtual void Off() = 0;
};
LYR_INTERFACE(LYRIAfrGraphViewpoint)

// Apps.

class LYRIAfrAppsOption : public LYRBaseUnknown {  // every l_LYRAfrApp has it: the platforms and workbenches that can run the app
 public:
  virtual const std::vector<LYRBaseUnknown_var>& GetPlatforms() = 0;         // of class LYRAfrAppPlatform
  virtual const std::vector<LYRBaseUnknown_var>& GetWorkbenches() = 0;       // of class LYRAfrListItem
  virtual unsigned char GetOptionVisibleFlag() = 0;                          // 1: there is a choice to offer
  virtual HRESULT OnItemOptionSelected(const LYRBaseUnknown_var& item) = 0;  // call it when the user has chosen this platform
};
LYR_INTERFACE(LYRIAfrAppsOption)
template <class T>
struct LYRTie<LYRIAfrAppsOption, T> : LYRTieTo<LYRIAfrAppsOption, T> {
  const std::vector<LYRBaseUnknown_var>& GetPlatforms() override { return this->Impl()->GetPlatforms(); }
  const std::vector<LYRBaseUnknown_var>& GetWorkbenches() override { return this->Impl()->GetWorkbenches(); }
  unsigned char GetOptionVisibleFlag() override { return this->Impl()->GetOptionVisibleFlag(); }
  HRESULT OnItemOptionSelected(const LYRBaseUnknown_var& item) override { return this->Impl()->OnItemOptionSelected(item); }
};

class LYRIAfrAppsRole : public LYRBaseUnknown {
 public:
  virtual const std::vector<LYRString>& GetListApps() = 0;  // names of the apps that the role holds
};
LYR_INTERFACE(LYRIAfrAppsRole)
template <class T>
struct LYRTie<LYRIAfrAppsRole, T> : LYRTieTo<LYRIAfrAppsRole, T> {
  const std::vector<LYRString>& GetListApps() override { return this->Impl()->GetListApps(); }
};
