// A main window in which accesses show as menus and toolbars.
#pragma once

#include "LYRAfrFlags.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdContainer.h"
#include "LYRCmdRep.h"
#include "LYRDlgDocument.h"
#include "LYRFrmMenus.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

LYRCmdAccess* MakeEntry(const char* id);  // a starter; "-": a separator
LYRHandle<LYRCmdContainer> MakeContainer(const char* name, std::initializer_list<const char*> ids);

inline LYRDialog* WidgetOf(LYRCmdContainer* container, const char* child) {
  return container->GetChild(child)->GetRep()->GetDialog();
}
std::string TitlesIn(LYRDialog* menuOrToolbar);  // of the shown widgets, in order: "Line Arc"
void Click(LYRDialog* itemOrButton);

// The frame has no letter, and so neither an interface nor workshops.
class BarTest : public HeaderTest {
 protected:
  BarTest() : window(new LYRDlgDocument(nullptr, "Main", 0x10000)), menuBar(new LYRFrmBarMenu(window)) {
    FrameDestroyingFlag = false;  // the frame of another test has ended
    window->SetRectDimensions({0, 0, 900, 600});
    window->SetVisibility(LYRDlgShown);
  }

  LYRHandle<LYRApplicationFrame> frame = LYRNew<LYRApplicationFrame>(nullptr, "___DummyFrame___");
  LYRDlgDocument* window;
  LYRFrmBarMenu* menuBar;
};
