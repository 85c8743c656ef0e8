/*
 * Runs a view command by name on the current window and, for one that the user drags, stays alive
 * until the viewer reports the end of the navigation. Activate starts it and subscribes ViewCB;
 * ViewCB, Desactivate and Cancel all lead to End, which does its work once. In mouse-free mode a
 * flight outlives its command and is stopped by a later command with an Off name.
 * LYRParallelPerspectiveCmd only starts one of the two projection commands.
 */
#include "LYRFrmViewCmd.h"

#include <algorithm>

#include "LYR3DViewpoint.h"
#include "LYRApplicationFrame.h"
#include "LYRCheckHeader.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation2DViewer.h"
#include "LYRNavigation3DViewer.h"
#include "LYRViewHeaders.h"
#include "LYRVisualizationRepository.h"
#include "LYRVizViewer.h"

LYR_DEFINE_CLASS(LYRFrmViewCmd, LYRCommand)
LYR_CREATOR(LYRFrmViewCmd, LYRString*)
LYR_DEFINE_CLASS(LYRParallelPerspectiveCmd, LYRCommand)
LYR_CREATOR(LYRParallelPerspectiveCmd)

namespace {

void StopNavigation(LYRViewer* viewer) {
  if (auto* deep = LYRSysDynamicCast<LYRNavigation3DViewer>(viewer)) deep->StopViewpointManipulation();
  if (auto* flat = LYRSysDynamicCast<LYRNavigation2DViewer>(viewer)) flat->SetNavigationAction(0);
}

void Uncheck(LYRCommandHeader* headerOrNull) {
  if (auto* header = LYRSysDynamicCast<LYRCheckHeader>(headerOrNull)) header->SetCheck(0, 0);
}

bool IsOneOf(const LYRString& name, std::initializer_list<const char*> names) {
  return std::any_of(names.begin(), names.end(), [&](const char* each) { return name == each; });
}

}  // namespace

LYRFrmViewCmd::LYRFrmViewCmd(LYRString* nameOrNull) : LYRCommand(nullptr, "LYRFrmViewCmd", LYRCommandShared) {
  if (nameOrNull) _name = *nameOrNull;
  if (_name.IsEmpty()) _name = LYRCommandHeader::GetCurrentArgument();
  // Kept from the start, so that End unchecks this header even if another window has become
  // current.
  if (_name == "DirectFlyOn") _switch = LYRViewHeaders::Find("DirectFly");
  if (_name == "DirectWalkOn") _switch = LYRViewHeaders::Find("DirectWalk");
}

LYRStatusChangeRC LYRFrmViewCmd::Activate(LYRCommand*, LYRNotification*) {
  const LYRHandle<LYRFrmWindow> window = LYRFrmLayout::FindCurrentWindow();
  _viewer = window ? window->GetActiveViewer() : nullptr;
  if (!_viewer) return End();
  if (LYRGetMouseFreeMode()) StopFreeFlight();
  window->ExecuteCommand(_name);
  if (_ended) return 0;  // ExecuteCommand has started another command, which took the place of this one
  // Setting _ended makes a later Desactivate or Cancel do nothing, so it cannot stop the flight.
  if (LYRGetMouseFreeMode() && IsOneOf(_name, {"DirectWalkOn", "DirectFlyOn", "DirectFlyOff", "DirectWalkOff"})) {
    _ended = true;  // the flight goes on without this command
    RequestDelayedDestruction();
    return 0;
  }
  // The viewer is held weakly and may have gone during ExecuteCommand, hence the second test.
  if (!_viewer || !IsDrag()) return End();
  const LYRCallbackEvent ended = _viewer.Get()->IsAKindOf("LYRNavigation3DViewer")
                                     ? LYRNavigation3DViewer::NAVIGATION_VIEWPOINT_ACTION_ENDED()
                                     : LYRNavigation2DViewer::NAVIGATION_VIEWPOINT_ACTION_ENDED();
  AddCallback(this, _viewer.Get(), ended, &LYRFrmViewCmd::ViewCB);
  if (LYRCommandHeader* header = LYRViewHeaders::Find(_name))  // its help says what to do now
    if (auto* frame = LYRApplicationFrame::GetFrame()) frame->SetMessage(LYRApplicationFrame::Prompt, header->GetHelp());
  return 0;
}

// In mouse-free mode walking and flying go on without their command, until DirectFlyOff or DirectWalkOff ends them.
void LYRFrmViewCmd::StopFreeFlight() {
  enum { None, Walk, Fly };
  const int running = _viewer.Get()->GetVizViewer()->GetWalkFlyActivated();
  if (running == None || !IsOneOf(_name, {"DirectFlyOff", "DirectWalkOff"})) return;
  StopNavigation(_viewer.Get());
  // The running mode, not the name, picks the header: DirectFlyOff during a walk unchecks
  // DirectWalk.
  Uncheck(LYRViewHeaders::Find(running == Walk ? "DirectWalk" : "DirectFly"));
}

// A 2D viewer has only four dragged commands; a name such as Rotate ends there at once.
bool LYRFrmViewCmd::IsDrag() const {
  if (_viewer.Get()->IsAKindOf("LYRNavigation2DViewer")) return IsOneOf(_name, {"Recenter", "Translate", "ZoomArea", "Zoom"});
  return _viewer.Get()->IsAKindOf("LYRNavigation3DViewer") &&
         IsOneOf(_name,
                 {"Recenter", "Translate", "Rotate", "DirectFlyOn", "DirectWalkOn", "LookAt", "TurnHead", "ZoomArea", "Zoom"});
}

LYRStatusChangeRC LYRFrmViewCmd::Desactivate(LYRCommand*, LYRNotification*) { return End(); }
LYRStatusChangeRC LYRFrmViewCmd::Cancel(LYRCommand*, LYRNotification*) { return End(); }
void LYRFrmViewCmd::ViewCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { End(); }

LYRStatusChangeRC LYRFrmViewCmd::End() {
  // The first call wins: when ViewCB has ended the command, a Desactivate that follows returns
  // here.
  if (std::exchange(_ended, true)) return 0;
  RequestDelayedDestruction();
  if (_viewer) RemoveSubscriberCallbacks(this, _viewer.Get());
  // In mouse-free mode neither the navigation nor the check mark is touched; StopFreeFlight sees
  // to both.
  if (LYRGetMouseFreeMode()) return 0;
  StopNavigation(_viewer.Get());
  Uncheck(_switch.Get());
  return 0;
}

LYRStatusChangeRC LYRParallelPerspectiveCmd::Activate(LYRCommand*, LYRNotification*) {
  RequestDelayedDestruction();
  const LYRHandle<LYRFrmWindow> window = LYRFrmLayout::FindCurrentWindow();
  LYRViewer* viewer = window ? window->GetActiveViewer() : nullptr;
  const LYR3DViewpoint* viewpoint = viewer ? viewer->GetMain3DViewpoint() : nullptr;
  // Type 1 leads to CylindricView, every other type to ConicView.
  if (viewpoint) LYRViewHeaders::Start(viewpoint->GetProjectionType() == 1 ? "CylindricView" : "ConicView");
  return 0;
}
