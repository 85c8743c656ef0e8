#pragma once

#include "LYRCmdRep.h"

class LYRCmdContainer;
class LYRDlgSubMenu;

// Shows a container: menu bar, submenu, toolbar or icon box. Who makes the rep also makes the widget, and calls
// SetDialog of the rep, RepCreation of each child, and SetRep of the container. Children that are added later are shown by the
// rep itself.
class LYRCmdContainerRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdContainerRep)
 public:
  LYRCmdContainerRep(LYRCmdContainer* container, LYRCommand* parent);

  void Own(LYRCmdContainer* container);  // takes over the caller's reference, for a container that stands in no tree

  // Stops following the container. Call it before you end a rep: the tree may change before the rep has gone.
  void RemCBs();

  void TellOpenings(LYRDlgSubMenu& menu);  // calls the container's OnOpen and OnClose when the menu opens and closes
  // True for each LYRCAfrMenu, and for all menus outside of the menu bar: they show even while they are empty.
  static bool ShowsEmptyMenu(const LYRCmdAccess& menu, LYRDialog* parent);

  void ShowUsableCommand();  // puts the first available command of an icon box on top; does nothing for other widgets

  void SetDialog(LYRDialog* widgetOrNull) override;
  // For an icon box in a toolbar: each of these functions asks all its buttons.
  int ContextCanChange() override;
  int ForgetContext() override;
  int UpdateContext() override;

 protected:
  ~LYRCmdContainerRep() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  virtual void RecreateView(LYRCmdAccess* first);  // makes the reps of this child and those behind it; DeleteView ends them
  virtual void DeleteView(LYRCmdAccess* first);
  virtual void ContainerChanged(LYRCallbackEvent event);  // called on events that are not about children, such as a new title

 private:
  void ContainerCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void ChildCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  LYRCmdAccess* GetFirstChild() const;
  void Follow(LYRCmdAccess* first);
  bool ComesOrGoes(const LYRCmdAccess& child) const;
  void OpeningCB(LYRCommand* menu, LYRNotification* n, void* clientData);

  LYRHandle<LYRCmdContainer> _owned;
  bool _following = true;
  bool _inTransaction = false;
};
