#include "LYRAfrGlobalWorkshop.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrGlobalConfig.h"

void LYRAfrCreateGlobalWorkshopHeaders() {}

void LYRAfrCreateGlobalWorkshopAccesses() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (frame && frame->IsMenuEnabled() && LYRAfrIsGlobalAccessAuthorized("MenuBar"))
    frame->SetMenu(new LYRCmdContainer("MenuBar", LYRCmdAccess::Default));
}
