/*
 * Keeps the view commands in step with the viewer that the user works in. Events of the layout
 * reach WindowCB, which finds the current viewer, subscribes to its main viewpoint and updates the
 * commands. The end of each change to that viewpoint then reaches ViewpointCB, which refreshes the
 * history commands. Only one viewpoint is followed at a time.
 */
#include "LYRFrmMenuManager.h"

#include "LYRAfrUILevelManager.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRScopedValue.h"
#include "LYRViewer.h"
#include "LYRViewHeaders.h"
#include "LYRViewpoint.h"
#include "LYRWindowChooser.h"

LYR_DEFINE_CLASS(LYRFrmMenuManager, LYRCommand)

// Registers the program for automation, if an add-on brings the command for it. The user cannot repeat this command.
static void RegisterForAutomation() {
  LYRCommandHeader* header = LYRViewHeaders::Find("AutoInit");
  if (!header || !header->IsBrought() || LYRAfrUILevelManager::Is3DRAZNavOn()) return;
  // Both objects are named so that they live until StopCommand has returned; as temporaries they
  // would end at once.
  const LYRScopedValue<LYRString> argument(LYRCommandHeader::LastCommandArgument, "#LYRAfrNoRepeat#");
  const LYRScopedValue<LYRString> name(LYRCommandHeader::LastCommandName, "");
  header->StartCommand();
  header->StopCommand();
}

LYRFrmMenuManager::LYRFrmMenuManager(LYRFrmLayout* layout) : LYRCommand(layout, "LYRFrmMenuManager") {
  RegisterForAutomation();
  for (const LYRCallbackEvent event :
       {LYRFrmWindow::VIEWER_ACTIVATED(), LYRFrmWindow::VIEWPOINT_CHANGED(), LYRFrmEditor::UIACTIVEOBJECT_CHANGED()}) {
    AddCallback(this, layout, event, &LYRFrmMenuManager::WindowCB);
  }
}

void LYRFrmMenuManager::WindowCB(LYRCallbackEvent event, void* sender, LYRNotification*, void*, LYRCallback) {
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  LYRViewer* viewer = window ? window->GetViewer() : nullptr;
  // Here the sender is the activated viewer itself, and it takes precedence over that of the
  // current window.
  if (event == LYRFrmWindow::VIEWER_ACTIVATED()) viewer = static_cast<LYRViewer*>(sender);
  FollowViewpoint(viewer ? viewer->GetMainViewpoint() : nullptr);
  if (event != LYRFrmWindow::VIEWPOINT_CHANGED()) UpdateCommand(viewer);  // else the window has called it
}

void LYRFrmMenuManager::FollowViewpoint(LYRViewpoint* viewpointOrNull) {
  // Several events can report the same viewpoint. Leaving early keeps it from being subscribed to
  // twice, which would call ViewpointCB twice for each change.
  if (viewpointOrNull == _viewpoint.Get()) return;
  // The old subscription has to go before `_viewpoint` is overwritten, since nothing else
  // remembers whom to unsubscribe from.
  if (_viewpoint) RemoveSubscriberCallbacks(this, _viewpoint.Get());
  _viewpoint = viewpointOrNull;
  if (!viewpointOrNull) return;
  AddCallback(this, viewpointOrNull, LYRViewpoint::VIEWPOINT_ACTION_ENDED(), &LYRFrmMenuManager::ViewpointCB);
}

// The view has changed: there may be a former one to go back to.
void LYRFrmMenuManager::ViewpointCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (const LYRViewer* viewer = _viewpoint.Get()->GetViewer()) LYRViewHeaders::ShowHistory(*viewer);
}

// Null if the header is missing or of another class; both callers then do nothing.
static LYRWindowChooserHeader* WindowList() {
  return LYRSysDynamicCast<LYRWindowChooserHeader>(LYRViewHeaders::Find("WindowList"));
}

void LYRFrmMenuManager::SetWindowList() {
  if (LYRWindowChooserHeader* list = WindowList()) list->SetWindowList();
}
void LYRFrmMenuManager::UpdateWindowList(LYRFrmWindow* window) {
  if (LYRWindowChooserHeader* list = WindowList()) list->UpdateWindowList(window);
}
