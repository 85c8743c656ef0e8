#pragma once
#include "LYRAfrModelBase.h"
#include "LYRCAfrComponentController.h"

class LYRAfrPropertyBundle;

// What a component can be asked: a root element that is used by name.
class LYRICAfrComponent : public LYRBaseUnknown {
 public:
  virtual HRESULT SetName(const LYRUnicodeString& name) = 0;
  virtual LYRUnicodeString GetName() = 0;
  virtual HRESULT SetVisibility(int visible) = 0;  // with SetViewParent in either order; the later one makes the view
  virtual int GetVisibility() = 0;
  virtual HRESULT SetTitle(const LYRUnicodeString& title) = 0;
  virtual LYRUnicodeString GetTitle() = 0;
  virtual HRESULT SetViewParent(const LYRBaseUnknown_var& viewerOrDialog) = 0;  // empty: a window of its own
  virtual LYRBaseUnknown_var GetViewParent() = 0;
  virtual HRESULT Refresh() = 0;
  virtual HRESULT DisplayView() = 0;  // to the front, made first when it has no view
  // Makes an object of the class, names it, applies the bundle, and puts it behind `after` (empty: last). A name that is there
  // already is no failure: the element of that name is answered.
  virtual LYRHandle<LYRAfrModelBase> AddElement(const LYRString& className, const LYRString& name, const LYRString& after = "",
                                                unsigned char flag = 0, LYRAfrPropertyBundle* properties = nullptr) = 0;
  virtual HRESULT RemoveElement(const LYRString& name) = 0;  // E_FAIL when there is none
  virtual HRESULT RemoveAll() = 0;
  virtual LYRHandle<LYRAfrModelBase> GetElement(const LYRString& name) = 0;
  virtual HRESULT GetElements(LYRListValLYRBaseUnknown_var& elements) = 0;
  virtual HRESULT RegisterController(LYRICAfrComponentController* controller) = 0;  // holds a reference
  virtual LYRHandle<LYRICAfrComponentController> GetRegisterController() = 0;
  virtual HRESULT ChangeState(const LYRString& state) = 0;  // member "ComponentState"; its view follows
};
LYR_INTERFACE(LYRICAfrComponent)

// All of it over a model element; the frame's extension of containers derives from it.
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
  bool ShowView();                                  // when it is visible and has a place; false: it has no view now
  virtual bool MakeView(LYRCommand* parentOrNull);  // unless it has one

 private:
  LYRWeak<LYRBaseUnknown> _viewParent;
  bool _viewParentSet = false;
  LYRICAfrComponentController_var _controller;
};

class LYRICAfrList : public LYRBaseUnknown {
 public:
  virtual void RemoveAll() = 0;
  virtual void AddItem(const LYRString& key, LYRAfrPropertyBundle* properties) = 0;
  virtual void EndAdd(bool refresh) = 0;                       // views change here, once
  virtual HRESULT GetSelection(LYRRawCollint& positions) = 0;  // from 1, in the order of the list
  virtual HRESULT GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) = 0;
  virtual void SetViewMode(int mode) = 0;  // 7 default, 8 list, 9 tiles, 10 medium icons, 11 details
};
class LYRICAfrTree : public LYRBaseUnknown {
 public:
  virtual int IsExpanded() = 0;
  virtual void ToggleExpanded() = 0;  // inverts, and raises "OnExpand" or "OnCollapse"
};
class LYRICAfrTreeView : public LYRBaseUnknown {
 public:
  virtual HRESULT Expand(LYRBaseUnknown* object) = 0;
  virtual HRESULT Collapse(LYRBaseUnknown* object) = 0;
  virtual HRESULT GetPath(LYRListValLYRBaseUnknown_var& fromLeaf) = 0;
};
class LYRICAfrWindow : public LYRBaseUnknown {
 public:
  virtual void ShowWindow() = 0;    // in front of the others
  virtual void UpdateWindow() = 0;  // its view parent was moved or resized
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
