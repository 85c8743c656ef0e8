#pragma once

#include <vector>

#include "LYRBase.h"
#include "LYRMath.h"

class LYRAfrModelBase;
class LYRCmdAccess;
class LYRICAfrComponent;
class LYRISYPIntrospectable;

// Menus.

class LYRIAfrDynamicCreationContainer : public LYRBaseUnknown {  // children made when a container first shows
 public:
  virtual LYRCmdAccess* CreateNewChilds() { return nullptr; }  // first of a chain; the frame clones it
  virtual void CreateNewChildsByDeclarative(const LYRString& /*container*/, LYRString& /*component*/,
                                            LYRUnicodeString& /*templateName*/, LYRUnicodeString& /*templateFile*/) {}
};
LYR_INTERFACE(LYRIAfrDynamicCreationContainer)

class LYRICAfrMenuEntryPoint : public LYRBaseUnknown {  // code behind a menu file
 public:
  virtual HRESULT OnMenuHeadersLoaded() = 0;
  virtual HRESULT OnMenuCreated(LYRICAfrComponent* menu) = 0;   // S_OK or above: the menu has content
  virtual HRESULT OnMenuDeployed(LYRICAfrComponent* menu) = 0;  // before it opens, each time
  virtual HRESULT OnMenuItemAdded(LYRAfrModelBase* item) = 0;
};
LYR_INTERFACE(LYRICAfrMenuEntryPoint)

class LYRCAfrMenuEntryPointAdapter : public LYRICAfrMenuEntryPoint {  // to derive from: E_NOTIMPL to all four
  LYR_CLASS(LYRCAfrMenuEntryPointAdapter)
 public:
  HRESULT OnMenuHeadersLoaded() override;
  HRESULT OnMenuCreated(LYRICAfrComponent* menu) override;
  HRESULT OnMenuDeployed(LYRICAfrComponent* menu) override;
  HRESULT OnMenuItemAdded(LYRAfrModelBase* item) override;
};

class LYRICAfrDumpCallback : public LYRBaseUnknown {  // around a dump of a menu
 public:
  virtual void BeginDump() = 0;
  virtual void EndDump(long result) = 0;
};
LYR_INTERFACE(LYRICAfrDumpCallback)
template <class T>
struct LYRTie<LYRICAfrDumpCallback, T> : LYRTieTo<LYRICAfrDumpCallback, T> {
  void BeginDump() override { this->Impl()->BeginDump(); }
  void EndDump(long result) override { this->Impl()->EndDump(result); }
};

// The context bar.

class LYRIAfrCtxBar : public LYRBaseUnknown {  // fills the context bar. A new object for every call: keep nothing in it
 public:
  virtual HRESULT FillContextBar() = 0;
  virtual HRESULT FillContextBar(const LYRString& context) = 0;  // E_NOTIMPL: the one above is called
  virtual HRESULT FillContextMenu(const LYRString& context) = 0;
  virtual HRESULT SetCefMenuData(const LYRUnicodeString& menu, const LYRUnicodeString& component) = 0;  // JSON menu of a page
  virtual HRESULT PreselectedItemEventCB(LYRBaseUnknown* item) = 0;
};
LYR_INTERFACE(LYRIAfrCtxBar)

class LYRAdapterAfrCtxBar : public LYRIAfrCtxBar {  // to derive from: E_NOTIMPL to the second, S_OK and nothing to the others
  LYR_CLASS(LYRAdapterAfrCtxBar)
 public:
  HRESULT FillContextBar() override;
  HRESULT FillContextBar(const LYRString& context) override;
  HRESULT FillContextMenu(const LYRString& context) override;
  HRESULT SetCefMenuData(const LYRUnicodeString& menu, const LYRUnicodeString& component) override;
  HRESULT PreselectedItemEventCB(LYRBaseUnknown* item) override;
  // "AfrContextBarRow1" to 3, "AfrContextBarMenu"; one reference, or E_FAIL and null.
  HRESULT GetComponent(const LYRUnicodeString& name, LYRICAfrComponent*& part);
};

class LYRIAfrCtxBarManager : public LYRBaseUnknown {
 public:
  virtual void UpdateContextComponent(const LYRString& context, unsigned char keepDisplay, unsigned char specific) = 0;
  // Spelled so, like the next three.
  virtual HRESULT SubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) = 0;
  virtual HRESULT UnSubcribeForCtxBarContent(const LYRString& actor, const LYRString& context) = 0;
  virtual HRESULT SubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) = 0;
  virtual HRESULT UnSubcribeForCtxMenuContent(const LYRString& actor, const LYRString& context) = 0;
  virtual void ActivateEventReceived(const LYRString& context, int flag) = 0;
  virtual void ContextEventReceived(const LYRString& context, int flag) = 0;
  virtual void SetFadeEffect(unsigned char on) = 0;
  virtual LYRMathPoint2Df GetBarPosition() = 0;
  virtual void UpdateContextMenuOnly(const LYRString& context) = 0;
  virtual void CancelContextChange() = 0;
  virtual void ContextEventReceivedFromJS(const LYRString& context, const LYRUnicodeString& menu,
                                          const LYRUnicodeString& component) = 0;
  virtual void UpdateDisplay() = 0;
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
  void ActivateEventReceived(const LYRString& context, int flag) override { this->Impl()->ActivateEventReceived(context, flag); }
  void ContextEventReceived(const LYRString& context, int flag) override { this->Impl()->ContextEventReceived(context, flag); }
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

class LYRIAfrCtxMenuToNewInfra : public LYRBaseUnknown {
 public:
  virtual void FillFromOldContextMenu(LYRBaseUnknown* access, int flag) = 0;
};
LYR_INTERFACE(LYRIAfrCtxMenuToNewInfra)
template <class T>
struct LYRTie<LYRIAfrCtxMenuToNewInfra, T> : LYRTieTo<LYRIAfrCtxMenuToNewInfra, T> {
  void FillFromOldContextMenu(LYRBaseUnknown* access, int flag) override { this->Impl()->FillFromOldContextMenu(access, flag); }
};

// The action bar and windows.

class LYRIAfrActionBarServices : public LYRBaseUnknown {
 public:
  virtual void Show(bool on) = 0;
  virtual int IsExpanded() = 0;
  virtual int IsDisplayed() = 0;
  virtual LYRCallback Register(LYRBaseUnknown* who, LYRSubscriberMethod method) = 0;
  virtual void Unregister(LYRBaseUnknown* who, LYRCallback id) = 0;
  virtual LYRHandle<LYRISYPIntrospectable> GetController() = 0;
};
LYR_INTERFACE(LYRIAfrActionBarServices)

// Asked of the window manager. mode: 0 vertical, 1 horizontal, 2 grid.
class LYRIAfrVIDWindowLayoutManager : public LYRBaseUnknown {
 public:
  virtual void TileEachTabPage(int mode) = 0;
  virtual void TileActiveTabPage(int mode) = 0;
  virtual void TileListInNewTabPage(LYRListPtrLYRBaseUnknown& windows, int mode) = 0;
};
LYR_INTERFACE(LYRIAfrVIDWindowLayoutManager)

class LYRIAfrGraphViewpoint : public LYRBaseUnknown {  // a document window that can show the tree alone
 public:
  virtual void On() = 0;
  virtual void Off() = 0;
};
LYR_INTERFACE(LYRIAfrGraphViewpoint)

// Apps.

class LYRIAfrAppsOption : public LYRBaseUnknown {  // an app that runs on several platforms or workbenches
 public:
  virtual const std::vector<LYRBaseUnknown_var>& GetPlatforms() = 0;
  virtual const std::vector<LYRBaseUnknown_var>& GetWorkbenches() = 0;
  virtual unsigned char GetOptionVisibleFlag() = 0;  // 1: there is a choice to offer
  virtual HRESULT OnItemOptionSelected(const LYRBaseUnknown_var& item) = 0;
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
  virtual const std::vector<LYRString>& GetListApps() = 0;
};
LYR_INTERFACE(LYRIAfrAppsRole)
template <class T>
struct LYRTie<LYRIAfrAppsRole, T> : LYRTieTo<LYRIAfrAppsRole, T> {
  const std::vector<LYRString>& GetListApps() override { return this->Impl()->GetListApps(); }
};
