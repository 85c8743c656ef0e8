#pragma once
#include "LYRAfrModelBase.h"
#include "LYRCAfrComponentController.h"

class LYRAfrPropertyBundle;

// A component: a panel, list, bar or menu. LYRCAfrComponentServices finds it by its name. For a component that you have made
// yourself, call RegisterComponent there first.
class LYRICAfrComponent : public LYRBaseUnknown {
 public:
  virtual HRESULT SetName(const LYRUnicodeString& name) = 0;
  virtual LYRUnicodeString GetName() = 0;
  // 1 also makes the view, if SetViewParent was called. E_FAIL: no change, since the user has set the opposite for this
  // toolbar.
  virtual HRESULT SetVisibility(int visible) = 0;
  virtual int GetVisibility() = 0;
  virtual HRESULT SetTitle(const LYRUnicodeString& title) = 0;
  virtual LYRUnicodeString GetTitle() = 0;
  // Makes the view in viewerOrDialog, if the component is visible. Empty: a window of its own.
  virtual HRESULT SetViewParent(const LYRBaseUnknown_var& viewerOrDialog) = 0;
  virtual LYRBaseUnknown_var GetViewParent() = 0;
  virtual HRESULT Refresh() = 0;
  virtual HRESULT DisplayView() = 0;  // makes the component visible, in front of the others. E_FAIL: it still does not show
  // Makes an object of the class, names it, applies the properties, and puts it behind the element `after` (empty: last). If
  // there is an element of that name already, AddElement only answers that one. Null: failure. flag has no effect.
  virtual LYRHandle<LYRAfrModelBase> AddElement(const LYRString& className, const LYRString& name, const LYRString& after = "",
                                                unsigned char flag = 0, LYRAfrPropertyBundle* properties = nullptr) = 0;
  virtual HRESULT RemoveElement(const LYRString& name) = 0;  // E_FAIL when there is none
  virtual HRESULT RemoveAll() = 0;
  virtual LYRHandle<LYRAfrModelBase> GetElement(const LYRString& name) = 0;
  virtual HRESULT GetElements(LYRListValLYRBaseUnknown_var& elements) = 0;
  // Replaces the former controller, holds a reference on the new one, and sends it "ComponentRegistered".
  virtual HRESULT RegisterController(LYRICAfrComponentController* controller) = 0;
  virtual LYRHandle<LYRICAfrComponentController> GetRegisterController() = 0;
  virtual HRESULT ChangeState(const LYRString& state) = 0;  // sets the property "ComponentState": any word, for add-ons
};
LYR_INTERFACE(LYRICAfrComponent)

// Implements LYRICAfrComponent for each LYRAfrModelRoot. LYRECAfrContainerComponent derives from it, and does the same for menus
// and toolbars.
class LYRCAfrComponentAdapter : public LYRICAfrComponent {
  LYR_CLASS(LYRCAfrComponentAdapter)
 public:
  LYRAfrModelBase* GetModelBase();

  HRESULT SetName(const LYRUnicodeString& name) override;
  LYRUnicodeString GetName() override;
  HRESULT SetVisibility(int visible) override;
  int GetVisibility() override;
  HRESULT SetTitle(const LYRUnicodeString& title) override;
  LYRUnicodeString GetTitle() override;
  HRESULT SetViewParent(const LYRBaseUnknown_var& viewerOrDialog) override;
  LYRBaseUnknown_var GetViewParent() override;
  HRESULT Refresh() override;
  HRESULT DisplayView() override;
  LYRHandle<LYRAfrModelBase> AddElement(const LYRString& className, const LYRString& name, const LYRString& after,
                                        unsigned char flag, LYRAfrPropertyBundle* properties) override;
  HRESULT RemoveElement(const LYRString& name) override;
  HRESULT RemoveAll() override;
  LYRHandle<LYRAfrModelBase> GetElement(const LYRString& name) override;
  HRESULT GetElements(LYRListValLYRBaseUnknown_var& elements) override;
  HRESULT RegisterController(LYRICAfrComponentController* controller) override;
  LYRHandle<LYRICAfrComponentController> GetRegisterController() override;
  HRESULT ChangeState(const LYRString& state) override;

 protected:
  bool ShowView();                                  // makes the view, if SetViewParent was called and GetVisibility is 1
  virtual bool MakeView(LYRCommand* parentOrNull);  // makes the view, if there is none. False: it cannot be made

 private:
  LYRWeak<LYRBaseUnknown> _viewParent;
  bool _viewParentSet = false;
  LYRICAfrComponentController_var _controller;
};

// The rows of a list. To fill it, call RemoveAll, AddItem for each row, then EndAdd.
class LYRICAfrList : public LYRBaseUnknown {
 public:
  virtual void RemoveAll() = 0;
  virtual void AddItem(const LYRString& name, LYRAfrPropertyBundle* properties) = 0;
  virtual void EndAdd(bool refresh) = 0;                       // refresh true: the views now show the new rows
  virtual HRESULT GetSelection(LYRRawCollint& positions) = 0;  // from 1, in the order of the list
  virtual HRESULT GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) = 0;
  // 7 default, 8 list, 9 tiles, 10 medium icons, 11 details. Only the size of the icons changes: 9 and 10 make them larger.
  virtual void SetViewMode(int mode) = 0;
};
// Interfaces of LYRCAfrTree, LYRCAfrWindow and LYRCAfrUrlViewer.
class LYRICAfrTree : public LYRBaseUnknown {  // a tree, which may be a section of another tree
 public:
  virtual int IsExpanded() = 0;
  virtual void ToggleExpanded() = 0;  // inverts, and raises "OnExpand" or "OnCollapse"
};
class LYRICAfrTreeView : public LYRBaseUnknown {
 public:
  virtual HRESULT Expand(LYRBaseUnknown* section) = 0;  // Expand and Collapse raise no event
  virtual HRESULT Collapse(LYRBaseUnknown* section) = 0;
  virtual HRESULT GetPath(LYRListValLYRBaseUnknown_var& fromLeaf) = 0;  // this tree and its parents
};
class LYRICAfrWindow : public LYRBaseUnknown {
 public:
  virtual void ShowWindow() = 0;    // brings the window to the front; a hidden one stays hidden
  virtual void UpdateWindow() = 0;  // puts a panel at the upper right of its view parent; call it when the parent was resized
};
class LYRICAfrUrlViewer : public LYRBaseUnknown {
 public:
  virtual void RunScript(const LYRUnicodeString& script) = 0;
};
LYR_INTERFACE(LYRICAfrList)
LYR_INTERFACE(LYRICAfrTree)
LYR_INTERFACE(LYRICAfrTreeView)
LYR_INTERFACE(LYRICAfrWindow)
LYR_INTERFACE(LYRICAfrUrlViewer)
