#pragma once

#include "LYRCAfrComponentController.h"
#include "LYRCommand.h"

class LYRCmdContainer;
class LYRDeviceEvent;
class LYRDlgContextualMenu;
class LYRFrmEditor;
class LYRPathElement;
class LYRSO;
class LYRViewer;

// Base of controllers for components that behave like a viewer: what the user picks there is sent to the running command of an
// editor. The controller hears nothing until you register it with its component:
//   component->RegisterController(LYRICAfrComponentController_var(controller).Get());
// A web page can also ask for contextual menus. For that, call SetCAfrCefComponentName and
// SetCAfrControllerBehavior(MenusOfPage), override ComponentAction, and hand its argument on to ComponentActionOnDisplayMenu.
class LYRCAfrAdapterCAfrComponentController : public LYRCommand {
  LYR_CLASS(LYRCAfrAdapterCAfrComponentController)
 public:
  enum Behavior { None, MenusOfPage };

  // father: the command selector of the editor. followsEditor 1: the father is told what the user picks, and OnSO is called when
  // the selection of the editor changes. A null editor means the current one. followsEditor and listensToEditors 1: when another
  // editor becomes current, the controller follows that one, and its command selector becomes the father. hasContext 0: a tree
  // does not call OnContext.
  explicit LYRCAfrAdapterCAfrComponentController(LYRCommand* father, const unsigned char& followsEditor = 0,
                                                 LYRFrmEditor* editor = nullptr, const unsigned char& listensToEditors = 0,
                                                 const unsigned char& hasContext = 0);

  virtual HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument);  // to override: the component calls it for each event
  virtual HRESULT ComponentActionOnDisplayMenu(LYRCAfrComponentControllerArg* argument);  // E_FAIL: the page asks for no menu
  // Called by ComponentActionOnDisplayMenu. menu: the entries that the page names, see LYRIAfrCtxBar::SetCefMenuData.
  HRESULT DisplayContextualMenuFromCef(const LYRUnicodeString& menu);

  void SetCAfrCefComponentName(const LYRUnicodeString& name) { _page = name; }  // the whole path: "Window.Page"
  const LYRUnicodeString& GetCAfrCefComponentName() const { return _page; }
  void SetCAfrControllerBehavior(Behavior behavior);
  Behavior GetCAfrControllerBehavior() const { return _behavior; }

  // To override. A tree (LYRCAfrAdapterCAfrTreeController) calls OnContext for right clicks, OnActivate for double clicks and
  // Enter, OnMoveOver, and OnSelect followed by NotifToSelector. For other components, ComponentAction has to call them.
  // ComponentAction also has to call SetCurrentObject with the object that was picked, before it calls NotifToSelector.
  virtual void OnContext(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnActivate(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnMoveOver(const LYRBaseUnknown_var& /*element*/) {}
  virtual void OnSelect(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnSO(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {}    // the editor's selection has changed
  virtual LYRHandle<LYRPathElement> CreateObjectPath(const LYRBaseUnknown_var& object);  // a path with only the object in it
  virtual void GetSelectedElements(LYRListValLYRBaseUnknown_var& /*elements*/) {}        // for NotifMultiToSelector
  virtual int IsSelectedWithoutCSO(const LYRBaseUnknown_var& /*object*/) { return 0; }   // for IsSelected without an editor

  virtual LYRViewer* GetViewer() const;  // of the current window, or null
  // The property "DataModel" of `element`, or `element` itself if it has no such property.
  virtual LYRBaseUnknown_var GetAppObject(const LYRBaseUnknown_var& element) const;
  virtual LYRBaseUnknown_var GetCurrentObject() const { return _current.Get(); }
  virtual int IsSelected(const LYRBaseUnknown_var& object);
  virtual void NotifToSelector();  // the current object was picked; with Control: NotifMultiToSelector
  virtual void NotifRightClickToSelector();
  virtual void NotifMultiToSelector();     // all of GetSelectedElements was picked
  LYRFrmEditor* GetFrmEditor() const;      // the one that it follows, or null
  LYRDeviceEvent* GetDeviceEvent() const;  // the last mouse or keyboard event in GetViewer(), or null
  LYRSO* GetMultiSelSO() const;            // what NotifMultiToSelector has sent; null once the receiver has asked for it
  LYRBaseUnknown* SendCommandSpecificObject(const char* className, LYRNotification* notification) override;

  // For a classic contextual menu, override DisplayContextualMenu and call it in OnContext. Your override calls
  // SetCmdContainer(entries), which adds a reference, and CreateCtxMenuRep(GetMenu()) of each entry. Then it opens the menu:
  // GetMenu()->SetVisibility(LYRDlgShown).
  virtual HRESULT DisplayContextualMenu(LYRCmdContainer* entries);  // E_NOTIMPL
  LYRDlgContextualMenu* GetMenu() const;                            // the viewer's, or null
  LYRCmdContainer* GetCmdContainer() const;
  void DeleteCtxMenu();  // takes the entries out of the menu, and releases them

  // RestoreState pauses the replay of a record where the page had asked for a menu. The replay goes on when the page asks again.
  int SaveState(LYRNotification* notification, LYRRecord* record) override;
  int RestoreState(LYRNotification* notification, LYRRecord* record) override;
  void PauseReplay();
  void ResumeReplay();

 protected:
  ~LYRCAfrAdapterCAfrComponentController() override;
  void SetCmdContainer(LYRCmdContainer* entries);
  void SetCurrentObject(const LYRBaseUnknown_var& object) { _current = object.Get(); }
  bool HasContext() const { return _hasContext; }
  template <class N>
  void Send();  // to the father, with what mouse or keyboard did last

 private:
  void Follow(LYRFrmEditor* editor);
  void StopFollowing();
  void OnEditorActivate(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void OnEditorDeactivate(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  LYRUnicodeString _page;
  Behavior _behavior = None;
  const bool _followsEditor, _hasContext;
  LYRWeak<LYRFrmEditor> _editor;
  LYRWeak<LYRBaseUnknown> _current;
  LYRHandle<LYRSO> _several;  // until the receiver has asked for them
  LYRHandle<LYRCmdContainer> _entries;
  LYRCallback _selection = 0;
  bool _isReplayPaused = false;
};

// For trees. Derived controllers answer in GetParent what stands above an object.
class LYRCAfrAdapterCAfrTreeController : public LYRCAfrAdapterCAfrComponentController {
  LYR_CLASS(LYRCAfrAdapterCAfrTreeController)
 public:
  LYRCAfrAdapterCAfrTreeController(const LYRBaseUnknown_var& treeView, LYRCommand* father, const unsigned char& followsEditor = 0,
                                   LYRFrmEditor* editor = nullptr, const unsigned char& listensToEditors = 0,
                                   const unsigned char& hasContext = 0);
  virtual void Clean() { _tree = nullptr; }  // call it when the tree ends
  virtual void OnExpand(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnCollapse(const LYRBaseUnknown_var& /*object*/) {}
  virtual LYRBaseUnknown_var GetParent(const LYRBaseUnknown_var& /*object*/) { return nullptr; }
  virtual LYRBaseUnknown_var GetCAfrTreeView() const { return _tree.Get(); }

  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;
  LYRHandle<LYRPathElement> CreateObjectPath(const LYRBaseUnknown_var& object) override;  // from the outermost parent on
  void GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) override;  // only what the editor has not selected yet

 private:
  LYRWeak<LYRBaseUnknown> _tree;
};
