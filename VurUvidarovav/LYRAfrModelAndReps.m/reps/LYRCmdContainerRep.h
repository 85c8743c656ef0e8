#pragma once

#include "LYRCmdRep.h"

class LYRCmdContainer;
class LYRDlgSubMenu;

// Shows a container: menu bar, submenu, toolbar or icon box. It follows the container, and represents children that come later;
// items and buttons stand in order of creation, so all that stand behind a new one are made again.
class LYRCmdContainerRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdContainerRep)
 public:
  LYRCmdContainerRep(LYRCmdContainer* container, LYRCommand* parent);

  void Own(LYRCmdContainer* container);  // one that stands in no tree: it ends with the rep, which takes over a reference

  // It follows no longer. The first step of every destruction: the tree may change before the rep has gone.
  void RemCBs();

  void TellOpenings(LYRDlgSubMenu& menu);                                   // to the container, which may be filled then
  static bool ShowsEmptyMenu(const LYRCmdAccess& menu, LYRDialog* parent);  // in the menu bar only what is filled as it opens

  void ShowUsableCommand();  // of an icon box: an unavailable one does not stay on top

  void SetDialog(LYRDialog* widgetOrNull) override;
  int ContextCanChange() override;  // these three: of an icon box, all its buttons
  int ForgetContext() override;
  int UpdateContext() override;

 protected:
  ~LYRCmdContainerRep() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;
  virtual void RecreateView(LYRCmdAccess* first);  // represents this child and those behind it
  virtual void DeleteView(LYRCmdAccess* first);
  virtual void ContainerChanged(LYRCallbackEvent event);  // any event of the container but those of its children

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
