#include "LYRAfrGraphViewpointHeader.h"

#include "LYRAfrAccessServices.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRCmdContainer.h"
#include "LYRFrmEditor.h"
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
}

static LYRCmdAccess* FindButton() {
  LYRCmdAccess* access = LYRAfrAccessServices::GetActionBarRootContainer();
  for (const char* name : {"LYRVisTouchSection", "LYRVisTouchGroup", "AfrGraphViewpoint"}) {
    const auto* container = LYRSysDynamicCast<LYRCmdContainer>(access);
    access = container ? container->GetChild(name) : nullptr;
  }
  return access;
}

void LYRAfrGraphViewpointHeader::WindowActivatedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (LYRFrmEditor::GetCurrentEditor() != GetEditor()) return;
  LYRAfrModelBase* button = FindButton();
  LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  if (button && window) button->SetVisibility(LYRIAfrGraphViewpoint_var(window) ? 1 : 0);
}
