/*
 * Makes the headers for leaving and for typed commands, and gives the frame an empty menu bar.
 */
#include "LYRAfrGlobalWorkshop.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRCommandHeader.h"

// Without these two nobody could leave the program, or type a command.
void LYRAfrCreateGlobalWorkshopHeaders() {
  (new LYRCommandHeader("FileExit", "LYRPLMCloseExit", "LYRPLMExitCmd", nullptr, 1))->SetResourceFile("LYRFileHeader");
  (new LYRCommandHeader("AnalyserCmd", "VORNAApplicationFrame", "LYRAnalyserCommand", nullptr, 1))
      ->SetResourceFile("LYRFrameHeader");
}

void LYRAfrCreateGlobalWorkshopAccesses() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // The frame is tested before it is used, so without one, or without the MenuBar authorization,
  // no container is made.
  if (frame && frame->IsMenuEnabled() && LYRAfrIsGlobalAccessAuthorized("MenuBar"))
    frame->SetMenu(new LYRCmdContainer("MenuBar", LYRCmdAccess::Default));
}
