// An add-in with the toolbar "TestToolbar", which shows in all workshops, and commands that use it as the user does.
#include <QTest>
#include <QToolBar>
#include <QToolButton>
#include <QWindow>

#include "LYRAfrAccessFactory.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDlgQt.h"

namespace {

class TestTools : public LYRIAfrGeneralWksAddin {
  LYR_CLASS(TestTools)
 public:
  void CreateCommands() override {
    // The ID is also the title, and CreateToolbars refers to the commands by the same three IDs,
    // so both lists must stay equal.
    for (const char* id : {"Good", "Morning", "Dravo"}) (new LYRCommandHeader(id, "Say", id, 1))->SetTitle(id);
  }
  LYRCmdAccess* CreateToolbars() override {
    auto* toolbar = new LYRCmdContainer("TestToolbar", LYRCmdAccess::Code);
    for (const char* id : {"Good", "Morning", "Dravo"}) {
      // The starter carries the name of its command, and ClickTool searches for a button by that
      // name.
      auto* starter = new LYRCmdStarter(id, LYRCmdAccess::Code);
      LYRAfrAccessFactory::SetAccessCommand(starter, id);
      LYRAfrAccessFactory::AddAccessChild(toolbar, starter);
    }
    // The toolbar begins at the left, so the drag of DragTools to the right edge really moves it.
    LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Left);
    return toolbar;
  }
};
LYR_DEFINE_EXTENSION(TestTools, LYRIAfrGeneralWksAddin, "TestToolsAddin")
LYR_ADAPTER(LYRIAfrGeneralWksAddin, TestTools)

QToolBar* Bar() {
  // Searches all levels below the document's widget and answers null if no toolbar has this object
  // name. The commands below test for that and then do nothing.
  return LYRDlgWidget(LYRApplicationFrame::GetFrame()->GetApplicationDocument())->findChild<QToolBar*>("TestToolbar");
}

class ClickTool : public LYRCommand {  // -e ClickTool Morning
  LYR_CLASS(ClickTool)
 public:
  explicit ClickTool(LYRString* name) : LYRCommand(nullptr, "ClickTool") {
    // The toolbar is looked up anew for each command, so no pointer to it outlives a change of the
    // window.
    if (auto* button = Bar() ? Bar()->findChild<QToolButton*>(name->CastToCharPtr()) : nullptr)
      QTest::mouseClick(button, Qt::LeftButton);
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(ClickTool, LYRCommand)
LYR_CREATOR(ClickTool, LYRString*)

class CloseTools : public LYRCommand {
  LYR_CLASS(CloseTools)
 public:
  explicit CloseTools(LYRString*) : LYRCommand(nullptr, "CloseTools") {
    if (Bar()) Bar()->close();
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(CloseTools, LYRCommand)
LYR_CREATOR(CloseTools, LYRString*)

class DragTools : public LYRCommand {  // to the right edge of the window
  LYR_CLASS(DragTools)
 public:
  explicit DragTools(LYRString*) : LYRCommand(nullptr, "DragTools") {
    if (QToolBar* bar = Bar()) {
      // The events go to the native window and not to the toolbar, so Qt itself finds the widget
      // under the pointer, as with a real mouse. All places are therefore in coordinates of the
      // window.
      QWindow* window = bar->window()->windowHandle();
      const QPoint handle = bar->mapTo(bar->window(), QPoint(4, 4));
      // In a window of 800 by 600 this is (795, 300), just inside the right edge at half height.
      const QPoint edge(window->width() - 5, window->height() / 2);
      QTest::mousePress(window, Qt::LeftButton, {}, handle);
      // The first step is long enough for Qt to take it as a drag, the second jumps to the edge,
      // and the third gives one more move while the pointer is already there.
      for (const QPoint& place : {handle + QPoint(30, 30), edge, edge + QPoint(1, 1)}) QTest::mouseMove(window, place, 10);
      QTest::mouseRelease(window, Qt::LeftButton, {}, edge);
    }
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(DragTools, LYRCommand)
LYR_CREATOR(DragTools, LYRString*)

}  // namespace
