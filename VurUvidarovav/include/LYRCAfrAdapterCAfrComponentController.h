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

// To derive controllers from, for components that behave like a viewer: what the user picks there, the running command of an
// editor hears of. For pages of the web: ComponentAction hands its argument to ComponentActionOnDisplayMenu, and the page gets
// the menus that it asks for.
class LYRCAfrAdapterCAfrComponentController : public LYRCommand {
  LYR_CLASS(LYRCAfrAdapterCAfrComponentController)
 public:
  enum Behavior { None, MenusOfPage };

  // The father hears what is picked, when it follows an editor: this one, null: the current one. When it listens to editors, the
  // selector of each one that becomes current is the father from then on.
  explicit LYRCAfrAdapterCAfrComponentController(LYRCommand* father, const unsigned char& followsEditor = 0,
                                                 LYRFrmEditor* editor = nullptr, const unsigned char& listensToEditors = 0,
                                                 const unsigned char& hasContext = 0);

  virtual HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument);               // E_NOTIMPL
  virtual HRESULT ComponentActionOnDisplayMenu(LYRCAfrComponentControllerArg* argument);  // E_FAIL: it asks for no menu
  HRESULT DisplayContextualMenuFromCef(const LYRUnicodeString& menu);

  void SetCAfrCefComponentName(const LYRUnicodeString& name) { _page = name; }  // the whole path: "Window.Page"
  const LYRUnicodeString& GetCAfrCefComponentName() const { return _page; }
  void SetCAfrControllerBehavior(Behavior behavior);
  Behavior GetCAfrControllerBehavior() const { return _behavior; }

  // For derived controllers
  virtual void OnContext(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnActivate(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnMoveOver(const LYRBaseUnknown_var& /*element*/) {}
  virtual void OnSelect(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnSO(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {}  // the editor's selection has changed
  virtual LYRHandle<LYRPathElement> CreateObjectPath(const LYRBaseUnknown_var& object);
  virtual void GetSelectedElements(LYRListValLYRBaseUnknown_var& /*elements*/) {}
  virtual int IsSelectedWithoutCSO(const LYRBaseUnknown_var& /*object*/) { return 0; }

  virtual LYRViewer* GetViewer() const;                                              // of the current window, or null
  virtual LYRBaseUnknown_var GetAppObject(const LYRBaseUnknown_var& element) const;  // its "DataModel", else itself
  virtual LYRBaseUnknown_var GetCurrentObject() const { return _current.Get(); }
  virtual int IsSelected(const LYRBaseUnknown_var& object);
  virtual void NotifToSelector();  // with Control: of all that is selected in the component
  virtual void NotifRightClickToSelector();
  virtual void NotifMultiToSelector();
  LYRFrmEditor* GetFrmEditor() const;
  LYRDeviceEvent* GetDeviceEvent() const;  // the last one of the viewer, or null
  LYRSO* GetMultiSelSO() const;
  LYRBaseUnknown* SendCommandSpecificObject(const char* className, LYRNotification* notification) override;

  // A classic contextual menu: a derived controller keeps its entries here while their representations stand in the menu of the
  // viewer.
  virtual HRESULT DisplayContextualMenu(LYRCmdContainer* entries);  // E_NOTIMPL
  LYRDlgContextualMenu* GetMenu() const;                            // the viewer's, or null
  LYRCmdContainer* GetCmdContainer() const;
  void DeleteCtxMenu();  // the items go when the menu closes

  // A record holds each menu that the page asked for: its replay waits there until the page asks again.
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

// For trees, which show objects below others.
class LYRCAfrAdapterCAfrTreeController : public LYRCAfrAdapterCAfrComponentController {
  LYR_CLASS(LYRCAfrAdapterCAfrTreeController)
 public:
  LYRCAfrAdapterCAfrTreeController(const LYRBaseUnknown_var& treeView, LYRCommand* father, const unsigned char& followsEditor = 0,
                                   LYRFrmEditor* editor = nullptr, const unsigned char& listensToEditors = 0,
                                   const unsigned char& hasContext = 0);
  virtual void Clean() { _tree = nullptr; }  // the tree goes
  virtual void OnExpand(const LYRBaseUnknown_var& /*object*/) {}
  virtual void OnCollapse(const LYRBaseUnknown_var& /*object*/) {}
  virtual LYRBaseUnknown_var GetParent(const LYRBaseUnknown_var& /*object*/) { return nullptr; }
  virtual LYRBaseUnknown_var GetCAfrTreeView() const { return _tree.Get(); }

  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;
  LYRHandle<LYRPathElement> CreateObjectPath(const LYRBaseUnknown_var& object) override;  // from its first parent on
  void GetSelectedElements(LYRListValLYRBaseUnknown_var& elements) override;  // those that are not in the editor's yet

 private:
  LYRWeak<LYRBaseUnknown> _tree;
};
