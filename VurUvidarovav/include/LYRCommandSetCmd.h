#pragma once

#include "LYRCommand.h"
#include "LYRHandle.h"

class LYRCommandHeaderList;
class LYRFrmEditor;
class LYRStackableCommandSet;

// Locks the headers of the current workshop in an editor, but those of a set, or gives them back. Both commands act by
// themselves once they are made; make them and forget them.

// The set of a topic: what the caller gives, and what the workshop, the workbench and their add-ins offer as LYRICommandSet.
// Headers of workbenches that are loaded later are locked too.
class LYRCommandSetCmd : public LYRCommand {
  LYR_CLASS(LYRCommandSetCmd)
 public:
  enum Action { Install, Uninstall };
  LYRCommandSetCmd(LYRFrmEditor* editor, const LYRString& topic, Action action, LYRStackableCommandSet* set = nullptr);

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override;
  static void FillAddinCommandSet(LYRStackableCommandSet& set, const LYRString& addinInterface, const LYRString& topic);

  static void LockLoadedHeaders();  // after a workbench has made its headers

 private:
  void Lock();
  void Unlock();

  LYRWeak<LYRFrmEditor> _editor;
  const LYRString _topic;
  const Action _action;
  const LYRHandle<LYRStackableCommandSet> _set;
};

// The set that all classes with an interface offer together, as LYRIAfrAvailableCommandSet. The interface is the reason of the
// lock: restrictions by several interfaces are lifted one by one.
class LYRAfrAvailableCommandSetCmd : public LYRCommand {
  LYR_CLASS(LYRAfrAvailableCommandSetCmd)
 public:
  enum Action { Install, Uninstall };
  LYRAfrAvailableCommandSetCmd(LYRFrmEditor* editorOrNull, const IID& interface, Action action);  // null: the frame's headers

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override;

 private:
  LYRCommandHeaderList* GetHeaders() const;

  const LYRWeak<LYRFrmEditor> _editor;
  const bool _ofFrame;
  const LYRString _interface;
  const Action _action;
};
