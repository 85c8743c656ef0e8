#pragma once

#include "LYRPathElement.h"

class LYRActivationContext;
class LYRActiveObjectVisuController;
class LYRAfrUIActivationUndoRedoManager;
class LYRFrmEditor;
class LYRIUIActivate;
class LYRInPlaceSite;
class LYRStackableCommandSet;

// The objects that are active in one editor. The active path leads from the root of the document to the deepest object that the
// user works in; the UI-active path is its part down to the object whose workshop, default command and menus the frame shows.
//
// Objects answer LYRIUIActivate to be entered, and are entered inside a site, which answers LYRInPlaceSite. Ask the editor for a
// change: it goes through the frame context, which announces it.
class LYRActiveObject : public LYREventSubscriber {
  LYR_CLASS(LYRActiveObject)
 public:
  explicit LYRActiveObject(LYRFrmEditor* editorOrNull);

  const LYRPathElement& GetActivePath() const { return _activePath; }
  const LYRPathElement& GetUIActiveObject() const { return _uiActivePath; }
  LYRString GetWorkshop() const;                              // of the UI-active object; empty while there is none
  LYRString GetWorkshopOf(const LYRPathElement& path) const;  // in which the last object that has one is edited
  void SetActivePath(const LYRPathElement& path);             // these three act on the current editor, like the context
  HRESULT SetActivePath(LYRPathElement* path);
  void SetUIActiveObject(const LYRPathElement& path);

  LYRHandle<LYRInPlaceSite> GetActivationSite() const;    // where an object could be entered now; empty when nowhere
  LYRHandle<LYRInPlaceSite> GetDeactivationSite() const;  // that the UI-active object was entered from
  void Stay() { _stays = true; }                          // by that object, while it is being left: it remains active
  void SetDefaultUIActivationSite(LYRBaseUnknown* site) {
    _defaultSite = site;
  }  // root of all paths, whether or not they name it

  unsigned char HasUIActiveObjectChanged() const { return _changed; }  // 1: and the command that changed it still runs
  void NotifyNewUIActiveObject();                                      // announces the end of that change, once

  // Edits an object on top of what the user was doing, in a workbench of its own.
  unsigned char StackObject(LYRPathElement* path, LYRStackableCommandSet* commands, const LYRString& workbench);
  unsigned char UnstackObject();
  void CancelStackedObject();
  unsigned char IsObjectStacked() const;

 private:
  friend class LYRFrmContext;
  void FollowStacking();
  LYRAfrUIActivationUndoRedoManager* GetUndoManager() const;
  HRESULT SetActivePathFromContext(LYRPathElement* path, unsigned char edition);
  void SetActivePathFromContext(const LYRPathElement& path, unsigned char edition);
  void SetUIActiveObjectFromContext(const LYRPathElement& path);

  // The walk from one active path to another, step by step.
  struct Walk;
  HRESULT CanUIActivate(LYRPathElement& path, LYRFrmEditor*& otherEditor) const;
  void ActivateAgain(const Walk& walk);
  bool Leave(LYRIUIActivate* object, unsigned char edition);
  bool Deactivate(const Walk& walk);
  bool Activate(const Walk& walk);
  void Commit(const LYRPathElement& path);
  void EnterWorkshopOf(LYRIUIActivate* object);
  void CompleteUnlessBusy();

  LYRPathElement _activePath, _uiActivePath;
  LYRWeak<LYRFrmEditor> _editor;
  LYRBaseUnknown_WR _defaultSite;
  LYRHandle<LYRActivationContext> _stacked;
  LYRHandle<LYRActiveObjectVisuController> _look;
  unsigned char _changed = 0;
  bool _stays = false;
};

// The path that is being made active; empty when none is. Objects that are entered and left meanwhile find the goal here.
const LYRPathElement& LYRAfrGetPathBeingActivated();
inline int __SetActivePath_RC = 0;  // 1: the last of those changes of an active path that answer nothing has worked
// By what objects are asked: a workbench can put an interface of its own in the place of the usual one.
IID LYRAfrGetInterfaceOfWorkbench(const IID& usual);
