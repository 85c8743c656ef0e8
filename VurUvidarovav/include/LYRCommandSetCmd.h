#pragma once

#include "LYRCommand.h"
#include "LYRHandle.h"

class LYRCommandHeaderList;
class LYRFrmEditor;
class LYRStackableCommandSet;

// Commands that lock the headers of the current workshop in an editor, except a set of them (Install), or unlock them again
// (Uninstall). Make them while the editor is current. They act from the event loop, and delete themselves.

// Leaves the commands for a topic available: those of `set`, and those that the workshop, the workbench and their add-ins offer
// under the name of the topic (LYRICommandSet::GetCommandSet). Locks nothing when neither workshop nor workbench knows the topic.
// Headers of workbenches that are loaded later are locked, too. Uninstall lifts the locks of all topics: install the other
// topics again.
class LYRCommandSetCmd : public LYRCommand {
  LYR_CLASS(LYRCommandSetCmd)
 public:
  enum Action { Install, Uninstall };
  LYRCommandSetCmd(LYRFrmEditor* editor, const LYRString& topic, Action action, LYRStackableCommandSet* set = nullptr);

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override;
  // Adds to `set` the commands that the classes with `addinInterface` offer for `topic`.
  static void FillAddinCommandSet(LYRStackableCommandSet& set, const LYRString& addinInterface, const LYRString& topic);

  static void LockLoadedHeaders();  // called after a workbench has made its headers

 private:
  void Lock();
  void Unlock();

  LYRWeak<LYRFrmEditor> _editor;
  const LYRString _topic;
  const Action _action;
  const LYRHandle<LYRStackableCommandSet> _set;
};

// Install locks all headers but those that the classes with `interface` allow: each names them by LYRIAfrAvailableCommandSet.
// Uninstall lifts only the locks that were set for `interface`.
class LYRAfrAvailableCommandSetCmd : public LYRCommand {
  LYR_CLASS(LYRAfrAvailableCommandSetCmd)
 public:
  enum Action { Install, Uninstall };
  // A null editor means the headers of the frame.
  LYRAfrAvailableCommandSetCmd(LYRFrmEditor* editorOrNull, const IID& interface, Action action);

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override;

 private:
  LYRCommandHeaderList* GetHeaders() const;

  const LYRWeak<LYRFrmEditor> _editor;
  const bool _ofFrame;
  const LYRString _interface;
  const Action _action;
};
