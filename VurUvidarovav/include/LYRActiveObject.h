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
// An object that can be entered has the interface LYRIUIActivate, and stands inside a site: an object with LYRInPlaceSite. Change
// the paths with the functions of LYRFrmEditor. They go through LYRFrmContext, which announces the change.
class LYRActiveObject : public LYREventSubscriber {
  LYR_CLASS(LYRActiveObject)
 public:
  explicit LYRActiveObject(LYRFrmEditor* editorOrNull);  // an editor makes its own: see LYRFrmEditor::InternalGetActiveObject

  const LYRPathElement& GetActivePath() const { return _activePath; }
  const LYRPathElement& GetUIActiveObject() const { return _uiActivePath; }
  LYRString GetWorkshop() const;                              // of the UI-active object; empty while there is none
  LYRString GetWorkshopOf(const LYRPathElement& path) const;  // the last workshop on the path, else that of the default site
  // SetActivePath and SetUIActiveObject change the paths of the current editor, even if this object belongs to another one.
  void SetActivePath(const LYRPathElement& path);
  HRESULT SetActivePath(LYRPathElement* path);  // S_OK also when no object on the path can be entered: then nothing changes
  void SetUIActiveObject(const LYRPathElement& path);

  LYRHandle<LYRInPlaceSite> GetActivationSite() const;    // the site in which the user would enter the next object; empty: none
  LYRHandle<LYRInPlaceSite> GetDeactivationSite() const;  // the site around the UI-active object
  void Stay() { _stays = true; }                          // an object calls it in its UIDeactivate to remain active
  // Sets the outermost site, usually the document. Paths may begin with it, or leave it out.
  void SetDefaultUIActivationSite(LYRBaseUnknown* site) { _defaultSite = site; }

  unsigned char HasUIActiveObjectChanged() const { return _changed; }  // 1: the change is not complete yet
  void NotifyNewUIActiveObject();                                      // announces LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED

  // Edit an object on top of what the user was doing, in a workbench of its own: see LYRActivationContext.
  unsigned char StackObject(LYRPathElement* path, LYRStackableCommandSet* commands, const LYRString& workbench);
  unsigned char UnstackObject();
  void CancelStackedObject();
  unsigned char IsObjectStacked() const;

 private:
  friend class LYRFrmContext;
  void FollowStacking();
  LYRAfrUIActivationUndoRedoManager* GetUndoManager() const;
  // edition: what the objects on the way are told by LYRIUIActivate::ObjectEdition.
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
inline int __SetActivePath_RC = 0;  // 1: the last SetActivePath(const LYRPathElement&) has worked
// Answers `usual`, or what the current workbench puts in its place (LYRCmdWorkbench::SetIIDList).
IID LYRAfrGetInterfaceOfWorkbench(const IID& usual);
