/*
 * Shows or hides one button of the action bar, depending on what the current window can do. Each
 * header subscribes to window activation and to changes of the access tree, and both lead to
 * WindowActivatedCB. That callback finds the button by its path and sets its visibility, then
 * works upwards through its containers.
 */
#include "LYRAfrGraphViewpointHeader.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRCmdContainer.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"

LYR_DEFINE_CLASS(LYRAfrGraphViewpointHeader, LYRCommandHeader)

LYRAfrGraphViewpointHeader::LYRAfrGraphViewpointHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                                       void* argument)
    : LYRCommandHeader(id, library, className, argument, 1) {
  FollowWindows();
}
LYRAfrGraphViewpointHeader::LYRAfrGraphViewpointHeader(const LYRAfrGraphViewpointHeader& source) : LYRCommandHeader(source) {
  FollowWindows();
}

void LYRAfrGraphViewpointHeader::FollowWindows() {
  AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmWindow::WINDOW_ACTIVATED(),
              &LYRAfrGraphViewpointHeader::WindowActivatedCB);
  // A new document's window is activated before its headers are there.
  AddCallback(this, l_LYRApplicationFrame::GetFrame(), LYRAfrAccessChangedNotification::ClassName(),
              &LYRAfrGraphViewpointHeader::WindowActivatedCB);
}

static LYRCmdAccess* FindButton() {
  LYRCmdAccess* access = LYRAfrAccessServices::GetActionBarRootContainer();
  for (const char* name : {"LYRVisTouchSection", "LYRVisTouchGroup", "AfrGraphViewpoint"}) {
    // Goes down one level per name. A missing level, or one that is no container, makes access
    // null, and it stays null for the names that remain.
    const auto* container = LYRSysDynamicCast<LYRCmdContainer>(access);
    access = container ? container->GetChild(name) : nullptr;
  }
  return access;
}

void LYRAfrGraphViewpointHeader::WindowActivatedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (GetHeaderFromList(GetID(), 0) != this) return;  // each document has such a header: that of the current one does it
  LYRCmdAccess* button = FindButton();
  if (!button) return;
  // Null unless the current window has the interface, and the button is then hidden.
  const LYRIAfrGraphViewpoint_var tree = LYRFrmLayout::FindCurrentWindow();
  bool shown = !!tree;
  const LYRCmdAccess* bar = LYRAfrAccessServices::GetActionBarRootContainer();
  // A group or section that holds nothing but the button is hidden and shown with it.
  for (LYRCmdAccess* each = button; each && each != bar; each = each->GetParent()) {
    each->SetVisibility(shown);
    // A sibling after or before this entry makes shown true for the parent and for all levels
    // above. If the button is to be hidden and is alone in its group, the group is hidden too; if
    // that group has a neighbour, the section is shown.
    shown |= each->GetNext() || (each->GetParent() && each->GetParent()->GetChild() != each);
  }
}
