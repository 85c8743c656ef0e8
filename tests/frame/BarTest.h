// A main window in which accesses show as menus and toolbars. The frame is only there: it has no letter, no workshops.
#pragma once

#include <QAction>
#include <QTest>

#include "LYRApplicationFrame.h"
#include "LYRCmdContainer.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRDlgDocument.h"
#include "LYRDlgQt.h"
#include "LYRFrmMenus.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"

class BarTest : public HeaderTest {
 protected:
  BarTest() : window(new LYRDlgDocument(nullptr, "Main", 0x10000)), menuBar(new LYRFrmBarMenu(window)) {
    window->SetRectDimensions({0, 0, 900, 600});
    window->SetVisibility(LYRDlgShown);
  }

  // A container with a starter for each ID; "-" stands for a separator.
  static LYRHandle<LYRCmdContainer> MakeContainer(const char* name, std::initializer_list<const char*> ids) {
    auto container = LYRNew<LYRCmdContainer>(name, LYRCmdAccess::Code);
    for (const char* id : ids) container->AddChild(MakeEntry(id));
    return container;
  }
  static LYRCmdAccess* MakeEntry(const char* id);

  static LYRDialog* WidgetOf(LYRCmdContainer* container, const char* child) {
    return container->GetChild(child)->GetRep()->GetDialog();
  }
  static void Click(LYRDialog* widget) {
    if (QAction* item = LYRDlgAction(widget))
      item->trigger();
    else
      QTest::mouseClick(LYRDlgWidget(widget), Qt::LeftButton);
    LYRNotifier::Settle();
  }
  static std::string TitlesIn(LYRDialog* menuOrToolbar);  // of the shown widgets, in order: "Line Arc"

  LYRHandle<LYRApplicationFrame> frame = LYRNew<LYRApplicationFrame>(nullptr, "___DummyFrame___");
  LYRDlgDocument* window;
  LYRFrmBarMenu* menuBar;
};
