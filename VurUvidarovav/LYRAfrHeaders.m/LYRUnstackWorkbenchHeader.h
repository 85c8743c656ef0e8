#pragma once

#include "LYRAfrWorkshopInterfaces.h"
#include "LYRToolbarOnlyHeader.h"

// Leaves an object that was entered from another one. It is available, and its buttons show, while there is something to leave:
// a stacked object (LYRActivationContext), or an active object with an LYRIWorkbenchExit.
class LYRUnstackWorkbenchHeader : public LYRToolbarOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRUnstackWorkbenchHeader, LYRCommandHeader)
 public:
  explicit LYRUnstackWorkbenchHeader(const LYRString& id);

  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
  void BecomeAvailable() override;
  void BecomeUnavailable() override;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  bool HasOwnControl() const override { return false; }  // bars of the new look make its button themselves

 protected:
  LYRUnstackWorkbenchHeader(const LYRUnstackWorkbenchHeader& source);
  virtual void OnUnstackCB(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void OnStackCB(LYRCallbackEvent event, void* editor, LYRNotification* n, void* clientData, LYRCallback id);
  virtual void OnObjectChangedCB(LYRCallbackEvent event, void* activeObject, LYRNotification* n, void* clientData,
                                 LYRCallback id);

 private:
  enum Mode { NothingToLeave, StackedObject, ActiveObject };
  void FollowEditor();
  void TellExit();  // tells _exit that its object has been left
  void ShowInActionBar();
  void WindowCB(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);
  void LookForExit();  // makes the header available if the active object can be left, else unavailable

  Mode _mode = NothingToLeave;
  LYRIWorkbenchExit_var _exit;  // set by StartCommand, until TellExit has called it
};
