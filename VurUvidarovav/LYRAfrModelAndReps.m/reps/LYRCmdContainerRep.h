#pragma once

#include <vector>

#include "LYRCmdRep.h"

class LYRAfrContainerView;
class LYRCmdContainer;

// Shows a container: menu bar, submenu, contextual menu, toolbar or icon box. While it lives, it makes and ends the
// representations of children that come and go.
class LYRCmdContainerRep : public LYRCmdRep {
  LYR_CLASS(LYRCmdContainerRep)
 public:
  LYRCmdContainerRep(LYRCmdContainer* container, LYRCommand* parent);

  void RemCBs();  // it follows the container no longer. First step of every destruction: the tree changes before the rep has gone
  LYRAfrContainerView* GetContainerView() const;  // null in menus and toolbars

  void SetDialog(LYRDialog* widgetOrNull) override;
  int ContextCanChange() override;  // these three: of the children, for an icon box
  int ForgetContext() override;
  int UpdateContext() override;
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* n) override;

 protected:
  ~LYRCmdContainerRep() override;
  virtual void RecreateView(LYRCmdAccess* first);  // represents that child and those behind it
  virtual void DeleteView(LYRCmdAccess* first);

 private:
  void ContainerCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void ChildCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  LYRCmdContainer* GetContainer() const;
  void Follow(LYRCmdAccess* child);
  void StopFollowing(LYRCmdAccess* child);
  template <class F>
  int ForEachChildRep(F ask);
  void BeginTransaction();
  void EndTransaction();
  void CommandChanged(LYRCmdAccess* starter);

  std::vector<LYRWeak<LYRCmdAccess>> _followed;
  bool _inTransaction = false;
};
