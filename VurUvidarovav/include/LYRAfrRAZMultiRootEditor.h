#pragma once

#include "LYRFrmEditor.h"
#include "LYROmbLifeCycleRootsBag.h"

// An editor that holds several root objects in place of a document.
class LYRAfrRAZMultiRootEditor : public LYRFrmEditor {
  LYR_CLASS(LYRAfrRAZMultiRootEditor)
 public:
  LYRAfrRAZMultiRootEditor();
  // Announced on the editor, with an LYRAfrRAZMultiRootEditorNotification.
  LYR_EVENT(AFTER_ROOT_ADDED)
  LYR_EVENT(BEFORE_ROOT_REMOVED)

  void DeclareRootToEditor(LYRBaseUnknown* root);
  void RemoveRoot(LYRBaseUnknown* root);
  int Close() override;  // also lets go of all roots, without BEFORE_ROOT_REMOVED and BeginRemoveRoot

 protected:
  virtual void BeginRemoveRoot(LYRBaseUnknown* /*root*/) {}  // called while the editor still holds the root

 private:
  LYROmbLifeCycleRootsBag _roots;
};

class LYRAfrRAZMultiRootEditorNotification : public LYRNotification {
  LYR_CLASS(LYRAfrRAZMultiRootEditorNotification)
 public:
  explicit LYRAfrRAZMultiRootEditorNotification(LYRBaseUnknown* root) : _root(root) {}
  void GetRoot(LYRBaseUnknown*& root) const { root = LYRBaseUnknown_var(_root).Detach(); }  // with one reference

 private:
  LYRBaseUnknown_var _root;
};
